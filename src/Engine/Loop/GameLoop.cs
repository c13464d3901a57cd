namespace Petalwheel.Engine;

/// <summary>
/// Drives everything, one frame after the other. All state of the engine hangs on its loop, so several can live side by side, one a thread.
/// The order inside a frame stands in <see cref="RunFrame"/>; nothing else orders callbacks.
/// </summary>
public sealed class GameLoop : IDisposable
{
    [ThreadStatic] static GameLoop? current;
    static readonly AsyncLocal<GameLoop?> origin = new();

    readonly StepList updates = new(StepKind.Update), fixedSteps = new(StepKind.Fixed), lateSteps = new(StepKind.Late);
    readonly List<Component> toStart = [];
    readonly List<SceneObject> toRemove = [];
    readonly Action[] stations = new Action[Enum.GetValues<FramePhase>().Length];
    internal BetweenSteps Between { get; } = new();
    double fixedDebt;
    long activations;

    public GameLoop()
    {
        current = origin.Value = this;
        Array.Fill(stations, () => { });
        Log.Seconds = () => Clocks.Real;
        Scenes = new Scenes(this);
        Routines = new Routines(this);
        Tweens = new Tweens(this);
        Join(FramePhase.Tweens, Tweens.Advance);
        Join(FramePhase.Routines, Routines.RunDue);
        Web = new Web(this);
        Join(FramePhase.Input, Web.Drain);
        Device = new Device(this);
        Reminders = new Reminders(this);
        Join(FramePhase.Input, Reminders.Drain);
        Modules = new ModuleBridge(this);
        Join(FramePhase.Input, Modules.Drain);
        Purchases = new Purchases(this);
        Join(FramePhase.Input, Purchases.Drain);
        Join(FramePhase.Input, Device.Drain);
        Panels = new Panels(this);
        Join(FramePhase.Input, Panels.Listen);
        Pictures = new Pictures(this);
        Visuals = new Visuals(this);
        Animations = new Animations(Clocks);
        Join(FramePhase.Animation, Animations.Advance);
        Speaker = new Speaker(this);
        Join(FramePhase.Animation, Speaker.Advance);
        Assets = new AssetSource(this);
        Join(FramePhase.Drawing, Pictures.Deliver);
        Join(FramePhase.Drawing, () => DrawList.Clear(Stage.PixelsPerUnit, Clocks.Game));
        Join(FramePhase.Drawing, Fonts.BeginFrame);
        Join(FramePhase.Drawing, Visuals.Draw);
        Canvases = new Canvases(this);
        Join(FramePhase.Settling, Canvases.Settle);
        Join(FramePhase.Drawing, Canvases.Draw);
        InputBlocks = new InputBlocks(this);
        Keys = new Keys(this);
        Pointer = new Pointer(this);
        Touchables = new Touchables(this);
        Gestures = new Gestures(this) { Pick = point => Touchables.At(point)?.Object };
        Join(FramePhase.Input, TakeInput);
    }

    /// <summary>The loop that runs on this thread.</summary>
    public static GameLoop Current => current ?? throw new InvalidOperationException("No game loop runs on this thread.");
    public static GameLoop? CurrentOrNone => current;

    /// <summary>The last loop that was made here, or where this thread's work was given to it.</summary>
    internal static GameLoop? Origin => origin.Value;

    public Clocks Clocks { get; } = new();
    public App App { get; } = new();
    public LogBook Log { get; } = new();
    public MemoryWatch Memory { get; } = new();
    public Scenes Scenes { get; }
    public Routines Routines { get; }
    public Tweens Tweens { get; }
    public InputNotes Input { get; } = new();
    public Keys Keys { get; }
    public Pointer Pointer { get; }
    public Gestures Gestures { get; }
    public InputBlocks InputBlocks { get; }

    /// <summary>What can be touched in the world.</summary>
    public Touchables Touchables { get; }

    /// <summary>Where people can walk.</summary>
    public WalkGround Ground { get; } = new();
    public Stage Stage { get; } = new();
    public Pictures Pictures { get; }
    public FontBook Fonts { get; } = new();
    public Looks Looks { get; } = new();
    public Visuals Visuals { get; }
    internal Animations Animations { get; }
    public Canvases Canvases { get; }
    public Sounds Sounds { get; } = new();
    public Speaker Speaker { get; }
    public Files Files { get; } = new();
    public Web Web { get; }
    public Device Device { get; }
    public Reminders Reminders { get; }
    public ModuleBridge Modules { get; }
    public Purchases Purchases { get; }
    public Panels Panels { get; }

    /// <summary>What the game loads by path.</summary>
    public AssetSource Assets { get; }

    /// <summary>Finds the text for a key in the player's language.</summary>
    public Func<string, string> TextLookup { get; set; } = static key => key;

    /// <summary>Draws what is asked for outside of a frame: the window's painter, or one that needs no window.</summary>
    public IPainter Painter
    {
        get => field ??= new SoftPainter();
        set;
    }

