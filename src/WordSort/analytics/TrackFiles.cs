using Engine;
using Kestrow;

namespace WordSort;

/// <summary>The records of one file, which reach the lobby together.</summary>
/// <param name="owner">the folder: of the device identity whose records they are</param>
sealed class TrackBatch(string owner, int id)
{
    Buried[]? unwritten;

    public string Owner => owner;
    public int Id => id;
    public string Folder => $"{PathDefine.ServerTrack}{owner}/";
    public string Name => $"GameTrack_{id}";

    /// <summary>Null for a file of an earlier run that nobody has needed yet.</summary>
    public List<Buried>? Records { get; set; }

    /// <summary>From the main thread: what the next <see cref="Write"/> shall find.</summary>
    public void Change() => unwritten = [.. Records!];

    // --- By the worker. An unreadable file has no records.

    /// <summary>Of several changes the last one is written, once. What can't be written waits for the next change.</summary>
    public bool Write()
    {
        if (Interlocked.Exchange(ref unwritten, null) is not { } records || Utils.WriteEncryptedFile(Folder, Name, JsonConvertUtils.ToJson(records))) return true;
        Interlocked.CompareExchange(ref unwritten, records, null);
        return false;
    }

    public List<Buried> Read()
    {
        try { return Utils.ReadEncryptedFile(Folder + Name) is { Length: > 0 } text ? JsonConvertUtils.FromJson<List<Buried>>(text) ?? [] : []; }
        catch (Exception failure)
        {
            Debuger.LogError($"{GameTrackService.TAG}{Name} can't be read: {failure.GetType().Name}");
            return [];
        }
    }

    public bool Delete()
    {
        unwritten = null;
        if (File.Exists(Folder + Name)) return FileUtil.Try(GameTrackService.TAG, () => File.Delete(Folder + Name));
        Debuger.LogError("文件不存在: " + Folder + Name);
        return false;
    }
}

/// <summary>
/// The records that the lobby hasn't taken yet, in numbered files. A record counts from the moment at which what it tells of is saved: it
/// waits in the preferences until its file is written. The files are touched by one worker at a time, in the order of the changes.
/// </summary>
sealed class TrackFiles
{
    const int MaxTrackInfoCountInFile = 100, MostFiles = 50;
    const string FilePrefix = "GameTrack_", UnwrittenKey = "GameTrackUnwritten_";

    /// <summary>By number, and so by age.</summary>
    readonly List<TrackBatch> waiting = [];

    /// <summary>Each waits under a key with its index; null where none does. More than these come only while the disk is stuck.</summary>
    readonly Buried?[] unwritten = new Buried?[20];

    Task disk = Task.CompletedTask;
    int lastId;

    /// <summary>It no longer grows.</summary>
    public TrackBatch? Sent { get; set; }

    public TrackBatch? Oldest => waiting.FirstOrDefault();
    TrackBatch? Newest => waiting.LastOrDefault();

    /// <summary>Finds the files of all who have played here, and reads only the newest: it may have room.</summary>
    public void Load()
    {
        if (Directory.Exists(PathDefine.ServerTrack))
            waiting.AddRange(from folder in new DirectoryInfo(PathDefine.ServerTrack).EnumerateDirectories()
                             from file in folder.EnumerateFiles(FilePrefix + "*")
                             let id = int.TryParse(file.Name.AsSpan(FilePrefix.Length), out var number) ? number : 0
                             where id > 0
                             orderby id
                             select new TrackBatch(folder.Name, id));
        lastId = Newest?.Id ?? 0;
        // The first record that a process turns into bytes takes it as long as three frames.
        OnDisk(() => Utils.SerializeProto(new Buried { ext_info = { [""] = new() { intValue = 1 } } }), _ => { });
        for (var i = 0; i < unwritten.Length; i++)
            if (PlayerPrefsUtils.GetString(UnwrittenKey + i) is { Length: > 0 } text) unwritten[i] = Utils.DeserializeV2<Buried>(Convert.FromBase64String(text));
        List<Buried> left = [.. unwritten.OfType<Buried>()];
        if (Newest is { } last) Read(last, written => GoOn(left, written));
        else GoOn(left, written: []);
    }

    /// <param name="left">by an earlier run, which may have come to write them</param>
    void GoOn(List<Buried> left, List<Buried> written)
    {
        foreach (var record in left)
            if (written.Exists(known => known.data_id == record.data_id)) Forget(record);
            else Write(record);
    }

    public void Read(TrackBatch batch, Action<List<Buried>> then)
    {
        if (batch.Records is { } known) then(known);
        else OnDisk(batch.Read, found => then(batch.Records ??= found));
    }

    /// <summary>Kept in one piece with whatever is being saved now.</summary>
    public void Add(Buried record)
    {
        Keep(record);
        PlayerPrefsUtils.OnceSaved(() => Write(record));
    }

    void Write(Buried record)
    {
        var owner = PathDefine.FileName(record.uuid);
        if (Newest is not { Records.Count: < MaxTrackInfoCountInFile } batch || batch == Sent || batch.Owner != owner) batch = Begin(owner);
        batch.Records!.Add(record);
        batch.Change();
        OnDisk(batch.Write, written =>
        {
            if (written) Forget(record);
        });
    }

    TrackBatch Begin(string owner)
    {
        if (waiting.Count >= MostFiles) Remove(waiting.First(batch => batch != Sent));
        var begun = new TrackBatch(owner, ++lastId) { Records = [] };
        waiting.Add(begun);
        return begun;
    }

    public void Remove(TrackBatch batch)
    {
        waiting.Remove(batch);
        OnDisk(batch.Delete, _ => { });
    }

    void Keep(Buried record)
    {
        var place = Array.IndexOf(unwritten, null);
        if (place < 0) return;
        unwritten[place] = record;
        PlayerPrefsUtils.SetString(UnwrittenKey + place, Convert.ToBase64String(Utils.SerializeProto(record)));
        PlayerPrefsUtils.Save();
    }

    void Forget(Buried record)
    {
        var place = Array.IndexOf(unwritten, record);
        if (place < 0) return;
        unwritten[place] = null;
        PlayerPrefsUtils.DeleteKey(UnwrittenKey + place);
        PlayerPrefsUtils.Save();
    }

    /// <param name="then">on the main thread</param>
    void OnDisk<T>(Func<T> work, Action<T> then)
    {
        var main = World.Current.MainThread;
        disk = disk.ContinueWith(_ =>
        {
            var result = work();
            main.Post(() => then(result));
        }, World.Current.Workers);
    }
}
