using Engine;

namespace WordSort;

public sealed partial class DesignerMgr
{
    const string DesignerCoolingTimeKey = "DesignerCoolingTimeKey";

    public static bool HasConfig => Config != null;
    public bool HasReceived => OwnRecord is { received: not 0 };
    public bool IsAvailable => IsOpen() && !HasReceived;

    /// <summary>The player has joined in this contest.</summary>
    public bool tempHasSignUp => OwnRecord != null;

    /// <summary>The invitation may come again.</summary>
    /// <param name="force">also on the same day</param>
    public void ResetPopupFlag(bool force)
    {
        if (force || Data.invitedOn != TimeHelper.GetDayStartMs(Now)) Data.invitedOn = 0;
    }

    /// <summary>As if the climb had ended some time ago.</summary>
    public void SetFinishedTimeAgo(long milliseconds)
    {
        if (OwnRecord is not { } own) return;
        own.finishedTime = Now - milliseconds;
        cacheData.Save();
    }
}

public sealed partial class DesignerHead
{
    SceneObject? shine;

    /// <summary>A light runs over the portrait from time to time, in Arabic the other way.</summary>
    public bool isShowSaoGuang
    {
        get => shine is { ActiveSelf: true };
        set
        {
            shine ??= ResourcesManager.Instance.LoadAndInstUI("Prefabs/Activity/Designer/DesignerHeadShine", imgHead.Owner);
            if (shine == null) return;
            shine.ActiveSelf = value;
            shine.Box.Scale = new(LangMgr.Instance.IsArabic() ? -1 : 1, 1, 1);
            foreach (var image in shine.GetInChildren<Image>()) image.Sprite = imgHead.Sprite;
        }
    }

    /// <param name="material">null = the portrait as it is</param>
    public void SetHeadMaterial(Material? material) => imgHead.Material = material;
}
