/*
 * Counts what a player uses in a level and keeps the counts in an encrypted file for each rank,
 * level and device. TrackLevelMgr.Get reads that file, or makes and saves an empty record; the
 * caller changes it through the Add methods, and Save writes it back whole. The Add methods touch
 * only memory, so their counts are lost without a Save.
 */
using System.Text.Json;

namespace WordSort;

/// <summary>Events that are counted over time.</summary>
public static class EventLog
{
    public const string Online_Duration = "Online_Duration";
}

/// <summary>What a player has used in one level.</summary>
public sealed class TrackLevel
{
    public int rank, lv, coin, ctu, cc, rck, tnt, lb, ham, arw, brl, hat, draw, ver, time, lstep, buyCtu, levelScheme = 1;
    public long recTime, guideTag;

    public void AddCoin(int count) => coin += count;
    public void AddContinue(int count) => ctu += count;
    public void AddFreeContinue(int count) => cc += count;
    public void AddBoughtContinue(int count) => buyCtu += count;
    public void AddHammer(int count) => ham += count;
    public void AddArrow(int count) => arw += count;
    public void AddBarrel(int count) => brl += count;
    public void AddHat(int count) => hat += count;
    public void AddDraw(int count) => draw += count;

    /// <summary>
    /// Draws and continues alone don't make this true.
    /// </summary>
    public bool HasBoosterUse => ham > 0 || arw > 0 || brl > 0 || hat > 0;
}

/// <summary>Keeps a <see cref="TrackLevel"/> for each level, a file each.</summary>
public sealed class TrackLevelMgr : Singleton<TrackLevelMgr>
{
    public static string FileName(int rank, int level) => $"{rank}.{level}.{PathDefine.PartOfFileName(LoginMgr.Instance.deviceId)}";

    /// <summary>A new one where there is none, or only a damaged one.</summary>
    public TrackLevel Get(int rank, int level)
    {
        // A missing file, empty text, a JSON null and a JsonException all lead to the new record
        // below; other exceptions reach the caller.
        try
        {
            var path = PathDefine.Tracks + FileName(rank, level);
            if (File.Exists(path) && Utils.ReadEncryptedFile(path) is { Length: > 0 } text && JsonConvertUtils.FromJson<TrackLevel>(text) is { } known) return known;
        }
        catch (JsonException failure) { Debuger.LogError("Get Track Failed:" + failure.Message); }
        var made = new TrackLevel { rank = rank, lv = level };
        Save(made);
        return made;
    }

    /// <summary>
    /// The name comes from the record's own rank and lv: with 2 and 35 the file begins "2.35.".
    /// Changing either before saving writes another file.
    /// </summary>
    public void Save(TrackLevel record) => Utils.WriteEncryptedFile(PathDefine.Tracks, FileName(record.rank, record.lv), JsonConvertUtils.ToJson(record));

    public void Delete(int rank, int level) => FileUtil.DeleteFileIfExists(PathDefine.Tracks + FileName(rank, level));
}
