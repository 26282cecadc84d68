using Engine;

namespace WordSort;

/// <summary>A group of the level in a list: solved on its coloured panel, or still open with its number.</summary>
public sealed class WordTargetItem : Component
{
    /// <summary>Lists of solved groups have none.</summary>
    public SceneObject? lockObj;
    public UIText? lockObjTxt;
    public Image mainImg = null!;

    /// <summary>The panel's stamp, so that colour is never its only sign.</summary>
    public Image stamp = null!;
    public UIText typeTxt = null!, targetTxt = null!;

    public void Init(int index, int total)
    {
        mainImg.Owner.ActiveSelf = false;
        if (lockObj != null) lockObj.ActiveSelf = true;
        if (lockObjTxt != null) lockObjTxt.Content = $"{index + 1}/{total}";
    }

    /// <param name="color">that of the group on the board</param>
    public void SetData(int color, string category, string words)
    {
        color = Glaze.Valid(color);
        if (lockObj != null) lockObj.ActiveSelf = false;
        mainImg.Owner.ActiveSelf = true;
        mainImg.Sprite = World.Current.Assets.Sprite($"parts/category-row-{color}");
        stamp.Sprite = World.Current.Assets.Sprite($"parts/stamp-{color}");
        typeTxt.Color = targetTxt.Color = Glaze.Of(color).Text;
        typeTxt.Content = WordsConfigMgr.GetEnglishText(category);
        targetTxt.Content = words;
    }
}
