namespace WordSort;

/// <summary>The way to the tables of activities. Until the lobby has published them to this device they hold nothing.</summary>
public static class ActivityConfigHub
{
    static readonly PerWorld<TableSet> tables = new(() =>
    {
        var made = new TableSet("ActivityConfigMgr--->", "ActivityCfgVersionInfo", enciphered: false);
        made.Register(new WiningStreakRankConfigLoader());
        made.Register(new DesignerConfigLoader());
        return made;
    });

    internal static TableSet Tables => tables.Value;

    public static WiningStreakRankConfigLoader GetWiningStreakRankLoader() =>
        (WiningStreakRankConfigLoader)Tables.Get((int)ActivityCfgType.WinningStreakRankActivityType)!;

    public static DesignerConfigLoader GetDesignerLoader() => (DesignerConfigLoader)Tables.Get((int)ActivityCfgType.ActivityDesigner)!;
}
