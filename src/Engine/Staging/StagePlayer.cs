using System.Numerics;
using Engine.Hosting;
using Engine.Input;
using Engine.Time;

namespace Engine.Staging;

/// <summary>
/// Plays a script in a running game: a word a line, times in seconds of game time, places in pixels of the screen's view (mostly 1080 x
/// 1920) from its upper left. It only awaits frames, so it works the same in a window and in a test.
/// </summary>
public sealed class StagePlayer(World world, IStageGame? game = null, IStageCamera? camera = null, TextWriter? output = null)
{
    public static readonly Vector2 Upright = new(1080, 1920);

    private const double TapSeconds = 0.05;
    private const int RestFrames = 15; // shorter pauses belong to a motion
    private const double LongestRest = 60;

    /// <summary>Nobody needs to see the frames that pass now.</summary>
    public bool IsSkipping { get; private set; }

    /// <summary>Takes its pictures while the script goes on.</summary>
    private Task _film = Task.CompletedTask;

    /// <summary>What pictures show of the view, from its upper left to its lower right; null: all.</summary>
    private (Vector2 From, Vector2 To)? _part;

    private IStageGame Game => game ?? throw new StageException("this word needs the game, not a single scene");

    public async Task Play(string script)
    {
        int number = 0;
        foreach (string line in script.Split('\n'))
        {
            number++;
            try
            {
                await Do(line);
            }
            catch (StageException error)
            {
                throw new StageException($"line {number}, \"{line.Trim()}\": {error.Message}");
            }
        }

        await _film;
    }

    /// <summary>Plays one line. Empty lines and those that begin with # do nothing.</summary>
    public async Task Do(string line)
    {
        var words = new StageWords(line);
        switch (words.Verb)
        {
            case "":
                return;
            case "wait":
                await Skip(world.Time.Delay(words.Number(0)));
                break;
            case "rest":
                await Skip(Rest());
                break;
            case "tap":
                await Tap(OnScreen(words, 0));
                break;
            case "tapcell":
                await Tap(Game.PlaceOfCell(words.Whole(0), words.Whole(1)));
                break;
            case "drag":
                await Drag(OnScreen(words, 0), OnScreen(words, 2), words.Number(4));
                break;
            case "wheel":
                world.Pointer.Move(OnScreen(words, 0));
                world.Pointer.Scroll((float)words.Number(2));
                await world.Time.NextFrame();
                break;
            case "key":
                await Strike(words.Key(0));
                break;
            case "point":
                world.Pointer.Move(OnScreen(words, 0));
                await world.Time.NextFrame();
                break;
            case "type":
                foreach (char letter in words.Rest)
                    world.Keys.Type(letter);
                await world.Time.NextFrame();
                break;
            case "level":
                await Skip(Game.OpenLevel(words.Whole(0)));
                break;
            case "board":
                await Skip(Game.OpenBoard(words.Text(0)));
                break;
            case "win":
                await Skip(Game.Win());
                break;
            case "lose":
                Game.Lose();
                await world.Time.NextFrame();
                break;
            case "home":
                await Skip(Game.GoHome());
                break;
            case "next":
                await Skip(Game.BeginNextLevel());
                break;
            case "accept":
                await Skip(Game.AcceptAll());
                break;
            case "open":
                await Game.OpenFeature(words.Text(0));
                break;
            case "player":
                (output ?? Console.Out).WriteLine(await Game.DescribePlayer());
                break;
            case "debug":
                Game.Debug(words.Rest);
                break;
            case "later":
                await MoveClock(words.Span(0));
                break;
            case "backend":
                Game.SetBackend(words.Text(0));
                break;
            case "size":
                (camera is null ? world.Screen.Resize : (Action<int, int>)camera.Resize)(words.Whole(0), words.Whole(1));
                await world.Time.NextFrame();
                break;
            case "state":
                (output ?? Console.Out).WriteLine(Game.DescribeState());
                break;
            case "look":
                _part = words.Count == 0 ? null : (Place(words, 0), Place(words, 2));
                break;
            case "shot":
                await Film(words.Text(0), 1, 0);
                break;
            case "strip":
                await Film(words.Text(0), words.Whole(1), words.Number(2));
                break;
            case "film":
                await _film;
                _film = Film(words.Text(0), words.Whole(1), 0);
                break;
            default:
                throw new StageException("there is no such word");
        }
    }

