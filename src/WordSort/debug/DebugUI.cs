using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>
/// Lies over every screen of a development build: what runs here, how fast, and the button that opens the tools. It takes no touches
/// but on that button.
/// </summary>
public sealed class DebugUI : Component
{
    BasicSettingButton? btnGMFloat;
    SceneObject? gmFloat;
    FramerateCounter framerateCounter = null!;

    /// <summary>Build, servers and time; frames a second.</summary>
    public Text build = null!, frames = null!;

    static GMInfo Info => GMMgr.Instance.gmInfo.Value;

    protected override void Created()
    {
        base.Created();
        Owner.Persist();
        this.Listen(EventDefine.OnGMFloat, OnGMFloatSwitch);
    }

    protected override void Started()
    {
        base.Started();
        framerateCounter = Owner.Add<FramerateCounter>();
        // Both texts change together, so that a resting screen is drawn no oftener.
        framerateCounter.Measured += ShowTopInfo;
        ShowGMFloat(Info.showGMFloat);
    }

    void ShowTopInfo()
    {
        build.Enabled = frames.Enabled = Debuger.EnableTopInfo;
        if (!Debuger.EnableTopInfo) return;
        build.Content = string.Create(CultureInfo.InvariantCulture, $"{GameDefine.GetBuildTimeText()}-{GameDefine.VersionType}-{World.Current.Clock.LocalNow:HH:mm:ss}");
        frames.Content = string.Create(CultureInfo.InvariantCulture, $"FPS:{framerateCounter.Framerate:0.00}");
    }

    // --- The floating button

    void ShowGMFloat(bool isShown)
    {
        if (isShown) CreateGMFloat(Info.gmFloatPosX, Info.gmFloatPosY);
        else gmFloat?.Destroy();
        if (!isShown) gmFloat = null;
    }

    void CreateGMFloat(float x, float y)
    {
        gmFloat ??= ResourcesManager.Instance.LoadAndInstUI(UIDataDefine.GMFloat.path, Owner);
        gmFloat?.Get<GMFloat>()!.MoveTo(new(x, y));
    }

    // --- Its switch in the settings

    void OnGMFloatSwitch(bool isOpen)
    {
        if (isOpen) AddSettingsSwitch();
        else RemoveSettingsSwitch();
    }

    void AddSettingsSwitch()
    {
        if (btnGMFloat?.btnThis.Alive() != true)
        {
            var window = UIManager.Instance.GetShowedUI(eUIName.CSettingUI) ?? UIManager.Instance.GetShowedUI(eUIName.SettingUI);
            if (window?.Owner.Find("Panel") is not { } settings) return;
            btnGMFloat = new(ResourcesManager.Instance.LoadAndInstUI("Prefabs/Test/SettingsSwitch", settings)!, static () => Info.showGMFloat, ToggleGMFloat);
        }
        btnGMFloat.Refresh();
    }

    void RemoveSettingsSwitch()
    {
        btnGMFloat?.btnThis.OrNull()?.Owner.Parent!.Destroy();
        btnGMFloat = null;
    }

    void ToggleGMFloat()
    {
        Info.showGMFloat = !Info.showGMFloat;
        GMMgr.Instance.gmInfo.Save();
        ShowGMFloat(Info.showGMFloat);
    }
}
