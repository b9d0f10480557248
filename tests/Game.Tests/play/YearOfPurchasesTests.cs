using System.Globalization;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Play;

/// <summary>
/// A player with two devices wins, loses, buys and signs in, and each session ends from one frame to the next. What is owned beyond all that
/// was bought changes only by playing: a purchase that got lost or came twice would change it.
/// </summary>
public sealed class YearOfPurchasesTests : GameRun
{
    private const int SessionsOfYear = 100;

    private static readonly string[] Backends = ["on", "on", "on", "on", "off", "late", "500", "garbage", "empty"];

    private readonly List<string> _story = [];
    private readonly Dictionary<string, string> _paid = []; // by the number of the purchase: where and what
    private Random _chance = null!;
    private Device _device = null!;
    private BackendTrouble? _trouble;
    private bool _isShopShared; // then it tells whichever device is opened first of a purchase that was cut short

    protected override bool HasMissions => true;

    private static bool IsAmongFirst => Player.GetLevel() < FirstLevels.FirstFromHome;

    private bool IsGuided => Game.Finger is not null;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Nothing_that_was_paid_for_is_missing_or_comes_twice(int seed) => Live(seed, SessionsOfYear / 8);

    /// <summary>Ten minutes: <c>dotnet test --project tests/Game.Tests --explicit only --filter-class '*YearOfPurchasesTests'</c>.</summary>
    [Fact(Explicit = true)]
    public void And_that_holds_for_a_decade()
    {
        for (int seed = 100; seed < 110; seed++)
            Live(seed, SessionsOfYear);
    }

    private void Live(int seed, int sessions)
    {
        _chance = new Random(seed);
        _isShopShared = seed % 2 == 0;
        _story.Clear();
        _paid.Clear();
        string root = Directory.CreateTempSubdirectory("year-").FullName;
        Device phone = new(root, "phone"), tablet = new(root, "tablet");
        _device = phone;
        try
        {
            for (; sessions > 0; sessions--)
            {
                Clock.Advance(TimeSpan.FromDays(_chance.NextDouble() * 2 * 365 / SessionsOfYear));
                Open(_chance.Next(2) == 0 ? phone : tablet, Backends[_chance.Next(Backends.Length)], DoAnything);
            }

            foreach (var device in (Device[])[phone, tablet, phone, tablet])
                Open(device, "on", () => SignIn(isLast: false));
            AssertHas(phone, _paid.Keys);
            AssertHas(tablet, _paid.Keys);
        }
        catch (Exception error)
        {
            Assert.Fail($"{string.Join(", ", _story)}\n{error}");
        }

        Directory.Delete(root, recursive: true);
    }

    private void Open(Device device, string backend, Action live)
    {
        _story.Add($"\n{Clock.UtcNow:MM-dd HH:mm} {device.Name}, backend {backend}");
        device.TakeFrom(_device, "backend.json");
        if (_isShopShared)
            device.TakeFrom(_device, "test-shop.json");
        _device = device;
        string killed = device.Folder + "-killed";
        PlayIn(device.Folder, _ =>
        {
            BuiltInBackend.Current.Suffer(_trouble = BackendTrouble.Parse(backend));
            live();
            CopyFiles(device.Folder, killed);
        });
        Directory.Delete(device.Folder, recursive: true);
        Directory.Move(killed, device.Folder);
    }

    private void DoAnything()
    {
        if (_chance.Next(5) == 0)
        {
            EndSoon();
            return;
        }

        Arrive();
        for (int left = _chance.Next(4); left >= 0; left--)
            switch (_chance.Next(6))
            {
                case 0 or 1:
                    do
                        PlayLevel("win");
                    while (IsAmongFirst);
                    break;
                case 2:
                    PlayLevel("lose");
                    break;
                case 3 when ContextsContainer.IsHomeContext:
                    SignIn(isLast: left == 0);
                    break;
                default:
                    Buy(isLast: left == 0);
                    break;
            }
    }

    private void EndSoon()
    {
        _story.Add("the end");
        for (int frames = _chance.Next(90); frames > 0; frames--)
            Game.Host.Step();
    }

    private void Arrive()
    {
        var before = _device.Own;
        Game.RunUntil(() => HasStarted() || Game.HasButton("Let's go"), "the game has started");
        if (!HasStarted())
            Game.TapButton("Let's go");
        Game.RunUntil(HasStarted, "the game has started");
        Game.Run(1);
        if (before.Rest.Any(amount => amount != 0)) // a new player is given something
            Check(before);

        static bool HasStarted() => ContextsContainer.HomeContext is not null && (ContextsContainer.IsHomeContext || ContextsContainer.IsGamePlayContext);
    }

    private void PlayLevel(string end)
    {
        Rest();
        _story.Add($"{end} {Player.GetLevel()}");
        bool isFirst = IsAmongFirst;
        if (IsGuided)
        {
            var bot = new Bot(Game);
            bot.Begin(FirstLevels.Guided);
            bot.Win();
            return;
        }

        Play(PlayedGame.IsPlaying ? end : $"next\n{end}");
        if (!isFirst || end != "lose")
            return;
        Game.RunUntil(() => Game.HasButton("Try again") || PlayedGame.IsPlaying || IsGuided, "it goes on");
        if (Game.HasButton("Try again"))
            Game.TapButton("Try again");
    }

