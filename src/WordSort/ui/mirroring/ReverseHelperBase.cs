using Engine;

namespace WordSort;

/// <summary>
/// Mirrors its object for Arabic and puts it back for every other language. Screens are drawn from left to right; what was drawn is
/// noted when the object is made, and each switch starts from there.
/// </summary>
public abstract partial class ReverseHelperBase : Component
{
    /// <summary>The object stands mirrored now. A copy of it knows that too.</summary>
    public bool IsReverse { get; set; }

    /// <summary>Notes how things are when nothing is mirrored.</summary>
    protected abstract void OnRecordRawData();
    protected abstract void OnRestore();
    protected abstract void OnReverse();

    /// <summary>For code that gives the object another place than the template did: the present one counts from now on.</summary>
    public void RecordRawData() => OnRecordRawData();

    public void CalculateReverse()
    {
        if (IsReverse) OnReverse();
        else OnRestore();
    }

    protected override void Created()
    {
        base.Created();
        // The copy of a mirrored object has brought the note along.
        if (!IsReverse) OnRecordRawData();
    }

    protected override void Activated()
    {
        base.Activated();
        OnLangChanged(LangMgr.Instance.CurLang);
        this.Listen(EventManager.Instance.languageChanged, OnLangChanged);
    }

    void OnLangChanged(eLanguageType language)
    {
        IsReverse = language == eLanguageType.Arabic;
        CalculateReverse();
    }
}

/// <typeparam name="TLayout">all that differs between the two directions</typeparam>
public abstract class ReverseHelper<TLayout> : ReverseHelperBase where TLayout : struct
{
    /// <summary>The layout from left to right.</summary>
    public TLayout Drawn { get; set; }

    protected abstract TLayout Read();
    protected abstract void Write(TLayout layout);
    protected abstract TLayout Mirror(TLayout drawn);

    protected override void OnRecordRawData() => Drawn = Read();
    protected override void OnRestore() => Write(Drawn);
    protected override void OnReverse() => Write(Mirror(Drawn));

    /// <summary>What the object must have beside this helper.</summary>
    protected T Target<T>() where T : Component => Get<T>() ?? throw new InvalidOperationException($"{this} needs a {typeof(T).Name}");
}

static class MirrorExtensions
{
    public static Anchor Mirrored(this Anchor anchor) => anchor + 2 * (1 - (int)anchor % 3);

    public static Padding Mirrored(this Padding padding) => padding with { Left = padding.Right, Right = padding.Left };
}
