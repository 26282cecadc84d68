/*
 * Writes whole numbers as text, zero-padding only 0 to 9: 7 gives "07", -7 stays "-7".
 */
namespace WordSort;

public static class TimeConst
{
    public static string NumberText(int number) => $"{number}";
    public static string TwoDigitText(int number) => number is >= 0 and < 10 ? $"0{number}" : $"{number}";
}
