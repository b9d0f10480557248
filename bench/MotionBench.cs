using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Motion;

namespace Bench;

/// <summary>One motion step of 30 cars that drive a road without end.</summary>
[MemoryDiagnoser]
public class MotionBench
{
    private readonly List<BoardItemMoveComponent> _cars = [];

    [IterationSetup]
    public void Prepare()
    {
        var tweens = World.Begin().Tweens;
        _cars.Clear();
        for (int car = 0; car < 30; car++)
        {
            var motion = new BoardItemMoveComponent(new GameObject().Transform, new BoardItemMoveAnimationConfig(), null);
            motion.SetChildTransform(new GameObject().Transform);
            motion.StartNewMove([.. Enumerable.Range(0, 900).Select(i => new Node(new Vector3(i / 2, -(i + 1) / 2, 0)))], car, car);
            _cars.Add(motion);
        }

        for (int i = 0; i < 60; i++)
        {
            Step();
            tweens.Update(1 / 60f);
        }
    }

    /// <summary>The figure is for one step.</summary>
    [Benchmark(OperationsPerInvoke = 1000)]
    public void Steps()
    {
        for (int i = 0; i < 1000; i++)
            Step();
    }

    private void Step()
    {
        foreach (var car in _cars)
            car.MotionUpdate(1 / 60f);
    }

    private sealed class Node(Vector3 place) : ITarget
    {
        public TargetType TargetType => TargetType.PathProperties;

        public Vector3 GetPosition(MovementId movementId) => place;

        public bool TryEnter(MovementId movementId) => true;

        public void OnTargetReached(MovementId movementId)
        {
        }

        public void OnMovementCancelled(MovementId movementId)
        {
        }

        public ITarget Reverse() => this;
    }
}
