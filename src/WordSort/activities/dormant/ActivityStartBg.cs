/*
 * Fills the start page with texts and a banner on top of the common frame. The constructor picks
 * the preview title, so HeadKey yields "activity_pre_head"; SetFixLineDesc looks its key up and
 * passes the text to SetActivityDesc.
 */
using Engine;

namespace WordSort;

/// <summary>The page on which an activity begins.</summary>
public sealed class ActivityStartBg : ActivityCommonBg
{
    public Button btnPlay = null!, btnHelp = null!;
    public UIText txtPlay = null!, txtActivityDesc = null!;
    public Image imgBanner = null!;

    public ActivityStartBg() => TitleType = ActivityTitleBgType.Preview;

    public void SetPlayDesc(string text) => txtPlay.Content = text;
    public void SetActivityDesc(string text) => txtActivityDesc.Content = text;
    public void SetFixLineDesc(string key) => SetActivityDesc(LangMgr.Instance.GetUIText(key));
    public void SetBanner(Sprite sprite) => imgBanner.Sprite = sprite;
}
