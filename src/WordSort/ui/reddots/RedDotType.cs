/*
 * Keys that join badges to their sources in RedDotManager; a new kind needs an unused number, or
 * both would share one dictionary entry.
 */
namespace WordSort;

/// <summary>What may wait for the player.</summary>
public enum RedDotType
{
    None = 0,
    Life_Gift = 1,
    Support = 2,
    Dress_Scene = 4,
    Dress_Moion = 5,
    Dress_Hair = 102,
    Dress_Beard = 103,
    Dress_HisEyebrows = 104,
    Dress_Eyes = 105,
    Dress_Lipstick = 106,
    Dress_Hat = 201,
    Dress_Suit = 202,
    Dress_Coat = 203,
    Dress_Bottom = 204,
    Dress_Shoes = 205,
    Dress_Glasses = 206,
    Dress_TheBack = 207,
    Email = 301,
}

public enum RedDotStyle { None, Number }
