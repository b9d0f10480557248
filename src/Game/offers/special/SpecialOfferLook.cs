using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>How one of the offers looks.</summary>
/// <param name="Worn">What its hero has on.</param>
/// <param name="WornPlace">Where, and how large (z), as parts of the car's width.</param>
/// <param name="Sign">On its button at home.</param>
public sealed record SpecialOfferLook(string Title, string Stage, string Paint, string Worn, Vector3 WornPlace, string Sign, string[] Souvenirs)
{
    private static readonly SpecialOfferLook[] All =
    [
        new("Pool day", "scene/stage-pool", "pink", "offers/special/sunglasses", new(0, 0.09f, 0.66f), "offers/special/swim-ring",
            ["offers/special/beach-ball", "offers/special/swim-ring", "offers/special/ice-lolly"]),
        new("Magic night", "scene/stage-magic", "purple", "offers/special/wizard-hat", new(0, 0.5f, 0.56f), "offers/special/wizard-hat",
            ["offers/special/potion", "offers/special/wand", "offers/special/crystal-ball"]),
        new("Sea breeze", "scene/stage-coast", "turquoise", "offers/special/luggage", new(0, 0.52f, 0.5f), "offers/special/shell",
            ["offers/special/letter-bottle", "offers/special/shell", "offers/special/starfish"]),
    ];

    /// <summary>An unknown one looks like the first.</summary>
    public static SpecialOfferLook Of(int type) => All[type >= 0 && type < All.Length ? type : 0];

    public HeroCar Hero(float width) => Kit.HeroCar(Paint, width).With(Kit.Icon(Worn, width * WornPlace.Z), width * WornPlace.X, width * WornPlace.Y);
}
