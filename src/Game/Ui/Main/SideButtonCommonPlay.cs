namespace Petalwheel.Ui;

/// <summary>
/// Starts the next level. Its colour tells how hard that is or how it is played, and a finger reminds who waits long, unless another one points at
/// something. When the story has none left it leads to where there are some, and says so.
/// </summary>
public sealed class SideButtonCommonPlay : BaseSideButton
{
    const int Hard = 1, Expert = 2, Unchanged = 3, Boards = 4, Chain = 5;
    const float ElsewhereSize = 32, ArrowJump = 15, ArrowFadesIn = 0.1f, ArrowFadesOut = 0.3f;

    [Bind("Text")] Text levelNum = null!;
    [Bind] Picture face = null!;
    [Bind("Arrow")] Picture arrow = null!;

    public Sprite? normal, hard, expert, pourple, green;

    /// <summary>Seconds before the first reminder may come, between reminders, and of one jump; and the jumps of one reminder.</summary>
    public float cutDown = 5, cycle = 3, punchtime = 1;
    public int loop = 3;

    [NotCopied] float start, animStart, levelSize;
    [NotCopied] bool flag;

    static LevelInfo Levels => DataManager.levelInfo;

    public override bool IsEnable() => true;

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_Play;

    internal override void Translate()
    {
        var isOver = Levels.IsComplete;
        levelSize = Math.Max(levelSize, levelNum.FontSize);
        levelNum.FontSize = isOver ? ElsewhereSize : levelSize;
        levelNum.Value = isOver ? LevelManager.Elsewhere.Name : string.Format(LanguageTool.Get("Main_Level"), Levels.Next);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        (start, animStart, flag) = (0, 0, false);
        arrow.Object.Active = false;
        Translate();
        Dress(Table.LevelDegree.Get(Levels.Next)?.Difficulty.field2 ?? 0);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        if (!flag)
            flag = LevelManager.EnterGamePlay();
    }

    protected override void Update()
    {
        arrow.Enabled = !UITaskLeftTimeBubble.IsPointing;
        start += (float)Clocks.GameStep;
        if (start < cutDown)
            return;

        animStart += (float)Clocks.GameStep;
        if (animStart < cycle)
            return;

        animStart = -(cycle + 2 * punchtime * loop);
        if (arrow.Enabled && !UIManager.Instance.IsUIVisible(UIModuleEnum.UIGuide))
            Remind();
    }

    void Dress(int grade)
    {
        if (grade == Unchanged)
            return;

        (face.Sprite, var edge) = grade switch
        {
            Hard => (hard, "roseEdge"),
            Expert => (expert, "honeyEdge"),
            Boards => (pourple, "lilacEdge"),
            Chain => (green, "jadeEdge"),
            _ => (normal, "leafEdge"),
        };
        levelNum.OutlineColor = Loop.Assets.Theme.Color(edge);
    }

    void Remind()
    {
        arrow.Object.Active = true;
        arrow.Alpha = 0;
        arrow.FadeTo(1, ArrowFadesIn);
        var place = arrow.Box.AnchoredPosition.Y;
        arrow.AnchorYTo(place - ArrowJump, punchtime / 2).With(Ease.InOutSine).ThereAndBack(2 * loop)
            .Then(() => arrow.FadeTo(0, ArrowFadesOut).Then(() => arrow.Object.Active = false));
    }
}
