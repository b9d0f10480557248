using System.Runtime;
using Engine.Content;
using Engine.Hosting;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>
/// Gets pictures ready on other cores before they are seen, and does what would hold up a frame, such as writing a file. Nothing else of a
/// game leaves the main thread, and what works here may touch nothing that still changes.
/// </summary>
public sealed class Backstage
{
    private int _working;

    /// <summary>Where a player plays. Without it all is made when it is first seen, so that a run can be repeated frame by frame.</summary>
    public bool HasHelpers { get; set; }

    /// <summary>Nobody plays yet: no step has to wait for the clock, and none for the sake of a short frame.</summary>
    public bool IsHurrying { get; set; }

    /// <summary>Loads a texture ahead of its first use; the window knows how.</summary>
    public Func<ITexture, Task>? LoadTexture { get; set; }

    /// <summary>Whether the window has painted it; it paints what it is asked for, a part a frame.</summary>
    public Func<Painting, bool>? HasPainted { get; set; }

    /// <summary>Draws a picture that the next one covers, as soon as there is time.</summary>
    public Action<DrawList>? DrawUnseen { get; set; }

    /// <summary>To be called when a screen begins that stays for long: pictures that it doesn't show need no longer wait to be seen again.</summary>
    public Action? GiveBackUnseen { get; set; }

    /// <summary>Whether another core still does what it was asked to make.</summary>
    internal bool IsAtWork => Volatile.Read(ref _working) > 0;

    /// <summary>Ends when all pictures of a tree can be shown without a delay. It need not stand in a scene.</summary>
    public async Task Prepare(GameObject tree)
    {
        if (!HasHelpers || LoadTexture is not { } load)
            return;
        HashSet<ITexture> textures = [];
        foreach (var renderer in tree.GetAllBelow<Renderer>(includeInactive: true))
            textures.UnionWith(renderer.Textures);
        foreach (var loading in textures.Select(load).ToArray())
            await loading;
    }

    /// <summary>Draws a loose tree where nobody sees it, so that the window has all that its first picture needs, also shaders and meshes.</summary>
    public async Task Rehearse(GameObject tree, CameraView view)
    {
        if (!HasHelpers || DrawUnseen is not { } draw)
            return;
        await Prepare(tree);
        var picture = new DrawList();
        picture.Collect(tree, view);
        draw(picture);
    }

    /// <summary>For the frame before one that has much to do: that one would else also have to take away what all the others left behind.</summary>
    public async Task TidyUp()
    {
        if (!HasHelpers)
            return;
        GC.Collect(0);
        await World.Current.Time.NextFrame();
    }

    /// <summary>The start leaves tens of megabytes of holes behind. To be called where a pause of two frames isn't seen.</summary>
    public void CompactMemory()
    {
        if (!HasHelpers)
            return;
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    /// <summary>Without helpers it is done at once.</summary>
    public Task<T> Make<T>(Func<T> make)
    {
        if (!HasHelpers)
            return Task.FromResult(make());
        Interlocked.Increment(ref _working);
#pragma warning disable RS0030 // the one place where work leaves the main thread
        return Task.Run(() =>
        {
            try
            {
                return make();
            }
            finally
            {
                Interlocked.Decrement(ref _working);
            }
        });
#pragma warning restore RS0030
    }
}
