/*
 * Shows one character's page: name, relation, introduction, gossip, portrait and a way to their
 * stories. InitData does the filling from the number it is given; Wear colours the page with the
 * PageLook chosen by the character's sex. StoriesOf decides both whether the stories button is
 * seen and which screen OpenStories pushes, so the two cannot disagree on the rule. What can be
 * read grows as tasks are finished and stories open.
 */
using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Tasks;

/// <summary>Who somebody is, and what the town says about them. Opened with a character's number.</summary>
public sealed class UINpcInfoShow : BaseUI
{
    /// <summary>
    /// The height in the window at which the neck stands, whatever the size of the figure.
    /// </summary>
    const float NeckInWindow = 172;

    [Bind("Bg/Title")] Picture imageNpcNameBG1 = null!;
    [Bind("Bg/Title/Text")] Text textNpcName = null!;
    [Bind("Bg/Window")] Picture panelBg = null!;
    [Bind("Bg/Relation")] Picture relationPlate = null!;
    [Bind("Bg/Relation/Text")] Text textRelation = null!;
    [Bind("Bg/Window/View/Place")] Puppet home = null!;
    [Bind("Bg/Window/View/Figure")] Puppet spineNpcShow = null!;
    [Bind("Bg/Stories")] Button stories = null!;
    [Bind("Bg/Scroll")] ScrollArea scroll = null!;
    [Bind("Bg/Scroll/Viewport/Content/Text_Introduction_Title")] Text textIntroductionTitle = null!;
    [Bind("Bg/Scroll/Viewport/Content/Text_Introduction")] Text textIntroduction = null!;
    [Bind("Bg/Scroll/Viewport/Content/Image_Line1")] Picture imageLine1 = null!;
    [Bind("Bg/Scroll/Viewport/Content/Text_Fun_Title")] Text textFunTitle = null!;
    [Bind("Bg/Scroll/Viewport/Content/Text_Fun")] Text textFun = null!;

    [NotCopied] string roleid = "";

    [Sample("UINpcInfoShow")]
    static void Carpenter() => UIManager.Instance.ShowUI(UIModuleEnum.UINpcInfoShow, "2");

    [Sample("UINpcInfoShow/Woman")]
    static void Watchmender() => UIManager.Instance.ShowUI(UIModuleEnum.UINpcInfoShow, "5");

    [Sample("UINpcInfoShow/Gardener")]
    static void Gardener() => UIManager.Instance.ShowUI(UIModuleEnum.UINpcInfoShow, "9");

    [Sample("UINpcInfoShow/Cat")]
    static void Cat() => UIManager.Instance.ShowUI(UIModuleEnum.UINpcInfoShow, "7");

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        // Set before anything else is looked up, because IsKnown and OpenStories read it from the
        // field.
        roleid = (string)objs[0]!;
        // For a number without a role the page keeps what it had, and nothing below runs.
        if (DataTransfer.GetRunTimeRole(roleid) is not { } role)
            return;

        Wear(PageLook.Of(role.Sex));
        textNpcName.Value = RoleController.NameOf(roleid);
        textRelation.Value = LanguageTool.Get(role.Relation);
        textIntroduction.Value = LanguageTool.Get(role.Introduct);
        var heard = Table.Fun.GetAll().Where(IsKnown).Select(static line => LanguageTool.Get(line.Context)).ToList();
        // Line, title and text go together, so that a character nobody talks about yet leaves no
        // empty heading.
        imageLine1.Object.Active = textFunTitle.Object.Active = textFun.Object.Active = heard.Count > 0;
        textFun.Value = string.Join("\n\n", heard);
        stories.Object.Active = StoriesOf(roleid) is not null;
        // Each character's text starts from the top, not from where the last one was left.
        scroll.Position = Vector2.Zero;
        home.Data = Res.LoadResource<PuppetData>("RoleBGs/" + role.BgSpineName);
        // The portrait passes through Dress, which gets the character's number and the plain
        // figure and gives back the data to show.
        spineNpcShow.Data = AvatarPortrait.Instance.Dress(roleid, Res.LoadResource<PuppetData>("Roles/" + role.HalfSpineName));
        // A figure without a state is hidden, and posing and placing it are skipped.
        spineNpcShow.Object.Active = spineNpcShow.HasState;
        if (!spineNpcShow.HasState)
            return;

        spineNpcShow.Play(0, "idle", loop: true);
        // The idle pose is started before the place of "head" is asked for; a figure without that
        // point counts as 0.
        var neck = spineNpcShow.PlaceOf("head")?.Y ?? 0;
        // The neck's height is scaled as the figure is and then taken off the target. With the
        // neck at 200 and a scale of 0.5 the figure is set at 172 - 100 = 72, which brings the
        // neck back to 172.
        spineNpcShow.Box.AnchoredPosition = new Vector2(0, NeckInWindow - neck * spineNpcShow.Place.LocalScale.Y);
    }

    void OpenStories()
    {
        // Asked again at the tap, as the answer is not kept from InitData; null opens nothing.
        if (StoriesOf(roleid) is { } screen)
            UIManager.Instance.PushUI(screen, roleid);
    }

    /// <summary>Where somebody's stories are told, once one can be read. The heroine has none of her own: hers is the list of the others.</summary>
    static string? StoriesOf(string role)
    {
        var book = StoryManager.Instance;
        // For the heroine one open story of anybody in roleStoryDic is enough to give the list.
        // Anybody else needs an open story of their own, which gives the board.
        return role == UserInfo.Heroine ? book.roleStoryDic.Keys.Any(HasOpen) ? UIModuleEnum.UIStoryList : null
            : HasOpen(role) ? UIModuleEnum.UIStoryBoard : null;

        // One open story is enough; a character with an empty list has none.
        bool HasOpen(string other) => book.getStoriesOfRoleID(other).Exists(StoryManager.IsOpen);
    }

    void Wear(PageLook look)
    {
        // The plate is the end of a file name, so "1_male" loads ui_talking_namebg_1_male; the
        // other values of the look are colours to parse.
        imageNpcNameBG1.Sprite = Res.LoadResource<Sprite>("Texture/Base/NPCInfo/ui_talking_namebg_" + look.Plate);
        panelBg.Color = Color.Parse(look.Ground);
        textIntroductionTitle.Color = textFunTitle.Color = Color.Parse(look.Titles);
        imageLine1.Color = Color.Parse(look.Line);
        textRelation.Color = Color.Parse(look.Relation);
        relationPlate.Color = textNpcName.OutlineColor = Color.Parse(look.Dark);
    }

    /// <summary>
    /// A line with ActiveTask 0 is known from the beginning, any other only once that task is
    /// finished.
    /// </summary>
    bool IsKnown(TableFun line) => line.RoldId == roleid && (line.ActiveTask == 0 || DataManager.taskInfo.TaskIsFinshed(line.ActiveTask));
}

/// <summary>The colours of a page: green for men, violet for women, brown for animals.</summary>
readonly record struct PageLook(string Plate, string Ground, string Titles, string Line, string Relation, string Dark)
{
    const int Man = 1, Animal = 3;

    /// <summary>
    /// Only 1 and 3 have looks of their own; every other number, 0 included, gets the violet one.
    /// </summary>
    public static PageLook Of(int sex) => sex switch
    {
        Man => new("1_male", "#EBE4C4", "#0F997F", "#0D997E", "#76EDD5", "#087661"),
        Animal => new("3_pet", "#EBE4C4", "#75504B", "#987265", "#F2C1A1", "#5A3C37"),
        _ => new("2_female", "#E5D5E0", "#7E609E", "#8970B2", "#E1AEED", "#402F65"),
    };
}
