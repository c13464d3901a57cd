/*
 * Checks that MotionPlayer tells the callbacks registered for a motion's name, in order of
 * registration, when that motion ends, and that cleared callbacks stay silent.
 */
namespace Petalwheel.Tests.Core;

public class MotionEndTests
{
    [Fact]
    public void Those_who_wait_for_a_motion_hear_of_its_end_once()
    {
        using var game = new TestGame();
        game.Loop.Assets.Add("Box.motion", "Open\n  .scale: 0 0; 0.2 1\nClose\n  .scale: 0 1; 0.2 0\n");
        game.Loop.Assets.Add("Box.xml", """<Object><MotionPlayer motions="Box"/></Object>""");
        var player = game.Loop.Assets.Copy("Box")!.Get<MotionPlayer>()!;
        var heard = new List<string>();
        player.OnAnimationPlayFinishCallback("Open", name => heard.Add("first " + name));
        player.OnAnimationPlayFinishCallback("Open", name => heard.Add("second " + name));
        player.OnAnimationPlayFinishCallback("Close", heard.Add);

        player.Play("Open");
        game.Run(0.1);
        Assert.Empty(heard);
        game.Run(1);
        Assert.Equal(["first Open", "second Open"], heard);

        player.ClearAllEvent();
        // The Close callback is still unheard here, so a count that stays at 2 shows that
        // ClearAllEvent dropped it before the motion ended.
        player.JumpToAnimation("Close", 0.9f);
        game.Run(1);
        Assert.Equal(2, heard.Count);
    }
}
