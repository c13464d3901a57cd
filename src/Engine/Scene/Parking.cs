namespace Petalwheel.Engine;

/// <summary>Lays copies aside that will be used again, instead of destroying them.</summary>
public static class Parking
{
    /// <summary>
    /// Hangs a copy below a holder that is switched off. What runs on it ends as if it were destroyed; tweens leave their end value, endless
    /// ones their start value. Fields and listeners stay as they are, and nothing is created a second time when it is taken out again.
    /// </summary>
    public static void Park(this SceneObject copy, SceneObject holder)
    {
        if (!copy.Exists() || !holder.Exists())
            return;

        copy.Loop.Tweens.SettleBelow(copy);
        copy.Loop.Routines.StopBelow(copy);
        copy.SetParent(holder, keepWorldPlace: false);
    }

    /// <summary>Effects that were copied from templates of their own and still hang somewhere below: to be given back first.</summary>
    public static List<SceneObject> LentEffects(this SceneObject copy)
    {
        List<SceneObject> found = [];
        Collect(copy, found);
        return found;
    }

    static void Collect(SceneObject thing, List<SceneObject> found)
    {
        foreach (var child in thing.Children)
        {
            if (child.IsAlive && child.Template is not null && child.Get<Emitter>() is not null)
                found.Add(child);
            else
                Collect(child, found);
        }
    }
}
