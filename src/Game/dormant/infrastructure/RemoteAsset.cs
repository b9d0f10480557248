namespace Modules.Infrastructure;

/// <summary>Names something that could be downloaded.</summary>
public sealed record RemoteAsset(string BundleKey, string AssetKey);

public sealed record LoadResult<T>(bool IsSuccessful, T? Result);
