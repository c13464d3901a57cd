using System.Globalization;

namespace Petalwheel.Story;

/// <summary>
/// Somebody calls on the telephone, with a picture. It rings until the player answers; then both talk, line by line. Opened with the group of lines
/// and the place the caller sits in.
/// </summary>
public sealed class UIVideoChat : BaseUI
{
    const double SecondsForLetter = 0.03;
    const float AroundText = 85;

    [Bind("mGOMask")] SceneObject mGOMask = null!;
    [Bind("Phone/Ringing/mImgHead")] Picture mImgHead = null!;
    [Bind("Phone/Ringing/mTxtTimer")] Text mTxtTimer = null!;
    [Bind("Phone/Ringing/mBtnAccept")] Button mBtnAccept = null!;
    [Bind("Phone/mGroupScreen")] SceneObject mGroupScreen = null!;
    [Bind("Phone/mGroupScreen/mSpineBG")] Puppet mSpineBG = null!;
    [Bind("Phone/mGroupScreen/mSpineCaller")] Puppet mSpineCaller = null!;
    [Bind("Phone/mGroupScreen/Own/mSpineReciver")] Puppet mSpineReciver = null!;
    [Bind("Phone/mGroupScreen/mRectContent/Left/mTxtLeftName")] Text mTxtLeftName = null!;
    [Bind("Phone/mGroupScreen/mRectContent/Right/mTxtRightName")] Text mTxtRightName = null!;
    [Bind("Phone/mGroupScreen/mRectContent")] Box mRectContent = null!;
    [Bind("Phone/mGroupScreen/mRectContent/mTxtContent")] Text mTxtContent = null!;
    [Bind("Phone/mGroupScreen/mBtnNextContent")] Button mBtnNextContent = null!;
    [Bind("Phone/mBtnSkip")] Button mBtnSkip = null!;

    [NotCopied] List<DialogData> mDialogList = [];
    [NotCopied] Tween mTextTween;
    [NotCopied] double rangAt;
    [NotCopied] int secondsShown;
    [NotCopied] int mCurrentIndex;

    protected override void OnAwake()
    {
        mBtnAccept.Clicked += Accept;
        mBtnNextContent.Clicked += NextContent;
        mBtnSkip.Clicked += () => Hide(immediately: true);
    }

    protected override void InitData(object?[] objs)
    {
        var group = objs.ElementAtOrDefault(0) as int? ?? 0;
        var background = objs.ElementAtOrDefault(1) as int? ?? 0;
        Show(mSpineBG, PathMapper.getStoryBackgroundByName(string.Create(CultureInfo.InvariantCulture, $"BG{background:000}")), "default", "idle");
        mDialogList = DialogData.getDialogList(group);
        mCurrentIndex = 0;
        mDialogList.ForEach(ShowSpeaker);
        mGroupScreen.Active = false;
        mGOMask.Active = true;
        rangAt = Clocks.Game;
        ShowSeconds(0);
    }

    protected override void Update()
    {
        base.Update();
        if (mGOMask.Active && (int)(Clocks.Game - rangAt) is var seconds && seconds != secondsShown)
            ShowSeconds(seconds);
    }

    void ShowSeconds(int seconds)
    {
        secondsShown = seconds;
        mTxtTimer.Value = TimeSpan.FromSeconds(seconds).ToString(@"mm\:ss", CultureInfo.InvariantCulture);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        mTextTween.Kill();
        mGOMask.Active = false;
    }

    void Accept()
    {
        if (mDialogList.Count == 0)
            return;

        mGroupScreen.Active = true;
        NextContent();
    }

    /// <summary>Completes the line that is being typed, or leads on.</summary>
    void NextContent()
    {
        if (mTextTween.IsAlive)
        {
            mTextTween.Kill();
            mTxtContent.Typed = int.MaxValue;
            return;
        }

        if (mCurrentIndex >= mDialogList.Count)
        {
            mGroupScreen.Active = false;
            Hide();
            return;
        }

        var line = mDialogList[mCurrentIndex++];
        var isOwn = line.Position == DialogPosition.Left;
        mTxtLeftName.Object.Parent!.Active = !isOwn;
        mTxtRightName.Object.Parent!.Active = isOwn;
        ShowSpeaker(line);
        mTxtContent.Value = LanguageTool.Get(line.Content);
        mRectContent.Height = mTxtContent.PreferredHeight + AroundText;
        mTextTween = mTxtContent.Type(SecondsForLetter * mTxtContent.Length);
    }

    /// <summary>The caller fills the screen; the heroine sees herself in its corner.</summary>
    void ShowSpeaker(DialogData line)
    {
        if (line.Position == DialogPosition.Right)
        {
            mTxtLeftName.Value = RoleController.NameOf(line.RoleId);
            if (Table.Role.Get(line.RoleId) is not { } role)
                return;

            Show(mSpineCaller, "Roles/" + role.HalfSpineName, "normal", line.RoleEmoj, line.RoleId);
            mImgHead.Sprite = Table.Head.Get(role.HeadID) is { } head ? Res.LoadResource<Sprite>("Texture/Base/NpcIcon/" + head.HeadIcon) : null;
            return;
        }

        mTxtRightName.Value = RoleController.NameOf(line.RoleId);
        CommonUtil.GetDialogRoleSpinePathAndSkinName(line.RoleId, out var path, out var skin, 0);
        Show(mSpineReciver, path, skin, line.RoleEmoj, line.RoleId);
    }

    static void Show(Puppet figure, string path, string skin, string animation, string role = "")
    {
        if (path == "")
            return;

        figure.Data = AvatarPortrait.Instance.Dress(role, Res.LoadResource<PuppetData>(path));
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
