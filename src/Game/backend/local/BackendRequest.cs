namespace Modules.Contexts.Application.Backend.Local;

/// <summary>What the game asked, for tests to read back. Its text never shows headers or body: they hold secrets.</summary>
public sealed record BackendRequest(string Method, string Path, IReadOnlyDictionary<string, string> Headers, string Body)
{
    internal static BackendRequest Read(HttpRequestMessage request)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, values) in request.Headers.Concat(request.Content?.Headers ?? Enumerable.Empty<KeyValuePair<string, IEnumerable<string>>>()))
            headers[name] = string.Join(", ", values);
        using var body = request.Content is null ? TextReader.Null : new StreamReader(request.Content.ReadAsStream());
        return new BackendRequest(request.Method.Method, request.RequestUri!.AbsolutePath, headers, body.ReadToEnd());
    }

    public override string ToString() => $"{Method} {Path}";
}
