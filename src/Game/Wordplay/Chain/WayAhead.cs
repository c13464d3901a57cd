using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// Shows a player who hesitates, again and again, where the next word of a chain goes, and with which of its letters it begins there. Whoever tries a first
/// word of another length hears how long it has to be.
/// </summary>
public sealed class WayAhead : Component
{
    const float Patience = 3, Away = 84, Above = 172, AboveSquares = 104, Push = 12, Fade = 0.2f;
    const int Pushes = 3;

    [Bind("ViewPort/Way")] SceneObject way = null!;
    [Bind("ViewPort/Way/Arrow")] SceneObject arrow = null!;
    [Bind("ViewPort/Way/Bubble")] SceneObject bubble = null!;
    [Bind("ViewPort/Way/Bubble/Text")] Text letter = null!;

    [NotCopied] WordChain? chain;
    [NotCopied] UIUpStepPlayForceGuide guide = null!;
    [NotCopied] double idle;

    /// <summary>The player is drawing a word, or nothing is left to draw.</summary>
    [NotCopied] public bool IsToTimerNoOperate { get; private set; }

    /// <summary>The word that was just tried is right, but does not go on from here.</summary>
    [NotCopied] public bool HasMissed { get; set; }

    public void Init(WordChain newChain, UIUpStepPlayForceGuide newGuide) => (chain, guide, HasMissed) = (newChain, newGuide, false);

    /// <summary>Something has happened on the board: the player gets time anew.</summary>
    /// <param name="isForceStop">As much as it takes.</param>
    public void ResetNoOperateGuideArrow(bool isForceStop = false)
    {
        (IsToTimerNoOperate, idle) = (isForceStop, 0);
        way.Active = false;
    }

    public void PanPointerDownActionCall() => ResetNoOperateGuideArrow(isForceStop: true);

    /// <summary>Whoever has just tried a word thinks longer, and sees at once why a right one was refused.</summary>
    public void PanPointerUpActionCall()
    {
        ResetNoOperateGuideArrow();
        if (HasMissed && chain is { Links: [], Start: var first })
            ShowNoOperateGuideArrow(first, first.Joint, 1, "Hard_Level3_hint_first");

        (idle, HasMissed) = (HasMissed ? Patience : -Patience, false);
    }

    protected override void Update()
    {
        if (IsToTimerNoOperate || way.Active || guide.IsShown || chain is not { Links: [.., var last] })
            return;

        idle += Clocks.GameStep;
        if (idle < Patience || chain.NextJoint is not { } joint)
            return;

        if (chain.NextClimbsRight)
            ShowNoOperateGuideArrow(last, joint, 1, "Hard_Level3_hint_head");
        else
            ShowNoOperateGuideArrow(last, joint, -1, "Hard_Level3_hint_tail");
    }

    /// <summary>The arrow stands at the letter, and the bubble above the middle of its word. Where the first one will stand there is no letter yet.</summary>
    void ShowNoOperateGuideArrow(ChainLink last, Rung joint, int side, string text)
    {
        var (below, isFirst) = (last.Top - joint.Y, chain!.Links.Count == 0);
        (way.Active, way.Position) = (true, int.MaxValue);
        way.Place.LocalPosition = new Vector3(joint.X, joint.Y, 0) * WordWindow.Interval;
        arrow.Place.LocalPosition = new Vector3(side, 1, 0) * Away;
        arrow.Place.LocalTurn = new Vector3(0, 0, -45 * side);
        bubble.Place.LocalPosition = new Vector3(side * ((last.Word.Length - 1) / 2f - below), below, 0) * WordWindow.Interval + new Vector3(0, isFirst ? AboveSquares : Above, 0);
        letter.Value = LanguageTool.Get(text);
        arrow.Get<Picture>()!.Enabled = !isFirst;
        way.Get<GroupFade>()!.Alpha = 0;
        way.Get<GroupFade>()!.FadeTo(1, Fade).Replacing();
        arrow.PunchPosition(new Vector3(side, 1, 0) * Push, 1, vibrato: 1, elasticity: 0).Repeating(Pushes).Replacing().Then(() =>
            way.Get<GroupFade>()!.FadeTo(0, Fade).Replacing().Then(() => way.Active = false));
    }
}
