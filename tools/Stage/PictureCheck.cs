using Desktop;
using Engine.Hosting;
using Engine.Staging;

namespace Stage;

/// <summary>
/// Most pictures are the last one with some parts drawn anew. Now and then this draws one a second time, as a whole: both must be equal to
/// the pixel.
/// </summary>
internal sealed class PictureCheck(DesktopWindow window, StageWindow stage, Action<string> fail)
{
    /// <summary>Between two of them a fault can grow.</summary>
    private const int PicturesApart = 9;

    private int _pictures;

    public void Look()
    {
        if (++_pictures % PicturesApart != 0)
            return;
        var (shown, whole) = (window.Read(), window.ReadAnew());
        int place = shown.Pixels.AsSpan().CommonPrefixLength(whole.Pixels) / 4;
        if (place == shown.Pixels.Length / 4)
            return;
        stage.Keep($"{_pictures}-shown", shown);
        stage.Keep($"{_pictures}-whole", whole);
        int count = 0, most = 0;
        for (int i = 0; i < shown.Pixels.Length; i++)
            if (Math.Abs(shown.Pixels[i] - whole.Pixels[i]) is > 0 and var apart)
                (count, most) = (count + 1, Math.Max(most, apart));
        fail($"picture {_pictures} would look otherwise if it were drawn as a whole: "
            + $"first at {place % shown.Width}, {place / shown.Width}, {count} colours, by {most} at most");
    }
}
