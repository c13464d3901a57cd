/*
 * Shows a picture with title and name, then fades the words and the background while the picture
 * shrinks and flies to a given place. Open hands the content to Show before the screen is seen,
 * OnShowEnd starts the movement, and Arrive runs the callback and closes the tip.
 */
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
    public static void Open(Component home, string title, string name, Sprite? picture, Action? then = null) => Open(home.Place.Position, title, name, picture, then);

    /// <summary>
    /// Gives null if the screen cannot be made, and then the callback does not run.
    /// </summary>
    public static AnimTip? Open(Vector3 home, string title, string name, Sprite? picture, Action? then = null) =>
        UIManager.Instance.ShowUI<AnimTip>(UIModuleEnum.AnimTip, tip => tip.Show(home, title, name, picture, then));

    /// <summary>
    /// Alpha, scale and position are set back as well, since an earlier flight leaves them at their
    /// end values.
    /// </summary>
    void Show(Vector3 home, string title, string name, Sprite? picture, Action? then)
    {
        (endPos, callback) = (home, then);
        (this.title.Value, this.name.Value) = (LanguageTool.Get(title), LanguageTool.Get(name));
        icon.Sprite = picture;
        (bg.Alpha, this.title.Alpha, this.name.Alpha) = (BgAlpha, 1, 1);
        (icon.Place.LocalScale, icon.Box.AnchoredPosition3D) = (Scale, StartPos);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        foreach (var part in new Visual[] { bg, title, name })
            part.FadeTo(0, duration).After(delay);

        icon.ScaleTo(1, duration).After(delay);
        // Starts and ends with the fades: with both fields at 1 it begins after one second and
        // arrives after two. Only this tween leads on to Arrive.
        icon.MoveTo(endPos, duration).After(delay).With(Ease.InOutQuad).Then(Arrive);
    }

    void Arrive()
    {
        callback?.Invoke();
        Hide();
    }
}
