/*
 * Shows one number with the title and icon that belong to its infoType.
 */
using Engine;

namespace WordSort;

/// <summary>One number of a player's profile.</summary>
public sealed class ProfileItem : Component
{
    public UserInfoType infoType;
    public UIText txt_des = null!, txt_count = null!;
    public Image icon = null!;

    public void SetData(int value)
    {
        txt_des.Content = LangMgr.Instance.GetUIText($"Profile_Title_{infoType}");
        txt_count.Content = $"{value}";
        // When the atlas has no sprite of that name, the icon keeps its present one.
        icon.Sprite = ResourcesManager.Instance.LoadAltasSprite("Profile", $"UserInfoType_{(int)infoType}") ?? icon.Sprite;
    }
}
