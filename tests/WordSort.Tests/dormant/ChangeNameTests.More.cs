/*
 * Opens the name panel through AskNameIfDefault and leaves it by way of the AgainSureUI question.
 */
namespace WordSort.Tests;

public sealed partial class ChangeNameTests
{
    [Fact]
    public void Who_needs_a_name_is_asked_whether_to_leave_without_one()
    {
        SignIn();
        var answers = new List<bool>();
        Assert.True(Player.AskNameIfDefault(answers.Add, isShowToast: true, isPopWnd: true));
        LoginHelper.SaveCachedNickname(UserMgr.DefNick);
        Assert.False(Player.AskNameIfDefault(answers.Add, isShowToast: true, isPopWnd: true));
        // "No" comes first because it keeps the panel open for the second round, where "Yes"
        // closes it. Leaving in this way never calls the answer callback.
        foreach (var (answer, isLeft) in new[] { ("BtnNo", false), ("BtnYes", true) })
        {
            kept.Game.Run(1);
            kept.Game.Tap(Panel + "/PopBg/Close");
            kept.Game.Run(1);
            kept.Game.Tap("Canvas/Layers/Popup/AgainSureUI/Panel/Buttons/" + answer);
            kept.Game.Run(1);
            Assert.Equal(!isLeft, IsOpen);
        }
        Assert.Empty(answers);
    }
}
