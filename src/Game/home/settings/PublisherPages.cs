using Engine.Hosting;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Startup;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Settings;

/// <summary>Where a deployment has its pages and its support. Without pages the game itself says what they would.</summary>
public sealed class PublisherPages
{
    public string PrivacyPageUrl { get; set; } = "";

    public string TermsPageUrl { get; set; } = "";

    public string SupportMailAddress { get; set; } = "";

    public void OpenPrivacy() => Open(PrivacyPageUrl, "Privacy", TermsOfUseController.Privacy);

    public void OpenTerms() => Open(TermsPageUrl, "Terms", TermsOfUseController.Terms);

    /// <summary>A letter to the support, with the id that tells nobody how to log in.</summary>
    public void WriteToSupport()
    {
        string id = UserIdService.PublicId;
        World.Current.Device.WriteMail(
            SupportMailAddress, $"Corvel Games Support Ticket - {id}",
            $"DeviceID : {id} \n Please describe your issue here. We will get back to you as soon as possible.");
    }

    private static void Open(string address, string title, string words)
    {
        if (address.Length > 0)
            World.Current.Device.OpenPage(address);
        else
            SignalBus.Get<OpenPopUpSignal>().Invoke(new WordsPopUpArguments { Name = nameof(WordsPopUp), Title = title, Words = words });
    }
}
