using System.Globalization;
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The badge on a button: tells that something waits behind it. It looks whenever it becomes active, and when it is told to.</summary>
public partial class RedDotItem : Component
{
    const int MostShown = 99;

    bool bCachedRedDot, m_isInit;
    UIText? dot_count;
    Action<string, int>? m_onRedCountSet;

    /// <summary>Shown while something waits. Its child "Text" shows how much.</summary>
    public SceneObject? Go_RedDot;
    public List<RedDotType> redDotTypes = [];

    /// <summary>Look whenever the badge becomes active.</summary>
    public bool useEnable = true;
    public RedDotStyle redDotStyle;

    /// <summary>Of the dot.</summary>
    public Vector3 scale = Vector3.One;

    /// <summary>Show the number also at the first frame, when managers that come late are there.</summary>
    public bool isNumberDelayRegister;

    /// <summary>Show "99+" for more.</summary>
    public bool usePlus;
    public string tag = "";

    /// <summary>Told of every number that is shown, with the badge's tag.</summary>
    public void SetRedAction(Action<string, int>? action) => m_onRedCountSet = action;

    protected override void Created()
    {
        base.Created();
        dot_count = Go_RedDot?.Find<UIText>("Text");
        RedDotManager.Instance.Register(redDotTypes, this);
    }

    protected override void Activated()
    {
        base.Activated();
        if (!useEnable) return;
        ShowDot();
        if (Go_RedDot.Alive()) Go_RedDot.Box.Scale = scale;
        ShowCount();
    }

    protected override void Started()
    {
        base.Started();
        ShowDot();
        if (isNumberDelayRegister) ShowCount();
        m_isInit = true;
    }

    public void RefreshRedCount()
    {
        if (m_isInit) Refresh(force: true);
    }

    internal void Refresh(bool force, params object[] args)
    {
        ShowDot(force, args);
        if (redDotStyle == RedDotStyle.Number) ShowCount();
    }

    void ShowDot(bool force = true, params object[] args) => SetData(RedDotManager.Instance.HasRedDot(redDotTypes, tag, args), force);

    void ShowCount() => SetCount(RedDotManager.Instance.GetRedDotCount(redDotTypes));

    /// <param name="force">also when it was so before</param>
    public void SetData(bool shown, bool force)
    {
        if (!force && shown == bCachedRedDot) return;
        bCachedRedDot = shown;
        if (Go_RedDot.Alive()) Go_RedDot.ActiveSelf = shown;
    }

    public void SetCount(int count)
    {
        if (!dot_count.Alive()) return;
        dot_count.Content = usePlus && count > MostShown ? $"{MostShown}+" : count.ToString(CultureInfo.InvariantCulture);
        m_onRedCountSet?.Invoke(tag, count);
    }

    protected override void Destroyed()
    {
        RedDotManager.Instance.Unregister(this);
        base.Destroyed();
    }
}
