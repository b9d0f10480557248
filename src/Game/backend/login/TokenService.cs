namespace Modules.Contexts.Application.Backend;

/// <summary>Holds the token of this run's login.</summary>
public sealed class TokenService
{
    public string? AccessToken { get; set; }

    public void SetToken(string? token) => AccessToken = token;
}
