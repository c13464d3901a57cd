namespace Petalwheel.Events;

/// <summary>Tells of a bonus. Opened with the moment of its end, and with 2 by its button.</summary>
public sealed class UILevelBuff : StackBaseUI
{
    const int OpenedByItself = 1;

    [Bind("Bg/Time/Text")] UICountDown countDown = null!;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        TableBI.UIAction(1, objs.At(1, OpenedByItself), 32, 0);
        countDown.SetData(objs.At(0, 0), () => countDown.SetEndText("EventEnded"), isServerTime: true);
    }

    void Play()
    {
        Hide();
        LevelManager.EnterGamePlay();
    }
}
