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
    public static UIEnterLevelTip? Open(string picture) => UIManager.Instance.ShowUIFrom<UIEnterLevelTip>(UIModuleEnum.UIEnterLevelTip, Const.ActivityUIPath, picture);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Callback = null;
        go = objs is [string path, ..] ? Res.LoadResource<SceneObject>(path) : null;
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
