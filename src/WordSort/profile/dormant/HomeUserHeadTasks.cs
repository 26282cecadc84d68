using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Stars below the player's portrait: one for each task of a level, or a large one when he moves up.</summary>
public sealed class HomeUserHeadTasks : Component
{
    const float PopSeconds = 0.2f, CheerSeconds = 1.2f;

    /// <summary>Three places, each with an object "Star".</summary>
    public List<SceneObject> tasks = [];
    public SceneObject upgradeItem = null!;
    public UserHead head = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.RefreshHomeTask, head.RefreshSelf);
        head.RefreshSelf();
    }

    /// <param name="done">how many of them have their star</param>
    public void ShowTask(int count, int done)
    {
        upgradeItem.ActiveSelf = false;
        // One stands in the middle, two at the sides.
        int[] places = count switch { 1 => [1], 2 => [0, 2], _ => [0, 1, 2] };
        foreach (var (index, task) in tasks.Index())
        {
            var order = Array.IndexOf(places, index);
            task.ActiveSelf = order >= 0 && order < count;
            SetOn(task, order < done);
        }
    }

    public void ShowUpGradeTask(bool on)
    {
        foreach (var task in tasks) task.ActiveSelf = false;
        upgradeItem.ActiveSelf = true;
        SetOn(upgradeItem, on);
    }

    static void SetOn(SceneObject task, bool on)
    {
        var star = task.Find("Star")!;
        if (star.ActiveSelf == on) return;
        star.ActiveSelf = on;
        if (!on) return;
        star.Box.Scale = new(2);
        star.Box.ScaleTo(1, PopSeconds);
    }

    /// <summary>Where the next star belongs, in the world.</summary>
    public Vector3 GetTaskStarPos() => (tasks.Find(task => task.ActiveSelf && !task.Find("Star")!.ActiveSelf)?.Box ?? Box).WorldPosition;

    public void ShowUpLevelAnim(Action? onDone = null)
    {
        ShowUpGradeTask(true);
        new Sequence().TieTo(Owner).Append(upgradeItem.Box.PunchScale(new(0.4f), CheerSeconds)).OnComplete(onDone);
    }
}
