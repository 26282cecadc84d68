using Engine;

namespace WordSort;

/// <summary>What a row of a ranking consists of, by its name in the template.</summary>
public enum eRoleInfo { imgBg, indexIcon, indexTxt, UserInfoShowItem, levelTxt1, levelDesc, RewardBtn }

/// <summary>The parts of one row, and what all rankings show on them alike: the place, the player, and the colours of both.</summary>
public sealed partial class RoleInfo
{
    /// <summary>Its sprites.</summary>
    const string AtlasName = "Rank", IndexIconName = "RankIndex_";

    /// <summary>So many places have a medal.</summary>
    const int IconCount = 3;

    /// <param name="Shade">below the letters; none where they are dark</param>
    readonly record struct Look(string Background, string Ink, string Shade);

    static readonly Look own = new("RankItemBgGreen", "#fffbf5", "#12306f"), other = new("RankItemBgWhite", "#204857", "#20485700");
    static readonly Look[] winners = [new("RankItemBgYellow", "#522c00", "#522c0000"), new("RankItemBgBlue", "#12296b", "#12296b00"), new("RankItemBgOrange", "#5e1606", "#5e160600")];

    Look look = other;

    public Components<eRoleInfo> Comps { get; } = new();

    public RoleInfo(SceneObject content)
    {
        Comps.GetOrAdd<Image>(content, eRoleInfo.imgBg, "imgBg");
        Comps.GetOrAdd<Image>(content, eRoleInfo.indexIcon, "indexIcon");
        Comps.GetOrAdd<UIText>(content, eRoleInfo.indexTxt, "indexTxt");
        Comps.GetOrAdd<UserInfoShowItem>(content, eRoleInfo.UserInfoShowItem, "UserInfoShowItem");
        Comps.GetOrAdd<UIText>(content, eRoleInfo.levelTxt1, "levelTxt1");
        Comps.GetOrAdd<UIText>(content, eRoleInfo.levelDesc, "levelDesc");
        Comps.GetOrAdd<Button>(content, eRoleInfo.RewardBtn, "RewardBtn");
    }

    static bool IsSelf(long userId) => userId == UserMgr.Instance.UserId;

    /// <summary>The first three have a medal and a glaze of their own; beyond the last place that is shown it says "999+".</summary>
    public void ShowRankIndex(long userId, int rank) => SetRankIndex(IsSelf(userId), rank);

    void SetRankIndex(bool isOwn, int rank)
    {
        look = isOwn ? own : rank <= IconCount ? winners[rank - 1] : other;
        SetSprite(eRoleInfo.imgBg, look.Background);
        var hasMedal = rank <= IconCount;
        if (hasMedal) SetSprite(eRoleInfo.indexIcon, IndexIconName + rank);
        SetActive(eRoleInfo.indexIcon, hasMedal);
        SetActive(eRoleInfo.indexTxt, !hasMedal);
        if (!hasMedal) Write(eRoleInfo.indexTxt, rank <= RankingV2Mgr.MaxRanking ? $"{rank}" : "999+");
    }

    /// <summary>The player himself wears what he has chosen, whatever the lobby knows of it.</summary>
    public void ShowUserInfo(long userId, UserInfoShowData data)
    {
        if (Comps.Get<UserInfoShowItem>(eRoleInfo.UserInfoShowItem) is not { } card) return;
        if (IsSelf(userId))
        {
            var player = UserMgr.Instance;
            player.GetLocalHead(out var avatar, out var type);
            player.GetLocalHeadFrame(out var frame, out _);
            player.GetLocalNameFacade(out var facade, out _);
            player.GetLocalBadge(out var badge, out _);
            data = data with { avatarId = avatar, avatarType = type, headFrameId = frame, nickStr = player.GetNickname(), nickId = facade, badgeId = badge };
        }
        else
        {
            var (frame, facade, badge) = HeadHelper.LooksOf(userId);
            data = data with { headFrameId = frame, nickId = facade, badgeId = badge };
        }
        card.m_nickText.self = card.m_nickText.other = Color.Parse(look.Ink);
        card.SetDefaultColor(IsSelf(userId));
        card.OnShowInfo(data);
    }

    /// <summary>By which the player stands where he stands.</summary>
    public void SetLevelText(int number)
    {
        Write(eRoleInfo.levelTxt1, $"{number}");
        if (Comps.Get<UIText>(eRoleInfo.levelDesc) is { } caption) caption.Color = Color.Parse(look.Ink).WithAlpha(0.85f);
    }

    void Write(eRoleInfo part, string text)
    {
        if (Comps.Get<UIText>(part) is not { } shown) return;
        (shown.Content, shown.Color, shown.ShadowColor) = (text, Color.Parse(look.Ink), Color.Parse(look.Shade));
    }

    void SetSprite(eRoleInfo part, string name)
    {
        if (Comps.Get<Image>(part) is not { } image) return;
        if (ResourcesManager.Instance.LoadAltasSprite(AtlasName, name) is { } sprite) image.Sprite = sprite;
        else Debug.LogError("不存在该元素，iconName:" + name);
    }

    public void SetActive(eRoleInfo part, bool on)
    {
        if (Comps.GetSceneObject(part) is { } shown) shown.ActiveSelf = on;
    }

    /// <summary>In the world, for a tip at the player.</summary>
    public System.Numerics.Vector3 GetHeadPosition() => Comps.Get<UserInfoShowItem>(eRoleInfo.UserInfoShowItem)?.HeadRect.WorldPosition ?? default;
}
