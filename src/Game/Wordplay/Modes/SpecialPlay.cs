namespace Petalwheel.Wordplay;

/// <summary>A level of the story whose boards come from a sheet of their own. There are no combos in it.</summary>
public abstract class SpecialPlay : CommonPlay
{
    /// <summary>It stays the same when the next level has already been opened.</summary>
    int mainLevel;

    /// <summary>What the save keeps of this kind of levels.</summary>
    protected abstract SpaciousLevelStorageData Storage { get; }
    protected override LevelMemory Memory => LevelManager.MemoryOf(Storage.Name);

    public override int GetCurLevel() => mainLevel;

    protected override void OnInitData()
    {
        (mainLevel, SpaciousLevelID) = (Storage.BindMainLevel, Storage.CurLevelID);
        base.OnInitData();
        SetCombo(false);
        FinishLayout = BeginWhenTold;
    }

    /// <summary>Whoever plays such a level for the first time is told about that, and about an event in the next one.</summary>
    protected override bool ExplainsEvents => Storage.AlreadlyTip;

    /// <summary>The board stands as the player left it.</summary>
    protected abstract void Begin();

    /// <summary>What an event has to say comes first.</summary>
    void BeginWhenTold()
    {
        if (isEnterTip && UIManager.Instance.GetUI<UIEnterLevelTip>(nameof(UIEnterLevelTip)) is { } tip)
            tip.Callback = Begin;
        else
            Begin();
    }

    protected override void HandleNextLevel()
    {
        Storage.Reset();
        base.HandleNextLevel();
    }

    protected override LevelProgress NewNote() => base.NewNote() as SpaciousMainCollectLevelProgress ?? new();
}