    private async Task Skip(Task task)
    {
        IsSkipping = true;
        try
        {
            await task;
        }
        finally
        {
            IsSkipping = false;
        }
    }

    private async Task Rest()
    {
        double end = world.Time.Now + LongestRest;
        for (int calm = 0; calm < RestFrames; calm = world.Tweens.IsMoving || game is { IsAtRest: false } ? 0 : calm + 1)
        {
            if (world.Time.Now > end)
                throw new StageException($"something still moves after {LongestRest} s");
            await world.Time.NextFrame();
        }
    }

    /// <summary>As if the player had been away: the calendar jumps, the game has not moved.</summary>
    private Task MoveClock(TimeSpan time)
    {
        if (world.Clock is not ManualClock clock)
            throw new StageException("the clock of this game can't be moved");
        clock.Advance(time);
        return world.Time.NextFrame();
    }

    private async Task Tap(Vector2 place)
    {
        world.Pointer.Press(place);
        await world.Time.Delay(TapSeconds);
        world.Pointer.Release(place);
        await world.Time.NextFrame();
        await world.Time.NextFrame();
    }

    private async Task Drag(Vector2 from, Vector2 to, double seconds)
    {
        world.Pointer.Press(from);
        int steps = Math.Max(1, (int)Math.Round(seconds / FrameTime.Step));
        for (int i = 1; i <= steps; i++)
        {
            await world.Time.NextFrame();
            world.Pointer.Move(Vector2.Lerp(from, to, (float)i / steps));
        }

        await world.Time.NextFrame();
        world.Pointer.Release(to);
        await world.Time.NextFrame();
        await world.Time.NextFrame();
    }

    private async Task Strike(Key key)
    {
        world.Keys.Press(key);
        await world.Time.NextFrame();
        world.Keys.Release(key);
        await world.Time.NextFrame();
    }

    private async Task Film(string name, int frames, double interval)
    {
        var pictures = new Snapshot[Math.Max(1, frames)];
        double start = world.Time.Now;
        for (int i = 0; i < pictures.Length; i++)
        {
            // A picture is of the frame in which it is asked for, and arrives in the next one.
            double left = start + i * interval - world.Time.Now;
            if (left > FrameTime.Step / 2)
                await Skip(world.Time.Delay(left - FrameTime.Step / 2));
            if (camera is null)
                await world.Time.NextFrame(); // where there is nothing to see, the script takes as long
            else
                pictures[i] = Cut(await camera.Take());
        }

        camera?.Keep(name, pictures.Length == 1 ? pictures[0] : FilmStrip.Join(pictures));
    }

    private Snapshot Cut(Snapshot picture)
    {
        if (_part is not var (from, to))
            return picture;
        (from, to) = (OnScreen(from), OnScreen(to)); // the window may have another size by now
        return picture.Cut((int)from.X, picture.Height - (int)from.Y, (int)(to.X - from.X), (int)(from.Y - to.Y));
    }

    private static Vector2 Place(StageWords words, int index) => new((float)words.Number(index), (float)words.Number(index + 1));

    private Vector2 OnScreen(StageWords words, int index) => OnScreen(Place(words, index));

    private Vector2 OnScreen(Vector2 place)
    {
        var size = game?.View ?? Upright;
        var view = world.Screen.AreaOf(size.X / size.Y);
        return new Vector2(view.X + place.X / size.X * view.Width, view.Y + (1 - place.Y / size.Y) * view.Height);
    }
}

/// <summary>Takes pictures of the game for a script.</summary>
public interface IStageCamera
{
    /// <summary>The picture of the current frame, as soon as it is drawn.</summary>
    Task<Snapshot> Take();

    void Keep(string name, Snapshot picture);

    /// <summary>Pulls the window to another size, as a player would.</summary>
    void Resize(int width, int height);
}
