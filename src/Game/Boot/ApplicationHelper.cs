namespace Petalwheel.Boot;

public static class ApplicationHelper
{
    /// <summary>Closes the game as the window's frame does: it saves and says goodbye first.</summary>
    public static void ApplicationQuit() => GameLoop.Current.App.Quit();
}
