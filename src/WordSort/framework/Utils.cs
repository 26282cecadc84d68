using Engine;
using Messages;
using ProtoBuf;

namespace WordSort;

/// <summary>Texts that are kept in files, enciphered or plain, and lobby messages as bytes.</summary>
public static partial class Utils
{
    /// <summary>Replaces the file as a whole or leaves the old one; a failure is logged.</summary>
    /// <param name="folder">ends in "/"; made when missing</param>
    /// <param name="secret">for a login or a token</param>
    /// <returns>whether the text is kept now</returns>
    public static bool WriteEncryptedFile(string folder, string name, string text, bool secret = false) =>
        WriteTextFile(folder, name, secret ? CryptoUtil.EncryptAes(text) : CryptoUtil.EncryptXor(text));

    /// <summary>Null when there is no such file. Reads plain texts too.</summary>
    public static string? ReadEncryptedFile(string path) => File.Exists(path) ? CryptoUtil.Decrypt(File.ReadAllText(path)) : null;

    /// <summary>As <see cref="WriteEncryptedFile"/>, with the text as it is.</summary>
    public static bool WriteTextFile(string folder, string name, string text) =>
        FileUtil.Try("WriteFile failed. exception = ", () => SafeFile.Write(PathIn(folder, name), text));

    public static void EnsureDirectory(string folder) => SafeFile.CreateFolder(folder);
    public static void DeleteFile(string path) => FileUtil.DeleteFileIfExists(path);

    public static byte[] SerializeProto<T>(T message) where T : class, IExtensible => MessageBytes.Write(message);

    /// <summary>No bytes are a message with nothing in it.</summary>
    /// <exception cref="InvalidDataException">The bytes are no such message.</exception>
    public static T DeserializeProto<T>(byte[]? bytes) where T : class, IExtensible, new() => MessageBytes.Read<T>(bytes ?? []);

    /// <summary>Null, with a line in the log, when the bytes are no such message.</summary>
    public static T? DeserializeV2<T>(byte[]? bytes) where T : class, IExtensible, new()
    {
        try { return DeserializeProto<T>(bytes); }
        catch (InvalidDataException failure)
        {
            Debug.LogError("DeserializeV2 Failed. exception = " + failure);
            return null;
        }
    }

    /// <summary>Names may come from a server, so none leads out of the folder.</summary>
    static string PathIn(string folder, string name)
    {
        var path = Path.GetFullPath(folder + name);
        return path.StartsWith(Path.GetFullPath(folder), StringComparison.Ordinal) ? path : throw new IOException($"'{name}' leads out of its folder");
    }
}
