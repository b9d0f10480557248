using Engine.Input;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// One touchable part of a car: the box that counts first, a second one that only decides taps which no first box takes, the place
/// it stands for and what a tap does there.
/// </summary>
public sealed class SpecialBoxCollider(BoxCollider boxCollider, BoxCollider secondaryBoxCollider)
{
    private IBoardItemClickStrategy? _clickStrategy;

    /// <summary>The registry's list that holds it, whatever its position says since.</summary>
    internal List<SpecialBoxCollider>? Row { get; set; }

    public BoxCollider BoxCollider => boxCollider;

    public BoxCollider SecondaryBoxCollider => secondaryBoxCollider;

    public Bounds Bounds => boxCollider.Bounds;

    public BoardPosition BoardPosition { get; set; }

    public void SetStrategy(IBoardItemClickStrategy clickStrategy)
    {
        _clickStrategy = clickStrategy;
        boxCollider.IsEnabled = clickStrategy.ShouldEnableCollider();
    }

    public void OnBoardItemClicked() => _clickStrategy?.OnBoardItemClicked(BoardPosition);
}
