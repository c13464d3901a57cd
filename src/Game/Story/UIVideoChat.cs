/*
 * Plays a telephone call in two stages. Open leads to Ring, which loads the lines, prepares both
 * figures and starts the timer; Accept then shows the talk screen and asks NextContent for the
 * first line. From there each click on the next button goes to NextContent, which completes a line
 * still being typed, takes the next one, or hides the call after the last. The list, the index and
 * the typing tween carry the state between clicks, so Ring must come before Accept.
 */
namespace Petalwheel.Story;

/// <summary>
/// Somebody calls on the telephone, with a picture. It rings until the player answers; then both talk, line by line.
/// </summary>
public sealed class UIVideoChat : BaseUI
{
    /// <summary>
    /// Typing time grows with the text: 50 letters take 1.5 seconds.
    /// </summary>
    const double SecondsForLetter = 0.03;
    /// <summary>
    /// Added to the height of the text to get the height of its box: 100 becomes 185.
    /// </summary>
    const float AroundText = 85;

    [Bind("mGOMask")] SceneObject mask = null!;
    [Bind("Phone/Ringing/mImgHead")] Picture headImage = null!;
    [Bind("Phone/Ringing/mTxtTimer")] Text timerText = null!;
    [Bind("Phone/Ringing/mBtnAccept")] Button acceptButton = null!;
    [Bind("Phone/mGroupScreen")] SceneObject groupScreen = null!;
    [Bind("Phone/mGroupScreen/mSpineBG")] Puppet spineBG = null!;
    [Bind("Phone/mGroupScreen/mSpineCaller")] Puppet spineCaller = null!;
    [Bind("Phone/mGroupScreen/Own/mSpineReciver")] Puppet spineReciver = null!;
    [Bind("Phone/mGroupScreen/mRectContent/Left/mTxtLeftName")] Text leftNameText = null!;
    [Bind("Phone/mGroupScreen/mRectContent/Right/mTxtRightName")] Text rightNameText = null!;
    [Bind("Phone/mGroupScreen/mRectContent")] Box rectContent = null!;
    [Bind("Phone/mGroupScreen/mRectContent/mTxtContent")] Text contentText = null!;
    [Bind("Phone/mGroupScreen/mBtnNextContent")] Button nextContentButton = null!;
    [Bind("Phone/mBtnSkip")] Button skipButton = null!;

    [NotCopied] List<DialogData> dialogList = [];
    [NotCopied] Tween textTween;
    /// <summary>
    /// The game clock when the ringing began; the timer shows the difference.
    /// </summary>
    [NotCopied] double rangAt;
    /// <summary>
    /// The last second written, kept so that Update sets the text only when a whole second has
    /// passed.
    /// </summary>
    [NotCopied] int secondsShown;
    /// <summary>
    /// Points at the line to come, not the one on the screen, because NextContent raises it while
    /// taking a line.
    /// </summary>
    [NotCopied] int currentIndex;

    /// <param name="group">The lines that are spoken.</param>
    /// <param name="place">Where the caller is: 80 for "BG080".</param>
    public static UIVideoChat? Open(int group, int place) => UIManager.Instance.ShowUI<UIVideoChat>(UIModuleEnum.UIVideoChat, call => call.Ring(group, place));

    protected override void OnAwake()
    {
        acceptButton.Clicked += Accept;
        nextContentButton.Clicked += NextContent;
        skipButton.Clicked += () => Hide(immediately: true);
    }

    void Ring(int group, int place)
    {
        SetSpineData(spineBG, PathMapper.getStoryBackgroundByName($"BG{place:000}"), "default", "idle");
        dialogList = DialogData.getDialogList(group);
        currentIndex = 0;
        // Goes through the whole list so that both speakers have name and figure before the first
        // line. If a side has several lines, its last one decides how it looks until that side
        // speaks.
        dialogList.ForEach(ShowSpeaker);
        groupScreen.Active = false;
        mask.Active = true;
        rangAt = Clocks.Game;
        ShowSeconds(0);
    }

