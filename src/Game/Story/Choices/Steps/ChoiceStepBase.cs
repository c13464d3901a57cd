namespace Petalwheel.Story;

/// <summary>One step of a clip. It leads on when it has finished, unless the player has left meanwhile.</summary>
public abstract class ChoiceStepBase
{
    public Action? finishCallback { get; set; }

    protected int mStepIndex { get; private set; }
    protected string[] mParams { get; private set; } = [];

    public void init(int stepIndex, string[] parameters)
    {
        (finishCallback, mStepIndex, mParams) = (null, stepIndex, parameters);
        parseParams();
    }

    public void clear() => (finishCallback, mStepIndex) = (null, 0);

    public abstract void execute();

    public virtual void finish() => finishCallback?.Invoke();

    protected abstract void parseParams();

    protected int Number => int.Parse(mParams[0]);

    /// <summary>The screen that the story is told on, opened with its first step.</summary>
    protected static UIChoice? Screen => UIManager.Instance.Existing() is not { } screens ? null
        : screens.GetUI(UIModuleEnum.UIChoice) is UIChoice { IsOpen: true } open ? open : screens.ShowUI<UIChoice>(UIModuleEnum.UIChoice);
}
