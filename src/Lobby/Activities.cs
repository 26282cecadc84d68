namespace Lobby;

/// <summary>There are no groups of activities: each has its own service.</summary>
sealed class Activities : Feature
{
    public override void Serve() => Answer<VoidRequest, ActivityGroupResponse>("api/ActivityGroupService/query", (_, _) => new());
}
