/*
 * Fills one portrait cell from the head table, and a press hands its id to the editor, whose
 * HeadId decides the tick.
 */
using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>A portrait of the game. Everybody may have each of them.</summary>
public sealed class HeadItem : ChoiceItem
{
    string id = "";

    public Image imgHead = null!;

    protected override bool IsChosen => Editor.HeadId == id;

    protected override bool Fill(int index)
    {
        // Rows are rounded up, so an index can lie past the table's end.
        if (HeadCfgLoader.Instance.GetConfig().ElementAtOrDefault(index) is not { } head) return false;
        id = head.headId.ToString(CultureInfo.InvariantCulture);
        imgHead.Sprite = UserMgr.Instance.GetBuiltInHeadSprite(id);
        return true;
    }

    protected override void OnItemClick() => Editor.SetHeadSelect(id);
}
