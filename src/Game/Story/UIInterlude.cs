namespace Petalwheel.Story;

/// <summary>A card that fills the screen between two scenes, with a few words on it. The cutscene closes it.</summary>
public sealed class UIInterlude : BaseUI
{
    public float duration = 0.4f;

    [Bind("img_bg")] GroupFade imgBg = null!;
    [Bind("Words")] SceneObject words = null!;
    [Bind("Words/Txt_content")] Text txtContent = null!;

    [NotCopied] string content = "";
    [NotCopied] Tween animTweener;

    /// <param name="words">Their key.</param>
    public static UIInterlude? Open(string words) => UIManager.Instance.ShowUI<UIInterlude>(UIModuleEnum.UIInterlude, card => card.Show(words));

    public void Sure() => Hide();

    void Show(string words)
    {
        content = words;
        Say("");
        imgBg.Alpha = 0;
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
        animTweener = imgBg.FadeTo(isEnter ? 1 : 0, duration).With(isEnter ? Ease.InQuad : Ease.OutQuad).Then(callback);
    }

    /// <summary>Each sentence begins on a line of its own. The plate is there as long as it has something to say.</summary>
    void Say(string text)
    {
        txtContent.Value = text.Replace(". ", ".\n").Replace("。", "。\n").TrimEnd();
        words.Active = text != "";
    }
}
