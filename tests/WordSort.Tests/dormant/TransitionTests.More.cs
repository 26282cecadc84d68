/*
 * Opens the notice window and presses its button four times, 0.3 seconds apart, against an
 * interval of 0.5.
 */
namespace WordSort.Tests;

public sealed partial class TransitionTests
{
    [Fact]
    public void A_button_answers_again_after_its_interval()
    {
        UIManager.Instance.ShowUIForms(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData("", "")));
        var notice = UIManager.Instance.GetUI<NoticeUI>(UIDataDefine.NoticeUI)!;
        var answers = new List<bool>();
        for (var i = 0; i < 4; i++)
        {
            answers.Add(notice.BtnRespond(notice.btnContinue, 0.5f));
            game.Run(0.3);
        }
        // The refused press at 0.3 doesn't restart the wait, so 0.6 answers.
        Assert.Equal([true, false, true, false], answers);
    }
}
