using Engine;

namespace WordSort;

/// <summary>How the tools were left. Positions are pixels from the lower left corner of the screen.</summary>
public sealed class GMInfo
{
    /// <summary>The floating button is wanted.</summary>
    public bool showGMFloat;

    public float gmFloatPosX = 80, gmFloatPosY = World.Current.Screen.Height - 280;
}

public sealed class CacheGMInfo : CacheWithKey<GMInfo>
{
    protected override string RawKey => PPDefine.GMInfo;
}

/// <summary>Settings and pages of the tools, in development builds only.</summary>
public sealed class GMMgr : Singleton<GMMgr>
{
    public CacheGMInfo gmInfo { get; } = new();

    /// <summary>Those of the last opening.</summary>
    public IReadOnlyList<IGMPage> gmPages { get; private set; } = [];

    protected override void OnInitialize()
    {
        gmInfo.Reload();
        var info = gmInfo.Value;
        info.showGMFloat = true;
        var height = World.Current.Screen.Height;
        if (info.gmFloatPosY > height) info.gmFloatPosY = height / 2f;
    }

    /// <summary>New ones, that show how things stand now.</summary>
    public IReadOnlyList<IGMPage> GetPages() => gmPages = [new GMPageHttp(), new GMPageLobby()];
}
