using Engine;

namespace WordSort;

/// <summary>Fills a list with many rows: a title for each hundred, and players who tell more when they are tapped.</summary>
public class DemoRows : Component
{
    const int Section = 100;

    readonly HashSet<int> open = [];

    public RecyclingList List = null!;
    public int Count = 10_000;
    public List<string> Names = [];
    public float ClosedHeight = 150, OpenHeight = 240;

    protected override void Created()
    {
        base.Created();
        List.KindOf = row => row % Section == 0 ? 1 : 0;
        List.Bind = Fill;
        List.Count = Count;
    }

    void Fill(int row, SceneObject shown)
    {
        if (row % Section == 0)
        {
            shown.Find<Text>("Title")!.Content = $"{row + 1} – {row + Section}";
            return;
        }
        shown.Find<Text>("Body/Number")!.Content = (row + 1).ToString();
        shown.Find<Text>("Body/Name")!.Content = Names[row * 7 % Names.Count];
        shown.Find<Text>("Body/Level")!.Content = (Count - row).ToString();
        shown.Find("More")!.ActiveSelf = open.Contains(row);
        shown.Box.Height = open.Contains(row) ? OpenHeight : ClosedHeight;
        var button = shown.Get<Button>()!;
        button.RemoveAllClicked();
        button.Clicked += () =>
        {
            if (!open.Remove(row)) open.Add(row);
            List.Refresh(row);
        };
    }
}
