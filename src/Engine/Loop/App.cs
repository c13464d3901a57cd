namespace Petalwheel.Engine;

/// <summary>What happens to the program as a whole: paused, resumed, resized, closed.</summary>
public sealed class App
{
    const double FarewellSeconds = 1;

    readonly Queue<AppEvent> waiting = new();
    double closesAt = double.PositiveInfinity;
    bool focused = true;

    /// <summary>True when the game loses the player's attention, false when it has it back; strictly in turn.</summary>
    public Signal<bool> Paused = new();
    public Signal Resized = new();

    /// <summary>Frames a second that the window shows.</summary>
    public int FrameRate { get; set; } = 30;

    public bool IsPaused { get; private set; }

    /// <summary>Nobody can see the window.</summary>
    public bool IsMinimised { get; private set; }

    /// <summary>True from the moment of closing on: the game still runs for up to a second, to save and say goodbye.</summary>
    public bool IsClosing => !double.IsPositiveInfinity(closesAt);

    /// <summary>From here on nothing new comes into being.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>Asked during the last second; false lets the game end sooner.</summary>
    public Func<bool> HasUnfinishedBusiness { get; set; } = () => true;

    public void ReportFocus(bool has) => waiting.Enqueue(has ? AppEvent.FocusBack : AppEvent.FocusLost);

    public void ReportMinimised(bool isMinimised) => waiting.Enqueue(isMinimised ? AppEvent.Minimised : AppEvent.Restored);

    public void ReportResize() => waiting.Enqueue(AppEvent.Resized);

    /// <summary>Closes the game as the player does at the window's frame: paused first, a last second for the save, then the end.</summary>
    public void Quit() => waiting.Enqueue(AppEvent.Close);

    internal void Deliver(GameLoop loop)
    {
        while (waiting.TryDequeue(out var happened))
        {
            switch (happened)
            {
                case AppEvent.FocusLost or AppEvent.FocusBack:
                    focused = happened == AppEvent.FocusBack;
                    break;
                case AppEvent.Minimised or AppEvent.Restored:
                    IsMinimised = happened == AppEvent.Minimised;
                    break;
                case AppEvent.Resized:
                    Resized.Raise();
                    continue;
                case AppEvent.Close when !IsClosing:
                    closesAt = loop.Clocks.Real + FarewellSeconds;
                    break;
            }

            SetPaused(loop, !focused || IsMinimised || IsClosing);
        }
    }

    /// <summary>Ends the game when its last second has passed or nothing is left to do.</summary>
    internal void FinishClosing(GameLoop loop)
    {
        if (HasQuit || !IsClosing || (loop.Clocks.Real < closesAt && HasUnfinishedBusiness()))
            return;

        HasQuit = true;
        loop.Tell(component => component.OnQuit());
        loop.Prefs.Flush();
        loop.TakeApart();
    }

    void SetPaused(GameLoop loop, bool paused)
    {
        if (paused == IsPaused)
            return;

        IsPaused = paused;
        loop.Tell(component => component.OnFocus(!paused));
        loop.Tell(component => component.OnPause(paused));
        Paused.Raise(paused);
        if (paused)
            loop.Prefs.Flush();
    }

    enum AppEvent { FocusLost, FocusBack, Minimised, Restored, Resized, Close }
}
