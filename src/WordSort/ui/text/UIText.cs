using Engine;

namespace WordSort;

/// <summary>The game's text.</summary>
public class UIText : Text;
