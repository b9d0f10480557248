/*
 * Starts motion on a GameObject, each method building a tween for its transform. Moves and
 * scalings go through Change, which joins an end value with a function that reads the transform
 * and one that writes it; turns, jumps, paths, punches and shakes have tween classes of their own.
 * Values travel as a Vector4, whatever their size. Building a tween also adds it to
 * World.Current.Tweens, so the call alone sets it going, and the result is needed only for
 * settings, waiting or a Sequence.
 */
using System.Numerics;
using Engine.Hosting;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>What an object can do: move, grow, turn, jump, follow a path, twitch and tremble.</summary>
public static class ObjectMotion
{
    extension(GameObject node)
    {
        /// <summary>To a place in the world.</summary>
        public ValueTween MoveTo(Vector3 place, float seconds) =>
            Change(node, place, seconds, static t => new(t.Position, 0), static (t, v) => t.Position = v.AsVector3());

        // Each write takes the position as it is and replaces X alone, so tweens on the other axes
        // can run at the same time.
        public ValueTween MoveXTo(float x, float seconds) =>
            Change(node, x, seconds, static t => new(t.Position.X), static (t, v) => t.Position = t.Position with { X = v.X });

        // The single number travels in the X slot of the Vector4, so it is v.X that goes into Y.
        public ValueTween MoveYTo(float y, float seconds) =>
            Change(node, y, seconds, static t => new(t.Position.Y), static (t, v) => t.Position = t.Position with { Y = v.X });

        public ValueTween MoveZTo(float z, float seconds) =>
            Change(node, z, seconds, static t => new(t.Position.Z), static (t, v) => t.Position = t.Position with { Z = v.X });

        /// <summary>To a place below its parent.</summary>
        public ValueTween MoveLocalTo(Vector3 place, float seconds) =>
            Change(node, place, seconds, static t => new(t.LocalPosition, 0), static (t, v) => t.LocalPosition = v.AsVector3());

        public ValueTween MoveLocalXTo(float x, float seconds) => Change(
            node, x, seconds, static t => new(t.LocalPosition.X), static (t, v) => t.LocalPosition = t.LocalPosition with { X = v.X });

        public ValueTween MoveLocalYTo(float y, float seconds) => Change(
            node, y, seconds, static t => new(t.LocalPosition.Y), static (t, v) => t.LocalPosition = t.LocalPosition with { Y = v.X });

        public ValueTween MoveLocalZTo(float z, float seconds) => Change(
            node, z, seconds, static t => new(t.LocalPosition.Z), static (t, v) => t.LocalPosition = t.LocalPosition with { Z = v.X });

        // One number stands for all axes: 2 becomes (2, 2, 2), which also evens out an object
        // whose axes differed.
        public ValueTween ScaleTo(float scale, float seconds) => node.ScaleTo(new Vector3(scale), seconds);

        public ValueTween ScaleTo(Vector3 scale, float seconds) =>
            Change(node, scale, seconds, static t => new(t.LocalScale, 0), static (t, v) => t.LocalScale = v.AsVector3());

        // Can run beside ScaleYTo, but ScaleTo writes all three axes and would overwrite this one.
        public ValueTween ScaleXTo(float scale, float seconds) => Change(
            node, scale, seconds, static t => new(t.LocalScale.X), static (t, v) => t.LocalScale = t.LocalScale with { X = v.X });

        public ValueTween ScaleYTo(float scale, float seconds) => Change(
            node, scale, seconds, static t => new(t.LocalScale.Y), static (t, v) => t.LocalScale = t.LocalScale with { Y = v.X });

        /// <summary>To an angle about z in degrees, below its parent, on the shortest way.</summary>
        public Tween TurnTo(float degrees, float seconds) => node.TurnTo(new Vector3(0, 0, degrees), seconds);

        // The angles become one rotation first, so whole turns are lost: 450 about z ends like 90,
        // and 270 from 0 goes 90 back.
        public Tween TurnTo(Vector3 degrees, float seconds) => node.TurnTo(Rotations.FromEuler(degrees), seconds);

