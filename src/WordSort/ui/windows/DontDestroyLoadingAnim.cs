using Engine;

namespace WordSort;

/// <summary>A sign of waiting that stays through changes of scene; an event shows and hides it.</summary>
public sealed class DontDestroyLoadingAnim : Component
{
    static readonly PerWorldReference<DontDestroyLoadingAnim> _instance = new();

    public SceneObject m_panel = null!;
    public LoadingAnim m_loadingAnim = null!;

    public static DontDestroyLoadingAnim? Instance => _instance.Value;

    protected override void Created()
    {
        base.Created();
        // Its scene may come back; the first one goes on.
        if (Instance != null)
        {
            Owner.Destroy();
            return;
        }
        _instance.Value = this;
        Owner.Persist();
        this.Listen(EventManager.Instance.needDontDestroyLoading, Switch);
    }

    void Switch(bool on)
    {
        if (on) LoadAni();
        else Close();
    }

    public void LoadAni()
    {
        m_panel.ActiveSelf = true;
        m_loadingAnim.PlayAnim();
    }

    public void Close() => m_panel.ActiveSelf = false;
}
