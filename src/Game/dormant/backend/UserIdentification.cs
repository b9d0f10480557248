namespace Modules.Contexts.Application.Backend;

/// <summary>Who somebody is in a social network. What it doesn't tell is empty.</summary>
public readonly struct UserIdentification(string? viewId, string? firstName, string? lastName, string? email, string? displayName)
{
    public string ViewId { get; } = viewId ?? "";

    public string FirstName { get; } = firstName ?? "";

    public string LastName { get; } = lastName ?? "";

    public string Email { get; } = email ?? "";

    public string DisplayName { get; } = displayName ?? "";
}
