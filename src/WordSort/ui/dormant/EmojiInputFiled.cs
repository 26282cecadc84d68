using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>
/// Watches the input field on its object: limits the text, turns tags into emoji, and keeps the player that a message is
/// meant for ("@Ida ") in front of it, unseen.
/// </summary>
public sealed class EmojiInputFiled : Component
{
    /// <summary>Counted in characters, of which an emoji takes two or more.</summary>
    public int MaxCharLength = 16;

    /// <summary>Removing the end of a mention that stands between tags removes it whole.</summary>
    public bool m_popRichText;
    public List<string> m_richTags = ["b", "i", "size", "color", "material"];

    InputField mInputField = null!;
    string m_atUser = "";
    Action<string>? _ChangeAction, _EndAction;

    protected override void Created()
    {
        base.Created();
        mInputField = Get<InputField>()!;
        mInputField.Changed += OnInputChange;
        mInputField.Ended += _ => _EndAction?.Invoke(GetInputText());
    }

    /// <summary>In place of the last listener.</summary>
    public void RegisterChangeAction(Action<string> action) => _ChangeAction = action;

    /// <inheritdoc cref="RegisterChangeAction"/>
    public void RegisterEndAction(Action<string> action) => _EndAction = action;

    public void SetAtUser(string mention) => m_atUser = mention;

    /// <summary>The mention with what was typed.</summary>
    public string GetInputText() => m_atUser + mInputField.Content;

    public void SetInputText(string text) => mInputField.Content = Accepted(text);

    public void ClearText()
    {
        m_atUser = "";
        mInputField.Content = "";
    }

    void OnInputChange(string value)
    {
        var accepted = Accepted(value);
        if (accepted != value)
        {
            // Comes back here.
            mInputField.Content = accepted;
            return;
        }
        if (value == "") m_atUser = "";
        _ChangeAction?.Invoke(GetInputText());
    }

    string Accepted(string text)
    {
        if (m_atUser != "") text = text.Replace(m_atUser, "");
        return Cut(EmojiHelper.ConvertTagsToEmoji(m_popRichText ? WithoutTornMention(text) : text));
    }

    string WithoutTornMention(string text)
    {
        if (m_richTags.Find(tag => text.EndsWith("</" + tag, StringComparison.Ordinal)) is not { } torn) return text;
        var start = text.LastIndexOf("<" + torn, StringComparison.Ordinal);
        return start >= 0 && text.IndexOf('@', start) >= 0 ? text[..start] : text;
    }

    /// <summary>Whole letters only.</summary>
    string Cut(string text)
    {
        var end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= MaxCharLength) end = next;
        return text[..end];
    }
}
