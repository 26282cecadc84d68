using Engine;

namespace WordSort;

/// <summary>What rows of rankings for guilds and for cash have besides, by its name in the template.</summary>
public enum eRankCell { capactiyTxt, scoreTxt, cashNumTxt, cashRewardIcon, cashRewardNumTxt }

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
