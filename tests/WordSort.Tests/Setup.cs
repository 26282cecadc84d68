using System.Runtime.CompilerServices;

// There is one world at a time.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace WordSort.Tests;

static class Setup
{
    /// <summary>As the game's first scene does: a test may run before any that shows it, or after.</summary>
    [ModuleInitializer]
    internal static void SetCulture() => LangUtility.SetGlobalCulture("en-US");
}
