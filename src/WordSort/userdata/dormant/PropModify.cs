/*
 * Lets a counter rise in steps although the prop is already owned: VisibleAmount subtracts what
 * pending entries have not yet delivered. Creating a PropModify does not register it; AddModify
 * does, and Finish removes it. With 15 owned and 10 on the way a counter shows 5.
 */
using System.Numerics;

namespace WordSort;

/// <summary>A prop that the player owns already and that flies to its counter in steps.</summary>
public sealed class PropModify(PropParam propParam, int runTimes, Action? action)
{
    int curTimes;
    /// <summary>
    /// Null once Finish has taken it, so a second Finish can't run the callback again.
    /// </summary>
    Action? action = action;

    public int id { get; } = PropAssetHelper.NextModifyId();
    public PropParam propParam { get; } = propParam;
    public Vector3 flyTargetPos { get; set; }

    /// <summary>What has not arrived.</summary>
    public int decorateNum { get; private set; } = propParam.CountOrDuration;

    public void Step()
    {
        if (++curTimes >= runTimes)
        {
            Finish();
            return;
        }
        // Counted from the total each time, so rounding never adds up: 10 in 3 steps leaves 7, 4,
        // then 0 through Finish. The long keeps the product from overflowing.
        decorateNum = propParam.CountOrDuration - (int)((long)propParam.CountOrDuration * curTimes / runTimes);
        EventDefine.PropNumberChange.Invoke((int)propParam.PropId);
    }

    public void Finish()
    {
        // Zeroed before RemoveModify, whose event makes counters read again.
        decorateNum = 0;
        PropAssetHelper.RemoveModify(this);
        var last = action;
        action = null;
        last?.Invoke();
    }
}

public static partial class PropAssetHelper
{
    sealed class Pending
    {
        public readonly List<PropModify> All = [];
        public int LastId;
    }

    static readonly PerWorld<Pending> propModify = new(() => new Pending());

    /// <summary>
    /// Starts at 1; after int.MaxValue - 1 comes 0, so the addition can't overflow.
    /// </summary>
    public static int NextModifyId() => propModify.Value.LastId = propModify.Value.LastId == int.MaxValue - 1 ? 0 : propModify.Value.LastId + 1;

    public static void AddModify(PropModify modify) => propModify.Value.All.Add(modify);

    public static void RemoveModify(PropModify modify)
    {
        propModify.Value.All.Remove(modify);
        EventDefine.PropNumberChange.Invoke((int)modify.propParam.PropId);
    }

    /// <summary>What is still on its way.</summary>
    public static int PendingAmount(PropId id) => propModify.Value.All.Where(modify => modify.propParam.PropId == id).Sum(modify => modify.decorateNum);

    /// <summary>What a counter shows meanwhile.</summary>
    public static int VisibleAmount(PropId id) => Math.Max(0, UserAssetHub.PropAsset.GetPropCount(id) - PendingAmount(id));
}
