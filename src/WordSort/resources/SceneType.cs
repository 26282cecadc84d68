/*
 * Names the scenes; each member's spelling is also its path under "Scenes/".
 */
namespace WordSort;

/// <summary>
/// Loading is zero, so curScene starts there.
/// </summary>
public enum SceneType { Loading, Lobby, Match, Puzzle, BlindBox, MatchAI, StackingGame, RepairRoom, ParkingLot1, MiniGame }
