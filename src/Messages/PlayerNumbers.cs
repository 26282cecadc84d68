namespace Messages;

/// <summary>By his number both sides know whether a player is one of the lobby's own.</summary>
public static class PlayerNumbers
{
    public const long FirstComputer = 100_001, FirstPerson = 200_000_000;

    public static bool IsComputer(long userId) => userId is >= FirstComputer and < FirstPerson;
}
