using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Shared;
using Xunit;

namespace Engine.Tests.Hosting;

public sealed class SteadyFrameTests
{
    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        using var host = new HeadlessHost();
        host.World.Scenes.Register("crowd", scene =>
        {
            for (int i = 0; i < 100; i++)
            {
                var node = new GameObject().With(new Turner()).Add(new GameObject().With(new Turner()));
                node.MoveYTo(3, 0.7f).Loop(-1, LoopMode.BackAndForth);
                scene.Add(node);
            }
        });
        host.World.Scenes.Load("crowd");
        Play(host, frames: 120);

        Memory.AssertNoneIsAllocated(() => Play(host, frames: 600));
    }

    private static void Play(HeadlessHost host, int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            host.World.Pointer.Move(new Vector2(i, 0));
            host.Frame();
        }
    }

    private sealed class Turner : Component, IFrameHook, ILateFrameHook
    {
        private Vector3 _seen;

        public void OnFrame(float seconds) => Transform.LocalRotation = Rotations.AroundZ(_seen.Y);

        public void OnLateFrame(float seconds) => _seen = Transform.Position;
    }
}
