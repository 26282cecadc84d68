/*
 * Checks how a board of WordMatchGameData is built, selected from, emptied, refilled and shuffled.
 * Cells are numbered from 1, row by row, four to a row. Map turns a text into a level's groups,
 * Fresh builds the board from them, and Draw turns the result back into a text that can be
 * compared. To solve a group a test selects its tiles, calls RecordSolvedGroup and then hands the
 * cells to DropAndRefill. The dice are made from fixed numbers, so a run can be repeated.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>The rules on boards that are drawn as texts: a letter for each word's group, a dot for a free cell, a blank between rows.</summary>
public sealed class BoardTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Tiles move up within their column. In the last row A leaves cells 4, 6, 11 and 12: the
    /// second column goes from B A C D to B C D and a hole, the fourth from A B A D to B D and two
    /// holes. Hidden words then take the holes.
    /// </summary>
    [Theory]
    [InlineData("AAAA BBBB", "", "BBBB ....")]
    [InlineData("AABB BBAA", "", "BBBB ....")]
    [InlineData("AABB AABB", "", "..BB ..BB")]
    [InlineData("AABB BBAA", "C", "BBBB CCCC")]
    [InlineData("ABBB ABCC ACCD ADDD", "E", "EBBB EBCC ECCD EDDD")]
    [InlineData("BBCA CABB CCAA DDDD", "", "BBCB CCBD CDD. D...")]
    public void A_solved_group_leaves_the_others_close_up_and_hidden_words_fill_the_columns(string board, string hidden, string after)
    {
        var level = Level(board, hidden);
        Select(level, 'A');
        level.RecordSolvedGroup();
        // The positions are copied now, because DropAndRefill changes pos on the same slot
        // objects.
        var before = level.boardSlots.ToDictionary(slot => slot, slot => slot.pos);
        var (moves, drops) = level.DropAndRefill([.. level.seletedWords.Select(slot => slot.pos)]);
        Assert.Equal(after, Draw(level));
        // A move is reported for a tile that was there before and now lies elsewhere, and for no
        // other: tiles that stay and tiles that come in are left out.
        Assert.Equal(level.boardSlots.Where(slot => before.TryGetValue(slot, out var old) && old != slot.pos).ToHashSet(), moves.Select(move => move.slot).ToHashSet());
        Assert.All(moves, move => Assert.Equal(before[move.slot], move.oldPos));
        // One column after the other.
        Assert.Equal(drops.OrderBy(slot => (slot.pos - 1) % 4).ThenBy(slot => slot.pos), drops);
        // One hidden letter stands for a group of four words.
        Assert.Equal(4 * hidden.Length, drops.Count);
    }

    /// <summary>
    /// A row of the board holds one group, so 4 rows with 9 groups leave 16 words open and 5 * 4 =
    /// 20 hidden. With fewer groups than rows nothing is left for the queue.
    /// </summary>
    [Theory]
    [InlineData(4, 9, 16, 20)]
    [InlineData(3, 12, 12, 36)]
    [InlineData(5, 3, 12, 0)]
    public void The_first_groups_lie_open_and_the_hidden_ones_come_mixed_five_by_five(int rows, int groups, int open, int hidden)
    {
        var level = Fresh(new WordMapData { r = rows, g = [.. Enumerable.Range(0, groups).Select(group => Group(group))] });
        Assert.Equal(Enumerable.Range(1, open), level.boardSlots.Select(slot => slot.pos).Order());
        Assert.Equal(Enumerable.Range(0, open), level.boardSlots.Select(slot => slot.cfgIndex).Order());
        // Words are numbered through all groups, so without the open ones the queue counts from 0.
        int[] queue = [.. level.dropQueue.Select(slot => slot.cfgIndex - open)];
        Assert.Equal(hidden, queue.Length);
        foreach (var (chunk, index) in queue.Chunk(20).Select((chunk, index) => (chunk, index)))
        {
            // Twenty words are five groups. A chunk may mix its own words but take none from a
            // later chunk; of 36 words the second chunk has 20 to 35.
            Assert.Equal(Enumerable.Range(20 * index, chunk.Length), chunk.Order());
            Assert.NotEqual(chunk.Order(), chunk);
        }
    }

    [Fact]
    public void A_word_gets_the_cell_that_it_asks_for_unless_it_is_taken_or_off_the_board()
    {
        // The board has 8 cells. Word 0 gets cell 6; 0, 9 and -1 are no cells. Word 4 wants 6 too
        // and comes too late, word 5 gets cell 1, and the others fill what is free.
        var level = Fresh(new WordMapData { r = 2, g = [Group(0, 6, 0, 9, -1), Group(1, 6, 1)] });
        Assert.Equal((0, 5), (level.boardSlots[6]!.cfgIndex, level.boardSlots[1]!.cfgIndex));
        Assert.Equal(Enumerable.Range(1, 8), level.boardSlots.Select(slot => slot.pos).Order());
    }

    /// <summary>
    /// There are 11 colors, so the twelfth open group starts again at 1. A group that comes in
    /// takes an unused color first, here 7, and only when none is left the one that the solved
    /// group E has given back, 5.
    /// </summary>
    [Theory]
    [InlineData(6, "1 2 3 4 5 6", 7)]
    [InlineData(12, "1 2 3 4 5 6 7 8 9 10 11 1", 5)]
    public void Each_group_has_a_color_of_its_own_while_there_are_enough(int rows, string open, int next)
    {
        var level = Fresh(new WordMapData { r = rows, g = [.. Enumerable.Range(0, rows + 1).Select(group => Group(group))] });
        // The four words of a group follow each other, so every fourth slot stands for one group.
        Assert.Equal(open, string.Join(' ', level.boardSlots.OrderBy(slot => slot.cfgIndex).Select(slot => slot.colorIndex).Where((_, index) => index % 4 == 0)));
        Select(level, 'E');
        level.RecordSolvedGroup();
        var (_, drops) = level.DropAndRefill([.. level.seletedWords.Select(slot => slot.pos)]);
        Assert.Equal([next, next, next, next], drops.Select(slot => slot.colorIndex));
        Assert.Equal([5], level.finishColors);
    }

    [Fact]
    public void A_tile_that_comes_takes_the_latest_hole_in_the_order_of_the_board()
    {
        var board = new BoardSlots();
        for (var pos = 1; pos <= 4; pos++) board.Place(new SlotInfo(), pos);
        // Taking 1 and 3 leaves holes at the first and third place of the list. Tile 5 goes into
        // the third, 6 into the first, and 7 finds no hole and goes to the end.
        board.Take(1);
        board.Take(3);
        for (var pos = 5; pos <= 7; pos++) board.Place(new SlotInfo(), pos);
        Assert.Equal([6, 2, 5, 4, 7], board.Select(slot => slot.pos));
    }

    [Fact]
    public void Four_tiles_can_be_selected()
    {
        var level = Level("AAAA BBBB");
        // The second tap on 1 takes it off again, so 2, 3, 4 and 5 make four. Cell 6 is one too
        // many, and 99 has no tile.
        Assert.Equal([SelectionState.Add, SelectionState.Add, SelectionState.Remove, SelectionState.Add, SelectionState.Add, SelectionState.Add, SelectionState.OverSelection, SelectionState.None],
            new[] { 1, 2, 1, 3, 4, 5, 6, 99 }.Select(level.ToggleSlot));
        Assert.Equal([2, 3, 4, 5], level.seletedWords.Select(slot => slot.pos));
    }

    [Fact]
    public void Help_looks_for_what_was_selected_last()
    {
        var level = Level("AAAA BBBC CCCB");
        Assert.Null(level.Hint());
        Assert.Null(level.Connect());
        // These are one tile each of A, B and C. Hint goes back from the latest, names each once
        // and then has nothing more.
        foreach (var pos in new[] { 1, 5, 8 }) level.ToggleSlot(pos);
        Assert.Equal([8, 5, 1, null], Enumerable.Range(0, 4).Select(_ => level.Hint()?.pos));

        // Three partners of the C, then those of the B; the source is new only once.
        var marks = Enumerable.Range(0, 4).Select(_ => level.Connect()!.Value).Select(mark => (mark.Source.pos, mark.SourceIsNew)).ToArray();
        Assert.Equal([(8, true), (8, false), (8, false), (5, true)], marks);
        // Three hints and four connections; calls that found nothing are not counted.
        Assert.Equal(7, level.itemCount);
    }

    [Fact]
    public void Only_a_group_that_lies_whole_on_the_board_can_be_passed()
    {
        var level = Level("AABB BBAA", "C");
        Assert.True(level.Pass());
        Assert.Equal([1, 2, 7, 8], level.seletedWords.Select(slot => slot.pos));
        // Cell 1 is an A and cell 3 a B, so both open groups now lack a tile, and C still waits in
        // the queue.
        level.boardSlots.Take(1);
        level.boardSlots.Take(3);
        Assert.False(level.Pass());
    }

    [Fact]
    public void A_shuffle_changes_only_who_is_where()
    {
        var level = Level("AAAA BBBB CCCC DDDD");
        level.ToggleSlot(6);
        var selected = level.boardSlots[6]!;
        // The hole must stay at 11 while the tiles change places around it.
        level.boardSlots.Take(11);
        level.Shuffle(new Dice(3));
        Assert.Equal(Enumerable.Range(1, 16).Except([11]), level.boardSlots.Select(slot => slot.pos).Order());
        // The selection holds the slot and not its cell, so it goes along with the tile.
        Assert.Same(selected, level.boardSlots[selected.pos]);
        Assert.Equal([selected], level.seletedWords);
        Assert.NotEqual("AAAA BBBB CC.C DDDD", Draw(level));
    }

    // --- Boards as texts

    internal static WordMapData Map(string board, string hidden = "")
    {
        var cells = board.Replace(" ", "");
        // Each letter lists the cells where it stands as the wishes of its words. It must stand
        // there four times, because Group makes four words, and a dot would become a group as
        // well.
        var open = cells.Distinct().Order().Select(letter => Group(letter - 'A', [.. Enumerable.Range(1, cells.Length).Where(pos => cells[pos - 1] == letter)]));
        return new WordMapData { r = cells.Length / 4, g = [.. open, .. hidden.Select(letter => Group(letter - 'A'))] };
    }

    internal static WordMatchGameData Level(string board, string hidden = "") => Fresh(Map(board, hidden));

    static WordMatchGameData Fresh(WordMapData map)
    {
        var level = new WordMatchGameData(WordGameEnterData.CreateNormal(WordGameType.WordMatch, 1), map, "v1");
        level.BuildBoard(new Dice(1));
        return level;
    }

    /// <summary>
    /// Words are called A1 to A4, B1 to B4 and so on. Select and Draw rely on the first character
    /// to find the group again.
    /// </summary>
    static WordGroup Group(int kind, params int[] cells) =>
        new() { k = kind, n = $"Group {(char)('A' + kind)}", ws = [.. Enumerable.Range(1, 4).Select(word => $"{(char)('A' + kind)}{word}")], p = [.. cells] };

    static void Select(WordMatchGameData level, char letter)
    {
        // The tiles are gathered before the first one is toggled.
        foreach (var slot in level.boardSlots.Where(slot => level.GetWordConfig(slot).word[0] == letter).ToArray()) level.ToggleSlot(slot.pos);
    }

    static string Draw(WordMatchGameData level) => string.Join(' ', Enumerable.Range(1, 4 * level.GetRowCount())
        .Select(pos => level.boardSlots[pos] is { } slot ? level.GetWordConfig(slot).word[0] : '.').Chunk(4).Select(row => new string(row)));
}
