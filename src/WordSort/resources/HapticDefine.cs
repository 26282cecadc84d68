/*
 * Holds the vibration patterns and how strongly each is played on Android. The table is built once
 * from the list and keyed by hapticPath, not by hapticName, which only describes the occasion.
 * GetAndroidOutputLevel looks a pattern up there and falls back to a common strength.
 */
namespace WordSort;

/// <summary>One pattern of vibrations.</summary>
/// <param name="hapticName">what it goes with</param>
/// <param name="androidOutputLevel">how strong, from 0 to 1</param>
public sealed record HapticDic(string hapticName, string hapticPath, float androidOutputLevel);

/// <summary>What can be felt. A path is "Haptic/" and the pattern's name.</summary>
public static class HapticDefine
{
    /// <summary>
    /// These must equal the hapticPath of an entry, letter for letter, or the lookup misses its
    /// strength.
    /// </summary>
    public const string click = "click", wrong_move_v3 = "wrong_move_v3";
    /// <summary>
    /// Used only for patterns the table lacks; the entries carry their own numbers, so a change
    /// here leaves them as they are.
    /// </summary>
    public const float AndroidHapticOutputLevel = 0.15f;

    /// <summary>The patterns by their name.</summary>
    public static readonly Dictionary<string, HapticDic> hapticDic = new HapticDic[]
    {
        new("三消", "match_v11_Pop_1", 0.15f),
        new("交换失败", "wrong_move_v3", 0.25f),
        new("螺旋桨起飞", "propeller_kalkma_v6_Button_1", 0.15f),
        new("螺旋桨命中", "propeller_oturma_v7_Beep_1", 0.15f),
        new("钻头爆炸", "Rocket_v4_Button_1", 0.3f),
        new("钻头+炸弹", "rocket_tnt_combo_v4", 0.35f),
        new("炸弹爆炸", "TNT_v4_Button_1", 0.3f),
        new("双炸弹启动V2", "level_element_doublebomb_active_V2", 0.25f),
        new("双炸弹启动V3", "level_element_doublebomb_active_V3", 0.25f),
        new("双炸弹启动V4", "level_element_doublebomb_active_V4", 0.25f),
        new("彩球射线", "genel_button_v1", 0.25f),
        new("双彩球启动", "level_element_doubelcolorfull_active", 0.4f),
        new("锤子/十字消", "hammer_v4_Button_1", 0.15f),
        new("关前道具元素衍生物落地（紫钻）", "Generator_atma_v2_Pop_1", 0.2f),
        new("通用特殊元素破碎", "Item_Kırılma_v4_Button_2", 0.15f),
        new("眼影盘爆炸", "dynamite_patlama_v3_Button_4", 0.3f),
        new("地雷（纽扣）爆炸", "soil_destroy_v4_Button_1", 0.3f),
        new("大钻头（熨斗）启动动画V6", "drill_activate_v6", 0.3f),
        new("大钻头（熨斗）启动动画V7", "drill_activate_v7", 0.3f),
        new("钻头窗帘收集", "Drill_Curtain_Collect_v1_Button_1", 0.3f),
        new("鸟青蛙下落", "Bird_Frog_Drop_v1_Button_2", 0.2f),
        new("按钮点击", "click", 0.15f),
    }.ToDictionary(pattern => pattern.hapticPath);

    /// <summary>
    /// "wrong_move_v3" gives 0.25, an unlisted name 0.15. Two entries with one hapticPath would
    /// make ToDictionary throw while the class is initialised, and every lookup would then fail.
    /// </summary>
    public static float GetAndroidOutputLevel(string name) =>
        hapticDic.TryGetValue(name, out var pattern) ? pattern.androidOutputLevel : AndroidHapticOutputLevel;
}
