using Engine;

namespace WordSort;

/// <summary>The game's toggle: clicks, may need a network, and shows its state by colours and by objects.</summary>
public class DToggle : Toggle
{
    public string soundPath = "";
    public bool needplayerSound = true;

    /// <summary>Stays as it is while there is no network.</summary>
    public bool needCheckNetWork;
    public bool toastNoNet;

    public bool useColor;
    public Color enableColor = Color.White, disableColor = Color.White;
    public Text? text, text2;
    public Image[] targetImage = [];

    /// <summary>Shown while it is on, and while it is off.</summary>
    public SceneObject[] enableObjects = [], inverseObjects = [];

    public void ChangeColor(bool isOn)
    {
        if (useColor)
        {
            foreach (var graphic in (Graphic?[])[.. targetImage, text, text2])
                if (graphic.Alive()) graphic.Color = isOn ? enableColor : disableColor;
        }
        Show(enableObjects, isOn);
        Show(inverseObjects, !isOn);

        static void Show(SceneObject[] objects, bool shown)
        {
            foreach (var each in objects)
                if (each.Alive()) each.ActiveSelf = shown;
        }
    }

    public override void OnClick(PointerEvent pointer)
    {
        if (needplayerSound && IsInteractable) SoundManager.Instance.PlayBtnSound(soundPath == "" ? DButton.ClickSound : soundPath);
        if ((needCheckNetWork || toastNoNet) && !World.Current.Device.Network.Available) return;
        base.OnClick(pointer);
    }

    protected override void Activated()
    {
        base.Activated();
        Changed += ChangeColor;
        ChangeColor(IsOn);
    }

    protected override void Deactivated()
    {
        Changed -= ChangeColor;
        base.Deactivated();
    }

    protected override void Destroyed()
    {
        RemoveAllChanged();
        base.Destroyed();
    }
}
