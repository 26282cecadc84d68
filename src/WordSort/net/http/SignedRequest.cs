/*
 * Builds the signed POST for a lobby route from values fixed when the record is made. Create
 * enciphers the body first, because the fingerprint header is computed from the cipher text, then
 * adds the headers around the same nonce and time.
 */
using System.Globalization;
using System.Text;
using Messages;

namespace WordSort;

/// <summary>A request as the lobby takes it. All that the game knows is looked up at once; enciphering the body may wait for another thread.</summary>
public sealed record SignedRequest(string Url, byte[] Body, string Nonce, long Time, long UserId, string? Token, string Salt, bool IsTracking)
{
    static readonly string agent = $"WordGame-{GameDefine.InsideVersion}-{System.Runtime.InteropServices.RuntimeInformation.OSDescription}";

    /// <summary>
    /// An HttpRequestMessage can be sent only once, so each call makes a new one; a repeat carries
    /// the same nonce and time.
    /// </summary>
    public HttpRequestMessage Create()
    {
        // Needed for tracking too: the fingerprint covers this text even when another body is
        // sent.
        var cipherText = RequestCipher.Encrypt(Body, Nonce, Salt);
        var body = IsTracking ? RequestCipher.EncryptForTracking(Body, Nonce, Salt) : Encoding.ASCII.GetBytes(cipherText);
        var request = new HttpRequestMessage(HttpMethod.Post, Url) { Content = new ByteArrayContent(body) };
        Add(LobbyHeaders.Nonce, Nonce);
        Add(LobbyHeaders.Baggage, new XBaggage(Time, Nonce, GameDefine.InsideVersion).ToHeader());
        Add(LobbyHeaders.Timestamp, Time.ToString(CultureInfo.InvariantCulture));
        Add(LobbyHeaders.AppId, LobbyHeaders.WordGame);
        // Content-Type belongs to the content; request.Headers would refuse it, and Add ignores
        // that result.
        request.Content.Headers.TryAddWithoutValidation("Content-Type", LobbyHeaders.ContentType);
        Add("User-Agent", agent);
        Add(LobbyHeaders.Fingerprint, RequestCipher.Fingerprint(UserId, Url, cipherText));
        if (!string.IsNullOrEmpty(Token)) Add(LobbyHeaders.Token, Token);
        if (IsTracking) Add(LobbySecrets.Current.TrackingHeader, LobbySecrets.Current.TrackingHeaderValue);
        return request;

        void Add(string name, string value) => request.Headers.TryAddWithoutValidation(name, value);
    }
}
