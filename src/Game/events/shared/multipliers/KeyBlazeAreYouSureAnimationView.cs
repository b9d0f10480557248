using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Multipliers;

/// <summary>The multipliers of Key Lane: a golden marker on a brass rail. Places that are lost flash red.</summary>
public sealed class KeyBlazeAreYouSureAnimationView : MultiplierRow
{
    private const float Height = 0.78f;
    private const float PlaceWidth = 0.78f;

    private readonly SpriteRenderer[] _indexWarnings = new SpriteRenderer[5];

    private KeyBlazeAreYouSureAnimationView(float width)
        : base(Kit.Sliced("events/keys/rail", width, Height), new Look
        {
            Place = "events/keys/place", PlaceWidth = PlaceWidth, Y = 0.02f, NumberY = 0.04f, Margin = 1.35f, HasNumbersOnMarker = true,
            Marker = Kit.Picture("events/keys/marker", 1.08f),
            Plain = new TextLook(0.46f, TextLook.Plain(0xCFC0FF)),
            Gold = new TextLook(0.56f, TextLook.Outlined(0xFFFFFF, 0x9C3F12)),
        })
    {
        for (int i = 0; i < _indexWarnings.Length; i++)
        {
            var warning = Kit.Picture("events/keys/place-lost", PlaceWidth);
            OnMarker.Add(warning.Object.At(PlaceOf(i).X, PlaceOf(i).Y));
            _indexWarnings[i] = warning.SpriteRenderer;
        }

        ResetRedSpriteAlphas();
    }

    /// <summary>Shakes while the streak is lost: the picture of the key above the rail.</summary>
    public GameObject? Key { get; init; }

    public static KeyBlazeAreYouSureAnimationView Create(float width = 8.5f, GameObject? key = null) => new(width) { Key = key };

    public void ResetRedSpriteAlphas()
    {
        foreach (var warning in _indexWarnings)
            warning.Alpha = 0;
    }

    /// <summary>Slides there.</summary>
    public Tween MovePivot(int targetIndex)
    {
        var (start, end) = (Vector3.Zero, PlaceOf(targetIndex));
        return Tween.Number(0, 1, Config.MovePivotDuration, way =>
        {
            Marker.Transform.LocalPosition = Vector3.Lerp(start, end, way);
            CarryNumber();
        }, Marker).With(Config.MovePivotCurve).OnStart(() => start = Marker.Transform.LocalPosition);
    }

    /// <summary>What giving up costs, again and again until <see cref="MultiplierRow.Dispose"/>.</summary>
    public void PlayKeyBlazeAreYouSure(int currentIndex, int targetIndex)
    {
        if (!Has(currentIndex) || !Has(targetIndex))
            return;
        var motion = Begin(currentIndex, isEndless: true)
            .InsertCall(0, ResetRedSpriteAlphas)
            .Insert(Config.CurrentStepFlashTime, FlashIndexWarning(_indexWarnings[currentIndex]))
            .Insert(Config.MovePivotTime, MovePivot(targetIndex))
            .Insert(Config.TargetStepFlashTime, FlashIndexWarning(_indexWarnings[targetIndex]));
        if (Key is not null)
            motion.Insert(Config.AnimationPlayTime, Key.PunchRotation(new Vector3(0, 0, 14), 0.5f, vibrato: 5));
        motion.AppendInterval(Config.DelayBeforeRestart);
    }
}
