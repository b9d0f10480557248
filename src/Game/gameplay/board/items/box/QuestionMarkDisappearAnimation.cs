using Engine.Animation;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The box swells and bursts in the colour of its car.</summary>
public sealed partial class QuestionMarkDisappearAnimation(QuestionMarkAnimationConfig config)
{
    /// <param name="isTakenOut">The magnet has the car already: the box bursts at once.</param>
    public Sequence DisappearSequence(IBoardItem box, BasicCarType hidden, bool isTakenOut, IParticleService? particles)
    {
        var view = box.BoardItemView!;
        var sequence = Sequence.On(view)
            .InsertCall(0, static () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorBoxBreak));
        if (!isTakenOut)
            sequence
                .Append(view.Object.ScaleTo(config.FirstScale, config.ScaleDuration).With(config.ScaleEase))
                .Append(view.Object.ScaleTo(config.SecondScale, config.ScaleDuration).With(config.ScaleEase));
        return sequence.OnComplete(() =>
        {
            SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.OnQuestionMarkBroken);
            var place = view.Transform.Position + config.ParticleOffset;
            particles?.PlayAvailableParticleTypeAt(ParticleType.BoxExplosionGlow, place, particles.GetRespectiveColorForType(hidden));
            particles?.PlayAvailableParticleTypeAt(ParticleType.BoxExplosionSprites, place);
            box.Destroy();
        });
    }
}
