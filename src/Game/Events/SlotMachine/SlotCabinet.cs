namespace Petalwheel.Events;

public enum SlotMachineState { idle, work, finish }

/// <summary>The case around the reels: its lever, and the lamps that tell what the machine does. While it works nothing can be pressed.</summary>
public sealed class SlotCabinet : Component
{
    [Bind("Lever")] MotionPlayer Animator = null!;
    [Bind("Lamps")] MotionPlayer Blink = null!;

    [NotCopied] InputHold? hold;

    public void SwitchState(SlotMachineState state)
    {
        hold?.Release();
        hold = null;
        if (state == SlotMachineState.work)
        {
            hold = Loop.InputBlocks.Hold("the reels turn", this);
            Animator.Play("Pull");
        }

        Blink.Play(state switch
        {
            SlotMachineState.work => "Turning",
            SlotMachineState.finish => "Finish",
            _ => "Idle",
        });
    }
}
