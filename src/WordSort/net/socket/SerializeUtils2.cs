namespace WordSort;

/// <summary>Readies the records of a sign-in ahead of time. Nothing begins that here: the program does it while its window opens.</summary>
public static class SerializeUtils2
{
    public static void StopPrepare() { }
}
