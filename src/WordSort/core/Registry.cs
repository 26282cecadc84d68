namespace WordSort;

/// <summary>Long-lived parts of the game, one of each type, told of things in the order of their registration.</summary>
public sealed partial class Registry<TMember> where TMember : class
{
    readonly OrderedDictionary<Type, TMember> members = [];

    /// <summary>A second one of a type is ignored.</summary>
    public bool Register(TMember? member) => member != null && members.TryAdd(member.GetType(), member);

    public T? Get<T>() where T : class, TMember => members.TryGetValue(typeof(T), out var member) ? (T)member : null;

    /// <summary>Calls every member. A failure is logged and, unless told otherwise, the last call.</summary>
    public void Each(string operation, Action<TMember> call, Action<object> logError, bool goOn = false)
    {
        for (var i = 0; i < members.Count; i++)
        {
            try { call(members.GetAt(i).Value); }
            catch (Exception failure)
            {
                Report(operation, members.GetAt(i).Key, failure, logError);
                if (!goOn) return;
            }
        }
    }

    static void Report(string operation, Type member, Exception failure, Action<object> logError)
    {
        logError($"{operation} Error: {member.Name}");
        logError(failure);
    }
}
