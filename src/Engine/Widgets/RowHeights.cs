using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The heights of all rows of a list, and so the place of each.</summary>
sealed class RowHeights
{
    readonly List<float> heights = [];

    // Where each row begins; right up to the row at "known", worked out further when asked for.
    readonly List<double> tops = [0];
    int known;
    float spacing;

    public float Before { get; set; }

    public float Spacing
    {
        get => spacing;
        set => (spacing, known) = (value, 0);
    }

    public int Count => heights.Count;

    public float this[int row]
    {
        get => heights[row];
        set
        {
            heights[row] = value;
            known = Math.Min(known, row);
        }
    }

    public void Insert(int at, IEnumerable<float> rows)
    {
        heights.InsertRange(at, rows);
        Forget(at);
    }

    public void Remove(int at, int count)
    {
        heights.RemoveRange(at, count);
        Forget(at);
    }

    void Forget(int from)
    {
        CollectionsMarshal.SetCount(tops, heights.Count + 1);
        known = Math.Min(known, from);
    }

    /// <summary>From the content's upper edge; also for the row after the last.</summary>
    public double Top(int row)
    {
        for (; known < row; known++) tops[known + 1] = tops[known] + heights[known] + spacing;
        return Before + tops[row];
    }

    public double Bottom(int row) => Top(row) + heights[row];

    /// <summary>The row at a place; the space behind a row belongs to it.</summary>
    public int At(double place)
    {
        Top(Count);
        var row = tops.BinarySearch(place - Before);
        return Math.Clamp(row < 0 ? ~row - 1 : row, 0, Count - 1);
    }
}
