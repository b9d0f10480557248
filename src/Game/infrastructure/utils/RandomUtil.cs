using Engine.Hosting;

namespace Modules.Infrastructure;

/// <summary>Chance with weights.</summary>
public static class RandomUtil
{
    public static int GetRandomIndex(IReadOnlyList<float> weights)
    {
        float drawn = World.Current.Random.NextSingle() * weights.Sum();
        for (int i = 0; i < weights.Count; i++)
        {
            if (drawn <= weights[i])
                return i;
            drawn -= weights[i];
        }

        return weights.Count - 1;
    }

    public static TId GetRandomIdByProbabilities<TId>(IReadOnlyDictionary<TId, float> probabilities) where TId : notnull =>
        probabilities.Keys.ElementAt(GetRandomIndex(probabilities.Values.ToList()));

    public static T? GetRandom<T>(IReadOnlyList<T>? list) =>
        list is { Count: > 0 } ? list[World.Current.Random.Next(list.Count)] : default;
}
