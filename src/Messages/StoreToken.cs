using System.Security.Cryptography;
using System.Text;

namespace Messages;

/// <summary>What proves a paid order: its number and what was bought, signed by the store.</summary>
public sealed record StoreToken(string Order, string Product)
{
    const char Between = '|';

    public string Sign() => $"{Order}{Between}{Product}{Between}{Signature}";

    /// <summary>Null when the store didn't write it.</summary>
    public static StoreToken? Read(string text)
    {
        if (text.Split(Between) is not [{ Length: > 0 } order, { Length: > 0 } product, var signature]) return null;
        var token = new StoreToken(order, product);
        return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(token.Signature)) ? token : null;
    }

    string Signature => Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(LobbySecrets.Current.StoreKey), Encoding.UTF8.GetBytes($"{Order}{Between}{Product}")));
}
