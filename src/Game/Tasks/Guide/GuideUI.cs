using System.Numerics;

namespace Petalwheel.Tasks;

/// <summary>
/// The tutorial's hint over other screens: it dims all but one thing, points at it, and says what it is for. The step ends with a tap there, or with what the
/// player does with the real thing.
/// </summary>
public sealed class GuideUI : BaseUI
{
    const float FadeIn = 0.3f, Dim = 0.75f, MaskSeconds = 0.1f, ClosingIn = 1.5f, Corner = 26, WheelCorner = 120, FromEdge = 36, Visit = 1.2f;
    const float NarrowText = 470, WideText = 590, BelowBox = 58, GlideSeconds = 0.2f, Patience = 2, OneOfMany = 0.6f, HandWidth = 67;
    const int Round = 1;

    const string ManyButtons = "btn_multi", WayToStory = "story_btn";

    /// <summary>In the path of a thing: the screen on which a level is played, whichever it is.</summary>
    const string LevelScreen = "{level}";

    /// <summary>Between the paths of things that do the same. The one that can be seen is meant.</summary>
    const char Or = '|';

    static readonly Vector2 besideCat = new(58, 4), aloneInBox = new(0, 4);

    [Bind("Shade")] RectMask mask = null!;
    [Bind("AlphaGroup")] GroupFade alphaGroup = null!;
    [Bind("AlphaGroup/TipContext")] SceneObject tipBox = null!;
    [Bind("AlphaGroup/TipContext/Text")] Text tipText = null!;
    [Bind("AlphaGroup/TipContext/Cat")] SceneObject cat = null!;
    [Bind("AlphaGroup/TipContext/Mask")] SceneObject person = null!;
    [Bind("AlphaGroup/TipContext/Mask/Role")] Puppet role = null!;
    [Bind("AlphaGroup/Finger")] SceneObject finger = null!;
    [Bind("AlphaGroup/TipIcon")] SceneObject tipIcon = null!;
    [Bind("AlphaGroup/TipGuideBtn")] Button continueButton = null!;
    [Bind("GuideButton")] Button guideButton = null!;

    [NotCopied] TableGuide guide = null!;
    [NotCopied] SceneObject? target;
    [NotCopied] WordLesson? lesson;
    [NotCopied] ScrollArea? shelf;
    [NotCopied] readonly List<SceneObject> choices = [];

    /// <summary>One hand for each of several buttons; the first is the usual one.</summary>
    [NotCopied] readonly List<SceneObject> tipIconList = [];
    [NotCopied] Vector2 offset;
    [NotCopied] float k, outOfReach;
    [NotCopied] bool isAnswered, isReady, wasTargetSeen;

    /// <summary>What it points at, if anything.</summary>
    internal SceneObject? Target => target.Existing();

    static GuideMananger Guide => GuideMananger.Instance;

    bool IsTargetGone
    {
        get
        {
            var isSeen = target.Exists() && target.IsActiveInTree;
            wasTargetSeen |= isSeen;
            return wasTargetSeen && !isSeen;
        }
    }

    bool IsTip => guide.GuideType is "tip" or "tipbtn";

    /// <summary>The player uses the real thing: the hint only shows it.</summary>
    bool LeavesTheTapToTheTarget => guide.GuideType is "hole" or "skin" or ManyButtons or "tipbtn";

    /// <summary>Only a tap on the thing leads on, and no finger gets there.</summary>
    bool IsOutOfReach => !IsTip && !LeavesTheTapToTheTarget && !Loop.Stage.Window.Contains(guideButton.Box.StageCenter);

    /// <summary>Where the thing is that a step shows.</summary>
    internal static string PathOf(TableGuide step) => step.args.Replace(LevelScreen, (LevelManager.CurBasePlay as Component)?.Object.Path);

    internal static void Open(int step) => UIManager.Instance.ShowUI<GuideUI>(UIModuleEnum.UIGuide, hint => hint.Show(step));

    protected override void OnAwake()
    {
        tipIconList.Add(tipIcon);
        guideButton.Clicked += GuideClick;
        continueButton.Clicked += SkipClick;
    }

    void Show(int step)
    {
        EndLesson();
        guide = Table.Guide.Get(step)!;
        (isAnswered, isReady, wasTargetSeen, k, outOfReach) = (false, false, false, Math.Max(1, guide.anim), 0);
        offset = Table.string2ArrayFloat(guide.OffsetPos.Replace(':', ',')) is [var x, var y] ? new Vector2(x, y) : Vector2.Zero;
        m_TopBarType = guide.arg == UIModuleEnum.UIMainGameView ? TopBarType.None : UIManager.Instance.GetUI(guide.arg)?.m_TopBarType ?? m_TopBarType;

        SetMask();
        SetTipContentPos();
        FindTarget();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        UIBubble.DestoryAllBubble();
        var (dims, showsAll) = (guide.IsShowMask, guide.GuideType == ManyButtons);
        mask.FadeTo(dims && !showsAll ? Dim : 0, dims ? MaskSeconds : 0).Replacing();
        alphaGroup.Alpha = 0;
        alphaGroup.FadeTo(1, FadeIn).Replacing().Then(() => isReady = true);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        GuideMananger.Unlock();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        EndLesson();
        alphaGroup.FadeTo(0, FadeIn).Replacing();
        mask.FadeTo(0, FadeIn).Replacing();
    }

