using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Messages;
using wordmsg;
using wordmsg.user;

namespace Lobby;

/// <summary>Who plays here: an account for each device, to which outside accounts may lead from other devices, too.</summary>
public sealed class Accounts(Lobby lobby) : Feature
{
    /// <summary>Lower ones belong to the computer players.</summary>
    public const long FirstId = PlayerNumbers.FirstPerson;

    const int Deleting = 1, Terms = 1;
    const long Month = 30 * ComputerPlayers.Day;

    /// <summary>Under the hash of its token.</summary>
    internal sealed record Session(long User, string Computer);

    /// <summary>Under the number of an account that was deleted: nobody gets it again.</summary>
    sealed record Gone;

    /// <summary>They end with the lobby.</summary>
    readonly ConcurrentDictionary<(ThirdType Kind, string Id, string Token), bool> announced = [];

    public override void Serve()
    {
        AnswerAll<DeviceLoginReq, LoginReply>("api/WordUserService/loginByDevice", SignInByDevice);
        AnswerAll<LoginReq, LoginReply>("api/WordUserService/login", asked => SignIn(Return(asked), asked.realDeviceId, asked.language));
        AnswerAll<LoginReq, LoginReply>("api/WordUserService/active", Reactivate);
        AnswerAll<FacebookLoginReq, LoginReply>("api/WordUserService/loginByFacebook", asked =>
            SignInOutside(ThirdType.FACEBOOK, asked.facebookId, asked.token, Check(asked.deviceId, asked.seed, asked.regTime), asked.regTime, asked.language));
        AnswerAll<AppleIdLoginReq, LoginReply>("api/WordUserService/loginByAppleId", asked =>
            SignInOutside(ThirdType.APPLE, asked.appleId, asked.token, Check(asked.deviceId, asked.seed, asked.regTime), asked.regTime, asked.language));
        Answer<wordmsg.user.DelAccRequest, wordmsg.user.DelAccResult>("api/WordUserService/del", (player, _) => Delete(player));
        Answer<AcceptPrivacyRequest, VoidResponse>("api/UserService/acceptPrivacy", Accept);
    }

    public Account? Find(long id) => lobby.Store.Find<Account>(id) is { } player && !IsOver(player) ? player : null;

    /// <returns>who holds the token, and whether another computer has signed in since</returns>
    internal (Account? Player, bool Replaced) Find(string token)
    {
        if (token == "" || lobby.Store.Find<Session>(Hash(token)) is not { } session || Find(session.User) is not { } player) return default;
        return player.Computer == session.Computer ? (player, false) : (null, true);
    }

    /// <summary>The terms are new: everybody is asked until he accepts them.</summary>
    public void ChangeTerms() => lobby.Alone(() =>
    {
        var players = lobby.Store.All<Account>();
        foreach (var (key, player) in players)
        {
            player.IsAsked = true;
            lobby.Store.Put(key, player);
        }
        return players.Count;
    });

    /// <summary>Nobody vouches for outside accounts here: only what was announced before is taken.</summary>
    public void Announce(ThirdType kind, string id, string token) => announced[(kind, id, token)] = true;

    // --- The ways in

    LoginReply SignInByDevice(DeviceLoginReq asked)
    {
        var device = Check(asked.deviceId, asked.seed, asked.regTime);
        return SignIn(Of(device) ?? Open(device, asked.regTime), device, asked.language);
    }

    /// <summary>An unknown outside account is bound to the device's own.</summary>
    LoginReply SignInOutside(ThirdType kind, string id, string token, string device, long time, int language)
    {
        if (!announced.ContainsKey((kind, id, token)))
            throw new Refusal((int)(kind == ThirdType.APPLE ? HttpCode.InvalidAppleToken : HttpCode.InvalidFacebookToken), "Nobody knows this token");
        var own = Of(device);
        var player = All.FirstOrDefault(account => Bound(account) == id);
        if (player == null)
        {
            player = own ?? Open(device, time);
            if (Bound(player) != "") throw new Refusal(ErrorCode.BoundAlready, "The account is bound to another one");
            if (kind == ThirdType.APPLE) player.Apple = id;
            else player.Facebook = id;
            player.Info.bindType = (player.Facebook != "" ? 1 : 0) + (player.Apple != "" ? 2 : 0);
        }
        // A game that plays under another device's account has that one's id.
        var computer = own is { Computer: not "" } ? own.Computer : device;
        player.Computers.Add(computer);
        return SignIn(player, computer, language);

        string Bound(Account account) => kind == ThirdType.APPLE ? account.Apple : account.Facebook;
    }

