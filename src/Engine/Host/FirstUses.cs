using System.Xml.Linq;

namespace Engine;

/// <summary>What each process does once and a tenth of a second long: on workers while the window opens, so that no picture waits for it.</summary>
static class FirstUses
{
    public static void Begin()
    {
        Task.Run(static () => ComponentTypes.Find("")).Forget("finding the components");
        Task.Run(static () => Write("Ab")).Forget("readying the fonts");
        Task.Run(static () => XDocument.Parse("<Node/>", LoadOptions.SetLineInfo)).Forget("readying the templates");
    }

    /// <summary>From right to left, which asks for the reading direction too.</summary>
    static void Write(string text) => new TextLayout(text, TextSettings.Default with { Direction = TextDirection.RightToLeft }).ToSprite("");
}
