namespace WordSort;

public static partial class OSUtils
{
    /// <summary>Nothing here takes a text or a picture for somebody else.</summary>
    public static void Share(string packageName, string imagePath, string text) => Unavailable.Note("sharing");

    /// <summary>A desktop doesn't tell a game what else is there.</summary>
    public static bool IsPackageInstalled(string package)
    {
        Unavailable.Note("the list of other apps");
        return false;
    }

    public static bool IsMakerAppInstalled(string package) => package == "com.vornik.vornikgames" && IsPackageInstalled(package);

    public static bool OpenSchemeUrl(string scheme, string rest) => OpenUrl($"{scheme}://{rest}");

    public static void RequestNotificationPermission() => Unavailable.Note("notices while the game is closed");
}
