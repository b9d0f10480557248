using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Backend;

public sealed class ChannelTests : GameTest
{
    [Fact]
    public void What_was_said_is_kept_until_it_was_heard()
    {
        var delivery = new WebSocketDeliveryGuaranteeService();
        var channel = new WebSocketChannelService(delivery);
        foreach (string word in new[] { "one", "two", "three" })
            channel.Request("words", "say", word, timeout: 5, retry: 0);

        Hear(2);
        Assert.Equal("three", Assert.Single(delivery.Pending).Payload);
        Hear(1); // overtaken on its way
        Assert.Single(delivery.Pending);

        channel.HandleMessage(new BackendMessageNotification { Id = channel.ActiveRequests[0].Uuid });
        Assert.Equal(2, channel.ActiveRequests.Count);

        void Hear(int index) => delivery.ProcessBackendNotification(new BackendMessageNotification { Payload = new JObject { ["messageIndex"] = index } });
    }

    [Fact]
    public void A_broken_connection_begins_anew_five_times()
    {
        var proxy = new WebSocketProxy();
        var life = new WebSocketLifeCycleManager(proxy);
        life.Start(new Uri("wss://backend.example/"));
        List<string> sessions = [];
        for (int i = 0; i < 6 && life.ShouldRun; i++)
        {
            sessions.Add(proxy.Headers["X-Session-ViewId"]);
            life.TryToReconnect();
        }

        Assert.Equal((6, false), (sessions.Distinct().Count(), life.ShouldRun));
    }

    [Theory]
    [InlineData(2, 200, 3)]
    [InlineData(9, 500, 4)]
    public void A_patient_request_is_repeated(int failures, int status, int expected)
    {
        int calls = 0;
        BuiltInBackend.Current.Get(BuiltInBackend.Address + "door", _ => new BackendAnswer(calls++ < failures ? 500 : 200, ""));
        var send = HttpRequestPolicyFactory.Get(new ProxyFactoryParams());
        var answer = Host.Await(send(() => new HttpRequestMessage(HttpMethod.Get, BuiltInBackend.Address + "door")));
        Assert.Equal((status, expected), ((int)answer.Status, calls));
    }
}
