using Engine.Scenes;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;
using System.Globalization;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>A loss ends the streak, and the level's keys are gone.</summary>
public sealed class KeyBlazeAreYouSureContainer : AreYouSureContainer
{
    private const string WordColor = "#292151", NumberColor = "#8221f9";

    private readonly KeyBlazeService _lane = ContextsContainer.Get<KeyBlazeService>();
    private KeyBlazeAreYouSureAnimationView _animationView = null!;
    private Label _warnText = null!;

    public override string Title => "Keys lost?";

    public override Flow Build(Mood mood)
    {
        var key = Icon("events/keys/key", 2.3f);
        _animationView = KeyBlazeAreYouSureAnimationView.Create(7.4f, key.Object);
        _warnText = Text("", TextLook.Body with { Size = 0.52f }, ContentWidth);
        _warnText.Renderer.HasTags = true;
        return Column(LanePicture.Create(ContentWidth, PictureHeight).With(key, 0, 0.7f).With(_animationView, 0, -1.35f), _warnText);
    }

    public override bool ShouldShow() => _lane.ShouldShowAreYouSure();

    public override Task<bool> Show()
    {
        _animationView.SetMultipliers(_lane.GetStreakMultipliers());
        _warnText.Text = string.Create(CultureInfo.InvariantCulture,
            $"<color={WordColor}>You will lose </color><color={NumberColor}>{_lane.GetLoseKeyCountOnAreYouSure()}</color>"
            + $"<color={WordColor}> keys & your streak!</color>");
        var answer = base.Show();
        _animationView.PlayKeyBlazeAreYouSure(_lane.GetMultiplierBarViewModel(shouldUseLastSeenValue: false).StreakMultiplierIndex, 0);
        return answer;
    }

    public override void Hide()
    {
        _animationView.Dispose();
        base.Hide();
    }
}