    protected override void Update()
    {
        base.Update();
        // The cast drops the fraction, so 61.9 counts as 61 and shows "01:01". The mask stays
        // active until hiding begins, so the timer also runs on during the talk.
        if (mask.Active && (int)(Clocks.Game - rangAt) is var seconds && seconds != secondsShown)
            ShowSeconds(seconds);
    }

    void ShowSeconds(int seconds)
    {
        secondsShown = seconds;
        timerText.Value = TimeSpan.FromSeconds(seconds).ToString(@"mm\:ss");
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        // Stops the typing, so that no tween goes on working on the text while the call closes.
        textTween.Kill();
        mask.Active = false;
    }

    void Accept()
    {
        // Without lines there is no talk to open: the call keeps ringing and can still be skipped.
        if (dialogList.Count == 0)
            return;

        groupScreen.Active = true;
        NextContent();
    }

    /// <summary>Completes the line that is being typed, or leads on.</summary>
    void NextContent()
    {
        if (textTween.IsAlive)
        {
            textTween.Kill();
            // More than any text has letters, so the whole line stands there at once. The index
            // has already moved on, and the next click takes the following line.
            contentText.Typed = int.MaxValue;
            return;
        }

        // Reached by the click after the last line, so the player can read that line as long as
        // they like.
        if (currentIndex >= dialogList.Count)
        {
            groupScreen.Active = false;
            Hide();
            return;
        }

        var line = dialogList[currentIndex++];
        // The sides are crossed: a line at the Left position is the player's own, and its name
        // stands on the right plate.
        var isOwn = line.Position == DialogPosition.Left;
        leftNameText.Object.Parent!.Active = !isOwn;
        rightNameText.Object.Parent!.Active = isOwn;
        ShowSpeaker(line);
        contentText.Value = LanguageTool.Get(line.Content);
        // Measured after the new text is set, since the preferred height depends on it.
        rectContent.Height = contentText.PreferredHeight + AroundText;
        textTween = contentText.Type(SecondsForLetter * contentText.Length);
    }

    /// <summary>The caller fills the screen; the heroine sees herself in its corner.</summary>
    void ShowSpeaker(DialogData line)
    {
        if (line.Position == DialogPosition.Right)
        {
            leftNameText.Value = RoleController.NameOf(line.RoleId);
            // A role without a row gets its name only; figure and head picture stay as they were.
            if (Table.Role.Get(line.RoleId) is not { } role)
                return;

            SetSpineData(spineCaller, "Roles/" + role.HalfSpineName, "normal", line.RoleEmoj, line.RoleId);
            headImage.Sprite = Table.Head.Get(role.HeadID) is { } head ? Res.LoadResource<Sprite>("Texture/Base/NpcIcon/" + head.HeadIcon) : null;
            return;
        }

        rightNameText.Value = RoleController.NameOf(line.RoleId);
        CommonUtil.GetDialogRoleSpinePathAndSkinName(line.RoleId, out var path, out var skin, 0);
        SetSpineData(spineReciver, path, skin, line.RoleEmoj, line.RoleId);
    }

    static void SetSpineData(Puppet figure, string path, string skin, string animation, string role = "")
    {
        // An empty path leaves the figure as it is, without an error.
        if (path == "")
            return;

        figure.Data = AvatarPortrait.Instance.Dress(role, Res.LoadResource<PuppetData>(path));
        // Size, skin and animation need a loaded skeleton, so the method ends here without one.
        if (!figure.HasState)
        {
            Log.Error("_roleSpine.SkeletonData is null roleSpineName:" + path);
            return;
        }

        figure.TakeNativeSize();
        figure.Skin = skin;
        if (figure.Has(animation))
            figure.Play(0, animation, loop: true);
        else
            Log.Error($"not find ani {animation} spinePath = {path}");
    }
}