    /// <summary>Nothing is sold between two levels or while one begins.</summary>
    private void Rest()
    {
        Game.Run(3);
        if (Game.HasButton("Home"))
            Game.TapButton("Home");
        if (PlayedGame.IsPlaying || IsGuided)
            return;
        if (!IsAmongFirst && ContextsContainer.Get<LoginService>().TokenService.AccessToken is null)
        {
            new Bot(Game).Begin(Player.GetLevel()); // prizes have to wait for another start
            return;
        }

        BuiltInBackend.Current.Suffer(null); // prizes wait until it answers
        Play(IsAmongFirst ? "next" : "accept");
        BuiltInBackend.Current.Suffer(_trouble);
    }

    private void SignIn(bool isLast)
    {
        if (!isLast)
            Arrive();
        Rest();
        _story.Add("sign in");
        var before = _device.Own;
        ContextsContainer.Get<FacebookLoginHandler>().SignIn().Forget();
        if (isLast)
        {
            EndSoon();
            return;
        }

        Game.TapButton("Sign in");
        Game.RunUntil(() => Game.HasButton("Continue") || Game.HasButton("Try again"), "signed in");
        Check(before);
        Game.TapButton(Game.HasButton("Continue") ? "Continue" : "ui/button-close");
        Game.Run(3);
    }

    /// <summary>The last purchase of a session is cut short anywhere once it is paid.</summary>
    private void Buy(bool isLast)
    {
        Rest();
        var before = _device.Own;
        var products = ISeller.All.SelectMany(seller => seller.Products).ToList();
        var product = products[_chance.Next(products.Count)];
        _story.Add($"buy {product.ProductId}");
        ContextsContainer.Get<IAPService>().ProcessPurchase(
            product.ProductId, IAPOrigin.StoreExpanded, IAPReason.Navigation, giveRewardsWithoutAnimation: !ContextsContainer.IsHomeContext).Forget();
        Game.TapButton("Buy for " + product.DollarEquivalent.ToString("$0.00", CultureInfo.InvariantCulture));
        string? paid = null;
        Game.RunUntil(() => (paid = _device.Unconfirmed.Except(_paid.Keys).SingleOrDefault()) is not null, "it is paid");
        _paid.Add(paid!, $"{Clock.UtcNow:MM-dd HH:mm} {_device.Name} {product.ProductId}");
        if (!_isShopShared)
            _device.Paid.Add(paid!);
        if (isLast)
        {
            EndSoon();
            return;
        }

        Game.TapButton("Great");
        Rest();
        Check(before);
    }

    /// <summary>Another device's copy may have taken the place of all but what was paid for.</summary>
    private void Check(Wealth before)
    {
        var now = _device.Own;
        if (!now.Rest.SequenceEqual(before.Rest))
            Assert.Equal(_device.Copy.Rest, now.Rest);
        AssertHas(_device, _device.Paid);
    }

    private void AssertHas(Device device, IEnumerable<string> purchases)
    {
        var missing = purchases.Except(device.Own.Bought).Select(purchase => _paid[purchase]);
        Assert.True(!missing.Any(), $"{device.Name} lacks: {string.Join(", ", missing)}");
    }

    /// <param name="Rest">What is owned beyond all that was bought.</param>
    private sealed record Wealth(int[] Rest, string[] Bought)
    {
        private static readonly CurrencyType[] Counted =
            [CurrencyType.Coin, CurrencyType.Undo, CurrencyType.Shuffle, CurrencyType.SuperUndo, CurrencyType.Magnet];

        public static Wealth Of(JObject models)
        {
            var owned = Json.Read<InventoryModel>((string?)models["InventoryModel"] ?? "{}")!;
            var bought = Json.Read<InAppPurchaseHistoryModel>((string?)models["InAppPurchaseHistoryModel"] ?? "{}")!.Purchases;
            return new Wealth(
                [.. Counted.Select(type => (int)type).Select(type => owned.CurrencyAmountByType.GetValueOrDefault(type)
                    + owned.PendingCurrencyAmountByType.GetValueOrDefault(type) - bought.Sum(purchase => purchase.Amounts.GetValueOrDefault(type)))],
                [.. bought.Select(purchase => purchase.TransactionId)]);
        }
    }

    private sealed class Device(string root, string name)
    {
        public string Name => name;

        public string Folder { get; } = Directory.CreateDirectory(Path.Combine(root, name)).FullName;

        public List<string> Paid { get; } = [];

        public Wealth Own => Wealth.Of(Read("settings.json") as JObject ?? []);

        /// <summary>What the backend has for the player of this device.</summary>
        public Wealth Copy
        {
            get
            {
                var backend = Read("services/backend.json")!;
                string? player = (string?)backend["Devices"]![File.ReadAllText(Path.Combine(Folder, "device"))];
                return Wealth.Of(backend["Players"]!.FirstOrDefault(each => (string?)each["PublicId"] == player)?["Copy"] as JObject ?? []);
            }
        }

        public IEnumerable<string> Unconfirmed => Read("services/test-shop.json")?.Select(purchase => (string)purchase["transactionId"]!) ?? [];

        /// <summary>Both ask the same service, in turns.</summary>
        public void TakeFrom(Device other, string service)
        {
            string path = Path.Combine(other.Folder, "services", service);
            if (other == this || !File.Exists(path))
                return;
            Directory.CreateDirectory(Path.Combine(Folder, "services"));
            File.Copy(path, Path.Combine(Folder, "services", service), overwrite: true);
        }

        private JToken? Read(string file) => Path.Combine(Folder, file) is var path && File.Exists(path) ? JToken.Parse(File.ReadAllText(path)) : null;
    }
}
