namespace Petalwheel.Wordplay;

/// <summary>A frame for a picture that explains a kind of levels. One tap closes it.</summary>
public sealed class UIEnterLevelTip : BaseUI
{
    [Bind("Bg/Content")] SceneObject parent = null!;

    SceneObject? go;
    Button? btn;

    /// <summary>Called when it begins to close.</summary>
    [NotCopied] public Action? Callback { get; set; }

    /// <summary>With the picture at this path.</summary>
    /// <returns>Null when the game has no such screen.</returns>
    public static UIEnterLevelTip? Open(string picture) => UIManager.Instance.ShowUI<UIEnterLevelTip>(UIModuleEnum.UIEnterLevelTip, tip => tip.Show(picture), Const.ActivityUIPath);

    void Show(string picture)
    {
        Callback = null;
        go = Res.LoadResource<SceneObject>(picture);
        if (go is not null)
        {
            go.SetParent(parent, keepWorldPlace: false);
            go.Active = true;
        }

        btn = Object.GetBelow<Button>();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        btn?.Clicked += Close;
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        btn?.Clicked -= Close;
        Callback?.Invoke();
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        Res.Recycle(go);
        go = null;
    }

    void Close() => Hide(immediately: true);
}
