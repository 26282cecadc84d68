using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// The tiles, each at its position, and how they come, fall and go. Position 1 is at the lower right; rows count upward, so what closes
/// up falls.
/// </summary>
public sealed class WordBoard : Component
{
    const int Columns = WordMatchGameData.WordsPerRow;
    const float defaultW = 248, defaultH = 170, spaceW = 16, spaceH = 25;

    /// <summary>On a low board.</summary>
    const float LeastSpace = 5;

    /// <summary>Tiles grow until they fill the board; one of fewer rows is a smaller board.</summary>
    const int FillingRows = 4;

    readonly Dictionary<int, WordTxtItem> slotItemMap = [];
    readonly List<SceneObject> dropItems = [];
    Tween? moving;
    int curRowCount;
    float cellH, spacingY;

    /// <summary>The tray, as high as its rows need it. Its height drives the layout.</summary>
    public Box content = null!;

    /// <summary>Holds the tiles, and cuts them off where the tray ends; a selected one reaches over its rim.</summary>
    public SceneObject layout = null!;

    /// <summary>Where solved tiles fly.</summary>
    public Box topPos = null!;

    /// <summary>Told the position of a tile that was tapped.</summary>
    public event Action<int>? Tapped;

    /// <summary>Tiles move to close up and fill the board.</summary>
    public bool isstor => moving is { IsActive: true };

    public WordTxtItem? this[int pos] => slotItemMap.GetValueOrDefault(pos);

    public IReadOnlyCollection<WordTxtItem> Tiles => slotItemMap.Values;

    /// <summary>The tiles that came in last.</summary>
    public IReadOnlyList<SceneObject> DropItems => dropItems;

    // --- Places

    void LayoutBoard(int rows)
    {
        const float margin = 30, leastMargin = 10;
        curRowCount = rows;
        var room = Box.Size.Y;
        if (rows < FillingRows) room = margin - spaceH + (room - margin + spaceH) * rows / FillingRows;
        var height = content.Height = room;
        (cellH, spacingY) = ((height - (rows - 1) * spaceH - margin) / rows, spaceH);
        if (height < rows * defaultH + (rows - 1) * spaceH) (cellH, spacingY) = ((height - leastMargin - LeastSpace * rows) / rows, LeastSpace);
    }

    static float ColumnX(int column) => (1.5f - column) * (defaultW + spaceW);

    Vector2 GetSlotPosition(int pos)
    {
        var margin = (content.Size.Y - (cellH * curRowCount + spacingY * (curRowCount - 1))) / 2;
        return new(ColumnX((pos - 1) % Columns), (pos - 1) / Columns * (cellH + spacingY) + cellH / 2 + margin);
    }

    /// <summary>Above the board, one over the other.</summary>
    Vector2 GetDropStartPosition(int column, int index) => new(ColumnX(column), content.Size.Y + (cellH + spacingY) * (index + 1) - cellH / 2);

    // --- Tiles

    public void Clear()
    {
        moving?.Kill();
        CutAtRim(false);
        foreach (var tile in layout.Children.Concat(topPos.Owner.Children).ToArray()) tile.Destroy();
        slotItemMap.Clear();
        dropItems.Clear();
    }

    /// <summary>Lays a whole board. Its tiles can't be seen yet.</summary>
    public void Lay(BoardInitEvent board)
    {
        LayoutBoard(board.rowCount);
        foreach (var slot in board.slots) CreateTile(slot).Box.AnchoredPosition = GetSlotPosition(slot.pos);
        LayerRows();
    }

    WordTxtItem CreateTile(SlotView slot)
    {
        var tile = World.Current.Assets.Instantiate("Prefabs/Game/UI/Words/WordTxtItem", layout)!.Get<WordTxtItem>()!;
        tile.Init(slot, new(defaultW, cellH));
        Place(tile, slot.pos);
        return tile;
    }

    void Place(WordTxtItem tile, int pos)
    {
        slotItemMap[pos] = tile;
        tile.SetClickCallback(() => Tapped?.Invoke(pos));
    }

    /// <summary>On a low board the mark of a group and the rim of a selected tile reach over the tile above, so the lower one lies in front.</summary>
    void LayerRows()
    {
        if (spacingY > LeastSpace) return;
        foreach (var (_, tile) in slotItemMap.OrderBy(static place => place.Key)) tile.Owner.ToFirst();
    }

    // --- Moving

    /// <summary>The wave in which the tiles of a new board pop in: from the middle in the lowest row, else from the sides.</summary>
    public Sequence PopIn()
    {
        const float step = 0.05f;
        var wave = new Sequence();
        foreach (var (pos, tile) in slotItemMap)
        {
            var (row, column) = ((pos - 1) / Columns, (pos - 1) % Columns);
            var late = column is 1 or 2 ? row > 0 : row == 0;
            wave.Insert(step * row + (late ? step : 0), tile.DisplayAnim());
        }
        return wave;
    }

    public void TakeAway(IReadOnlyList<int> positions)
    {
        foreach (var pos in positions)
            if (slotItemMap.Remove(pos, out var tile)) tile.MoveTarget(topPos);
    }

    /// <summary>Tiles close up, and new ones come in from above.</summary>
    /// <param name="onDone">all have landed, also those that were moving before</param>
    public void Drop(DropFillEvent drop, Action onDone)
    {
        const float step = 0.02f, fall = 0.3f, rest = 0.05f;
        var count = 0;
        // They are listed from the lowest up: each finds its place free.
        foreach (var move in drop.gravityMoves)
        {
            if (!slotItemMap.Remove(move.oldPos, out var tile)) continue;
            Place(tile, move.newPos);
            tile.FallTo(GetSlotPosition(move.newPos), step * count++);
        }
        dropItems.Clear();
        foreach (var column in drop.newSlots.GroupBy(slot => (slot.pos - 1) % Columns))
        {
            foreach (var (index, slot) in column.OrderBy(slot => slot.pos).Index())
            {
                var tile = CreateTile(slot);
                dropItems.Add(tile.Owner);
                tile.Show();
                tile.Box.AnchoredPosition = GetDropStartPosition(column.Key, index);
                tile.FallTo(GetSlotPosition(slot.pos), step * count++);
            }
        }
        LayerRows();
        SoundManager.Instance.PlayTempSound(SoundDefine.tiles_fall);
        moving?.Kill();
        CutAtRim(true);
        moving = World.Current.Tweens.Call(step * count + fall + rest, () =>
        {
            CutAtRim(false);
            onDone();
        }, realTime: true).TieTo(Owner);
    }

    /// <summary>Tiles that fall come out from behind the rim.</summary>
    void CutAtRim(bool on)
    {
        const float rim = 12;
        var clip = layout.Get<Clip>()!;
        clip.Padding = clip.Padding with { W = on ? 0 : -rim };
    }

    public void Shuffle(IReadOnlyList<SlotView> shuffled)
    {
        SoundManager.Instance.PlayTempSound(SoundDefine.tiles_fall);
        var tiles = slotItemMap.Values.ToDictionary(tile => tile.slotData.cfgIndex);
        slotItemMap.Clear();
        foreach (var slot in shuffled)
        {
            var tile = tiles[slot.cfgIndex];
            Place(tile, slot.pos);
            tile.SlideTo(GetSlotPosition(slot.pos));
        }
        LayerRows();
    }
}
