namespace WordSort;

enum HttpState { Finished, Error, Aborted, TimedOut }

/// <summary>One request on its way and how it ended. Runs on other threads; read it when it has ended.</summary>
sealed class HttpExchange(HttpRequestForm form) : IDisposable
{
    readonly CancellationTokenSource abort = new();

    public HttpRequestForm Form => form;
    public HttpState State { get; private set; }
    public Exception? Failure { get; private set; }

    /// <summary>With its whole body. Null unless it is finished.</summary>
    public HttpResponseMessage? Reply { get; private set; }

    public byte[] Result { get; private set; } = [];
    public int Status => (int)(Reply?.StatusCode ?? 0);
    public bool IsSuccess => Reply?.IsSuccessStatusCode == true;

    /// <summary>The first value; empty when there is none.</summary>
    public string HeaderText(string name) => Reply?.Headers.TryGetValues(name, out var values) == true ? values.First() : "";

    /// <summary>0 when there is no number.</summary>
    public int HeaderInt(string name) => int.TryParse(HeaderText(name), out var number) ? number : 0;

    /// <summary>One that has ended stays as it is.</summary>
    public void Abort() => abort.Cancel();

    /// <param name="longest">by the real clock: a test's clock outruns the network</param>
    public async Task Run(HttpClient http, Func<HttpRequestMessage> create, TimeSpan longest)
    {
        using var late = new CancellationTokenSource(longest);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(late.Token, abort.Token);
        try
        {
            using var request = create();
            var reply = await http.SendAsync(request, end.Token);
            Result = await reply.Content.ReadAsByteArrayAsync(CancellationToken.None);
            Reply = reply;
        }
        catch (Exception failure)
        {
            Failure = failure;
            State = failure is not OperationCanceledException ? HttpState.Error : abort.IsCancellationRequested ? HttpState.Aborted : HttpState.TimedOut;
        }
    }

    public void Dispose()
    {
        Reply?.Dispose();
        abort.Dispose();
    }
}
