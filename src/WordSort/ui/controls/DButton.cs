using Engine;

namespace WordSort;

/// <summary>The game's button.</summary>
public class DButton : Button;
