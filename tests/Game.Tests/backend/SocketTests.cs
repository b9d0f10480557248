using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Engine.Time;
using Modules;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Infrastructure;

namespace Game.Tests.Backend;

/// <summary>The game starts against the same backend on a real socket, and so in real time.</summary>
public sealed class SocketTests : GameRun
{
    [Fact(DisableParallelization = true)] // other tests would take its time
    public void The_backend_can_be_on_another_machine()
    {
        string address = $"http://127.0.0.1:{FreePort()}/";
        using var listener = new HttpListener();
        listener.Prefixes.Add(address);
        listener.Start();
        World.Settings.SetText("BackendAddress", address);
        Serve(listener).Forget();

        World.Settings.SetInt("TermsAndConditionsAccepted", 1);
        World.Settings.SetText("PlayerModel", """{"level":5}""");
        GameStart.Begin(World);
        var time = Stopwatch.StartNew();
        for (double last = 0; !Game.HasButton("Level 5") || CommandExecutor.IsExecuting; last = time.Elapsed.TotalSeconds)
        {
            Assert.True(last < 20, "Home doesn't open.");
            Host.Advance(time.Elapsed.TotalSeconds - last);
            Thread.Yield();
        }

        Assert.StartsWith("player_", Player.GetProfileInfo().UserName, StringComparison.Ordinal);
        Assert.NotEmpty(ContextsContainer.Get<LoginService>().TokenService.AccessToken!);
        Assert.False(BuiltInBackend.Current.IsInUse);
    }

    private static int FreePort()
    {
        using var any = new TcpListener(IPAddress.Loopback, 0);
        any.Start();
        return ((IPEndPoint)any.LocalEndpoint).Port;
    }

    private static async Task Serve(HttpListener listener)
    {
        using var backend = new HttpMessageInvoker(BuiltInBackend.Current, disposeHandler: false);
        while (listener.IsListening)
        {
            var call = await listener.GetContextAsync();
            using var request = new HttpRequestMessage(new HttpMethod(call.Request.HttpMethod), call.Request.Url);
            using var body = new MemoryStream();
            await call.Request.InputStream.CopyToAsync(body);
            request.Content = new ByteArrayContent(body.ToArray());
            foreach (string? name in call.Request.Headers)
                request.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]);
            using var answer = await backend.SendAsync(request, default);
            call.Response.StatusCode = (int)answer.StatusCode;
            answer.Content.ReadAsStream().CopyTo(call.Response.OutputStream);
            call.Response.Close();
        }
    }
}
