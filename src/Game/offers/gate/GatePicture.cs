/*
 * Builds the gate's icon at the asked size and puts a Spin on its ring part, not on the whole
 * icon.
 */
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>The gate. Its ring turns without end.</summary>
public static class GatePicture
{
    private const float SecondsPerTurn = 4;

    public static Image Create(float size)
    {
        var gate = Kit.Icon("offers/gate/gate", size);
        gate.Part("offers/gate/gate/ring").Object.Add(new Spin { SecondsPerTurn = SecondsPerTurn });
        return gate;
    }
}
