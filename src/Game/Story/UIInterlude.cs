namespace Petalwheel.Story;

/// <summary>A card that fills the screen between two scenes, with a few words on it. Opened with their key; the cutscene closes it.</summary>
public sealed class UIInterlude : BaseUI
{
    public float duration = 0.4f;

    [Bind("img_bg")] GroupFade img_bg = null!;
    [Bind("Words")] SceneObject words = null!;
    [Bind("Words/Txt_content")] Text Txt_content = null!;

    [NotCopied] string content = "";
    [NotCopied] Tween animTweener;

    public void Sure() => Hide();

    protected override void InitData(object?[] objs)
    {
        content = objs.ElementAtOrDefault(0) as string ?? "";
        Say("");
        img_bg.Alpha = 0;
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        Say(LanguageTool.Get(content));
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Say("");
    }

    protected override void OnHideEnd()
    {
        animTweener.Kill();
        base.OnHideEnd();
    }

    protected internal override void PlayAnimation(Action callback, bool isEnter)
    {
        animTweener.Kill();
        animTweener = img_bg.FadeTo(isEnter ? 1 : 0, duration).With(isEnter ? Ease.InQuad : Ease.OutQuad).Then(callback);
    }

    /// <summary>Each sentence begins on a line of its own. The plate is there as long as it has something to say.</summary>
    void Say(string text)
    {
        Txt_content.Value = text.Replace(". ", ".\n").Replace("。", "。\n").TrimEnd();
        words.Active = text != "";
    }
}
