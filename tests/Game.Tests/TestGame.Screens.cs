namespace Petalwheel.Tests;

/// <summary>Screens as a player meets them.</summary>
public partial class TestGame
{
    /// <summary>The manager of all screens; its canvas is made when it is first asked for.</summary>
    public UIManager Screens => UIManager.Instance.Existing() ?? UIManager.Make();

    /// <summary>Opens a screen and waits until it stands still. Paths are told from it on.</summary>
    public T Show<T>(string name, params object?[] arguments) where T : BaseUI => Show(() => Screens.ShowUI<T>(name, arguments));

    /// <summary>The same with one that is told what to show: <c>game.Show(() => UIStoryDetail.Open(role))</c></summary>
    public T Show<T>(Func<T?> open) where T : BaseUI
    {
        _ = Screens;
        var screen = open() ?? throw new InvalidOperationException($"No {typeof(T).Name} opens.");
        Root = screen.Object;
        RunUntil(() => screen.m_CurrentStage >= UILifeCircle.ShowEnd, $"{screen.Object.Name} to have come");
        return screen;
    }

    public BaseUI Show(string name, params object?[] arguments) => Show<BaseUI>(name, arguments);

    /// <summary>Goes on in a screen that the game has opened: paths begin there from now on.</summary>
    public void TurnTo(string name) => Root = Screens.GetUI(name)?.Object ?? throw new InvalidOperationException($"{name} is not open.");
}
