using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Shows something new and lets its picture fly to where it lives from now on.</summary>
public sealed class AnimTip : StackBaseUI
{
    const float BgAlpha = 0.6f;

    [Bind("Bg")] Picture bg = null!;
    [Bind("Bg/Title")] Text title = null!;
    [Bind("Bg/Name")] Text name = null!;
    [Bind("Icon")] Picture icon = null!;

    public float delay = 1, duration = 1;
    public Vector3 Scale = new(2), StartPos = new(0, 60, 0);

    [NotCopied] Vector3 endPos;
    [NotCopied] Action? callback;

    /// <param name="home">Where it lives.</param>
    /// <param name="title">A text's key, as is the name.</param>
    public static void Open(Component home, string title, string name, Sprite? picture, Action? then = null) =>
        UIManager.Instance.ShowUI(UIModuleEnum.AnimTip, home.Place.Position, title, name, picture, then);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        endPos = objs.ElementAtOrDefault(0) as Vector3? ?? Vector3.Zero;
        title.Value = LanguageTool.Get(objs[1] as string ?? "");
        name.Value = LanguageTool.Get(objs[2] as string ?? "");
        icon.Sprite = objs[3] as Sprite;
        callback = objs.ElementAtOrDefault(4) as Action;
        (bg.Alpha, title.Alpha, name.Alpha) = (BgAlpha, 1, 1);
        (icon.Place.LocalScale, icon.Box.AnchoredPosition3D) = (Scale, StartPos);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        foreach (var part in new Visual[] { bg, title, name })
            part.FadeTo(0, duration).After(delay);

        icon.ScaleTo(1, duration).After(delay);
        icon.MoveTo(endPos, duration).After(delay).With(Ease.InOutQuad).Then(Arrive);
    }

    void Arrive()
    {
        callback?.Invoke();
        Hide();
    }
}
