namespace WordSort;

/// <summary>A message, as the chat's store keeps it.</summary>
public sealed class IMMessageTable
{
    public string mid { get; set; } = "";
    public long timestamp { get; set; }
    public long sourceUserId { get; set; }
    public int type { get; set; }
    public long guildId { get; set; }
    public long helpId { get; set; }
    public int helpType { get; set; }
    public int joinType { get; set; }
    public string giftId { get; set; } = "";
    public int giftType { get; set; }

    /// <summary>Its JSON text, escaped.</summary>
    public string msgContent { get; set; } = "";

    /// <summary>Whose message it is: several players may use this computer.</summary>
    public string deviceId { get; set; } = "";
}

/// <summary>How far a player has read.</summary>
public sealed class IMRecordTable
{
    /// <summary>The number of the last push.</summary>
    public long pts { get; set; }

    /// <summary>The oldest message that is here.</summary>
    public long miniId { get; set; }

    public int unReadNum { get; set; }
    public string deviceId { get; set; } = "";
}

/// <summary>Somebody who is spoken of. In the store his texts are escaped.</summary>
public sealed class UserCacheTable
{
    public long userId { get; set; }
    public int avatarType { get; set; }
    public string avatar { get; set; } = "";
    public string userName { get; set; } = "";
}
