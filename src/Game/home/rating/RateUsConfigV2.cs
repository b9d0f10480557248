namespace Modules.Contexts.Home.Rating;

public sealed class RateUsConfigV2
{
    /// <summary>Who reaches one of them is asked once.</summary>
    public List<int>? RateUsLevels { get; set; }
}
