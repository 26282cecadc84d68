namespace WordSort;

public static class ColorDefine
{
    public const string BlueTextShadow = "#1A2C68", RedTextShadow = "#691A1E", PurpleTextShadow = "#3B1A69";
}
