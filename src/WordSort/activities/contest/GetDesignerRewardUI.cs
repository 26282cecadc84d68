/*
 * Presents a prize that is handed in as DesignerRewardData; nothing is claimed here. Display
 * checks the argument, passes the id and the follow-up action to the base class through Begin,
 * fills in texts and portraits, and ends with Reveal, which plays the entrance on one timeline.
 * Closing, by button or Escape, starts the flight of the coins with the amount kept in rewardData.
 */
using Engine;

namespace WordSort;

/// <summary>Shows the player's share of the contest's gold, which is his already, and lets it fly to the counter.</summary>
public sealed class GetDesignerRewardUI : CoinRewardUI
{
    /// <summary>
    /// Stays null after a preload or a wrong argument, and closing then does nothing.
    /// </summary>
    DesignerRewardData? rewardData;

    public Box jug = null!, laurel = null!, traGoldReward = null!;
    public TitleEffect titleEffect = null!;
    public UserHead headCtr = null!;
    public UIText txtDesc = null!, txtNum = null!;
    public SceneObject objBoomEF = null!;

    /// <summary>Some of those who share.</summary>
    public List<SceneObject> headList = [];

    /// <param name="arg">a <see cref="DesignerRewardData"/></param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        if ((rewardData = arg.ToObject() as DesignerRewardData) == null)
        {
            ActivityMgr.LogError("设计师大赛获得奖励界面传参不对");
            DestroySelf();
            return;
        }
        Begin(rewardData.tempId, rewardData.action);
        var contest = DesignerMgr.Instance;
        var (gold, players) = (rewardData.goldNum, rewardData.players);
        headCtr.RefreshSelf();
        txtDesc.Content = players == 1 ? LangMgr.Instance.GetUIText("designer_getreward_all_desc", contest.PoolText)
            : LangMgr.Instance.GetUIText("designer_getreward_desc", players, contest.MaxPlayers, contest.PoolText);
        // players includes the player himself, hence the 1 less. With 5 players and 3 places 3
        // portraits are shown, with 2 players 1, and alone none. The places left over are switched
        // off below.
        var others = DesignerField.OthersOf(rewardData.userRecords).Take(Math.Min(players - 1, headList.Count)).ToArray();
        foreach (var (index, place) in headList.Index())
        {
            place.ActiveSelf = index < others.Length;
            if (place.ActiveSelf) DesignerRing.Show(place.GetInChildren<UserHead>()[0], others[index]);
        }
        // The coin and the number, which counts up, stand in the middle when it has arrived.
        traGoldReward.AnchoredPosition = new(-(txtNum.Box.AnchoredPosition.X + txtNum.GetPreferredWidth($"x{gold}")) / 2, traGoldReward.AnchoredPosition.Y);
        SoundManager.Instance.PlayTempSound(SoundDefine.wordtournament_success);
        Reveal(gold, others.Length);
    }

    void Reveal(int gold, int others)
    {
        Box[] later = [laurel, traGoldReward, txtDesc.Box, btnClose.Box];
        // The sizes are kept before the parts shrink to 0, since Pop needs them as targets. Their
        // order is that of later: laurel, gold, text, button.
        var sizes = later.Select(part => part.Scale.X).ToArray();
        foreach (var part in later) part.Scale = new(0);
        txtNum.Content = "x0";
        titleEffect.PreLoad(LangMgr.Instance.GetUIText("designer_reward_title"));
        var show = new Sequence().TieTo(this).InsertCallback(0.1f, titleEffect.PlayAni);
        Pop(traGoldReward, 0.3f, sizes[1]);
        show.Insert(0.4f, TweenTargets.Count(0, gold, 0.7f, counted => txtNum.Content = $"x{counted}")).InsertCallback(1.1f, () => objBoomEF.ActiveSelf = true);
        Pop(laurel, 0.6f, sizes[0]);
        Pop(txtDesc.Box, 1.2f, sizes[2]);
        for (var i = 0; i < others; i++)
        {
            headList[i].Box.Scale = new(0);
            Pop(headList[i].Box, 1.4f + 0.1f * i, 0.9f);
        }
        // Starts 0.3 seconds after the last portrait, just when that has finished. With 3
        // portraits, which start at 1.4, 1.5 and 1.6, the button comes at 1.9.
        Pop(btnClose.Box, 1.6f + 0.1f * others, sizes[3]);

        // Grows to 110% in 0.18 seconds and settles in 0.12. The times are absolute, so the order
        // of the calls above doesn't matter, but show must exist before the first.
        void Pop(Box part, float at, float size) => show.Insert(at, part.ScaleTo(1.1f * size, 0.18f).Ease(Ease.OutQuad)).Insert(at + 0.18f, part.ScaleTo(size, 0.12f));
    }

    /// <summary>Escape counts too, before the button is there.</summary>
    public override void OnVirtualReturnButtonClick() => OnCloseBtnDown();

    public override void OnCloseBtnDown()
    {
        // IsFlying keeps a second press from starting another flight while one is under way.
        if (!IsFlying && rewardData != null) Fly(rewardData.goldNum, m_panel!, Owner.Find("Behind")!);
    }
}
