using Engine;

namespace WordSort;

/// <summary>The field gathers round the golden jug. It can be left at any moment, and the stairs follow.</summary>
public sealed class DesignerEnterUI : PopupUIBase
{
    const float numAniTime = 2.2f;

    /// <summary>Round the jug, the player among them.</summary>
    const int Places = 18;

    public DButton btnClose = null!;
    public DesignerRing ring = null!;
    public UIText txtNum = null!;

    /// <summary>Says how to go on.</summary>
    public Box traTip = null!;

    protected override void InitComponents()
    {
        base.InitComponents();
        m_close = btnClose;
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        var contest = DesignerMgr.Instance;
        var players = contest.MaxPlayers;
        var field = contest.Data.data?.record;
        if (field == null) ActivityMgr.LogError("设计师大赛活动数据为null");
        else if (field.Count < Places) ActivityMgr.LogError($"设计师大赛匹配的用户数据只有{field.Count}条，最少需要{Places}条");
        ring.Fill(field ?? []);
        traTip.Scale = new(0);
        txtNum.Content = $"1/{players}";
        new Sequence().TieTo(this)
            .Insert(0.5f, ring.Gather(numAniTime))
            .Insert(0.57f, TweenTargets.Count(1, players, numAniTime, here => txtNum.Content = $"{here}/{players}").Ease(Ease.InSine))
            .Append(traTip.ScaleTo(1, 0.3f).Ease(Ease.OutBack))
            .AppendCallback(contest.MakeReady);
    }

    public override void OnCloseBtnDown()
    {
        DesignerUI.Open();
        DestroySelf();
    }
}
