using Engine;

namespace WordSort;

/// <summary>Portraits that come as the address of a picture: those of outside accounts.</summary>
public sealed partial class HeadTexMgr
{
    /// <summary>Appended to each address, so that the server sends a small picture.</summary>
    static string UrlAdd => GameDefine.GetHeadThumbnailQuery();

    /// <summary>Null until the picture was loaded once in this run.</summary>
    public Sprite? GetCachedSprite(string url) => ResourcesManager.Instance.FindLoaded(url + UrlAdd, ResourceEnum.Head)?.Sprite;

    /// <summary>Takes the picture from the device, or downloads and keeps it.</summary>
    /// <param name="callback">gets null when there is no picture to be had</param>
    public void DownloadHead(string url, Action<Sprite?> callback) =>
        ResourcesManager.Instance.GetRes(url + UrlAdd, ResourceEnum.Head, found => callback(found.Sprite), () => callback(null));
}
