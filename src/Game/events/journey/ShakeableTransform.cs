using System.Numerics;
using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Contexts.Home.Journey;

/// <summary>Rattles for as long as something troubles it, the harder the more that is.</summary>
public sealed class ShakeableTransform : Component, IFrameHook
{
    private readonly float _seed = World.Current.Random.NextSingle();

    public Vector3 MaximumTranslationShake { get; init; } = Vector3.One;

    /// <summary>In degrees.</summary>
    public Vector3 MaximumAngularShake { get; init; } = new(15);

    public float Frequency { get; init; } = 25;

    public float TraumaExponent { get; init; } = 1;

    /// <summary>From 0, at rest, to 1.</summary>
    public float Trauma { get; set; }

    public void OnFrame(float seconds)
    {
        if (Trauma == 0)
            return;
        float shake = MathF.Pow(Trauma, TraumaExponent);
        Transform.LocalPosition = shake * MaximumTranslationShake * new Vector3(Noise(0), Noise(1), Noise(2));
        Transform.LocalEulerAngles = shake * MaximumAngularShake * new Vector3(Noise(3), Noise(4), Noise(5));
    }

    /// <summary>Wanders between -1 and 1, in a way of its own for each index.</summary>
    private float Noise(int index)
    {
        float time = (float)World.Current.Time.Now * Frequency;
        float left = MathF.Floor(time), way = time - left;
        return float.Lerp(At(left), At(left + 1), way * way * (3 - 2 * way));

        float At(float step)
        {
            float mixed = MathF.Sin(step * 12.9898f + (_seed + index) * 78.233f) * 43758.547f;
            return 2 * (mixed - MathF.Floor(mixed)) - 1;
        }
    }
}
