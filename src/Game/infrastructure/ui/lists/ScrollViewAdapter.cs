using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure.Lists;

/// <summary>What one kind of list shows: how many rows, how large they are, and their views. Only rows in sight have one.</summary>
public abstract class ScrollViewAdapter : Component, IInitializable
{
    public abstract int Count { get; }

    /// <summary>The rows have sizes of their own.</summary>
    public virtual bool UseSizeOfPerTemplate => false;

    public abstract void Initialize();

    /// <summary>The common size.</summary>
    public abstract Vector3 GetElementSize();

    public virtual Vector3 GetElementSizeByIndex(int index) => default;

    /// <summary>A view that fits the row, usually one that was used before.</summary>
    public abstract BasicView GetView(int index);

    public abstract void UpdateView(BasicView view, int index);

    /// <summary>For a view that stands outside of the list, such as a pinned copy.</summary>
    public abstract void UpdateView(BasicView view, object viewModel);

    /// <summary>Turns the order of the rows round.</summary>
    public abstract void Reverse();
}
