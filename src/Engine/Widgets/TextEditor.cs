/*
 * Holds the text as immutable states, each with caret and selection, so that undoing a change
 * restores all three together. Insert and Erase work out a new text and hand it to Change, which
 * keeps the state before it for Undo and discards what could be redone. Reset replaces the text
 * from outside and empties both lists. The place methods only compute where a letter or word
 * begins or ends; their results suit MoveTo and Erase.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>The text of an input field with its caret and selection. All places are counted in characters and stand between whole letters.</summary>
sealed class TextEditor
{
    const int MostSteps = 100;

    /// <summary>
    /// Other is the selection's fixed end and may lie before or after the caret; when both are
    /// equal, nothing is selected.
    /// </summary>
    readonly record struct State(string Text, CaretPlace Caret, int Other);

    readonly List<State> undo = [], redo = [];
    State now = new("", default, 0);
    /// <summary>
    /// True after a single letter went in, so that the next one may join its undo step.
    /// </summary>
    bool typing;

    public string Text => now.Text;
    public CaretPlace Caret => now.Caret;
    public int Start => Math.Min(now.Caret.Index, now.Other);
    public int End => Math.Max(now.Caret.Index, now.Other);
    public bool HasSelection => Start < End;
    public string Selected => Text[Start..End];

    /// <summary>Most letters; 0 = any number.</summary>
    public int Limit { get; set; }
    public bool MultiLine { get; set; }
    /// <summary>
    /// Gets the text so far without the selection, the place and one letter; what it returns goes
    /// in instead, and an empty string refuses the letter.
    /// </summary>
    public Func<string, int, string, string>? Validate { get; set; }

    /// <summary>Another text, from code. The caret stays where it is, or at the end.</summary>
    public void Reset(string text)
    {
        text = Clean(text);
        // Rounded down to a letter's start, since the old index may fall inside a letter of the
        // new text.
        var caret = now.Caret.Index == Text.Length ? text.Length : WholeLetter(text, now.Caret.Index);
        now = new State(text, new(caret, true), caret);
        undo.Clear();
        redo.Clear();
    }

    public void MoveTo(CaretPlace place, bool select = false)
    {
        typing = false;
        now = now with { Caret = place, Other = select ? now.Other : place.Index };
    }

    public void Select(int from, int to) => now = now with { Other = from, Caret = new(to, true) };

    /// <summary>In place of what is selected. False when no letter was accepted: then nothing has changed.</summary>
    public bool Insert(string typed)
    {
        var (text, at) = (Text.Remove(Start, End - Start), Start);
        foreach (var letter in Letters(Clean(typed)))
        {
            var accepted = Validate == null ? letter : Clean(Validate(text, at, letter));
            var longer = text.Insert(at, accepted);
            // The whole text is counted, as a combining mark may join the letter before it and add
            // none. With a limit of 5, "xyzw" typed over "cd" in "abcd" gives "abxyz".
            if (Limit > 0 && accepted != "" && TextElements.Count(longer) > Limit) break;
            (text, at) = (longer, at + accepted.Length);
        }
        if (at == Start) return false;
        // One letter may be several characters long, so the length alone would not tell.
        var single = LetterAfter(text, Start) == at;
        Change(text, at, goesOn: typing && single && !HasSelection);
        // Must follow Change, which clears it.
        typing = single;
        return true;
    }

    /// <summary>Removes what is selected; else what lies between the caret and a place.</summary>
    public bool Erase(int to)
    {
        var (start, end) = HasSelection ? (Start, End) : (Math.Min(to, Caret.Index), Math.Max(to, Caret.Index));
        if (start == end) return false;
        Change(Text.Remove(start, end - start), start, goesOn: false);
        return true;
    }

    void Change(string text, int caret, bool goesOn)
    {
        // Letters typed one after the other are one step.
        if (!goesOn) undo.Add(now);
        if (undo.Count > MostSteps) undo.RemoveAt(0);
        redo.Clear();
        typing = false;
        now = new State(text, new(caret, true), caret);
    }

    public bool Undo() => Step(undo, redo);
    public bool Redo() => Step(redo, undo);

    bool Step(List<State> from, List<State> to)
    {
        if (from.Count == 0) return false;
        to.Add(now);
        now = from[^1];
        from.RemoveAt(from.Count - 1);
        typing = false;
        return true;
    }

    // --- Places

    public int LetterBefore(int index)
    {
        // Letters can only be told apart from the front, so this walks from there: in "abc", 2
        // gives 1.
        var start = 0;
        foreach (var letter in Letters(Text))
        {
            if (start + letter.Length >= index) break;
            start += letter.Length;
        }
        return start;
    }

    public int LetterAfter(int index) => LetterAfter(Text, index);

    static int LetterAfter(string text, int index) => index >= text.Length ? text.Length : index + StringInfo.GetNextTextElementLength(text, index);

    /// <summary>
    /// Skips the gap first, then the word: in "one two", 4 gives 0.
    /// </summary>
    public int WordBefore(int index)
    {
        while (index > 0 && !IsWord(index - 1)) index--;
        while (index > 0 && IsWord(index - 1)) index--;
        return index;
    }

    public int WordAfter(int index)
    {
        while (index < Text.Length && IsWord(index)) index++;
        while (index < Text.Length && !IsWord(index)) index++;
        return index;
    }

    public void SelectWord(int index)
    {
        var (from, to) = (index, index);
        while (from > 0 && IsWord(from - 1)) from--;
        while (to < Text.Length && IsWord(to)) to++;
        Select(from, to);
    }

    /// <summary>
    /// Symbols such as + count as part of a word, but an underscore is punctuation and parts two.
    /// </summary>
    bool IsWord(int index) => !char.IsWhiteSpace(Text[index]) && !char.IsPunctuation(Text[index]);

    static IEnumerable<string> Letters(string text)
    {
        for (var letters = StringInfo.GetTextElementEnumerator(text); letters.MoveNext();) yield return letters.GetTextElement();
    }

    static int WholeLetter(string text, int index)
    {
        var start = 0;
        foreach (var letter in Letters(text))
        {
            if (start + letter.Length > index) break;
            start += letter.Length;
        }
        return start;
    }

    /// <summary>Without what can't be shown or belongs to a text of several lines.</summary>
    string Clean(string text)
    {
        var clean = new StringBuilder(text.Length);
        foreach (var rune in text.ReplaceLineEndings("\n").EnumerateRunes())
        {
            // Half of a pair comes as a replacement sign.
            if (rune == Rune.ReplacementChar) continue;
            // Line breaks and tabs are control characters too, so they must be handled before that
            // test drops them.
            if (rune.Value == '\n') clean.Append(MultiLine ? '\n' : ' ');
            else if (rune.Value == '\t') clean.Append(' ');
            else if (!Rune.IsControl(rune)) clean.Append(rune);
        }
        return clean.ToString();
    }
}
