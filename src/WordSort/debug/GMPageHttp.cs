using System.Reflection;

namespace WordSort;

/// <summary>Sends every request of a route twice, to see what the lobby makes of it.</summary>
sealed class GMPageHttp : IGMPage
{
    /// <summary>In the order in which their routes are listed. Most of them sleep.</summary>
    static readonly string[] allTypes =
    [
        "LobbyApiDefine", "ActivityApiDefine", "ActivityGiftApiDefine", "BuildServerApiDefine", "CarServerApiDefine", "DressNetApiDefine", "OperationServerApiDefine",
        "PackServerApiDefine", "RankNetApiDefine", "SevenSignedNetApiDefine", "StaffServerApiDefine", "EmailApiDefine", "GoldBankServiceApiDefine",
    ];

    public string PageName => "Http";

    /// <summary>The whole addresses.</summary>
    static IEnumerable<string> Routes => allTypes.Select(name => typeof(LobbyRoute).Assembly.GetType("WordSort." + name)).OfType<Type>()
        .SelectMany(type => type.GetProperties(BindingFlags.Static | BindingFlags.Public))
        .Where(property => property.PropertyType == typeof(string))
        .Select(property => (string)property.GetValue(null)!);

    /// <summary>The last two parts: "MailService/list".</summary>
    static string Label(string address) => string.Join('/', LobbyRoute.PathOf(address).Split('/').TakeLast(2));

    public IEnumerable<GMUIStyle> BuildStyles() => Routes.Select(address => GMUIStyle.Toggle(Label(address),
        LobbyReSend.httpGmToggles.GetValueOrDefault(address), isOn => LobbyReSend.httpGmToggles[address] = isOn));
}
