using Engine.Content;
using Engine.Hosting;
using Engine.Time;

namespace Modules.Contexts.Home.Screen;

/// <summary>
/// Which pages of pictures home needs depends on the player's place and on what runs. So it is remembered from the last time, and they are
/// unpacked on other cores while home is still being built.
/// </summary>
public static class PicturesOfHome
{
    private const string Key = "PicturesOfHome";
    private const double SecondsToLoad = 1;

    public static void Prepare()
    {
        var names = World.Current.Settings.GetText(Key).Split(',');
        if (World.Current.Backstage is { HasHelpers: true, LoadTexture: { } load })
            foreach (var page in Art.Index.Pages)
                if (names.Contains(page.Name))
                    load(page).Forget();
    }

    /// <summary>To be called when home is shown.</summary>
    public static async Task Remember()
    {
        if (!World.Current.Backstage.HasHelpers)
            return;
        await World.Current.Time.Delay(SecondsToLoad);
        SortedSet<string> names = new(StringComparer.Ordinal);
        foreach (ref readonly var command in World.Current.Picture.Commands)
            if (command.Texture is ArtPage page)
                names.Add(page.Name);
        string text = string.Join(',', names);
        if (World.Current.Settings.GetText(Key) != text)
            World.Current.Settings.SetText(Key, text);
    }
}
