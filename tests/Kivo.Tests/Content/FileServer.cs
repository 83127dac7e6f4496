/*
 * Answers HTTP requests from a table of byte arrays and records each requested path. The
 * constructor starts listening and accepts clients in the background; Serve then reads one request
 * per connection, replies and closes. Tests fill Files, build addresses from Root and inspect
 * Requests, both of which are concurrent collections because connections are served in parallel.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Kivo.Tests;

/// <summary>A tiny HTTP server on a free loopback port.</summary>
internal sealed class FileServer : IDisposable
{
    /// <summary>A request for this path is never answered.</summary>
    public const string Silent = "/silent";

    /// <summary>The answer for this path breaks off before its stated length.</summary>
    public const string Cut = "/cut";

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public FileServer()
    {
        listener.Start();
        Task.Run(async () =>
        {
            while (true)
            {
                // Not awaited, so a silent request does not hold up the next client.
                _ = Serve(await listener.AcceptTcpClientAsync());
            }
        });
    }

    /// <summary>
    /// The port is chosen by the system once the listener has started.
    /// </summary>
    public string Root => $"http://{listener.LocalEndpoint}";

    public ConcurrentDictionary<string, byte[]> Files { get; } = new() { [Cut] = new byte[100] };

    public ConcurrentQueue<string> Requests { get; } = [];

    public void Dispose() => listener.Dispose();

    private async Task Serve(TcpClient client)
    {
        await using NetworkStream stream = client.GetStream();
        using var reader = new StreamReader(stream);
        // A first line such as "GET /a HTTP/1.1" yields /a.
        string path = (await reader.ReadLineAsync())!.Split(' ')[1];
        Requests.Enqueue(path);
        // A blank line ends the headers, except for Silent, where reading goes on until the client
        // closes.
        while (await reader.ReadLineAsync() is { } line && (line.Length > 0 || path == Silent))
        {
        }

        string status = Files.TryGetValue(path, out byte[]? body) ? "200 OK" : "404 Not Found";
        body ??= [];
        await stream.WriteAsync(
            Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
        // For Cut the header states 100 bytes, but 10 are sent before the connection closes.
        await stream.WriteAsync(path == Cut ? body[..10] : body);
    }
}
