namespace WordSort;

public sealed partial class TransitionsUI
{
    /// <summary>Leads to the lobby when an animation has ended. Where that fails the window stays, without a word.</summary>
    public static void OnAnimationEnd() => SceneLoadManager.Instance?.LoadScene(SceneType.Lobby, SValue.FromEnum(EnterHomeType.Match)).Catch(static _ => { });
}
