using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// Colours fan out around a button, and the player picks one. Opened with: the colours, what to do with the picked one, a test that may refuse it, what to do when
/// the fan has closed, where in the world it opens, and whether it is being explained.
/// </summary>
public sealed class UISelectPaletteColor : BaseUI
{
    const float Radius = 186, Margin = 276, FanOut = 0.3f;

    /// <summary>How far the fan spreads, in degrees, for one colour, two, and so on.</summary>
    static readonly float[] Angle = [0, 45, 90, 120, 140, 160];

    [Bind("Fan")] SceneObject pan = null!;
    [Bind("Fan/Color")] Button Template = null!;
    [Bind("Close")] Button CancelClose = null!;

    [NotCopied] readonly List<Button> toggles = [];
    [NotCopied] Action? cancelCallback;
    [NotCopied] bool isInGuiding;

    protected override void OnAwake() => CancelClose.Clicked += () => Hide();

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [List<string> colors, Action<string> pick, Func<string, bool> check, Action closed, Vector3 place, ..])
            throw new ArgumentException("The colours, three calls and a place are needed.", nameof(objs));

        (cancelCallback, isInGuiding) = (closed, objs.ElementAtOrDefault(5) is true);
        foreach (var old in toggles)
            old.Object.DestroyNow();

        toggles.Clear();
        pan.Place.Position = place;
        var room = Box.Width / 2 - Margin;
        pan.Place.LocalPosition = pan.Place.LocalPosition with { X = Math.Clamp(pan.Place.LocalPosition.X, -room, room) };
        pan.ScaleTo(1, 0.15).From(new(Vector3.Zero)).With(Ease.OutBack);
        var spread = Angle[colors.Count - 1];
        foreach (var (number, color) in colors.Index())
            AddColor(color, 90 + spread / 2 - spread / Math.Max(colors.Count - 1, 1) * number, () => Pick(color, check, pick));

        GuideMananger.Tell("PaletteColorTool");
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (isInGuiding)
            UITopBar.Instance.SetCanGrayBehindMaskBg(true);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        if (isInGuiding)
            UITopBar.Instance.SetCanGrayBehindMaskBg(false);

        cancelCallback?.Invoke();
        cancelCallback = null;
    }

    void AddColor(string color, float angle, Action clicked)
    {
        var toggle = Template.Object.Copy(pan).Get<Button>()!;
        (toggle.Object.Name, toggle.Object.Active) = (color, true);
        toggle.Object.Child<Picture>("Face")!.Sprite = Paint.Letter(color);
        toggle.Object.Child<Text>("Name")!.Value = Paint.NameOf(color);
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(angle));
        toggle.Place.LocalPosition = Vector3.Zero;
        toggle.LocalMoveTo(new Vector3(cosine, sine, 0) * Radius, FanOut).With(Ease.OutBack);
        toggle.Clicked += clicked;
        toggles.Add(toggle);
    }

    void Pick(string color, Func<string, bool> check, Action<string> pick)
    {
        if (!check(color))
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Hard_Level4_useprops_hint"));
            return;
        }

        pick(color);
        Hide();
    }
}
