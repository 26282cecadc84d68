/*
 * Appends the route straight to the base URL, which must therefore end in a slash.
 */
namespace WordSort;

/// <summary>The lobby's routes.</summary>
public static class LobbyApiDefine
{
    public static string Api_GetTime => GameDefine.GetApiBaseUrl() + "getTime";
}
