namespace WordSort;

/// <summary>What a question window says.</summary>
public sealed class AgainSureData
{
    public string title = "", content = "";

    /// <summary>The only button's text.</summary>
    public string middle = "";
    public bool isOneBtn;
}

/// <summary>Asks the player to confirm something.</summary>
public static class AgainSureUI
{
    public static void Open(AgainSureData question) => Unavailable.Note($"question \"{question.title}\"");
}
