using wordmsg;

namespace WordSort;

/// <summary>What a <see cref="UserInfoShowItem"/> shows of a player, and what happens when a part of it is pressed.</summary>
public readonly record struct UserInfoShowData()
{
    /// <summary>The number of a portrait of the game, or a picture's address.</summary>
    public string avatarId { get; init; } = "";
    public AvatarType avatarType { get; init; }
    public long headFrameId { get; init; }

    public string nickStr { get; init; } = "";

    /// <summary>The look of the name.</summary>
    public long nickId { get; init; }

    /// <summary>The room for the name; 0 = all that is left on the card.</summary>
    public float nickMaxLen { get; init; }

    /// <summary>The name is never cut.</summary>
    public bool nickShowText { get; init; }

    public long badgeId { get; init; }

    /// <summary>The badge is worn small on the portrait, in place of standing beside it.</summary>
    public bool badgeIsShowInHead { get; init; }

    public Action? headBtnAction { get; init; }
    public Action? nickBtnAction { get; init; }
    public Action? restsBtnAction { get; init; }
    public Action? badgeBtnAction { get; init; }
}
