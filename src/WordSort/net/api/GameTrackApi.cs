namespace WordSort;

/// <summary>The gateway of the tracking, which takes bytes.</summary>
public static class GameTrackApi
{
    public static void UploadTrackData(byte[] batch, Action? success, Action<string>? fail) =>
        LobbyClient.PostRaw(batch, GameDefine.GetTrackGatewayUrl(), success, fail);
}
