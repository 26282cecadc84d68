using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>Settings and small values that outlive the game, enciphered.</summary>
public static class PlayerPrefsUtils
{
    static Preferences Store => World.Current.Preferences;

    public static string GetString(string key, string absent = "")
    {
        if (!Store.Has(key)) return absent;
        try { return CryptoUtil.Decrypt(Store.GetText(key)); }
        catch (Exception failure)
        {
            Debuger.LogError("PlayerPrefs GetString failed. exception = " + failure);
            return absent;
        }
    }

    public static void SetString(string key, string value) => Store.Set(key, CryptoUtil.EncryptXor(value));

    public static int GetInt(string key, int absent = 0)
    {
        if (!Store.Has(key)) return absent;
        if (int.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) return number;
        Debuger.LogError("PlayerPrefs GetInt failed. key = " + key);
        return absent;
    }

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static long GetLong(string key, long absent = 0) => long.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : absent;

    public static void SetLong(string key, long value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void DeleteAll() => Store.DeleteAll();

    /// <summary>From now on the changes so far survive whatever happens to the game.</summary>
    public static void Save() => Store.Flush();
}
