namespace WordSort;

/// <summary>What other parts of the game ask about the activities.</summary>
public static class ActivityUtils
{
    /// <summary>How far the player is in the design contest.</summary>
    /// <returns>false for who is in none</returns>
    public static bool GetDesignerProgress(out int current, out int total)
    {
        (current, total) = (0, 0);
        return false;
    }
}
