using Engine;
using Messages;
using ProtoBuf;

namespace WordSort;

/// <summary>
/// Requests that wait in a file for the lobby. A kind of record marks them with their numbers: they are stored as messages, and nothing
/// else than those can come out of a file.
/// </summary>
public abstract class BaseOfflineData : Extensible
{
    /// <summary>When it was written, in milliseconds of the server's clock; 0 before that.</summary>
    public long timestamp;

    /// <summary>Writes it as it is now.</summary>
    /// <returns>whether it is kept</returns>
    public static bool WriteFile<T>(string path, T record) where T : BaseOfflineData
    {
        record.timestamp = TimeHelper.GetServerTimeMs();
        // The file outlives a power cut at once, and so must what it tells of.
        return PlayerPrefsUtils.Save() && World.Current.Preferences.Force() && FileUtil.Try($"{typeof(T).Name} WriteOfflineData, Exception: ", () => SafeFile.Write(path, Write(record)));
    }

    /// <summary>A new record where there is none, or only a damaged one.</summary>
    public static T ReadFile<T>(string path) where T : BaseOfflineData, new()
    {
        try { return File.Exists(path) ? Read<T>(File.ReadAllBytes(path)) : new(); }
        catch (InvalidDataException failure)
        {
            Debuger.LogError($"{typeof(T).Name} ReadOfflineData, Exception: {failure.Message}");
            return new();
        }
    }

    /// <summary>The length of what follows; enciphered the time and the message.</summary>
    public static byte[] Write<T>(T record) where T : BaseOfflineData
    {
        var body = CryptoUtil.EncryptXor([.. BitConverter.GetBytes(record.timestamp), .. MessageBytes.Write(record)]);
        return [.. BitConverter.GetBytes(body.Length), .. body];
    }

    /// <exception cref="InvalidDataException">The bytes are no such record.</exception>
    public static T Read<T>(byte[] stored) where T : BaseOfflineData, new()
    {
        if (stored.Length < sizeof(int) || BitConverter.ToInt32(stored) != stored.Length - sizeof(int)) throw Damaged();
        var body = stored[sizeof(int)..];
        if (CryptoUtil.DetectCryptoType(body) != CryptoType.XOR) throw Damaged();
        body = CryptoUtil.Decrypt(body);
        if (body.Length < sizeof(long)) throw Damaged();
        var record = MessageBytes.Read<T>(body.AsMemory(sizeof(long)));
        // After a corrected clock a stamp may lie in the future.
        record.timestamp = Math.Min(BitConverter.ToInt64(body), TimeHelper.GetServerTimeMs());
        return record;

        InvalidDataException Damaged() => new($"{stored.Length} bytes are no {typeof(T).Name}");
    }
}
