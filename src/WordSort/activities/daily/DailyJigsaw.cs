using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The picture of the month under its clay covers.</summary>
public sealed class DailyJigsaw : Component
{
    public const int Columns = 6;

    readonly List<CJigsawItem> allCJigsawItems = [];

    public Image jigsawPicture = null!;

    /// <summary>Lie over the picture; the covers hide their part.</summary>
    public Image seams = null!;

    /// <summary>One cover, which is copied.</summary>
    public CJigsawItem jigsawOriGo = null!;

    /// <summary>Around a picture that is whole.</summary>
    public Image goldFrame = null!;

    public IReadOnlyList<CJigsawItem> Covers => allCJigsawItems;
    bool IsWhole => allCJigsawItems.TrueForAll(static cover => cover.isGet);

    protected override void Created()
    {
        base.Created();
        // A copy of the whole brings them along.
        foreach (var old in jigsawOriGo.Owner.Parent!.Children.Where(child => child != jigsawOriGo.Owner).ToArray()) old.DestroyNow();
        for (var index = 0; index < DailyChallengeDefine.MaxJigsawCount; index++)
        {
            var cover = jigsawOriGo.Owner.Copy(jigsawOriGo.Owner.Parent!).Get<CJigsawItem>()!;
            cover.Owner.ActiveSelf = true;
            cover.Place(index);
            allCJigsawItems.Add(cover);
        }
    }

    /// <param name="hidden">pieces that the player owns and has not seen yet</param>
    public void Show(IReadOnlyCollection<int> hidden)
    {
        var days = UserAssetHub.DailyLevelAsset;
        jigsawPicture.Sprite = days.CurrentPicture.Sprite;
        foreach (var cover in allCJigsawItems) cover.UpdateInfo(days.HasJigsawPiece(cover.index) && !hidden.Contains(cover.index));
        ShowFrame();
    }

    /// <summary>A whole picture has no seams any more, and a golden frame.</summary>
    public void ShowFrame() => (seams.Alpha, goldFrame.FillAmount) = IsWhole ? (0, 1) : (1, 0);
}

/// <summary>The clay over one piece of the picture.</summary>
public sealed class CJigsawItem : Component
{
    public Image icon = null!;

    public int index { get; private set; } = -1;

    /// <summary>The player has the piece.</summary>
    public bool isGet { get; private set; }

    /// <summary>From the upper left on, in the rows of the picture.</summary>
    public void Place(int index)
    {
        this.index = index;
        icon.Sprite = ResourcesManager.Instance.LoadAltasSprite("Daily_Lock", $"{index + 1}");
        icon.SetNativeSize();
        Box.AnchoredPosition = new Vector2(index % DailyJigsaw.Columns + 0.5f, -(index / DailyJigsaw.Columns) - 0.5f) * icon.NativeSize;
    }

    public void UpdateInfo(bool collected)
    {
        isGet = collected;
        icon.Owner.ActiveSelf = !collected;
    }
}
