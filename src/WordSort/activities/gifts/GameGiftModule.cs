using Engine;

namespace WordSort;

/// <summary>Packs that are offered to new and to unlucky players.</summary>
public sealed class GameGiftModule : IBaseModule
{
    public SetbackGiftData SetbackGift { get; } = new();
    public NewUserGiftData NewUserGift { get; } = new();

    public void Initialize()
    {
        SetbackGift.OnInitialize();
        NewUserGift.OnInitialize();
        UploadPollingMgr.Instance.RegisterUploader(eUploadType.GameGift, () => NewUserGift.IsSaveData, () => NewUserGift.SaveDataToServer().Forget("telling of the welcome gift"));
    }

    public void ReloadCache()
    {
        SetbackGift.Reload();
        NewUserGift.Reload();
    }

    public void LoginCompleteQuery() => Query();
    public void LevelToHomeQuery() => Query();

    void Query() => NewUserGift.QueryUserData().Forget("asking for the welcome gift");
}

/// <summary>The packs, for whoever shows them.</summary>
public static class GameGiftHub
{
    public static SetbackGiftData SetbackGift => ModuleCenter.GetGameGiftModule()!.SetbackGift;
    public static NewUserGiftData NewUserGift => ModuleCenter.GetGameGiftModule()!.NewUserGift;
}
