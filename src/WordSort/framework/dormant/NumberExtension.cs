using System.Globalization;

namespace WordSort;

public static class NumberExtension
{
    public static int Divide(this int a, int b) => b == 0 ? 0 : unchecked((int)((long)a / b));
    public static int Divide(this float a, int b) => (int)(a / b);
    public static int Mod(this int a, int b) => b == -1 ? 0 : a % b;
    public static int Mod(this float a, int b) => (int)(a % b);

    /// <summary>What lies within the tolerance of a whole number counts as that number.</summary>
    public static int FloorToInt(this float value, float tolerance) =>
        value > 0 || Math.Abs((int)value - value) < tolerance ? (int)value : (int)value - 1;

    /// <summary>What lies within the tolerance of a whole number counts as that number.</summary>
    public static int CeilToInt(this float value, float tolerance) =>
        value < 0 || Math.Abs((int)value - value) < tolerance ? (int)value : (int)value + 1;

    // Only the first two decimals count.
    public static int CeilToInt(this double value) => (int)value + ((long)(value * 100) % 100 > 0 ? 1 : 0);
    public static int CeilToInt(this float value) => (int)value + ((long)(value * 100) % 100 > 0 ? 1 : 0);
    public static long CeilToLong(this double value) => (long)value + ((long)(value * 100) % 100 > 0 ? 1 : 0);
    public static long CeilToLong(this float value) => (long)value + ((long)(value * 100) % 100 > 0 ? 1 : 0);

    public static string ToTwoDigits(this int value) => value > 9 ? $"{value}" : $"0{value}";
    public static bool Approximately(this float a, float b, float tolerance) => Math.Abs(a - b) < tolerance;
    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
}

public static class FloatExtension
{
    public static int RoundUp(this float value) => (int)MathF.Ceiling(value);
    public static int CeilInt(this float value) => (int)MathF.Ceiling(value);

    /// <param name="digits">decimals that stay</param>
    public static float RoundUp(this float value, int digits) => MathF.Ceiling(value * MathF.Pow(10, digits)) / MathF.Pow(10, digits);
}

public static class DoubleExtension
{
    /// <param name="digits">decimals that stay</param>
    public static double RoundDown(this double value, int digits) => Math.Floor(value * Math.Pow(10, digits)) / Math.Pow(10, digits);
}

public static class IntExtension
{
    /// <summary>1234 with 2 digits is "12.34%".</summary>
    public static string ToPercentText(this int value, int digits) =>
        (value / Math.Pow(10, digits)).ToString("00." + new string('0', digits), CultureInfo.CurrentCulture) + "%";

    /// <summary>From hundredths of a per cent: 999 is "9.99%".</summary>
    public static string ToPercentText(this int value) => (value / 100.0).ToString("0.00", CultureInfo.CurrentCulture) + "%";
}
