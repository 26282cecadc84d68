using System.Reflection;

namespace WordSort;

/// <summary>Sends every request of a route twice, to see what the lobby makes of it.</summary>
sealed class GMPageHttp : IGMPage
{
    /// <summary>In the order in which their routes are listed.</summary>
    static readonly Type[] allTypes =
    [
        typeof(LobbyApiDefine), typeof(ActivityApiDefine), typeof(ActivityGiftApiDefine), typeof(BuildServerApiDefine), typeof(CarServerApiDefine),
        typeof(DressNetApiDefine), typeof(OperationServerApiDefine), typeof(PackServerApiDefine), typeof(RankNetApiDefine),
        typeof(SevenSignedNetApiDefine), typeof(StaffServerApiDefine), typeof(EmailApiDefine), typeof(GoldBankServiceApiDefine),
    ];

    public string PageName => "Http";

    /// <summary>The whole addresses.</summary>
    static IEnumerable<string> Routes => allTypes
        .SelectMany(type => type.GetProperties(BindingFlags.Static | BindingFlags.Public))
        .Where(property => property.PropertyType == typeof(string))
        .Select(property => (string)property.GetValue(null)!);

    /// <summary>The last two parts: "MailService/list".</summary>
    static string Label(string address) => string.Join('/', LobbyRoute.PathOf(address).Split('/').TakeLast(2));

    public IEnumerable<GMUIStyle> BuildStyles() => Routes.Select(address => GMUIStyle.Toggle(Label(address),
        LobbyReSend.httpGmToggles.GetValueOrDefault(address), isOn => LobbyReSend.httpGmToggles[address] = isOn));
}
