using Engine.Animation;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>One burst of particles, which goes back to its factory by itself.</summary>
public sealed class ParticleView : BasicView
{
    private Tween? _timer;

    public float AutoRecycleAfterSeconds { get; init; } = 1;

    public override int Id { get; set; }

    public void PlayAndAutoRecycle()
    {
        _timer?.Kill();
        Object.Get<ParticleEmitter>()!.Play();
        _timer = Tween.Delay(AutoRecycleAfterSeconds, Dispose, Object);
    }

    public override void Initialize() => _timer?.Kill();

    public override void Dispose() => RaiseRecycleEnd();
}

public sealed class ParticleFactory(params FactoryTemplate[] factoryTemplates) : BaseViewFactory<ParticleView>(factoryTemplates);
