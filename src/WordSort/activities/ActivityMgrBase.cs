using Engine;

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
        var player = LoginMgr.Instance.deviceId;
        if (UserMgr.Instance.IsBlack)
        {
            ActivityFolder.DeleteOfflineFiles();
            ClearData();
        }
        else if (LoginMgr.Instance.IsOnline())
        {
            if (KnowsBest || HttpRequestMgr.Instance.isWeakNet && !AsksOnWeakNet)
            {
                OnDataChanged();
                await SyncOfflineRecord();
                return;
            }
            try
            {
                if (await SyncOfflineRecord()) await QueryActivityData();
            }
            catch (LobbyFailure failure)
            {
                if (player == LoginMgr.Instance.deviceId) OnQueryFailed(failure);
            }
            catch (Exception failure) { Log.Exception(failure, $"asking the lobby about {typeof(T).Name}"); }
        }
        OnDataChanged();
    }

    /// <summary>What the lobby answers is for who has asked: it fails when somebody else plays by then.</summary>
    protected static async Task<TReply> Ask<TReply>(Promise<TReply> asked)
    {
        var player = LoginMgr.Instance.deviceId;
        var answer = await asked.ToTask();
        return player == LoginMgr.Instance.deviceId ? answer : throw new LobbyFailure("Somebody else plays now");
    }

    /// <summary>The lobby has nothing to tell that the device doesn't know.</summary>
    protected virtual bool KnowsBest => false;

    protected virtual bool AsksOnWeakNet => false;

    /// <returns>whether the lobby knows everything now</returns>
    protected abstract Task<bool> SyncOfflineRecord();

    protected abstract Task QueryActivityData();

    protected abstract void OnQueryFailed(LobbyFailure failure);

    /// <summary>Forgets what the device keeps of it.</summary>
    public abstract void ClearData();

    /// <summary>Shows it anew wherever it is seen.</summary>
    protected abstract void OnDataChanged();
}
