namespace Petalwheel.Tasks;

/// <summary>The people of the story. Who has not appeared yet is a shadow without a name.</summary>
public sealed class UITaskNpc : UITaskLeaves
{
    public override string TopContent => "Npc_Title";

    protected override void Fill() => LayOut(
        Table.Role.GetAll().Where(static role => role.SortNum >= 0).Select(static role => role.RoldId).Distinct()
            .Select(DataTransfer.GetRunTimeRole).OfType<TableRole>().Where(static role => role.HalfSpineName != "").OrderBy(SortNumber),
        Const.FunctionUIPath + "UITask/NpcItem",
        static (role, thing) => thing.Get<UINPCItem>()!.configItem(role));

    /// <summary>Somebody who turns out to be another keeps the place.</summary>
    static int SortNumber(TableRole role) => Table.Role.GetAll().First(row => row.RoldId == role.RoldId).SortNum;
}
