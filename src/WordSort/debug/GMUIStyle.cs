using Engine;

namespace WordSort;

public enum GMUIType { INPUT, TOGGLE, TEXT, INPUTBUTTON, BUTTON, TEXTANDBUTTON }

/// <summary>One row of the tools.</summary>
/// <param name="value">at first: whether it is on, or the text of the field or the button</param>
/// <param name="valueSet">what the row does: a toggle gets a bool, all others a text. What can't be read is a <see cref="FormatException"/></param>
/// <param name="tip">stands in an empty field</param>
public sealed record GMUIStyle(GMUIType type, string desc, object? value = null, Action<object>? valueSet = null, string tip = "")
{
    /// <summary>Made when its tab is shown for the first time.</summary>
    public SceneObject? go { get; set; }

    /// <summary>Applied with "Confirm", if it was seen.</summary>
    public static GMUIStyle Toggle(string desc, bool isOn, Action<bool> apply) => new(GMUIType.TOGGLE, desc, isOn, value => apply((bool)value));

    /// <summary>The same for something that is done once.</summary>
    public static GMUIStyle Once(string desc, Action apply) => Toggle(desc, false, isOn =>
    {
        if (isOn) apply();
    });

    public static GMUIStyle Button(string desc, Action press) => new(GMUIType.BUTTON, desc, null, _ => press());
    public static GMUIStyle Button(string desc, string button, Action press) => new(GMUIType.TEXTANDBUTTON, desc, button, _ => press());

    /// <summary>Goes on to the next choice with each press.</summary>
    public static GMUIStyle Choice(string desc, string[] choices, Action<int> choose, int chosen = 0)
    {
        GMUIStyle row = null!;
        return row = Button($"{desc}: {choices[chosen]}", "other", () =>
        {
            choose(chosen = (chosen + 1) % choices.Length);
            row.go!.Find<Text>("Text")!.Content = $"{desc}: {choices[chosen]}";
        });
    }

    public static GMUIStyle Text(string desc) => new(GMUIType.TEXT, desc);

    public static GMUIStyle Input(string desc, Action<string> use, string text = "", string tip = "enter here") =>
        new(GMUIType.INPUTBUTTON, desc, text, value => use((string)value), tip);

    /// <summary>Whole numbers with commas between them.</summary>
    /// <exception cref="FormatException">There are others, or more or fewer.</exception>
    public static int[] Numbers(string text, int count)
    {
        var parts = text.Split(',', StringSplitOptions.TrimEntries);
        if (parts.Length == count && parts.All(part => int.TryParse(part, out _))) return [.. parts.Select(int.Parse)];
        throw new FormatException(count == 1 ? "Please enter a whole number" : $"Please enter {count} whole numbers with a comma between them");
    }
}
