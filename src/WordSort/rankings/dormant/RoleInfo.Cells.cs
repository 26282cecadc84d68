using Engine;

namespace WordSort;

/// <summary>What rows of rankings for guilds and for cash have besides, by its name in the template.</summary>
public enum eRankCell { capactiyTxt, scoreTxt, cashNumTxt, cashRewardIcon, cashRewardNumTxt, levelDesc2, levelTxt2 }

// What a guild has room for and has brought, and what a place pays.
public sealed partial class RoleInfo
{
    static readonly Color full = Color.Parse("#6b0019");

    readonly Components<eRankCell> cells = new();

    public void BindCells(SceneObject content)
    {
        foreach (var cell in Enum.GetValues<eRankCell>())
        {
            if (cell == eRankCell.cashRewardIcon) cells.GetOrAdd<Image>(content, cell, $"{cell}");
            else cells.GetOrAdd<UIText>(content, cell, $"{cell}");
        }
    }

    /// <summary>A full guild's number is red.</summary>
    public void SetGuildCapacity(int count, int maximum)
    {
        Write(eRankCell.capactiyTxt, count > 0 ? $"{count}/{maximum}" : "");
        if (count >= maximum && cells.Get<UIText>(eRankCell.capactiyTxt) is { } shown) shown.Color = full;
    }

    /// <summary>Of a guild: its own members see their guild as their own row.</summary>
    public void ShowGuildRankIndex(long guildId, int rank) => SetRankIndex(guildId != 0 && guildId == selfGuildId, rank);

    /// <summary>In the place of a number.</summary>
    public void SetLevelText2(string text, string caption)
    {
        Write(eRankCell.levelTxt2, text);
        Write(eRankCell.levelDesc2, caption);
    }

    /// <summary>The player's own row may reach further to both sides.</summary>
    public static void SetContentInset(SceneObject content, bool isOwn, float own, float other)
    {
        var inset = isOwn ? own : other;
        (content.Box.OffsetMin, content.Box.OffsetMax) = (content.Box.OffsetMin with { X = -inset }, content.Box.OffsetMax with { X = inset });
    }

    public void SetCashRewardNumber(string text) => Write(eRankCell.cashRewardNumTxt, text);
    public void SetGuildScore(long score) => Write(eRankCell.scoreTxt, $"{score}");
    public void SetCashNumber(string text) => Write(eRankCell.cashNumTxt, text);

    /// <summary>A pack without goods or without a picture shows nothing.</summary>
    public void SetCashReward(ItemPackInfo? pack) => ShowReward(pack is { goodsInfos.Count: > 0 } ? GoodsInfoHelper.GetPackIcon(pack) : null, "");

    public void SetRewardIconByProp(PropId prop, string count) => ShowReward(prop > 0 ? GoodsInfoHelper.GetGoodsIcon(prop) : null, count);

    void ShowReward(Sprite? icon, string count)
    {
        if (cells.Get<Image>(eRankCell.cashRewardIcon) is { } image) (image.Sprite, image.Owner.ActiveSelf) = (icon, icon != null);
        Write(eRankCell.cashRewardNumTxt, icon == null ? "" : count);
    }

    void Write(eRankCell cell, string text)
    {
        if (cells.Get<UIText>(cell) is { } shown) (shown.Content, shown.Color) = (text, Color.Parse(look.Ink));
    }
}
