namespace Petalwheel.Events;

/// <summary>All targets of a small event, one under the other.</summary>
public sealed class SmallTargetList : Component
{
    [Bind("Row")] CollectAwardItem template = null!;

    public void SetData(SmallTargetActivityLogic logic)
    {
        foreach (var old in Object.Children.Where(child => child != template.Object).ToArray())
            old.Destroy();

        template.Object.Active = false;
        foreach (var target in logic.Targets)
        {
            var row = template.Object.Copy(Object);
            (row.Active, row.Name) = (true, $"Row {target.Id}");
            row.Get<CollectAwardItem>()!.Init(logic, target, logic.CurCollect);
        }
    }
}
