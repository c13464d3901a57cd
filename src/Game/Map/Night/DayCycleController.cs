namespace Petalwheel.Map;

/// <summary>Lets night fall over the villa and day break again, for a story or by the player's clock. Lamps that work shine then.</summary>
public sealed class DayCycleController
{
    const float Dusk = 0.55f;
    const int EveningFrom = 19, EveningTo = 6;
    const string Darkness = "_Weight";

    static DayCycleController? made;

    readonly Look night = GameLoop.Current.Looks.Find("Night")!.Copy();
    Tween fade;
    double cycleDuration = 0.6;
    bool isCycling;

    static DayCycleController() => Managers.Forgotten += static () => made = null;

    public static DayCycleController Instance => made ??= new DayCycleController();

    /// <summary>While furniture is chosen its colours are those of the day.</summary>
    public bool IsDaylight
    {
        get;
        set
        {
            field = value;
            Show(night[Darkness]);
        }
    }

    /// <summary>For one night, until the next day breaks.</summary>
    public bool AreLampsOut { get; set; }

    /// <summary>How dark it is when no story says otherwise.</summary>
    static float Usual => GameLoop.Current.Clocks.Device.Hour is >= EveningFrom or < EveningTo ? Dusk : 0;

    public void ChangeToNightMode(double fadeTime, Action? whenNight = null) => Fade(1, fadeTime, whenNight);

    /// <summary>Lamps are lit already, and one still sees the colours.</summary>
    public void ChangeToEvening(double fadeTime) => Fade(Dusk, fadeTime, null);

    /// <summary>As light as it is outside.</summary>
    public void ChangeToDayMode(double fadeTime, Action? whenDay = null)
    {
        AreLampsOut = false;
        Fade(Usual, fadeTime, whenDay);
    }

    /// <summary>Night and day follow each other until someone ends it.</summary>
    public void EnableDayNightCycle(double dayNightCycleDuration)
    {
        (cycleDuration, isCycling) = (dayNightCycleDuration, true);
        ExecuteDayNightCycle();
    }

    public void DisableDayNightCycle(bool isImmediacy)
    {
        isCycling = false;
        if (isImmediacy)
            ChangeToDayMode(0);
    }

    void ExecuteDayNightCycle() => ChangeToNightMode(cycleDuration, () =>
    {
        if (isCycling)
            ChangeToDayMode(cycleDuration, () =>
            {
                if (isCycling)
                    ExecuteDayNightCycle();
            });
    });

    void Fade(float goal, double seconds, Action? done)
    {
        fade.Kill();
        if (MapManager.Camera is not { } camera || seconds <= 0 || night[Darkness] == goal)
        {
            Show(goal);
            done?.Invoke();
            return;
        }

        fade = GameLoop.Current.Tweens.Number(night[Darkness], goal, seconds, value => Show((float)value), camera).Then(() => done?.Invoke());
    }

    void Show(float darkness)
    {
        night[Darkness] = darkness;
        if (MapManager.Camera is not { } camera)
            return;

        camera.Grade = darkness > 0 && !IsDaylight ? night : null;
        foreach (var light in MapManager.viewRoot!.Object.GetAllBelow<NightModeLight>())
            light.Shine(IsDaylight || (AreLampsOut && light.IsLamp) ? 0 : darkness);
    }
}
