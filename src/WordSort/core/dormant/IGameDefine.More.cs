namespace WordSort;

public partial interface IGameDefine
{
    /// <summary>Newer pictures and windows.</summary>
    string GetUpdatesCdnUrl();

    /// <summary>The chat.</summary>
    string GetImSocketUrl();

    /// <summary>First byte of a chat packet's header.</summary>
    byte GetImHeaderByte() => 1;
}

partial class GameDefineTest
{
    public virtual string GetUpdatesCdnUrl() => "https://updates.test.wordsort.example/ferrobolt3/fat/UpdatesData";
    public virtual string GetImSocketUrl() => "wss://chat.test.wordsort.example/comet";
}

partial class GameDefineDev
{
    public override string GetUpdatesCdnUrl() => "https://updates.test.wordsort.example/ferrobolt3/dev/UpdatesData";
    public override string GetImSocketUrl() => "wss://chat.dev.wordsort.example/comet";
}

partial class GameDefineRelease
{
    public virtual string GetUpdatesCdnUrl() => "https://updates.wordsort.example/ferrobolt3/prod/UpdatesData";
    public virtual string GetImSocketUrl() => "wss://chat.wordsort.example/comet";
}

partial class GameDefinePre
{
    public override string GetUpdatesCdnUrl() => "https://updates.wordsort.example/ferrobolt3/pre/UpdatesData";
}
