using Engine;

namespace WordSort;

/// <summary>Sends changed data to the lobby from time to time.</summary>
public sealed class UploadPollingMgr : SingletonBase<UploadPollingMgr>
{
    UploadPollingMgr() { }

    /// <summary>Runs the step routines.</summary>
    public Component? _monoOwner { get; set; }
}
