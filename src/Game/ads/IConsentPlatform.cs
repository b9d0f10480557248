namespace Modules.Contexts.Application.Ads;

public enum ConsentStatus
{
    Unknown,
    NotRequired,
    Required,
    Obtained,
}

/// <summary>Knows what the player agreed to, and asks where the law wants it. A failure is thrown.</summary>
public interface IConsentPlatform
{
    ConsentStatus Status { get; }

    /// <summary>Whether ads may follow the player, as far as is known now.</summary>
    bool CanRequestAds { get; }

    Task Update();

    /// <summary>Ends when the form is closed, whatever was answered, and at once where none is needed.</summary>
    Task ShowFormIfRequired();
}