    /// <summary>
    /// Who has been here before needs no new proof of the outside account. The game forgets all that it has when it is refused, so a lobby
    /// that has lost its store takes in whom it doesn't know: his game may hold the only copy.
    /// </summary>
    Account Return(LoginReq asked)
    {
        var device = Check(asked.deviceId, asked.seed, asked.regTime);
        var player = Of(device);
        if (player == null && !IsTaken(IdOf(device, asked.regTime)))
        {
            player = Open(device, asked.regTime);
            player.Computers.Add(asked.realDeviceId);
        }
        if (player == null || asked.realDeviceId != player.Info.deviceId && !player.Computers.Contains(asked.realDeviceId))
            throw new Refusal(ErrorCode.AccountUnknown, "This computer has not signed in to such an account");
        return player;
    }

    /// <returns>the device's id</returns>
    static string Check(string device, long seed, long time) =>
        DeviceSeed.Fits(seed, device, time) ? device : throw new Refusal((int)HttpCode.ParamsError, "The device's id, time and seed don't belong together");

    /// <summary>Tokens of other computers end here, and so does an earlier one of this computer. Who is being deleted gets none.</summary>
    LoginReply SignIn(Account player, string computer, int language)
    {
        DropDeleted();
        var (token, before) = ("", player.Info.lastLoginTime);
        (player.Info.language, player.Info.area, player.Info.push) = (language, lobby.Settings.Region, !player.Silent);
        if (player.Info.userStatus != Deleting)
        {
            foreach (var (key, session) in lobby.Store.All<Session>())
                if (session.User == player.Id && session.Computer == computer) lobby.Store.Drop<Session>(key);
            token = RandomNumberGenerator.GetHexString(32, lowercase: true);
            lobby.Store.Put(Hash(token), new Session(player.Id, computer));
            (player.Info.lastLoginTime, player.Computer) = (lobby.Now, computer);
        }
        lobby.Store.Put(player.Id, player);

        var info = player.Info;
        (info.token, info.lastLoginTime) = (token, before);
        info.privacy = player.IsAsked;
        var owned = lobby.Get<Archives>().Of(player);
        (info.gameLevel, info.dailyLevel, info.props) = (owned.Levels, owned.Days, owned.Props);
        return new LoginReply { result = info };
    }

    VoidResponse Accept(Account player, AcceptPrivacyRequest asked)
    {
        if (asked.privacyType == Terms)
        {
            (player.Accepted, player.IsAsked) = (lobby.Now, false);
            lobby.Store.Put(player.Id, player);
        }
        return new();
    }

    // --- The end of an account

    wordmsg.user.DelAccResult Delete(Account player)
    {
        // Who asks twice has no more time for it.
        if (player.Info.userStatus != Deleting)
        {
            (player.Info.userStatus, player.Info.delTime) = (Deleting, lobby.Now + Month);
            lobby.Store.Put(player.Id, player);
        }
        return new() { result = player.Info.delTime - Month };
    }

    LoginReply Reactivate(LoginReq asked)
    {
        var player = Return(asked);
        (player.Info.userStatus, player.Info.delTime) = (0, 0);
        return SignIn(player, asked.realDeviceId, asked.language);
    }

    bool IsOver(Account player) => player.Info.userStatus == Deleting && player.Info.delTime <= lobby.Now;

    /// <summary>Of those whose time is over nothing stays but the number.</summary>
    void DropDeleted()
    {
        foreach (var (key, player) in lobby.Store.All<Account>())
        {
            if (!IsOver(player)) continue;
            foreach (var (token, session) in lobby.Store.All<Session>())
                if (session.User == player.Id) lobby.Store.Drop<Session>(token);
            foreach (var feature in lobby.Features) feature.Drop(player);
            lobby.Store.DropAll(key);
            lobby.Store.Put(key, new Gone());
        }
    }

    // --- Whose is whose

    IEnumerable<Account> All => lobby.Store.All<Account>().Select(kept => kept.Record).Where(player => !IsOver(player));

    internal Account? Of(string device) => All.FirstOrDefault(player => player.Info.deviceId == device);

    /// <summary>
    /// The number comes from the device's id and time alone: with a new store it is the same, and the game keeps its progress. After a
    /// deletion the time begins anew, and with it all that the game has.
    /// </summary>
    Account Open(string device, long time)
    {
        while (IsTaken(IdOf(device, time))) time = Math.Max(time + 1, lobby.Now);
        var id = IdOf(device, time);
        return new() { Info = { userId = id, showId = id, deviceId = device, seed = DeviceSeed.Compute(device, time), regTime = time, createTime = lobby.Now } };
    }

    /// <summary>By somebody, or by an account that was deleted.</summary>
    bool IsTaken(long id) => lobby.Store.Find<Account>(id) != null || lobby.Store.Find<Gone>(id) != null;

    static long IdOf(string device, long time) =>
        FirstId + (long)(BinaryPrimitives.ReadUInt64BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes($"{device}|{time}"))) % 800_000_000);

    internal static string Hash(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
