using System.Globalization;
using wordmsg.activity;

namespace WordSort;

/// <summary>A bank as the lobby describes it: what is in it, and its terms.</summary>
public readonly record struct PiggyBank(UserGoldBankInfo Info)
{
    /// <summary>Else the lobby has left something out, or has closed the banks.</summary>
    public static bool IsWhole(UserGoldBankInfo? info) => info is { goldBankInfo: { reward: not null, configStatus: not GoldBankStatus.GOLD_BANK_CLOSED }, record: not null };

    GoldBankInfo Terms => Info.goldBankInfo!;
    GoldBankUserRecord Record => Info.record!;

    /// <summary>Its number.</summary>
    public int Period => Record.period;
    public string PeriodText => Period.ToString(CultureInfo.InvariantCulture);

    public int Gold { get => Record.collectNum; set => Record.collectNum = Math.Min(Most, value); }
    public bool IsSold { get => Record.received != 0; set => Record.received = value ? 1 : 0; }

    /// <summary>From so much on it can be bought, and so much it holds.</summary>
    public int Least => Terms.reward!.goldMinNum;
    public int Most => Terms.reward!.goldMaxNum;
    public bool IsEnough => Gold >= Least;
    public bool IsFull => Gold >= Most;

    /// <summary>Gold in the bank for each one that a level brings.</summary>
    public int Magnification => Terms.goldMagnification;

    /// <summary>To be passed before.</summary>
    public int Level => Terms.level;

    /// <summary>The shop's item.</summary>
    public long Product => Terms.reward!.productId;
    public long RewardId => Terms.reward!.rewardId;

    /// <summary>When the next one comes, in milliseconds of the server's clock; 0 = that isn't known before its time ends.</summary>
    public long RefreshTime => Record.refreshTime;

    /// <summary>When its time ends.</summary>
    public long CycleEnd => Terms.refreshCycleTime;
    public long End => RefreshTime > 0 ? Math.Min(RefreshTime, CycleEnd) : CycleEnd;
}
