/*
 * Shows one button per colour on an arc and reports the colour that the player settles on. Open
 * stores the caller's callbacks and builds the fan through Show and AddColor. A press goes to
 * Pick, where the check may refuse the colour and leave the screen open; otherwise the colour is
 * handed over and the screen hides. However it closes, OnHideEnd tells the caller, so the caller
 * can restore its button there.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Colours fan out, and the player picks one.</summary>
public sealed class UISelectPaletteColor : BaseUI
{
    public const string SelectColorPath = "Activity/Championship/RankNormalLevel/UISelectPaletteColor";

    const float Radius = 186, FanOut = 0.3f;
    const double Opens = 0.15;

    /// <summary>Below the board, which stays in sight.</summary>
    static readonly Vector3 middle = new(0, -330, 0);

    /// <summary>How far the fan spreads, in degrees, for one colour, two, and so on.</summary>
    static readonly float[] angle = [0, 45, 90, 120, 140, 160];

    [Bind("Fan")] SceneObject toggleGroupRect = null!;
    [Bind("Fan/Color")] Button template = null!;
    [Bind("Close")] Button cancelClose = null!;

    [NotCopied] readonly List<Button> toggles = [];
    [NotCopied] Action<string> okCallback = null!;
    [NotCopied] Func<string, string?> checkColorCallback = null!;
    [NotCopied] Action? cancelCallback;
    [NotCopied] bool isInGuiding;

    /// <param name="place">Where in the world the fan comes from.</param>
    /// <param name="picked">Gets the colour.</param>
    /// <param name="check">May refuse one, by the key of the text that says why.</param>
    /// <param name="closed">Called in any case.</param>
    /// <param name="isInGuiding">The choice is being explained.</param>
    public static void Open(List<string> colors, Vector3 place, Action<string> picked, Func<string, string?> check, Action closed, bool isInGuiding = false) =>
        UIManager.Instance.ShowUI<UISelectPaletteColor>(SelectColorPath, screen =>
        {
            (screen.okCallback, screen.checkColorCallback, screen.cancelCallback, screen.isInGuiding) = (picked, check, closed, isInGuiding);
            screen.Show(colors, place);
        });

    /// <summary>
    /// Closing this way never reaches okCallback, so the crayon is not paid for; only the closing
    /// callback runs.
    /// </summary>
    protected override void OnAwake() => cancelClose.Clicked += () => Hide();

    void Show(List<string> colors, Vector3 place)
    {
        // Buttons of an earlier opening go first, or their colours would stay in the fan beside
        // the new ones.
        foreach (var old in toggles)
            old.Object.DestroyNow();

        toggles.Clear();
        toggleGroupRect.Place.Position = place;
        toggleGroupRect.LocalMoveTo(middle, Opens);
        toggleGroupRect.ScaleTo(1, Opens).From(new(Vector3.Zero)).With(Ease.OutBack);
        // The table has six entries, so one to six colours work; an empty list or a seventh colour
        // would index outside it.
        var spread = angle[colors.Count - 1];
        // Spaces the buttons evenly around 90 degrees, straight up, from left to right: three
        // colours spread over 90 degrees and land at 135, 90 and 45. Max keeps the divisor at 1
        // for a single colour, which then stands at 90 instead of dividing zero by zero.
        foreach (var (number, color) in colors.Index())
            AddColor(color, 90 + spread / 2 - spread / Math.Max(colors.Count - 1, 1) * number);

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
        // Undoes what OnShowBegin did to the top bar, under the same flag, so the flag must not
        // change while the screen is open.
        if (isInGuiding)
            UITopBar.Instance.SetCanGrayBehindMaskBg(false);

        cancelCallback?.Invoke();
        // Dropped after the call, so one opening reports its closing only once.
        cancelCallback = null;
    }

    /// <summary>
    /// The angle is in degrees from the right, counterclockwise, and hides the static table of the
    /// same name.
    /// </summary>
    void AddColor(string color, float angle)
    {
        var toggle = template.Object.Copy(toggleGroupRect).Get<Button>()!;
        (toggle.Object.Name, toggle.Object.Active) = (color, true);
        toggle.Object.Child<Picture>("Face")!.Sprite = Paint.Letter(color);
        toggle.Object.Child<Text>("Name")!.Value = Paint.NameOf(color);
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(angle));
        toggle.Place.LocalPosition = Vector3.Zero;
        // Each button starts at the fan's centre and moves out by Radius: 90 degrees ends at (0,
        // 186), 135 at about (-131.5, 131.5).
        toggle.LocalMoveTo(new Vector3(cosine, sine, 0) * Radius, FanOut).With(Ease.OutBack);
        toggle.Clicked += () => Pick(color);
        toggles.Add(toggle);
    }

    void Pick(string color)
    {
        // Null means accepted; a text key is shown as the reason, and the player can pick again.
        if (checkColorCallback(color) is { } reason)
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get(reason));
            return;
        }

        // Runs before Hide, so the choice is paid for and applied before the closing callback.
        okCallback(color);
        Hide();
    }
}
