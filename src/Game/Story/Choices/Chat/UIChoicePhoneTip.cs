/*
 * Shows an incoming call with three bouncing dots. configPhoneTip notes the start time, and both
 * isComplete and the dots are worked out from the game clock since then, so no other state is
 * kept.
 */
namespace Petalwheel.Story;

/// <summary>Somebody calls. The dots behind the words bounce while it rings.</summary>
public sealed class UIChoicePhoneTip : Component, IDilatoryOp
{
    const double RingsFor = 1.5;
    /// <summary>
    /// The sine takes 4.2 as radians a second, so one hop lasts π / 4.2, about 0.75 seconds.
    /// </summary>
    const float BounceHeight = 8, BouncesASecond = 4.2f;

    [Bind("Head")] Picture imgNpcIcon = null!;
    [Bind("Dots/Dot1")] Box imgDot1 = null!;
    [Bind("Dots/Dot2")] Box imgDot2 = null!;
    [Bind("Dots/Dot3")] Box imgDot3 = null!;
    [Bind("GoOn")] SceneObject goOnSign = null!;

    [NotCopied] double startTime;

    public bool isComplete => Clocks.Game >= startTime + RingsFor;

    /// <summary>
    /// Does nothing, so a tap cannot shorten the ringing.
    /// </summary>
    public void forceComplete()
    {
    }

    public void show(bool isShown) => Object.Active = isShown;

    public void configPhoneTip(string roleId)
    {
        startTime = Clocks.Game;
        imgNpcIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getNPCIconByID(roleId));
        SoundPlay.PlaySFX(Table.Sound.sfx_juqing_03);
    }

    protected override void Update()
    {
        Bounce(imgDot1, 0);
        Bounce(imgDot2, 0.5);
        Bounce(imgDot3, 0.8);
        goOnSign.Active = isComplete;
    }

    void Bounce(Box dot, double after)
    {
        // Held at zero until the dot's turn, so the third rests at height 0 for its first 0.8
        // seconds.
        var seconds = Math.Max(0, Clocks.Game - startTime - after);
        dot.AnchoredPosition = dot.AnchoredPosition with { Y = BounceHeight * MathF.Abs(MathF.Sin((float)seconds * BouncesASecond)) };
    }
}
