using System.Numerics;

namespace Petalwheel.DevTools;

// It knows all answers, and draws them on the wheel.
public sealed partial class Robot
{
    const int FramesALetter = 3;

    /// <summary>Where the finger goes for the next word of a level; none while there is nothing to draw on.</summary>
    List<Vector2>? WayOfNextWord()
    {
        if (!loop.InputBlocks.Any && LevelManager.CurBasePlay is ITeachesWords teacher and Component play && teacher.GetGuideSpellWord() is { } word && play.Exists() && play.Object.GetBelow<Pan>() is { } wheel
            && Find(wheel, word) is { Count: > 0 } way && Pointer.FindTaker<IPointerDown>(loop.Canvases.Top(way[0])) == wheel.Object)
        {
            return way;
        }

        return null;
    }

    List<Vector2> Find(Pan wheel, string word)
    {
        var free = wheel.panLetterList.ToList();
        List<Vector2> way = [];
        foreach (var sign in word)
        {
            if (free.Find(letter => letter.letter[0] == sign) is not { } letter)
                return [];

            free.Remove(letter);
            way.Add(loop.Stage.FromWorld(letter.Place.Position));
        }

        return way;
    }

    /// <summary>Draws through these points as a finger does.</summary>
    IEnumerable<Wait> Draw(List<Vector2> way)
    {
        loop.Input.Report(new InputNote(InputKind.Pressed, way[0]));
        yield return Wait.Frame;
        for (var i = 1; i < way.Count; i++)
        {
            for (var step = 1; step <= FramesALetter; step++)
            {
                loop.Input.Report(new InputNote(InputKind.Moved, Vector2.Lerp(way[i - 1], way[i], (float)step / FramesALetter)));
                yield return Wait.Frame;
            }
        }

        loop.Input.Report(new InputNote(InputKind.Released, way[^1]));
    }
}
