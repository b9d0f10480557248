namespace Modules.Infrastructure;

/// <summary>Marks a component that gets its services from the container, once something hands them to components.</summary>
public interface IInjectToMono;
