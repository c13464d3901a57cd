/*
 * Shows one character's figure and a sliding board with a button for every story of theirs, and
 * starts the story that is tapped. InitData takes the role ID from the opening arguments, fetches
 * the stories and draws it all; OnResume redraws the buttons alone. A tapped button hands its
 * index to Read, which makes the story current in StoryManager, keeps the place in the book and
 * lets ChoicePlayer go on from the story's record.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>Somebody at home, with all their stories on a board that can be pushed aside. Opened with the character.</summary>
public sealed class UIStoryBoard : BaseUI
{
    const float Hidden = -510, Closer = 1.06f;
    const double Slide = 0.3, ClickDelay = 1;

    [Bind("Ground/Place")] Puppet background = null!;
    [Bind("Figure")] Puppet figure = null!;
    [Bind("Board")] SceneObject board = null!;
    [Bind("Board/Title/Text")] Text title = null!;
    [Bind("Board/Toggle/Sign")] SceneObject sign = null!;
    [Bind("Board/List")] Grid grid = null!;
    [Bind("Board/List/Story")] UIStoryButton buttonTemplate = null!;

    [NotCopied] List<TableStoryBook> stories = [];
    [NotCopied] string roleID = "";
    [NotCopied] bool isBoardShowed = true, canClickStory = true;

    static StoryManager Book => StoryManager.Instance;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        roleID = objs.At(0, "");
        Book.markStoryChecked();
        stories = Book.getStoriesOfRoleID(roleID);
        canClickStory = true;
        ShowBoard(true, 0);
        ShowRole(DataTransfer.GetRunTimeRole(roleID));
        ShowStories();
    }

    /// <summary>A story may have been read to its end.</summary>
    protected override void OnResume()
    {
        base.OnResume();
        ShowStories();
    }

    void ShowRole(TableRole? role)
    {
        title.Value = LanguageTool.Get(role?.Name);
        // The ground grows on a stage taller than usual and is never scaled below 1.06; one and a
        // half times the usual height gives 1.59.
        background.Place.LocalScale = new Vector3(Closer * Math.Max(1, Loop.Stage.Size.Y / Stage.UsualSize.Y));
        Play(background, role is null ? null : Res.LoadResource<PuppetData>("RoleBGs/" + role.BgSpineName));
        Play(figure, role is null ? null : Res.LoadResource<PuppetData>("Roles/" + role.HalfSpineName));
    }

    static void Play(Puppet puppet, PuppetData? data)
    {
        puppet.Data = data;
        // HasState is asked after Data is set, so a puppet that got nothing to play is hidden and
        // gets no animation.
        puppet.Object.Active = puppet.HasState;
        if (puppet.HasState)
            puppet.Play(0, "idle", loop: true);
    }

    void ShowStories()
    {
        // The index given to a button is its place in this list, which lets Read find the story
        // again. One ending is enough to count as passed.
        grid.Align = new Vector2(stories.Count > 1 ? 0.5f : 0, 1);
        foreach (var (index, button) in buttonTemplate.Object.Repeat(stories.Count).Index())
            button.Get<UIStoryButton>()!.configButton(stories[index], roleID, index, UIStoryChapterItem.EndingsOf(stories[index].Id) > 0, Read);
    }

    void Toggle() => ShowBoard(!isBoardShowed, Slide);

    void ShowBoard(bool isShown, double seconds)
    {
        isBoardShowed = isShown;
        board.AnchorYTo(isShown ? 0 : Hidden, seconds).Replacing();
        sign.Place.LocalTurn = new Vector3(0, 0, isShown ? 0 : 180);
    }

    void ShowInfo() => UIManager.Instance.ShowUI(UIModuleEnum.UINpcInfoShow, roleID);

    /// <summary>Two quick taps begin one story.</summary>
    void Read(int index)
    {
        if (!canClickStory)
            return;

        // Closed before the story starts and opened by a timer one second later, so a second tap
        // in between returns above.
        canClickStory = false;
        Loop.Routines.After(ClickDelay, () => canClickStory = true, this);
        // Comes before resumeClip, because it finds or creates the record whose cutscene and
        // duration are played.
        var record = Book.configStory(stories[index].Id, false);
        Book.setStoryProgressOfRole(roleID, index);
        Book.resetPush();
        ChoicePlayer.Instance.resumeClip(record.CutsceneName ?? "", (int)record.CutsceneDuration);
    }
}
