using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>Logs the device in, once a start. The device is the account; there is no screen for it.</summary>
public sealed class LoginService(HttpProxy httpProxy, IPlayerService playerService, BackendEnvironmentConfig backendEnvironmentConfig)
{
    private readonly LoginRemoteService _remoteService = new(httpProxy, backendEnvironmentConfig);

    public TokenService TokenService { get; } = new();

    /// <summary>The name that the backend knows; none until a login succeeds.</summary>
    public string? UserName { get; private set; }

    public async Task<ApiResponse<LoginResponse>> LoginUserAsync()
    {
        try
        {
            var response = await _remoteService.Login(UserIdService.GetUniqueDeviceID(), playerService.GetFacebookId());
            if (!response.Success)
                return response;
            if (response.Data.UserPublicId is { Length: > 0 } publicId)
            {
                if (UserIdService.GivenId.Length > 0 && UserIdService.GivenId != publicId)
                    UnsentProfile.Forget();
                UserIdService.GivenId = publicId;
            }

            UserName = UnsentProfile.Profile?.UserName ?? response.Data.UserName; // what the player chose since is on its way there
            return response;
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException($"LoginService LoginUserAsync {e.Message}", "LoginService"));
            return ApiResponse<LoginResponse>.Fail($"Login error: {e.Message}");
        }
    }
}
