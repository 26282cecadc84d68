using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using wordmsg.user;

namespace Lobby;

/// <summary>Who plays here: an account for each device.</summary>
public sealed class Accounts(Lobby lobby) : Feature
{
    /// <summary>Lower ones belong to the computer players.</summary>
    public const long FirstId = 200_000_000;

    /// <summary>Under the hash of its token.</summary>
    internal sealed record Session(long User, string Computer);

    public override void Serve() => AnswerAll<DeviceLoginReq, LoginReply>("api/WordUserService/loginByDevice", SignInByDevice);

    /// <summary>The number comes from the device's id alone: with a new store it is the same, and the game keeps its progress.</summary>
    public static long IdOf(string deviceId)
    {
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes(deviceId));
        return FirstId + (long)(BinaryPrimitives.ReadUInt64BigEndian(hash) % 800_000_000);
    }

    public Account? Find(long id) => lobby.Store.Find<Account>(id);

    /// <returns>who holds the token, and whether another computer has signed in since</returns>
    internal (Account? Player, bool Replaced) Find(string token)
    {
        if (token == "" || lobby.Store.Find<Session>(Hash(token)) is not { } session || Find(session.User) is not { } player) return default;
        return player.Computer == session.Computer ? (player, false) : (null, true);
    }

    LoginReply SignInByDevice(DeviceLoginReq asked)
    {
        if (asked.deviceId == "") throw new Refusal((int)wordmsg.HttpCode.ParamsError, "No device");
        var player = Find(IdOf(asked.deviceId)) ?? new Account
        {
            Info =
            {
                userId = IdOf(asked.deviceId), showId = IdOf(asked.deviceId), deviceId = asked.deviceId,
                seed = asked.seed, regTime = asked.regTime, createTime = lobby.Now,
            },
        };
        player.Info.language = asked.language;
        return SignIn(player, asked.deviceId);
    }

    /// <summary>Tokens of other computers end here, and so does an earlier one of this computer.</summary>
    LoginReply SignIn(Account player, string computer)
    {
        foreach (var (key, session) in lobby.Store.All<Session>())
            if (session.User == player.Id && session.Computer == computer) lobby.Store.Drop<Session>(key);
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        lobby.Store.Put(Hash(token), new Session(player.Id, computer));

        var before = player.Info.lastLoginTime;
        player.Info.area = lobby.Settings.Region;
        player.Info.lastLoginTime = lobby.Now;
        player.Computer = computer;
        lobby.Store.Put(player.Id, player);

        player.Info.token = token;
        player.Info.lastLoginTime = before;
        return new LoginReply { result = player.Info };
    }

    internal static string Hash(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
