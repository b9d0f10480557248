/*
 * Carries the outcome of a sign-in, built through one factory method for each result. Only a
 * success holds data; the others fill the texts with empty strings, so callers must go by Result
 * and not by null.
 */
namespace Modules.Contexts.Application.Backend;

public enum FacebookLoginResult
{
    Success = 0,
    Cancel = 1,
    Fail = 2,
}

/// <summary>How one sign-in ended.</summary>
public sealed record FacebookLoginResponseModel(FacebookLoginResult Result, string Id, string ImageUrl, string? Name)
{
    public static FacebookLoginResponseModel CreateSuccessResponseModel(string id, string imageUrl, string? name) =>
        new(FacebookLoginResult.Success, id, imageUrl, name);

    public static FacebookLoginResponseModel CreateCancelResponseModel() => new(FacebookLoginResult.Cancel, "", "", "");

    public static FacebookLoginResponseModel CreateFailResponseModel() => new(FacebookLoginResult.Fail, "", "", "");
}
