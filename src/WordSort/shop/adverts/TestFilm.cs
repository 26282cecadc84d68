using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// A short scene over everything. One for a gift can be closed at any time, and gives it after its last second; one after a level can be
/// closed soon, and ends by itself.
/// </summary>
public sealed class TestFilm : Component
{
    const float GiftSeconds = 5, ClosableAfter = 2, ShortSeconds = 4;
    const float MusicFade = 0.3f, GivesUp = 0.55f;

    static readonly Color giftRing = Color.Parse("#f59a1a"), levelRing = Color.Parse("#2f66d0");

    Action? earned, closed;
    bool isGift, isEarned, isOver;
    float time;
    int secondsLeft = -1;

    public SceneObject scene = null!, done = null!, slip = null!;
    public Button close = null!;
    public Image ring = null!, cross = null!;
    public Text wait = null!, promise = null!;

    /// <summary>Workers draw its pictures, so that it can begin at once.</summary>
    public static TestFilm Make(string scene, bool isGift)
    {
        var place = World.Current.Assets.Instantiate("Prefabs/Billing/TestAdvert")!;
        place.Name = scene;
        place.Persist();
        var film = place.Get<TestFilm>()!;
        film.isGift = isGift;
        film.ring.Color = isGift ? giftRing : levelRing;
        film.slip.ActiveSelf = isGift;
        film.close.Clicked += film.Close;
        World.Current.Assets.Instantiate("Prefabs/Films/" + scene, film.scene);
        World.Current.PreparePictures(place);
        place.ActiveSelf = false;
        return film;
    }

    /// <param name="earned">called when the gift is won</param>
    /// <param name="closed">called when it is gone from the screen</param>
    public void Play(Action earned, Action closed)
    {
        (this.earned, this.closed) = (earned, closed);
        Show();
        // Only one shows, while others wait.
        (Owner.Name, Owner.ActiveSelf) = (nameof(TestFilm), true);
        World.Current.Touch.SetFocus(null);
        World.Current.Touch.BackTaker = Close;
        SoundManager.Instance.PlayBgMusicEffect(0, MusicFade);
    }

    bool CanClose => isGift || time >= ClosableAfter;

    protected override void Frame()
    {
        base.Frame();
        if (isEarned) return;
        time += World.Current.Clock.Delta;
        if (isGift && time >= GiftSeconds) Earn();
        else if (!isGift && time >= ShortSeconds) Close();
        else Show();
    }

    void Show()
    {
        var length = isGift ? GiftSeconds : ClosableAfter;
        ring.FillAmount = CanClose && !isGift ? 1 : 1 - time / length;
        cross.Owner.ActiveSelf = CanClose;
        cross.Alpha = isGift ? GivesUp : 1;
        wait.Owner.ActiveSelf = !CanClose;
        var seconds = Math.Max(0, (int)MathF.Ceiling(length - time));
        if (seconds == secondsLeft) return;
        secondsLeft = seconds;
        wait.Content = $"{seconds}";
        promise.Content = LangMgr.Instance.GetUIText("advert_gift_in", seconds);
    }

    /// <summary>The last picture rests until the player closes it.</summary>
    void Earn()
    {
        isEarned = true;
        earned?.Invoke();
        done.ActiveSelf = true;
        done.Box.Scale = Vector3.Zero;
        new Sequence().TieTo(done).Append(done.Box.ScaleTo(1.2f, 0.14f)).Append(done.Box.ScaleTo(1, 0.1f));
        promise.Content = LangMgr.Instance.GetUIText("advert_gift_ready");
        SoundManager.Instance.PlayTempSound(SoundDefine.reward_show);
    }

    void Close()
    {
        if (isOver || !CanClose) return;
        isOver = true;
        Owner.DestroyNow();
        // The game is the player's again, before it goes on.
        World.Current.Touch.BackTaker = null;
        SoundManager.Instance.PlayBgMusicEffect(1, MusicFade);
        closed?.Invoke();
    }
}
