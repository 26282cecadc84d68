using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Stars below the player's portrait: one for each task of a level, or a large one when he moves up.</summary>
public sealed class HomeUserHeadTasks : Component
{
    const float PopSeconds = 0.2f;

    /// <summary>How he moves up, the great moment first: how much the star grows, and the seconds that it takes.</summary>
    static readonly (float Size, float Seconds)[] animClips = [(0.8f, 1.8f), (0.4f, 1.2f), (0.5f, 1.2f), (0.6f, 1.2f)];

    /// <summary>Three places, each with an object "Star".</summary>
    public List<SceneObject> tasks = [];
    public SceneObject taskNode = null!, animTaskNode = null!, upgradeItem = null!;
    public UserHead head = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.RefreshHomeTask, head.RefreshSelf);
        head.RefreshSelf();
    }

    public void ShowTaskNode(bool on) => taskNode.ActiveSelf = on;

    /// <summary>In place of the tasks.</summary>
    public void ShowAnimTaskNode(bool on)
    {
        animTaskNode.ActiveSelf = on;
        ShowTaskNode(!on);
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
            SetOn(task, order < done, animate: false);
        }
    }

    public void ShowUpGradeTask(bool on)
    {
        foreach (var task in tasks) task.ActiveSelf = false;
        upgradeItem.ActiveSelf = true;
        SetOn(upgradeItem, on, animate: false);
    }

    /// <param name="animate">a new star pops in</param>
    public static void SetOn(SceneObject task, bool on, bool animate)
    {
        var star = task.Find("Star")!;
        if (star.ActiveSelf == on) return;
        star.ActiveSelf = on;
        if (!on || !animate) return;
        star.Box.Scale = new(2);
        star.Box.ScaleTo(1, PopSeconds);
    }

    // Where the next star belongs, in the world.
    public Vector3 GetTaskStarPos() => (tasks.Find(task => task.ActiveSelf && !task.Find("Star")!.ActiveSelf)?.Box ?? Box).WorldPosition;
    public Vector3 GetUpGradeTaskStarPos() => upgradeItem.Box.WorldPosition;

    /// <param name="index">one of the ways to move up; the first is for a great moment</param>
    /// <returns>the seconds that it takes; 0 when there is no such way</returns>
    public float ShowUpLevelAnim(int index, Action? onDone = null)
    {
        if (animClips.ElementAtOrDefault(index) is not { Seconds: > 0 } clip) return 0;
        ShowAnimTaskNode(true);
        new Sequence().TieTo(Owner).Append(animTaskNode.Box.PunchScale(new(clip.Size), clip.Seconds)).OnComplete(() =>
        {
            ShowAnimTaskNode(false);
            onDone?.Invoke();
        });
        return clip.Seconds;
    }
}
