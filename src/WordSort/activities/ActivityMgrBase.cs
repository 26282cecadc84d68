namespace WordSort;

/// <summary>
/// The manager of an activity that the lobby offers to each player. What the player does counts on the device at once; the lobby hears of it
/// by a record file, always before it is asked how things stand.
/// </summary>
public abstract class ActivityMgrBase<T> : Singleton<T> where T : ActivityMgrBase<T>, new()
{
    /// <summary>Asks the lobby how it stands, and changes nothing when there is no answer.</summary>
    public async Task Query()
    {
        if (SceneLoadManager.Instance?.IsInside() == true) return;
        if (UserMgr.Instance.IsBlack)
        {
            ActivityFolder.DeleteOfflineFiles();
            ClearData();
        }
        else if (LoginMgr.Instance.IsOnline())
        {
            if (KnowsBest || HttpRequestMgr.Instance.isWeakNet)
            {
                OnDataChanged();
                await SyncOfflineRecord();
                return;
            }
            try
            {
                if (await SyncOfflineRecord()) await QueryActivityData();
            }
            catch (Exception failure) { OnQueryFailed(failure); }
        }
        OnDataChanged();
    }

    /// <summary>The lobby has nothing to tell that the device doesn't know.</summary>
    protected virtual bool KnowsBest => false;

    /// <returns>whether the lobby knows everything now</returns>
    protected abstract Task<bool> SyncOfflineRecord();

    protected abstract Task QueryActivityData();

    /// <param name="failure">a refusal, or trouble on the way</param>
    protected abstract void OnQueryFailed(Exception failure);

    /// <summary>Forgets what the device keeps of it.</summary>
    public abstract void ClearData();

    /// <summary>Shows it anew wherever it is seen.</summary>
    protected abstract void OnDataChanged();
}
