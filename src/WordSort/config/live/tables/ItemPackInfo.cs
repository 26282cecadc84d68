namespace WordSort;

/// <summary>Goods that are given together.</summary>
public sealed record ItemPackInfo
{
    public long rewardId { get; set; }
    public int level { get; set; }

    /// <summary>The sprite that stands for the pack.</summary>
    public string iconName { get; set; } = "";
    public List<GoodsInfo> goodsInfos { get; set; } = [];
}

public sealed record GoodsInfo
{
    public long rewardId { get; set; }

    /// <summary>A <see cref="PropId"/>.</summary>
    public int goodsId { get; set; }
    public int count { get; set; }

    /// <summary>More about the goods: for a random box the JSON text of its <see cref="RandomBoxInfo"/>.</summary>
    public string expand { get; set; } = "";
}

/// <summary>A box that gives one of several props.</summary>
public sealed record RandomBoxInfo
{
    /// <summary>1 = drawn by weight; others give nothing.</summary>
    public long randomType { get; set; }

    public int[] props { get; set; } = [];

    /// <summary>The weight of each prop.</summary>
    public int[] propWidth { get; set; } = [];

    /// <summary>For each prop the counts in which it may come, and their weights.</summary>
    public int[][] propCount { get; set; } = [];
    public int[][] countWidth { get; set; } = [];
}
