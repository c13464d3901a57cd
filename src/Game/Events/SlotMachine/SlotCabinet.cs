namespace Petalwheel.Events;

public enum SlotMachineState { idle, work, finish }

/// <summary>The case around the reels: its lever, and the lamps that tell what the machine does. While it works nothing can be pressed.</summary>
public sealed class SlotCabinet : Component
{
    [Bind("Lever")] MotionPlayer animator = null!;
    [Bind("Lamps")] MotionPlayer blink = null!;

    [NotCopied] InputHold? hold;

    public void SwitchState(SlotMachineState state)
    {
        hold?.Release();
        hold = null;
        if (state == SlotMachineState.work)
        {
            hold = Loop.InputBlocks.Hold("the reels turn", this);
            animator.Play("Pull");
        }

        blink.Play(state switch
        {
            SlotMachineState.work => "Turning",
            SlotMachineState.finish => "Finish",
            _ => "Idle",
        });
    }
}
