using System.Net.Http.Headers;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>What the game asked, for tests to read back. Its text never shows headers or body: they hold secrets.</summary>
public sealed record BackendRequest(string Method, string Path, IReadOnlyDictionary<string, string> Headers, string Body)
{
    internal static BackendRequest Read(HttpRequestMessage request)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        Add(request.Headers);
        if (request.Content is not null)
            Add(request.Content.Headers);
        using var body = request.Content is null ? TextReader.Null : new StreamReader(request.Content.ReadAsStream());
        return new BackendRequest(request.Method.Method, request.RequestUri!.AbsolutePath, headers, body.ReadToEnd());

        void Add(HttpHeaders some)
        {
            foreach (var (name, values) in some.NonValidated)
                headers[name] = values.ToString();
        }
    }

    public override string ToString() => $"{Method} {Path}";
}
