using Engine.Content;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>The one way to pictures on the net, such as the photos of other players.</summary>
public static class NetPictures
{
    private const double Seconds = 10;
    private const int LargestFile = 2_000_000;

    /// <summary>None when it can't be had or is no picture. The host learns nothing but the address that it is asked for.</summary>
    public static async Task<EncodedPicture?> Load(string address)
    {
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, new Uri(address));
            var answer = await Exchange.Send(request, Seconds, LargestFile);
            return (int)answer.Status == 200 ? EncodedPicture.Read(request.RequestUri!.AbsolutePath, answer.Body) : null;
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogException(error);
            return null;
        }
    }
}
