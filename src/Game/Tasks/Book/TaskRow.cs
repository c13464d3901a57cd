namespace Petalwheel.Tasks;

/// <summary>A row of the task book. When its task is done, the next visit ticks it off and lets it leave.</summary>
public abstract class TaskRow : Component
{
    const double TickSeconds = 0.4, LeaveSeconds = 0.3;

    [Bind("Image_Gou")] protected Picture Image_Gou = null!;

    /// <summary>The list moves; until it stands still, the row does not hear taps.</summary>
    [NotCopied] public bool IsMoving { get; set; }

    /// <summary>Shows what was done since the last visit of something that takes several tasks.</summary>
    public virtual void NextStep()
    {
    }

    public IEnumerator<Wait> EndTask()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_common_taskover);
        ShowTick();
        Image_Gou.Amount = 0;
        yield return Wait.For(Image_Gou.FillTo(1, TickSeconds));
        yield return Wait.For(Object.AnchorXTo(Box.AnchoredPosition.X - UIManager.Instance.Box.Width, LeaveSeconds).With(Ease.InBack));
    }

    /// <summary>The tick takes the place of the button.</summary>
    protected abstract void ShowTick();
}
