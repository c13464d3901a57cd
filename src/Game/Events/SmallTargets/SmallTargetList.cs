namespace Petalwheel.Events;

/// <summary>All targets of a small event, one under the other.</summary>
public sealed class SmallTargetList : Component
{
    [Bind("Row")] CollectAwardItem template = null!;

    public void SetData(SmallTargetActivityLogic logic)
    {
        foreach (var (row, target) in template.Object.Repeat(logic.Targets.Count).Zip(logic.Targets))
        {
            row.Name = $"Row {target.Id}";
            row.Get<CollectAwardItem>()!.Init(logic, target, logic.CurCollect);
        }
    }
}
