namespace Petalwheel.Events;

/// <summary>Announces an event. Opened with what <see cref="About"/> gives, mostly by a queue.</summary>
public sealed class UITipActivity : StackBaseUI
{
    [Bind("Bg/Title")] SceneObject titleHolder = null!;
    [Bind("Bg/Title/Text")] Text titleText = null!;
    [Bind("Bg/Content")] Text contentText = null!;
    [Bind("Bg/Ok")] SceneObject okButton = null!;
    [Bind("Bg/Ok/Text")] Text textButton = null!;
    [Bind("Bg/Look")] SceneObject lookButton = null!;
    [Bind("Bg/Look/Text")] Text textLook = null!;
    [Bind("Bg/Picture")] Picture showImage = null!;
    [Bind("Bg/Time")] SceneObject time = null!;
    [Bind("Bg/Time/Text")] UICountDown cutDown = null!;

    [NotCopied] Action? okAction, lookAction;
    [NotCopied] bool looks;

    /// <param name="title">A key, as are the text and the name of the way.</param>
    /// <param name="when">What the time shows: the run itself, a moment, or two days between which it runs.</param>
    /// <param name="whenRead">Done when it has closed.</param>
    /// <param name="look">What a second button says and leads to.</param>
    public static object?[] About(string title, string text, object? when, Action? whenRead, string picture, (string Name, Action Go)? look = null) =>
    [
        LanguageTool.Get(title), LanguageTool.Get(text), LanguageTool.Get(look is null ? "Button_ok" : "Notice_Later"), when, (Action)(() => EventNews.NoteRead(title)) + whenRead, picture,
        look is var (name, go) ? (LanguageTool.Get(name), go) : null,
    ];

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        (titleText.Value, contentText.Value, textButton.Value) = (objs.At(0, ""), objs.At(1, ""), objs.At(2, ""));
        titleHolder.Active = titleText.Value != "";
        okAction = objs.At<Action?>(4, null);
        var when = objs.At<object?>(3, null);
        time.Active = ShowTime(when);
        showImage.Sprite = objs.At(5, "") is { Length: > 0 } path ? Res.LoadResource<Sprite>(path) : null;
        (looks, (textLook.Value, lookAction)) = (false, objs.At<(string, Action?)>(6, ("", null)));
        lookButton.Active = lookAction is not null;
        okButton.Box.AnchoredPosition = okButton.Box.AnchoredPosition with { X = lookButton.Active ? -lookButton.Box.AnchoredPosition.X : 0 };

        // Its time was up before its turn came: nobody has heard of it.
        if (time.Active && (when is Int2 days ? days.field2 <= SystemClock.ServerTime : cutDown.IsOver))
        {
            okAction = null;
            Hide(true);
        }
    }

    protected override void OnHideEnd()
    {
        okAction?.Invoke();
        if (looks)
            lookAction?.Invoke();

        base.OnHideEnd();
    }

    void Look()
    {
        looks = true;
        OnCloseTrigger();
    }

    bool ShowTime(object? moment)
    {
        if (moment is ActivityItem run)
            cutDown.SetData(run.activity_end, null, isServerTime: !LocalActivityManager.Instance.IsRunActy(run.activity_id_int));
        else if (moment is int end)
            cutDown.SetData(end, null, isServerTime: true);
        else if (moment is Int2 days)
            cutDown.SetData(0, () => cutDown.m_TimeText?.Value = $"{Day(days.field1)} – {Day(days.field2)}", isServerTime: true);
        else
            return false;

        return true;
    }

    static string Day(int second) => MailDate.Of(SystemClock.SecondToDateTime(second));
}
