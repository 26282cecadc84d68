/*
 * Asks a question in a popup and passes the answer to a callback as true or false. A caller fills
 * an AgainSureData and gives it to Open; Display keeps it in argData and sets texts, buttons and
 * colours from it, and the button handlers read it again at the press. Answer and OnCloseBtnDown
 * both end at the data's action, unless a flag stops the closing.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>What a question says, and who hears the answer. Empty texts have a usual one.</summary>
public sealed class AgainSureData
{
    public string title = "", content = "";

    /// <summary>The question itself, above the content.</summary>
    public string heading = "";

    /// <summary>Takes the place of "{0}" in the content.</summary>
    public string nickname = "";

    /// <summary>The buttons; the last one stands alone.</summary>
    public string left = "", right = "", middle = "";

    public bool isOneBtn;
    /// <summary>
    /// Gets true from the agreeing button or the single one, false from the other or from closing;
    /// may be null.
    /// </summary>
    public Action<bool>? action;

    /// <summary>The right button is the one that agrees.</summary>
    public bool buttonReverse;

    /// <summary>
    /// The first only hides the button, the second makes OnCloseBtnDown do nothing and give no
    /// answer, and the third leaves the window open after a button's answer.
    /// </summary>
    public bool hideClose, notCloseSelf, notBtnCloseSelf;

    /// <summary>Who agrees loses something for good.</summary>
    public bool isDeletion;

    /// <summary>No answer is the better one.</summary>
    public bool isEqual;

    /// <summary>The sprite above the text; empty = a signpost.</summary>
    public string picture = "";
}

/// <summary>Asks the player to confirm something, or tells him something that he has to read.</summary>
public sealed class AgainSureUI : PopupUIBase
{
    public const string Title = "Setting_Title_Sure", YesDes = "Setting_Btn_Yes", YesNo = "Setting_Btn_No", Continue = "game_btn_continue";

    const float HeadingHeight = 56;
    const float CrackDelay = 0.25f, CrackSeconds = 0.35f;

    static readonly Color greenRim = Color.Parse("#184f1a"), blueRim = Color.Parse("#12306f"), coralRim = Color.Parse("#7d1410");

    /// <summary>Without a heading.</summary>
    Vector2 contentPlace;
    /// <summary>
    /// Read once from the template, like the place above, so that the extra height of a heading
    /// doesn't add up when Display runs again.
    /// </summary>
    float panelHeight;

    AgainSureData? argData;

    public Button btnYes = null!, btnNo = null!, btnContinue = null!;
    public UIText txtTitle = null!, txtLeft = null!, txtRight = null!, txtMiddle = null!;
    public UIText heading = null!;
    public EmojiText txtContent = null!;
    public Image picture = null!;

    /// <summary>Runs through the player's portrait when all of him is to go.</summary>
    public Image crack = null!;
    public SceneObject portrait = null!;
    public UserHead head = null!;

    /// <summary>
    /// Display casts the argument back to AgainSureData. Without a UIManager nothing opens and the
    /// action isn't called.
    /// </summary>
    public static void Open(AgainSureData question) => UIManager.Instance?.ShowUIForms(UIDataDefine.AgainSureUI, SValue.FromObject(question));

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.IsQueued = true;
    }

    protected override void InitComponents()
    {
        base.InitComponents();
        (contentPlace, panelHeight) = (txtContent.Box.AnchoredPosition, m_panel!.Box.Height);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        // This is the left button: with buttonReverse it answers false, and btnNo answers true.
        this.Listen(btnYes, () => Answer(agreed: argData?.buttonReverse != true));
        this.Listen(btnNo, () => Answer(agreed: argData?.buttonReverse == true));
        this.Listen(btnContinue, () => Answer(agreed: true));
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload's argument is a DisplayType and not a question, so the cast below must not be
        // reached.
        if (m_isPreload) return;
        if (arg.Type == SValue.eType.Nil)
        {
            Debug.LogError("二次确认界面数据不能为 null");
            return;
        }
        var data = argData = (AgainSureData)arg.ToObject()!;
        txtTitle.Content = Or(data.title, Title);
        txtContent.Content = data.nickname == "" ? data.content : data.content.Replace("{0}", data.nickname);
        (txtLeft.Content, txtRight.Content, txtMiddle.Content) = (Or(data.left, YesDes), Or(data.right, YesNo), Or(data.middle, Continue));
        (btnYes.Owner.ActiveSelf, btnNo.Owner.ActiveSelf, btnContinue.Owner.ActiveSelf) = (!data.isOneBtn, !data.isOneBtn, data.isOneBtn);
        if (m_close != null) m_close.Owner.ActiveSelf = !data.hideClose;

        (heading.Owner.ActiveSelf, heading.Content) = (data.heading != "", data.heading);
        // A heading moves the content down by 56 and makes the panel 56 higher; without one both
        // return to the template's values.
        var below = data.heading != "" ? HeadingHeight : 0;
        (txtContent.Box.AnchoredPosition, m_panel!.Box.Height) = (contentPlace - new Vector2(0, below), panelHeight + below);

        // Green goes on or keeps; coral is for what can't be undone.
        var (agrees, other) = data.buttonReverse ? (btnNo, btnYes) : (btnYes, btnNo);
        // Being equal goes before deletion, but only for the agreeing button; the other still
        // turns green in a deletion.
        if (data.isEqual) Paint(agrees, "parts/button-blue-l", blueRim);
        else Paint(agrees, data.isDeletion ? "parts-player/button-coral-l" : "parts/button-green-l", data.isDeletion ? coralRim : greenRim);
        Paint(other, data.isDeletion ? "parts/button-green-l" : "parts/button-blue-l", data.isDeletion ? greenRim : blueRim);

        picture.Sprite = World.Current.Assets.Sprite(data.picture != "" ? data.picture : "parts-player/plate-question");
        (picture.Owner.ActiveSelf, portrait.ActiveSelf) = (!data.isDeletion, data.isDeletion);
        if (data.isDeletion) Break();
    }

    static string Or(string text, string usual) => string.IsNullOrWhiteSpace(text) ? LangMgr.Instance.GetUIText(usual) : text;

    static void Paint(Button button, string sprite, Color rim)
    {
        button.Owner.Get<Image>()!.Sprite = World.Current.Assets.Sprite(sprite);
        var caption = button.Owner.Find<UIText>("Caption")!;
        caption.OutlineColor = caption.ShadowColor = rim;
    }

    /// <summary>
    /// The crack starts empty, begins to fill after 0.25 s and is full at 0.6 s.
    /// </summary>
    void Break()
    {
        head.RefreshSelf();
        crack.FillAmount = 0;
        new Sequence().TieTo(crack.Owner).Insert(CrackDelay, TweenTargets.To(() => crack.FillAmount, part => crack.FillAmount = part, 1, CrackSeconds).Ease(Ease.OutQuad));
    }

    void Answer(bool agreed)
    {
        // The action runs after DestroySelf, so it can open another window when this one has
        // already been told to go.
        var asked = argData;
        if (asked?.notBtnCloseSelf != true) DestroySelf();
        asked?.action?.Invoke(agreed);
    }

    /// <summary>
    /// Closing counts as a refusal, even with a single button, where btnContinue would give true.
    /// </summary>
    public override void OnCloseBtnDown()
    {
        var asked = argData;
        if (asked?.notCloseSelf == true) return;
        base.OnCloseBtnDown();
        asked?.action?.Invoke(false);
    }
}
