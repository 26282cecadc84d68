namespace WordSort;

/// <summary>Packs that are offered to new and to unlucky players.</summary>
public sealed class GameGiftModule : IBaseModule
{
    /// <summary>In the order in which a level offers them.</summary>
    public IReadOnlyList<GameGiftDataBase> Packs { get; } = [new SetbackGiftData(), new NewUserGiftData()];

    public void Initialize()
    {
        foreach (var pack in Packs) pack.OnInitialize();
    }

    public void LoginCompleteQuery() => Query();
    public void LevelToHomeQuery() => Query();

    void Query()
    {
        foreach (var pack in Packs) pack.Query();
    }
}

/// <summary>The packs, for whoever shows them.</summary>
public static class GameGiftHub
{
    public static IReadOnlyList<GameGiftDataBase> Packs => ModuleCenter.GetGameGiftModule()!.Packs;
    public static SetbackGiftData SetbackGift => Get<SetbackGiftData>();
    public static NewUserGiftData NewUserGift => Get<NewUserGiftData>();

    public static T Get<T>() where T : GameGiftDataBase => Packs.OfType<T>().First();
}