        public Tween TurnTo(Quaternion rotation, float seconds) => new TurnTween(node.Transform, rotation, seconds);

        /// <summary>Further about z by degrees, any number of turns.</summary>
        public Tween TurnBy(float degrees, float seconds) => node.TurnBy(new Vector3(0, 0, degrees), seconds);

        // Keeps the angles as angles, so 720 about z really goes round twice.
        public Tween TurnBy(Vector3 degrees, float seconds) => new TurnTween(node.Transform, degrees, seconds);

        // The height is the top of each hop above the straight line to the place, along y. Fewer
        // than 1 jump counts as 1.
        public Tween JumpTo(Vector3 place, float height, float seconds, int jumps = 1) =>
            new JumpTween(node.Transform, Channel.Position, place, height, jumps, seconds);

        public Tween JumpLocalTo(Vector3 place, float height, float seconds, int jumps = 1) =>
            new JumpTween(node.Transform, Channel.LocalPosition, place, height, jumps, seconds);

        /// <summary>From where it is, along points in the world, at an even speed.</summary>
        public Tween FollowPath(Vector3[] points, float seconds, PathKind kind = PathKind.CatmullRom) =>
            new PathTween(node.Transform, Channel.Position, points, kind, seconds);

        // The array is kept, not copied, and read when the tween begins, so changes made to it
        // before then alter the path.
        public Tween FollowLocalPath(Vector3[] points, float seconds, PathKind kind = PathKind.CatmullRom) =>
            new PathTween(node.Transform, Channel.LocalPosition, points, kind, seconds);

        /// <summary>Vibrato: swings in a second. Elasticity: how far it swings back past its rest, 0 to 1.</summary>
        public Tween PunchScale(Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
            new PunchTween(node.Transform, Channel.Scale, punch, seconds, vibrato, elasticity);

        public Tween PunchScale(float punch, float seconds, int vibrato = 10, float elasticity = 1) =>
            node.PunchScale(new Vector3(punch), seconds, vibrato, elasticity);

        // Swings around the local position noted at the beginning and writes it whole each time,
        // so another tween on the position would fight with it.
        public Tween PunchPosition(Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
            new PunchTween(node.Transform, Channel.LocalPosition, punch, seconds, vibrato, elasticity);

        // The degrees are an offset from the local rotation at the beginning. Vibrato 10 over 0.5
        // seconds makes 5 swings.
        public Tween PunchRotation(Vector3 degrees, float seconds, int vibrato = 10, float elasticity = 1) =>
            new PunchTween(node.Transform, Channel.Rotation, degrees, seconds, vibrato, elasticity);

        /// <summary>Randomness: 0 trembles along one line, 90 in all directions.</summary>
        public Tween ShakePosition(Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fades = true) =>
            new ShakeTween(node.Transform, Channel.LocalPosition, strength, seconds, vibrato, randomness, fades, Seed());

        public Tween ShakeRotation(Vector3 degrees, float seconds, int vibrato = 10, float randomness = 90, bool fades = true) =>
            new ShakeTween(node.Transform, Channel.Rotation, degrees, seconds, vibrato, randomness, fades, Seed());

        public Tween ShakeScale(Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fades = true) =>
            new ShakeTween(node.Transform, Channel.Scale, strength, seconds, vibrato, randomness, fades, Seed());
    }

    /// <summary>
    /// Drawn when the shake is created, so the order of creation decides how each one trembles.
    /// </summary>
    private static int Seed() => World.Current.Tweens.NextSeed();

    /// <summary>
    /// Fills W with 0, which the write functions drop again through AsVector3.
    /// </summary>
    private static ValueTween<Transform> Change(
        GameObject node, Vector3 to, float seconds, Func<Transform, Vector4> read, Action<Transform, Vector4> write) =>
        new(node.Transform, node, new Vector4(to, 0), seconds, read, write);

    private static ValueTween<Transform> Change(
        GameObject node, float to, float seconds, Func<Transform, Vector4> read, Action<Transform, Vector4> write) =>
        new(node.Transform, node, to, seconds, read, write);
}
