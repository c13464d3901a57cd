/*
 * Lets a message rise by 300 in 0.8 seconds, stay, and then report through whenDone. The text has
 * to be set by setTip before the rise ends, because the stay is reckoned from it; Reset stops
 * everything and puts the message back.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A short message that rises, can be read, and is gone.</summary>
public sealed class TipMessage : Component
{
    const float Way = 300;
    const double Seconds = 0.8, Stays = 1;

    [NotCopied] Text textMessage = null!;
    [NotCopied] SceneObject? locked;
    [NotCopied] Tween tweener;
    [NotCopied] ScheduledCall? leaving;

    public void setTip(string tips, bool isShowLock)
    {
        textMessage.Value = tips;
        textMessage.FitWidth();
        if (locked is not null)
            locked.Active = isShowLock;
    }

    /// <summary>
    /// It stays one second or the reading time, whichever is longer: 0.4 gives 1, 3 gives 3.
    /// </summary>
    public void StartAnim(Action whenDone) =>
        tweener = this.MoveBy(new Vector3(0, Way, 0), Seconds).After(Clocks.GameStep).With(Ease.InOutCubic).Then(() => leaving = Loop.Routines.After(Math.Max(Stays, textMessage.SecondsToRead()), whenDone, this));

    public void Reset()
    {
        // Depending on the moment, the rise or the waiting call is under way; stopping both keeps
        // whenDone from coming later.
        tweener.Kill();
        leaving?.Stop();
        Place.LocalPosition = Vector3.Zero;
    }

    protected override void OnCreated()
    {
        textMessage = Object.GetBelow<Text>()!;
        locked = Object.Child("parentObj/ImageBg/TextTitle/Lock");
    }
}
