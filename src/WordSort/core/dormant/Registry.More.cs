namespace WordSort;

public sealed partial class Registry<TMember>
{
    /// <summary>As <see cref="Each"/>, each one when the one before has ended.</summary>
    public async Task EachInTurn(string operation, Func<TMember, Task> call, Action<object> logError)
    {
        for (var i = 0; i < members.Count; i++)
        {
            try { await call(members.GetAt(i).Value); }
            catch (Exception failure)
            {
                Report(operation, members.GetAt(i).Key, failure, logError);
                return;
            }
        }
    }
}