    protected override void OnHideEnd()
    {
        Guide.IsCanControl = true;
        mask.Alpha = 0;
        base.OnHideEnd();
        PopStackManager.Instance.Pop();
    }

    protected override void UpdateLate()
    {
        outOfReach = IsOutOfReach ? outOfReach + (float)Clocks.GameStep : 0;
        if (m_CurrentStage == UILifeCircle.ShowEnd && (IsTargetGone || outOfReach > Patience))
            GiveUp();

        if (lesson is not null && m_CurrentStage != UILifeCircle.HideBegin)
            tipBox.Active = lesson.Watch() || finger.Active;

        k = float.Lerp(k, 1, Math.Min(1, (float)Clocks.GameStep * ClosingIn));
        SetGuidePos();
        MakeRoom();
    }

    /// <summary>
    /// What opens meanwhile is not covered by the hint, which comes again afterwards: a question about the price of the real thing, or a notice that the villa is open elsewhere.
    /// </summary>
    void MakeRoom()
    {
        var isInFront = UIManager.Instance.IsTopUI(this);
        mask.Object.Active = alphaGroup.Object.Active = isInFront;
        guideButton.Object.Active = isInFront && guide.GuideType != "tip";
    }

    /// <summary>Who may tap what: the thing itself, the place over it, or the words.</summary>
    void SetMask()
    {
        var letsThrough = guide.GuideType == "hole";
        mask.IsRaycast = !letsThrough;
        Guide.IsCanControl = !letsThrough;
        guideButton.Get<Picture>()!.TakesTouches = !letsThrough;
        continueButton.Object.Active = IsTip;
    }

    /// <summary>Says what the step is for, by the cat's picture or with one of the people.</summary>
    void SetTipContentPos()
    {
        tipBox.Active = guide.Tip != "";
        tipText.Value = guide.Tip == "" ? "" : LanguageTool.Get(guide.Tip);
        if (Table.string2ArrayFloat(guide.TipPos.Replace(':', ',')) is [_, var height])
            tipBox.Box.AnchoredPosition = new Vector2(0, height * Loop.Stage.Size.Y / 2);

        continueButton.Box.AnchoredPosition = tipBox.Box.AnchoredPosition - new Vector2(0, tipBox.Box.Height / 2 + BelowBox);

        var look = Table.string2ArrayString(guide.SpineAnim);
        (cat.Active, person.Active) = (guide.Spine == "", guide.Spine != "");
        (tipText.Box.AnchoredPosition, tipText.Box.Width) = cat.Active ? (besideCat, NarrowText) : (aloneInBox, WideText);
        if (guide.Spine == "")
            return;

        role.Data = Res.LoadResource<PuppetData>("Roles/" + guide.Spine);
        role.Skin = look.ElementAtOrDefault(0) ?? "";
        role.Place.LocalScale = new Vector3(look is [_, _, "true", ..] ? -1 : 1, 1, 1) * MathF.Abs(role.Place.LocalScale.Y);
        role.Play(0, look.ElementAtOrDefault(1) ?? "happy", loop: true);
    }

    /// <summary>A thing by its path, a place of the villa by its numbers, or none.</summary>
    void FindTarget()
    {
        target = guide.args == "" ? null : PathOf(guide).Split(Or).Select(path => Loop.Scenes.Find(path, inactiveToo: true)).MaxBy(static found => found?.IsActiveInTree);
        shelf = LeavesTheTapToTheTarget ? target?.GetBelow<ScrollArea>() : null;
        choices.Clear();
        tipIconList.ForEach(static hand => hand.Active = false);
        tipIcon.Place.LocalScale = new Vector3(guide.GuideType == ManyButtons ? OneOfMany : 1);
        tipIcon.Active = guide.args != "" && !IsTip && guide.Direct != "Close";
        if (target?.Get<Pan>() is { } pan && LevelManager.CurBasePlay is ITeachesWords play)
        {
            lesson = new WordLesson(pan, play, finger);
            tipText.Value = string.Format(tipText.Value, play.GetGuideSpellWordColorStr(), play.GetGuideSpellWord());
            tipIcon.Active = false;
        }

        // What hangs over the villa has gone out of view with it.
        if (target is not null && target.IsBelow(UIManager.Instance.MapLayer) && !Loop.Stage.Contains(target.Box.StageCenter))
            MapManager.LookAtSeen(target.Box.StageCenter, GlideSeconds);

        if (guide.args == "" || target is not null)
            return;

        if (Table.string2ArrayFloat(guide.args) is [var x, var y, var z])
        {
            MapManager.SetLookLocalPos(new Vector3(x, y, z), 0);
            return;
        }

        Log.Error("找不到 guide target guide.args = " + guide.args);
        Guide.BreakOff();
        Loop.Routines.After(0, () => Hide(), this);
    }

