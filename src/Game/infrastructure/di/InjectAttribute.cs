namespace Modules.Infrastructure;

/// <summary>Marks a member or constructor parameter that the container fills, by type or by type and id.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class InjectAttribute(string? id = null) : Attribute
{
    public string? Id { get; } = id;
}
