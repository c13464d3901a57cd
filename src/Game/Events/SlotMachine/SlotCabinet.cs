namespace Petalwheel.Events;

public enum SlotMachineState { idle, work, finish }

/// <summary>The case around the reels: its lever, and the lamps that tell what the machine does. While it works nothing can be pressed.</summary>
public sealed class SlotCabinet : Component
{
    const string Mask = nameof(SlotCabinet);

    [Bind("Lever")] MotionPlayer Animator = null!;
    [Bind("Lamps")] MotionPlayer Blink = null!;

    public void SwitchState(SlotMachineState state)
    {
        UIManager.Instance.MaskUI(state == SlotMachineState.work, Mask);
        if (state == SlotMachineState.work)
            Animator.Play("Pull");

        Blink.Play(state switch
        {
            SlotMachineState.work => "Turning",
            SlotMachineState.finish => "Finish",
            _ => "Idle",
        });
    }

    protected override void OnDisabled() => UIManager.Instance.MaskUI(false, Mask);
}
