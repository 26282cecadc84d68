/*
 * Reads the tables that lie beside the words and turns each row into a record. Rows loads a table
 * at its first use and keeps the result in a map on the singleton; the getters search that list.
 * Columns that hold lists as text are turned into arrays by JsonInText.
 */
using System.Text.Json.Serialization;

namespace WordSort;

public sealed partial class WordsConfigMgr
{
    /// <summary>
    /// The key is the row's type, not the table's name, so each type must belong to one table: a
    /// second name with the same type would get the first one's rows.
    /// </summary>
    readonly Dictionary<Type, object> tables = [];

    public static RechargeConfigData? GetRechargeConfig(int id) => Rows<RechargeConfigData>("Recharge").Find(row => row.ID == id);
    public static ArchiveConfigData? GetArchiveConfig(int id) => Rows<ArchiveConfigData>("Archive").Find(row => row.ID == id);
    /// <summary>
    /// FindAll builds a new list, but its rows are the cached ones.
    /// </summary>
    public static List<ArchiveConfigData> GetArchiveConfigs(int type) => Rows<ArchiveConfigData>("Archive").FindAll(row => row.type == type);

    /// <summary>The rows of a table beside that of the words, read at its first use: those before the first broken one, none where there is no such table.</summary>
    public static List<T> Rows<T>(string table)
    {
        if (Instance.tables.TryGetValue(typeof(T), out var known)) return (List<T>)known;
        var rows = new List<T>();
        try
        {
            // Rows are converted one by one so that a failure keeps those before it: if the third
            // of five is broken, two remain.
            if (ResourcesManager.Instance.LoadConfig("WordConfig/Json/" + table) is { } text)
                for (var (all, i) = (new JsonReader(text).Get(table), 0); i < all.Count; i++) rows.Add(JsonConvertUtils.FromJson<T>(all.GetAt(i)!.ToJson())!);
        }
        catch (System.Text.Json.JsonException failure) { Debug.LogError($"处理 {table}Config 失败: {failure.Message}"); }
        // Stored also when the table is missing or broken, so later calls get the same short or
        // empty list without another try.
        Instance.tables[typeof(T)] = rows;
        return rows;
    }
}

// Lists stand in these tables as texts: "[1,2]".

public sealed record AdConfigData(int ID, int LevelMax, int LevelY, int LevelM, int LevelN);
public sealed record RechargeConfigData(int ID, int price, int price_hk);
public sealed record ItemConfigData(int ID, string name, string icon, [property: JsonConverter(typeof(JsonInText<int[]>))] int[] shopID);
/// <summary>
/// An empty text makes kind null and needwords 0, so check kind before going through it.
/// </summary>
public sealed record ArchiveConfigData(
    int ID, int type, [property: JsonConverter(typeof(JsonInText<int[]>))] int[] kind, string name_type, string res_arc,
    [property: JsonConverter(typeof(JsonInText<int>))] int needwords, string color_type);

/// <summary>
/// Nested lists are one text too: "[[1,2],[3]]" becomes two arrays, of two numbers and one.
/// </summary>
public sealed record SystemConfigData(
    int id, string system_info, int config_parameter1, [property: JsonConverter(typeof(JsonInText<int[]>))] int[] config_parameter2,
    [property: JsonConverter(typeof(JsonInText<int[][]>))] int[][] config_parameter3);

public sealed record ShopConfigData(
    int ID, int shoptype, string shopname, int FunctionLev, [property: JsonConverter(typeof(JsonInText<int[][]>))] int[][] mainreward,
    [property: JsonConverter(typeof(JsonInText<int[][]>))] int[][] reward, int buytype, int price, int unique, string name, string desc,
    int buylimit, int numlimit, int timelimit);

public sealed record LevelsConfigData(
    int levType, int ID, int Hard, [property: JsonConverter(typeof(JsonInText<int[][]>))] int[][] Words,
    [property: JsonConverter(typeof(JsonInText<int[][]>))] int[][] Reward, int progress, [property: JsonConverter(typeof(JsonInText<int[][]>))] int[][] extReward);
