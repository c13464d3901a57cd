using Petalwheel.DevTools;

namespace Petalwheel.Tasks;

/// <summary>Who somebody is, and what the town says about them. Opened with a character's number.</summary>
public sealed class UINpcInfoShow : BaseUI
{
    [Bind("Bg/Title/Text")] Text Text_NpcName = null!;
    [Bind("Bg/Relation/Text")] Text Text_Relation = null!;
    [Bind("Bg/Window/View/Figure")] Puppet Spine_NpcShow = null!;
    [Bind("Bg/Scroll")] ScrollArea scroll = null!;
    [Bind("Bg/Scroll/Viewport/Content/Text_Introduction")] Text Text_Introduction = null!;
    [Bind("Bg/Scroll/Viewport/Content/Text_Fun_Title")] Text Text_Fun_Title = null!;
    [Bind("Bg/Scroll/Viewport/Content/Text_Fun")] Text Text_Fun = null!;

    [NotCopied] string roleid = "";

    [Sample("UINpcInfoShow")]
    static void Carpenter() => UIManager.Instance.ShowUI(UIModuleEnum.UINpcInfoShow, "2");

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        roleid = (string)objs[0]!;
        if (DataTransfer.GetRunTimeRole(roleid) is not { } role)
            return;

        Text_NpcName.Value = LanguageTool.Get(role.Name);
        Text_Relation.Value = LanguageTool.Get(role.Relation);
        Text_Introduction.Value = LanguageTool.Get(role.Introduct);
        var heard = Table.Fun.GetAll().Where(IsKnown).Select(static line => LanguageTool.Get(line.Context)).ToList();
        Text_Fun_Title.Object.Active = Text_Fun.Object.Active = heard.Count > 0;
        Text_Fun.Value = string.Join("\n\n", heard);
        scroll.Position = System.Numerics.Vector2.Zero;
        Spine_NpcShow.Data = AvatarPortrait.Instance.Dress(roleid, Res.LoadResource<PuppetData>("Roles/" + role.HalfSpineName));
        Spine_NpcShow.Object.Active = Spine_NpcShow.HasState;
        if (Spine_NpcShow.HasState)
            Spine_NpcShow.Play(0, "idle", loop: true);
    }

    bool IsKnown(TableFun line) => line.RoldId == roleid && (line.ActiveTask == 0 || DataManager.taskInfo.TaskIsFinshed(line.ActiveTask));
}
