using System.Collections.Concurrent;
using System.Globalization;
using System.Runtime.CompilerServices;
using Engine;

namespace WordSort;

/// <summary>
/// Settings and small values that outlive the game, enciphered. A set counts at once; what must survive a kill needs <see cref="Save"/>, and
/// what must survive a power cut <see cref="Force"/>, too.
/// </summary>
public static partial class PlayerPrefsUtils
{
    const string ForceTimer = "PlayerPrefsUtils.Force";

    /// <summary>The plain texts of this run, so that each is deciphered once.</summary>
    static readonly PerWorld<ConcurrentDictionary<string, string>> PPStringCache = new(() => []);

    static readonly PerWorld<StrongBox<int>> openPieces = new(() => new()), clearings = new(() => new());

    /// <summary>What others will hear once the open piece is saved.</summary>
    static readonly PerWorld<Queue<Action>> untold = new(() => []);

    /// <summary>Grows with each <see cref="DeleteAll"/>: what was read before is gone.</summary>
    public static int Clearings => clearings.Value.Value;

    static Preferences Store => World.Current.Preferences;

    public static string GetString(string key, string absent = "")
    {
        if (PPStringCache.Value.TryGetValue(key, out var known)) return known;
        if (!Store.Has(key)) return absent;
        try { return PPStringCache.Value[key] = CryptoUtil.Decrypt(Store.GetText(key)); }
        catch (Exception failure)
        {
            Debuger.LogError($"PlayerPrefs GetString failed. exception = {key}: {failure}");
            return absent;
        }
    }

    /// <param name="secret">for a login or a token</param>
    public static void SetString(string key, string value, bool secret = false)
    {
        PPStringCache.Value[key] = value;
        Store.Set(key, secret ? CryptoUtil.EncryptAes(value) : CryptoUtil.EncryptXor(value));
    }

    public static int GetInt(string key, int absent = 0) => GetNumber(nameof(GetInt), key, absent);
    public static void SetInt(string key, int value) => SetNumber(key, value);

    public static long GetLong(string key, long absent = 0) => GetNumber("GetInt64", key, absent);
    public static void SetLong(string key, long value) => SetNumber(key, value);

    public static bool HasKey(string key) => Store.Has(key);

    public static void DeleteKey(string key)
    {
        Store.Delete(key);
        PPStringCache.Value.TryRemove(key, out _);
    }

    public static void DeleteAll()
    {
        Store.DeleteAll();
        PPStringCache.Value.Clear();
        clearings.Value.Value++;
    }

    /// <summary>From now on the changes so far survive whatever happens to the game; when that failed, the log tells why.</summary>
    public static bool Save() => openPieces.Value.Value > 0 || Store.Flush();

    /// <summary>Waits until a worker has brought all that is saved to the disk itself.</summary>
    /// <returns>whether it is there; else the log tells why not</returns>
    public static Task<bool> Force() => World.Current.Workers.Run(Store.Force);

    /// <summary>The same within a second, once for all that is saved until then. Nobody waits for it.</summary>
    public static void ForceSoon()
    {
        if (!TimerUtil.Instance.HasEvent(ForceTimer)) TimerUtil.Instance.AddOnce(ForceTimer, 0.5, static () => Force().Forget("bringing preferences to the disk"));
    }

    /// <summary>What is saved until the answer is disposed of stays together: a kill leaves all of it or nothing. Main thread only.</summary>
    public static Piece InOnePiece()
    {
        openPieces.Value.Value++;
        return default;
    }

    public readonly ref struct Piece : IDisposable
    {
        public void Dispose()
        {
            if (--openPieces.Value.Value > 0) return;
            Store.Flush();
            while (untold.Value.TryDequeue(out var tell)) Signal.Raise(tell);
        }
    }

    /// <summary>
    /// Tells others of what was saved: now, or when the piece is saved that is open now. So they find all of it done, and whatever they
    /// do can't break it. Main thread only.
    /// </summary>
    public static void OnceSaved(Action tell)
    {
        if (openPieces.Value.Value > 0) untold.Value.Enqueue(tell);
        else tell();
    }

    static T GetNumber<T>(string operation, string key, T absent) where T : struct, IParsable<T>
    {
        if (!HasKey(key)) return absent;
        var text = GetString(key);
        if (T.TryParse(text, CultureInfo.InvariantCulture, out var number)) return number;
        Debuger.LogError($"PlayerPrefs {operation} failed. exception = {key} holds {text.Length} characters that are no number");
        return absent;
    }

    static void SetNumber<T>(string key, T value) where T : IFormattable => SetString(key, value.ToString(null, CultureInfo.InvariantCulture));
}
