/*
 * Keeps one waiting sign per world, made from its prefab on first access to Instance and marked to
 * persist; Switch shows or hides it through that instance.
 */
using Engine;

namespace WordSort;

/// <summary>A sign of waiting that stays through changes of scene. It comes with its first use.</summary>
public sealed class DontDestroyLoadingAnim : Component
{
    static readonly PerWorldReference<DontDestroyLoadingAnim> _instance = new();

    public SceneObject m_panel = null!;
    public LoadingAnim m_loadingAnim = null!;

    public static DontDestroyLoadingAnim Instance
    {
        get
        {
            if (_instance.Value is { } known) return known;
            var made = World.Current.Assets.Instantiate("Prefabs/Common/DontDestroyLoading")!;
            made.Persist();
            return _instance.Value = made.Get<DontDestroyLoadingAnim>()!;
        }
    }

    public static void Switch(bool on)
    {
        // Switching off also goes through Instance, so it creates the sign if there was none yet.
        if (on) Instance.LoadAni();
        else Instance.Close();
    }

    public void LoadAni()
    {
        m_panel.ActiveSelf = true;
        m_loadingAnim.PlayAnim();
    }

    public void Close() => m_panel.ActiveSelf = false;
}
