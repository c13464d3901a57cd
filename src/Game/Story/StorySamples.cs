using Petalwheel.DevTools;

namespace Petalwheel.Story;

/// <summary>The screens of the story with something in them.</summary>
static class StorySamples
{
    [Sample("UIDialog")]
    static void Dialogue() => UIManager.Instance.ShowUI(UIModuleEnum.UIDialog, 10001, true);

    [Sample("UITask/UITaskTip")]
    static void Announcement()
    {
        Dialogue();
        UITaskTip.CheckTip(10002);
    }
}
