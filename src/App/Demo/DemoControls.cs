using Engine;

namespace WordSort;

/// <summary>Lets something wait behind the badges, gives captions the looks that code can choose, and shows one row as an Arabic player sees it.</summary>
public class DemoControls : Component
{
    public SceneObject Mirrored = null!, Captions = null!;

    protected override void Created()
    {
        base.Created();
        RedDotManager.Instance.Init();
        SupportMgr.Instance.feedBackRed = 128;
        LifeMgr.Instance.giftLife.Value = new() { detail = { new(), new(), new() } };
    }

    protected override void Started()
    {
        base.Started();
        Captions.Find<UIText>("Green/Caption")!.SetButtonGreen();
        Captions.Find<UIText>("Blue/Caption")!.SetButtonBlue();
        Captions.Find<UIText>("Yellow/Caption")!.SetButtonYellow();
        Captions.Find<UIText>("Grey/Caption")!.SetButtonGrey();
        foreach (var helper in Mirrored.GetInChildren<ReverseHelperBase>())
        {
            helper.IsReverse = true;
            helper.CalculateReverse();
        }
        foreach (var image in Mirrored.GetInChildren<ReverseImage>()) image.FlipHorizontal = true;
    }
}
