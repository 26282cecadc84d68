/*
 * Shows no adverts: SetUserId only notes them as unavailable.
 */
namespace WordSort;

/// <summary>Shows adverts.</summary>
public sealed class AppLovinUtils : MonoSingleton<AppLovinUtils>
{
    public void SetUserId(string userId) => Unavailable.Note("adverts");
}
