namespace WordSort;

/// <summary>Leads to the lobby, and stays until that has taken its place.</summary>
public sealed partial class TransitionsUI : TransitionsBase
{
    protected override void InitComponents()
    {
        base.InitComponents();
        // Without a new scene nothing else would take this window away.
        SceneLoadManager.Instance?.LoadScene(SceneType.Lobby, SValue.FromEnum(EnterHomeType.Match)).Catch(_ => DestroySelf());
    }

    public override void Hiding() { }
}
