/*
 * Builds the play button with its tags and three particle emitters, and hands them to a
 * PlayButtonContainer that runs them. Create makes the parts first, then the container, and only
 * then connects the tap and hangs everything under one object. Look is shared with
 * PlayButtonContainer.SetButton, which dresses the button again for each difficulty.
 */
using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Play;

/// <summary>Puts the play button together.</summary>
public static class PlayButtonTemplate
{
    private static readonly Vector2 Size = new(4.9f, 1.95f);

    /// <summary>
    /// Stars trickle out over half the button's width and height: 30 a second for 0.3 s make about
    /// nine.
    /// </summary>
    private static readonly ParticleEffect Gathering = new()
    {
        Sprites = [Art.Get("icons/star/plain")],
        Rate = 30,
        Duration = 0.3f,
        Life = 0.35f,
        Size = (0.16f, 0.3f),
        Area = Size / 2,
        Speed = (0.3f, 1),
        Spin = (-180, 180),
    };

    /// <summary>
    /// Throws 18 stars at once instead of a stream. Sprites, duration, area and spin come from
    /// Gathering, so a change to those there changes this effect as well.
    /// </summary>
    private static readonly ParticleEffect Burst = Gathering with
    {
        Rate = 0,
        Burst = 18,
        Life = (0.45f, 0.8f),
        Size = (0.25f, 0.5f),
        Speed = (3, 6.5f),
        Gravity = new Vector2(0, -7),
        Drag = 1.5f,
    };

    public static PlayButtonContainer Create()
    {
        // The tap does nothing yet because the container, which handles it, needs the finished
        // button first; EnterLevel is added below.
        var button = Kit.ButtonOf(new PlayButton(), Look(Mood.Normal), "Level 1", () => { });
        var (hard, superHard) = (Difficulty.HardTag(), Difficulty.SuperHardTag());
        var load = Emitter(Gathering);
        var hit = Emitter(Burst);
        var tagHit = Emitter(Burst with { Burst = 8, Area = new Vector2(0.8f, 0.2f), Size = (0.15f, 0.3f) });
        // The pivot sits at 1.95 / 2 - 0.05 = 0.925 above the middle, just inside the upper edge.
        var tags = new GameObject("Tag").At(0, Size.Y / 2 - 0.05f).Add(hard, superHard);

        var container = new PlayButtonContainer
        {
            Button = button,
            LevelText = button.Look().Label!.Transform.Parent!,
            TagPivot = tags,
            HardTag = hard.Object,
            SuperHardTag = superHard.Object,
            LoadParticles = load,
            HitParticles = hit,
            TagHitParticles = tagHit,
        };
        button.OnSelectSuccessEvent += container.EnterLevel;
        new GameObject("Play button").With(container).Add(
            button.Object, tags,
            new GameObject("Load").With(load), new GameObject("Hit").With(hit), new GameObject("Tag hit").At(0, Size.Y / 2).With(tagHit));
        return container;
    }

    /// <summary>
    /// Size and text size are set here for every mood, so the button keeps its measures when the
    /// difficulty changes.
    /// </summary>
    public static ButtonLook Look(Mood mood) => ButtonLook.Main(mood) with { Size = Size, TextSize = 1.08f };

    private static ParticleEmitter Emitter(ParticleEffect effect) => new() { Effect = effect, Layer = Layers.Flat, Order = 1 };
}
