using Engine;

namespace WordSort;

/// <summary>A row of numbers, which takes its share of a list.</summary>
public sealed class SingleInfoNode : Component
{
    public IReadOnlyList<ProfileItem> singleInfos => field ??= Owner.GetInChildren<ProfileItem>();

    /// <param name="start">the first of the list that is still to be shown</param>
    /// <returns>the first one for the next row</returns>
    public int ShowSelfInfo(IReadOnlyList<UserInfoType> kinds, int start) => ShowOtherInfo(kinds, start, UserStatisticsMgr.Instance.GetValue);

    /// <inheritdoc cref="ShowSelfInfo"/>
    /// <param name="valueOf">what another player has done</param>
    public int ShowOtherInfo(IReadOnlyList<UserInfoType> kinds, int start, Func<UserInfoType, int> valueOf)
    {
        foreach (var (index, item) in singleInfos.Index())
        {
            item.Owner.ActiveSelf = start + index < kinds.Count;
            if (!item.Owner.ActiveSelf) continue;
            item.infoType = kinds[start + index];
            item.SetData(valueOf(item.infoType));
        }
        return start + singleInfos.Count;
    }

    /// <summary>Fills the rows one after the other.</summary>
    public static void Fill(SceneObject rows, IReadOnlyList<UserInfoType> kinds, Func<UserInfoType, int> valueOf)
    {
        var start = 0;
        foreach (var row in rows.GetInChildren<SingleInfoNode>())
        {
            row.Owner.ActiveSelf = start < kinds.Count;
            if (row.Owner.ActiveSelf) start = row.ShowOtherInfo(kinds, start, valueOf);
        }
    }
}
