using System.Numerics;

namespace Petalwheel.Tasks;

/// <summary>A finger that draws the next missing word on the wheel again and again, until the player takes over. Only the first time it is heard.</summary>
sealed class WordLesson(Pan pan, ITeachesWords play, SceneObject finger)
{
    const float SecondsALetter = 1, Rest = 0.4f, Air = 10;

    /// <summary>The finger draws, and nobody else does. Whoever ends the lesson leaves the wheel to the player.</summary>
    TweenChain? Showing
    {
        get;
        set
        {
            field = value;
            LineDrawer.isGuideWord = value is not null;
        }
    }

    /// <summary>The wheel, and the word that is drawn on it.</summary>
    public Area BoundsIn(Place other)
    {
        var (wheel, word) = (pan.Box.BoundsIn(other), pan.lineDrawer.answerPreview.Box.BoundsIn(other));
        return new Area(wheel.Left - Air, wheel.Bottom - Air, wheel.Right + Air, Math.Max(wheel.Top, word.Top) + Air);
    }

    bool IsPlayersTurn => pan.m_bCanDrag;

    /// <summary>Shows or hides the finger as the player's hand asks for it. Tells whether the finger is seen.</summary>
    public bool Watch()
    {
        if (IsPlayersTurn && Showing is not null)
        {
            ClearAutoDrawLine();
            pan.lineDrawer.GuideMouseButtonDownFunc();
        }
        else if (!IsPlayersTurn && Showing is null && play.GetGuideSpellWord() is not null)
        {
            Begin();
        }

        return Showing is not null;
    }

    /// <summary>The finger goes, and with it what it has drawn.</summary>
    public void ClearAutoDrawLine()
    {
        pan.lineDrawer.IsSilent = false;
        if (Showing is null)
            return;

        Showing.Kill();
        Showing = null;
        finger.Active = false;
        pan.lineDrawer.ClearState();
    }

    void Begin()
    {
        var way = WayOf(play.GetGuideSpellWord()!);
        if (way.Count == 0)
            return;

        finger.Active = true;
        finger.Place.Position = way[0];
        pan.lineDrawer.MouseButtonDownFunc();
        Showing = finger.Loop.Tweens.Chain().Wait(Rest);
        foreach (var point in way)
            Showing.Append(finger.MoveTo(point, point == way[0] ? 0 : SecondsALetter).With(Ease.InOutSine).WhenStepped(Draw));

        Showing.Wait(Rest).Then(() =>
        {
            Showing = null;
            if (IsPlayersTurn)
                return;

            pan.lineDrawer.ClearState();
            pan.lineDrawer.IsSilent = true;
        });
    }

    void Draw()
    {
        if (!IsPlayersTurn)
            pan.lineDrawer.MouseButtonFunc(finger.Place.Position);
    }

    List<Vector3> WayOf(string word)
    {
        var free = pan.panLetterList.ToList();
        List<Vector3> way = [];
        foreach (var sign in word)
        {
            if (free.Find(letter => letter.letter[0] == sign) is not { } letter)
                return [];

            free.Remove(letter);
            way.Add(letter.Place.Position);
        }

        return way;
    }
}
