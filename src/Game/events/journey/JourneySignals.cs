using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>A level was won, and the road doesn't know yet.</summary>
public sealed class JourneyPreProgressUpdateSignal : Signal;

/// <summary>The player has come further. True: exactly to something that is still to be shown.</summary>
public sealed class JourneyProgressUpdatedSignal : Signal<bool>;

/// <summary>The road has become longer.</summary>
public sealed class JourneyNewRewardsGeneratedSignal : Signal;

/// <summary>Home shows the poster of this id from now on.</summary>
public sealed class SetPosterSignal : Signal<string>;

/// <summary>The player has chosen this poster.</summary>
public sealed class PosterSelectedSignal : Signal<PosterViewModel>;
