namespace Engine;

/// <summary>Reads files as the game would and tells all that is wrong in them, each with its line. For tests, in a new world.</summary>
public static class AssetCheck
{
    /// <param name="folders">"Clips" holds animations, every other one templates; the animations that these play are tried on them</param>
    public static List<string> Run(params string[] folders)
    {
        var (problems, report, assets) = (new List<string>(), Template.Report, World.Current.Assets);
        Template.Report = problems.Add;
        try
        {
            foreach (var path in folders.SelectMany(folder => assets.List(folder + "/", Template.Kind)))
            {
                if (path.StartsWith("Clips/", StringComparison.OrdinalIgnoreCase)) assets.Animation(path);
                else assets.Template(path)?.Build().GetInChildren<Animator>().ForEach(static animator => animator.Check());
            }
        }
        finally { Template.Report = report; }
        return problems;
    }
}
