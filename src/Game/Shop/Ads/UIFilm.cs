/*
 * Plays a staged advertisement for one table row and tells the caller whether it was seen to the
 * end. Open passes the row to Begin, which starts the clock and sets the scene through Show.
 * Update then moves the time bar, brings the leave button and ends the film when its time is over.
 * Running out, leaving and being destroyed all answer through the same callback.
 */
using System.Numerics;

namespace Petalwheel.Shop;

/// <summary>Somebody of the town recommends something, for a few seconds.</summary>
public sealed class UIFilm : BaseUI
{
    const double Length = 7, LeaveAfter = 2.5, ComesIn = 0.6, SecondsForLetter = 0.04;
    const float FromAside = 620, PaintedHeight = 1280;

    /// <summary>Whoever is too small to be seen behind the counter stands on a box.</summary>
    const float Floor = 176, HeadHeight = 860;

    [Bind("Touch/Place")] Puppet place = null!;
    [Bind("Stage")] SceneObject stage = null!;
    [Bind("Stage/Entrance")] SceneObject entrance = null!;
    [Bind("Stage/Entrance/Figure")] Puppet figure = null!;
    [Bind("Goods")] MotionPlayer goods = null!;
    [Bind("Goods/Thing")] Picture thing = null!;
    [Bind("Goods/More1")] Picture more = null!;
    [Bind("Goods/More2")] Picture most = null!;
    [Bind("Title/Text")] Text title = null!;
    [Bind("Bubble")] SceneObject bubble = null!;
    [Bind("Bubble/Text")] Text words = null!;
    [Bind("Time")] Slider time = null!;
    [Bind("Gift")] SceneObject gift = null!;
    [Bind("Leave")] Button leave = null!;

    /// <summary>
    /// Also the sign that a film is running: while it is null, Update leaves the bar and the button
    /// alone and End does nothing.
    /// </summary>
    [NotCopied] Action<bool>? closed;
    [NotCopied] double began;

    double Seconds => Clocks.Game - began;

    protected override void OnAwake() => leave.Clicked += Leave;

    /// <param name="isRewarded">There is something for seeing all of it.</param>
    /// <param name="closed">Told at the end whether that has happened.</param>
    public static bool Open(TableFilm film, bool isRewarded, Action<bool> closed) =>
        UIManager.Instance.ShowUI<UIFilm>(UIModuleEnum.UIFilm, screen => screen.Begin(film, isRewarded, closed)) is not null;

    void Begin(TableFilm film, bool isRewarded, Action<bool> closed)
    {
        (gift.Active, this.closed, began) = (isRewarded, closed, Clocks.Game);
        Show(film);
        leave.Object.Active = false;
    }

    protected override void Update()
    {
        base.Update();
        if (closed is null)
            return;

        // Goes from 0 to 1: after 3.5 seconds it is 3.5 / 7 = 0.5.
        time.Value = (float)(Seconds / Length);
        // Once shown, the button stays, because the old value is kept in the "or".
        leave.Object.Active |= Seconds >= LeaveAfter;
        if (Seconds >= Length)
            End(hasSeenAll: true);
    }

    /// <summary>Everything is taken down, perhaps for another account.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Null if End has answered already; otherwise the film was cut short and counts as not
        // seen.
        closed?.Invoke(false);
    }

    void Show(TableFilm film)
    {
        place.Data = Res.LoadResource<PuppetData>("Places/" + film.Place);
        // Grows on a stage taller than the painting and never shrinks: a height of 1600 gives
        // 1.25, while 1000 stays at 1.
        place.Place.LocalScale = new Vector3(Math.Max(1, Loop.Stage.Size.Y / PaintedHeight));
        title.Value = LanguageTool.Get(film.Title);
        words.Value = LanguageTool.Get(film.Text);
        figure.Data = Res.LoadResource<PuppetData>("Roles/" + film.Figure);
        figure.Play(0, film.Mood, loop: true);
        // Lifts the stage until the head reaches 860, but never sets it below 176: a scaled top of
        // 600 gives 260, and one of 800 gives 60, so 176 is taken. The figure's data must be
        // loaded before this, as its bounds are read.
        stage.Box.AnchoredPosition = stage.Box.AnchoredPosition with { Y = Math.Max(Floor, HeadHeight - figure.Data!.Bounds.Top * figure.Place.LocalScale.Y) };
        thing.Sprite = more.Sprite = most.Sprite = Res.LoadResource<Sprite>("Texture/Films/" + film.Picture);
        goods.Play(film.Picture);
        entrance.LocalMoveTo(Vector3.Zero, ComesIn).From(new(new Vector3(FromAside, 0, 0))).With(Ease.OutBack).Replacing();
        bubble.Place.LocalScale = Vector3.Zero;
        // Waits until the figure has come in at 0.6 seconds, and is full size at 0.9.
        bubble.ScaleTo(1, ComesIn / 2).After(ComesIn).With(Ease.OutBack).Replacing();
        // Typing time grows with the text: 50 letters take 2 seconds and end at 2.6. More than 160
        // letters would not be finished when the film ends.
        words.Type(SecondsForLetter * words.Length).After(ComesIn).Replacing();
        time.Value = 0;
        Loop.Routines.After(ComesIn, () => CatVoice.Say(film.Figure, words.Value), this);
    }

    void Leave() => End(hasSeenAll: false);

    /// <summary>Told once, before the curtain falls.</summary>
    void End(bool hasSeenAll)
    {
        if (closed is not { } tell)
            return;

        // Emptied before the screen hides and the caller is told, so that neither a second End nor
        // OnDestroyed can answer again.
        closed = null;
        Hide(true);
        tell(hasSeenAll);
    }
}
