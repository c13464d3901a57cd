namespace Petalwheel.Map;

/// <summary>Lets night fall over the villa for a story, and day break again. Lamps that work shine at night.</summary>
public sealed class DayCycleController
{
    const float Dusk = 0.55f;
    const string Darkness = "_Weight";

    static readonly LoopLocal<DayCycleController?> made = new();

    readonly Look night = GameLoop.Current.Looks.Find("Night")!.Copy();
    Tween fade, brightening;

    /// <summary>How much of the day there is in spite of the story: 1 while furniture is chosen, whose colours are those of the day.</summary>
    float daylight;

    /// <summary>How dark the story makes it.</summary>
    float darkness;
    Routine? cycle;

    public static DayCycleController Instance => made.Value ??= new DayCycleController();

    /// <summary>For one night, until the next day breaks.</summary>
    public bool AreLampsOut { get; set; }

    public void ChangeToNightMode(double fadeTime, Action? whenNight = null) => Fade(1, fadeTime, whenNight);

    /// <summary>Lamps are lit already, and one still sees the colours.</summary>
    public void ChangeToEvening(double fadeTime) => Fade(Dusk, fadeTime, null);

    /// <summary>The player's villa is in the colours of the day, whatever the clock says.</summary>
    public void ChangeToDayMode(double fadeTime, Action? whenDay = null)
    {
        AreLampsOut = false;
        Fade(0, fadeTime, whenDay);
    }

    /// <summary>Furniture is chosen by daylight, also in a story at night. It comes and goes softly.</summary>
    public void SetDaylight(bool isOn)
    {
        const double seconds = 0.5;
        var goal = isOn ? 1 : 0;
        brightening.Kill();
        if (daylight == goal)
            return;

        if (darkness > 0 && MapManager.Camera is { } camera)
            brightening = GameLoop.Current.Tweens.Number(daylight, goal, seconds, value => Brighten((float)value), camera);
        else
            Brighten(goal);
    }

    void Brighten(float share)
    {
        daylight = share;
        Show(darkness);
    }

    /// <summary>Night and day follow each other until someone ends it, in every villa that the player comes to.</summary>
    public void EnableDayNightCycle(double dayNightCycleDuration)
    {
        cycle?.Stop();
        cycle = GameLoop.Current.Routines.Start(ExecuteDayNightCycle(dayNightCycleDuration));
    }

    public void DisableDayNightCycle(bool isImmediacy)
    {
        cycle?.Stop();
        if (isImmediacy)
            ChangeToDayMode(0);
    }

    IEnumerator<Wait> ExecuteDayNightCycle(double seconds)
    {
        for (var isNight = true; ; isNight = !isNight)
        {
            yield return Wait.Until(static () => MapManager.isInMap);
            if (isNight)
                ChangeToNightMode(seconds);
            else
                ChangeToDayMode(seconds);

            yield return Wait.Seconds(seconds);
        }
    }

    void Fade(float goal, double seconds, Action? done)
    {
        fade.Kill();
        if (MapManager.Camera is not { } camera || seconds <= 0 || darkness == goal)
        {
            Show(goal);
            done?.Invoke();
            return;
        }

        fade = GameLoop.Current.Tweens.Number(darkness, goal, seconds, value => Show((float)value), camera).Then(() => done?.Invoke());
    }

    void Show(float newDarkness)
    {
        darkness = newDarkness;
        if (MapManager.Camera is not { } camera)
            return;

        var seen = darkness * (1 - daylight);
        night[Darkness] = seen;
        camera.Grade = seen > 0 ? night : null;
        foreach (var light in MapManager.viewRoot!.Object.GetAllBelow<NightModeLight>())
            light.Shine(AreLampsOut && light.IsLamp ? 0 : seen);
    }
}
