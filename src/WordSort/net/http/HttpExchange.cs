using Engine;
using Messages;

namespace WordSort;

enum HttpState { Finished, Error, Aborted, TimedOut }

/// <summary>One request on its way and how it ended. Runs on other threads; read it when it has ended.</summary>
sealed class HttpExchange(HttpRequestForm form) : IDisposable
{
    readonly CancellationTokenSource end = new();
    volatile bool aborted;

    public HttpRequestForm Form => form;
    public HttpState State { get; private set; }
    public Exception? Failure { get; private set; }

    /// <summary>With its whole body. Null unless it is finished.</summary>
    public HttpResponseMessage? Reply { get; private set; }

    public byte[] Result { get; private set; } = [];
    /// <summary>The result as its sender wants it.</summary>
    public object? Message { get; private set; }

    public int Status => (int)(Reply?.StatusCode ?? 0);
    public bool IsSuccess => Reply?.IsSuccessStatusCode == true;
    public bool IsGood => IsSuccess && HeaderInt(LobbyHeaders.ResultCode) == ResultCode.Success;

    /// <summary>The first value; empty when there is none.</summary>
    public string HeaderText(string name) => Reply?.Headers.TryGetValues(name, out var values) == true ? values.First() : "";

    /// <summary>0 when there is no number.</summary>
    public int HeaderInt(string name) => int.TryParse(HeaderText(name), out var number) ? number : 0;

    /// <summary>One that has ended stays as it is.</summary>
    public void Abort()
    {
        aborted = true;
        end.Cancel();
    }

    /// <param name="longest">by the real clock: a test's clock outruns the network</param>
    public async Task Run(HttpClient http, Func<HttpRequestMessage> create, TimeSpan longest)
    {
        end.CancelAfter(longest);
        try
        {
            using var request = create();
            var reply = await http.SendAsync(request, end.Token);
            Result = await reply.Content.ReadAsByteArrayAsync(CancellationToken.None);
            Reply = reply;
            if (IsGood) Message = Read();
        }
        catch (Exception failure)
        {
            Failure = failure;
            State = failure is not OperationCanceledException ? HttpState.Error : aborted ? HttpState.Aborted : HttpState.TimedOut;
        }
    }

    object? Read()
    {
        try { return form.read?.Invoke(Result); }
        catch (InvalidDataException failure)
        {
            Log.Exception(failure, $"reading the answer of {form.ShownUrl}");
            return null;
        }
    }

    public void Dispose()
    {
        Reply?.Dispose();
        end.Dispose();
    }
}
