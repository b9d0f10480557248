using Engine.Rendering;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Exhaust: only who drives forward by himself smokes.</summary>
public sealed partial class BoardItemVisualComponent
{
    public IReadOnlyList<ParticleEmitter> SmokeParticles { get; init; } = [];

    public void ActivateSmoke()
    {
        foreach (var smoke in SmokeParticles)
            smoke.Object.SetActive(true);
    }

    public void DeactivateSmoke()
    {
        foreach (var smoke in SmokeParticles)
        {
            smoke.Stop();
            smoke.Object.SetActive(false);
        }
    }

    public void PlaySmoke()
    {
        foreach (var smoke in SmokeParticles)
            if (!smoke.IsPlaying)
                smoke.Play();
    }

    public void StopSmoke()
    {
        foreach (var smoke in SmokeParticles)
            smoke.Stop();
    }

    public void PuffOut()
    {
        foreach (var smoke in SmokeParticles)
            smoke.Emit(2);
    }

    public void HandleSmokeOnState(VelocityState velocityState, PathActionType actionType) =>
        SetSmoke(velocityState != VelocityState.BackwardsVelocity && MoveTraits.Of(actionType).Exhaust != Exhaust.Never);

    public void HandleSmokeOnActionType(PathActionType actionType) => SetSmoke(MoveTraits.Of(actionType).Exhaust == Exhaust.Always);

    private void SetSmoke(bool isOn)
    {
        if (isOn)
            PlaySmoke();
        else
            StopSmoke();
    }
}