    /// <summary>What the last frame shows.</summary>
    public DrawList DrawList { get; } = new();

    /// <summary>Small values that outlive the game; the program says where they are kept.</summary>
    public Prefs Prefs { get; set; } = new();

    /// <summary>The one source of chance; a test gives it a seed.</summary>
    public Random Random { get; set; } = new();

    /// <summary>The game clock moves by no more than this in one frame, however long it took.</summary>
    public double LongestGameStep { get; set; } = double.PositiveInfinity;

    /// <summary>What the game keeps here: this loop's part of every <see cref="LoopLocal{T}"/>.</summary>
    public LoopLocals Locals { get; } = new();

    /// <summary>Rises whenever an object gets another parent.</summary>
    internal long TreeVersion { get; set; }

    /// <summary>True during the fixed steps: places written now are shown between their last two states.</summary>
    internal bool IsInFixedStep { get; private set; }

    /// <summary>Lets a service of the engine take part in every frame.</summary>
    public void Join(FramePhase phase, Action work) => stations[(int)phase] += work;

    /// <summary>One frame, so many real seconds after the last.</summary>
    public void RunFrame(double realSeconds)
    {
        Clocks.Advance(realSeconds, LongestGameStep);
        App.Deliver(this);
        Visit(FramePhase.Input);
        Input.Clear();
        StartPending();
        RunFixedSteps();
        updates.Run(this);
        Visit(FramePhase.Tweens);
        Visit(FramePhase.Routines);
        Visit(FramePhase.Animation);
        lateSteps.Run(this);
        Settle();
        Routines.EndFrame();
        Settle();
        Visit(FramePhase.Drawing);
        Panels.Draw();
        Prefs.Keep(Clocks.Real);
        App.FinishClosing(this);
    }

    /// <summary>Runs a callback so that its error is logged and hurts nobody else.</summary>
    public static void Guard(EngineObject? source, Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Engine.Log.Exception(error, source);
        }
    }

    public void Dispose()
    {
        Scenes.Clear();
        Settle();
        Prefs.Flush();
        Pictures.Dispose();
        Web.Dispose();
        Files.Dispose();
        if (current == this)
            current = null;
    }

    internal void Enlist(Component component)
    {
        if (component.ActivationNumber == 0)
            component.ActivationNumber = ++activations;

        if (!component.HasStarted)
            toStart.Add(component);
        else
            AddSteps(component);
    }

    internal void RemoveLater(SceneObject thing) => toRemove.Add(thing);

    /// <summary>Calls a step of every component there is, also on what is switched off.</summary>
    internal void Tell(Action<Component> step)
    {
        foreach (var component in Scenes.Everything().SelectMany(thing => thing.AllComponents()).ToArray())
        {
            if (component is { IsAlive: true, IsCreated: true, IsWhole: true })
                Guard(component, () => step(component));
        }
    }

    internal void TakeApart()
    {
        Scenes.Clear();
        Settle();
    }

    void TakeInput()
    {
        InputBlocks.Watch();
        Input.PutOffSecondTap();
        Keys.Take(Input.All);
        Pointer.Take(Input.All);
        Gestures.Deliver();
    }

    void Visit(FramePhase phase)
    {
        foreach (var work in Delegate.EnumerateInvocationList(stations[(int)phase]))
        {
            var mark = Memory.Begin();
            try
            {
                work();
            }
            catch (Exception error)
            {
                Engine.Log.Exception(error);
            }

            Memory.End(mark, work);
        }
    }

    void StartPending()
    {
        for (var i = 0; i < toStart.Count; i++)
        {
            var component = toStart[i];
            if (component.HasStarted || !component.IsRunning)
                continue;

            component.HasStarted = true;
            try
            {
                component.OnStarted();
            }
            catch (Exception error)
            {
                Engine.Log.Exception(error, component);
            }

            if (component.IsRunning)
                AddSteps(component);
        }

        toStart.Clear();
    }

    void AddSteps(Component component)
    {
        updates.Add(component);
        fixedSteps.Add(component);
        lateSteps.Add(component);
    }

    void RunFixedSteps()
    {
        fixedDebt += Clocks.GameStep;
        var steps = (int)((fixedDebt + 1e-9) / Clocks.FixedStep);
        fixedDebt = Math.Max(0, fixedDebt - steps * Clocks.FixedStep);
        IsInFixedStep = true;
        for (var i = 0; i < steps; i++)
        {
            Clocks.Tick++;
            Between.BeginStep();
            fixedSteps.Run(this);
        }

        IsInFixedStep = false;
        Between.Show((float)(fixedDebt / Clocks.FixedStep));
    }

    void Settle()
    {
        StartPending();
        for (var i = 0; i < toRemove.Count; i++)
            toRemove[i].DestroyNow();

        toRemove.Clear();
        Visit(FramePhase.Settling);
    }
}
