namespace WordSort;

// Shows of the lobby at any time, for people at work on the game; in players' builds nothing happens.

public sealed partial class MainNavItem
{
    /// <summary>The lock springs.</summary>
    public void TestAni()
    {
        if (!GameDefine.LogEnabled || animator == null) return;
        isPlayUnlock = true;
        (lockObj.ActiveSelf, icon.Owner.ActiveSelf, animator.Owner.ActiveSelf) = (false, false, true);
        animator.Play(UnlockClip, () =>
        {
            EndUnlock();
            Get<DailyChallengeRed>()?.TestAni();
        });
    }
}

public sealed partial class DailyChallengeRed
{
    public void TestAni()
    {
        if (!GameDefine.LogEnabled) return;
        redPoint.ActiveSelf = ShowTip(true);
        PopIn();
    }
}

public sealed partial class DailyChallengeUI
{
    /// <summary>All of the picture is under clay again, until the page is shown anew.</summary>
    public void TestResetAll()
    {
        if (!GameDefine.LogEnabled) return;
        foreach (var cover in jigsaw.Covers) cover.UpdateInfo(false);
    }

    /// <summary>The month's word is found once more.</summary>
    public void TestUpdateMonthWord()
    {
        if (GameDefine.LogEnabled) monthWord.Reveal(null);
    }

    /// <summary>One piece comes.</summary>
    public void TetsGetOneJigsawAni(int piece)
    {
        if (!GameDefine.LogEnabled) return;
        EndShow();
        reveal ??= new(revealPlace, jigsaw);
        reveal.SetWay([piece], play.Box.WorldPosition, albumBtn.Box.WorldPosition);
        reveal.Play();
    }
}
