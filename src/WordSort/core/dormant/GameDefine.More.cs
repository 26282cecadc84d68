using System.Reflection;
using Messages;

namespace WordSort;

public static partial class GameDefine
{
    /// <summary>Lets another address take the tracking's place.</summary>
    class OtherTracking : DispatchProxy
    {
        public IGameDefine Servers = null!;
        public string Url = "";

        protected override object? Invoke(MethodInfo? asked, object?[]? arguments) =>
            asked!.Name == nameof(GetTrackGatewayUrl) ? Url : asked.Invoke(Servers, arguments);
    }

    public const int TargetFrame = 60;

    /// <summary>Chat messages that are kept in memory.</summary>
    public const int MaxMessageCount = 500;

    /// <summary>Whether resource and table loaders take downloaded update files.</summary>
    public static bool UpdateEnabled => false;

    /// <summary>First byte of every chat packet.</summary>
    public static byte GetAppId() => 10;

    /// <summary>The key text of requests to the tracking gateway.</summary>
    public static string BrinmoorKey => LobbySecrets.Current.TrackingKey;

    public static string GetUpdatesCdnUrl() => Environment.GetUpdatesCdnUrl();
    public static string GetImSocketUrl() => Environment.GetImSocketUrl();
    public static byte GetImHeaderByte() => Environment.GetImHeaderByte();

    /// <param name="url">"" = the environment's own again</param>
    public static void SetTrackGatewayUrl(string url)
    {
        if (Environment is OtherTracking other) state.Value.Environment = other.Servers;
        if (url == "") return;
        var servers = DispatchProxy.Create<IGameDefine, OtherTracking>();
        ((OtherTracking)servers).Servers = Environment;
        ((OtherTracking)servers).Url = url;
        state.Value.Environment = servers;
    }
}
