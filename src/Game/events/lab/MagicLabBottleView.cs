using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>The potion of one task. Its cork jumps off when the task is done; when all are, it is poured into the pot.</summary>
public sealed class MagicLabBottleView : Component
{
    private const float Scale = 0.87f, PouringScale = 1.25f, BodyBelow = 0.23f, CorkAbove = 0.62f, Tilt = 112;

    private static readonly Vector3 CorkOff = new(0.66f, CorkAbove + BodyBelow + 0.08f, 0), CorkOn = new(0, CorkAbove + BodyBelow, 0);

    private readonly GameObject _cork = new("Cork");
    private readonly Image _glass;

    public MagicLabBottleView(int stageId)
    {
        string bottle = "events/lab/bottle-" + MagicLabLook.PaintOf(stageId);
        _glass = Kit.Picture(bottle + "/glass");
        _cork.Transform.LocalPosition = CorkOn;
        new GameObject("Bottle").Scaled(Scale)
            .Add(_glass.Object.At(0, BodyBelow), _cork.Add(Kit.Picture(bottle + "/cork").Object.At(0, -CorkAbove))).Add(this);
    }

    /// <summary>Lies beside the bottle.</summary>
    public void OpenCap()
    {
        _cork.Transform.LocalPosition = CorkOff;
        _cork.Transform.LocalEulerAngles = new Vector3(0, 0, -22);
    }

    public void HideCap() => _cork.SetActive(false);

    public Tween PlayBottleCapOpen()
    {
        const float Seconds = 0.3f, Height = 0.7f;
        return Sequence.On(this)
            .InsertCall(0, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.HeartPopUp))
            .Insert(0, _cork.JumpLocalTo(CorkOff, Height, Seconds))
            .Insert(0, _cork.TurnBy(338, Seconds))
            .Insert(0, Object.PunchScale(new Vector3(-0.12f, 0.16f, 0), Seconds));
    }

    /// <param name="index">Even ones pour from the left.</param>
    /// <param name="turn">Seconds until it is poured.</param>
    /// <param name="home">Where its task stands in the kitchen.</param>
    public Sequence PlayBottlePourAnimation(int index, float turn, Vector3 home, MagicLabCauldronView cauldron)
    {
        const float Hop = 0.15f, Fly = 0.6f, Come = 0.3f, Tip = 0.25f, Run = 0.4f, Fade = 0.25f, Swing = 0.12f;
        int side = index % 2 == 0 ? -1 : 1;
        var waits = new Vector3(side * (index < 2 ? 3.7f : 4.1f), index < 2 ? 6.2f : 3.9f, 0) - home;
        var pours = new Vector3(side * 1.5f, 6.4f, 0) - home;
        float flown = Hop + Fly, tipped = turn + Tip;
        var motion = Sequence.On(this)
            .Insert(0, _cork.ScaleTo(0, Hop))
            .Insert(0, Object.MoveLocalYTo(Transform.LocalPosition.Y + 0.35f, Hop).With(Ease.OutQuad))
            .Insert(Hop, Object.MoveLocalTo(waits, Fly).With(Ease.InOutSine))
            .Insert(Hop, Object.ScaleTo(PouringScale, Fly).With(Ease.InOutSine))
            .Insert(Hop, Object.TurnTo(new Vector3(0, 0, -side * 14), Fly))
            .Insert(turn - Come, Object.MoveLocalTo(pours, Come).With(Ease.InOutSine))
            .Insert(turn, Object.TurnTo(new Vector3(0, 0, side * Tilt), Tip).With(Ease.OutBack))
            .InsertCall(tipped, () => cauldron.PlayCauldronPourFx(side))
            .Insert(tipped + Run, Object.MoveLocalTo(pours + new Vector3(side * 0.8f, 0.4f, 0), Fade).With(Ease.InQuad))
            .Insert(tipped + Run, _glass.SpriteRenderer.FadeTo(0, Fade));
        for (float at = flown; at + 2 * Swing < turn - Come; at += 2 * Swing)
            motion.Insert(at, Object.MoveLocalYTo(waits.Y + 0.12f, Swing).With(Ease.InOutSine))
                .Insert(at + Swing, Object.MoveLocalYTo(waits.Y, Swing).With(Ease.InOutSine));
        return motion;
    }
}
