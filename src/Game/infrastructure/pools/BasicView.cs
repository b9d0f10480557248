using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Something on screen that is used again instead of being made anew.</summary>
public abstract class BasicView : Component, IInitializable, IDisposable
{
    /// <summary>A view that is done raises this with itself, and so goes back to its factory.</summary>
    public event Action<BasicView>? OnRecycleEndEvent;

    /// <summary>The template that it was made from.</summary>
    public abstract int Id { get; set; }

    public bool IsObjectDestroyed => IsDestroyed;

    public abstract void Initialize();

    public abstract void Dispose();

    protected void RaiseRecycleEnd() => OnRecycleEndEvent?.Invoke(this);
}
