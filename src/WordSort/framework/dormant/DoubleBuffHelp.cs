namespace WordSort;

public enum eDoubleShowType { None, SavingPot }

/// <summary>Rewards are never doubled in this game; the reward tips ask all the same.</summary>
public static class DoubleBuffHelp
{
    public static int GetMultiplier(eDoubleShowType kind, bool flag = false) => 1;
    public static int GetCurrentMultiplier(bool flag = false) => 1;
    public static bool IsActive(eDoubleShowType kind) => false;
    public static bool IsAnyActive() => false;
}