    /// <summary>The hole follows its thing, also when that moves.</summary>
    void SetGuidePos()
    {
        var (center, size) = (Vector2.Zero, new Vector2(100));
        if (target.Exists())
        {
            var bounds = target.Box.BoundsIn(Box);
            (center, size) = (bounds.Center, bounds.Size);
            if (lesson is not null)
            {
                var all = lesson.BoundsIn(Box);
                (center, size) = (all.Center, all.Size * k);
            }
            else if (guide.MaskType == Round)
                size = new Vector2(Math.Max(size.X, size.Y) * k);
        }

        StandAside(center - new Vector2(0, size.Y / 2));
        size *= guide.MaskRate;
        guideButton.Box.Size = size;
        guideButton.Place.LocalPosition = new Vector3(center + offset, 0);
        mask.Radius = lesson is not null ? WheelCorner : guide.MaskType == Round ? size.X / 2 : Corner;
        mask.SetTarget(guide.GuideType == "tip" || guide.args == "" ? null : guideButton.Box);
        var side = guide.Direct == "" && center.X + size.X / 4 + HandWidth > Box.Width / 2 ? -1 : 1;
        tipIcon.Place.LocalPosition = PlaceOfHand() ?? guideButton.Place.LocalPosition + new Vector3(side * size.X / 4, 0, 0);
        tipIcon.Place.LocalScale = new Vector3(side, 1, 1);
        tipIcon.Place.LocalTurn = new Vector3(0, 0, guide.Direct switch { "LeftDown" => -45, "Left" => -90, "Right" => 90, "Up" => 180, _ => 0 });
        if (guide is { GuideType: ManyButtons, Direct: not "Close" } && target.Exists())
            PointAtEach(target);
    }

    /// <summary>Whoever explains does not stand before the thing.</summary>
    void StandAside(Vector2 foot)
    {
        var (box, figure) = (tipBox.Box, person.Box);
        var side = foot.X > 0 && foot.Y > box.AnchoredPosition.Y && foot.Y < box.AnchoredPosition.Y + box.Height / 2 + figure.Height ? 0 : 1;
        (figure.AnchorMin, figure.AnchorMax, figure.Pivot) = (new Vector2(side, 1), new Vector2(side, 1), new Vector2(side, 0));
        figure.AnchoredPosition = figure.AnchoredPosition with { X = side == 0 ? FromEdge : -FromEdge };
    }

    /// <summary>Any of these buttons will do.</summary>
    void PointAtEach(SceneObject buttons)
    {
        var hand = 0;
        for (var i = 0; i < buttons.Children.Count; i++)
        {
            if (!buttons.Children[i].Active)
                continue;

            if (hand == tipIconList.Count)
                tipIconList.Add(tipIcon.Copy(tipIcon.Parent));

            var bounds = buttons.Children[i].Box.BoundsIn(Box);
            tipIconList[hand].Active = true;
            tipIconList[hand++].Place.LocalPosition = new Vector3(bounds.Center + bounds.Size / 5, 0);
        }
    }

    /// <summary>Where there is something to choose from, the hand visits one after the other of what can be seen.</summary>
    Vector3? PlaceOfHand()
    {
        if (!shelf.Exists())
            return null;

        if (choices.Count == 0 && shelf.Content is { } content)
            choices.AddRange(content.Object.Children.Where(choice => choice.Active && shelf.Box.BoundsIn(Box).Contains(choice.Box.BoundsIn(Box).Center)));

        if (choices.Count == 0)
            return null;

        var turn = Clocks.Game / Visit;
        var (from, to) = (Place(turn), Place(turn + 1));
        return Vector3.Lerp(from, to, Math.Clamp((float)(turn % 1) * 4 - 3, 0, 1));

        Vector3 Place(double number) => new(choices[(int)(number % choices.Count)].Box.BoundsIn(Box).Center, 0);
    }

    /// <summary>The player has tapped the thing: it does what it always does.</summary>
    void GuideClick()
    {
        if (isAnswered || LeavesTheTapToTheTarget)
            return;

        isAnswered = true;
        Hide();
        Guide.CompleteStep();
        if (guide.GuideType == WayToStory)
            SideButtonStoryUnlockTip.OpenStoryDetail(guide.CustomClickArg);
        else
            Pointer.Send<IPointerClick>(target, new Touch(Loop.Pointer.Position), static (pressed, touch) => pressed.OnPointerClick(touch));
    }

    /// <summary>What the hint showed has closed, is over or stays out of reach. The next step may still follow, unless only a tap there could lead to it.</summary>
    void GiveUp()
    {
        if (!LeavesTheTapToTheTarget || IsTip)
            Guide.BreakOff();

        Hide();
    }

    void SkipClick()
    {
        if (!isReady || isAnswered)
            return;

        isAnswered = true;
        Hide();
        Guide.CompleteStep();
    }

    void EndLesson()
    {
        lesson?.ClearAutoDrawLine();
        lesson = null;
    }
}
