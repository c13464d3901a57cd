using System.Numerics;

namespace Petalwheel.Map;

// How a piece comes into its place: what stood there goes in dust, the new one drops, gives way a little and sparkles. What lies flat only passes into the new one.
public sealed partial class MapViewObject
{
    const string Dust = "MapEffects/Dust", Landing = "MapEffects/Landing", Sparkles = "MapEffects/Sparkles";
    const double GoSeconds = 0.22, LiftSeconds = 0.14, FallSeconds = 0.18, GiveSeconds = 0.1, SpringSeconds = 0.32, PassSeconds = 0.7;
    const float DropHeight = 0.36f, Give = 0.06f, LargestEffect = 2.6f;

    /// <summary>Floors and walls lie below everything else.</summary>
    const int HighestFloor = -30;

    [NotCopied] Routine? arrival;

    /// <summary>It is on its way into its place.</summary>
    public bool IsArriving => arrival is { IsDone: false };

    /// <summary>The variant that is seen lands once more, as one that has just been brought.</summary>
    public void SetSelectedSkinAppear() => Arrive(SkinIndex ?? 0);

    /// <summary>A variant is brought and put into its place.</summary>
    public void Arrive(int index)
    {
        if (!IsRunning)
        {
            Show(index, 0);
            return;
        }

        BlinkMapViewObject(false);
        EndArrival();
        var isNew = SkinIndex != index || isChanging;
        SkinIndex = index;
        (next, nextFade, isChanging) = (LoadStaticSkin(index), 0, isNew);
        arrival = Run(Come(isNew));
    }

    IEnumerator<Wait> Come(bool isNew)
    {
        var drops = next is not null && view.SortingOrder > HighestFloor && life is null;
        yield return Wait.Until(() => next is not { IsReady: false });
        if (isNew)
        {
            LeavePast(drops ? GoSeconds : PassSeconds, drops ? 0 : PassSeconds / 3);
            nextFade = life is null ? 0 : (float)PassSeconds;
            Change();
            Throw(Dust, Middle);
        }

        if (!drops)
        {
            Land();
            yield return Wait.Seconds(PassSeconds);
            yield break;
        }

        var above = usualPlace + new Vector3(0, DropHeight, 0);
        if (isNew)
        {
            Place.LocalPosition = above;
            view.Alpha = 0;
            view.FadeTo(1, GoSeconds / 2).After(GoSeconds / 2).Replacing();
            yield return Wait.Seconds(GoSeconds);
        }
        else
            yield return Wait.For(Object.LocalMoveTo(above, LiftSeconds));

        yield return Wait.For(Object.LocalMoveTo(usualPlace, FallSeconds).With(Ease.InQuad));
        Land();
        yield return Wait.For(Object.ScaleTo(usualScale * new Vector3(1 + Give, 1 - Give, 1), GiveSeconds));
        yield return Wait.For(Object.ScaleTo(usualScale, SpringSeconds).With(Ease.OutBack));
    }

    void Land()
    {
        SoundPlay.PlaySFX(Material switch
        {
            PieceMaterial.Cloth => Table.Sound.sfx_put_cloth,
            PieceMaterial.Glass => Table.Sound.sfx_put_glass,
            PieceMaterial.Metal => Table.Sound.sfx_put_metal,
            PieceMaterial.Stone => Table.Sound.sfx_put_stone,
            PieceMaterial.Water => Table.Sound.sfx_put_water,
            _ => Table.Sound.sfx_put_wood,
        });
        Throw(Sparkles, Middle);
        if (view.SortingOrder is > HighestFloor and <= 0)
            Throw(Landing, Place.Position);

        MapManager.viewRoot?.Admire(this);
        SetSkinAppear();
    }

    /// <summary>As large as what is seen of it.</summary>
    void Throw(string effect, Vector3 place)
    {
        if (view.Sprite is null)
            return;

        var size = view.Bounds.Size * usualScale.X;
        var thing = Loop.Assets.Copy(effect, Object.Parent)!;
        thing.Place.Position = place;
        thing.Place.LocalScale = new Vector3(Math.Min(LargestEffect, MathF.Sqrt(size.X * size.Y)));
        foreach (var emitter in thing.GetAllBelow<Emitter>())
            (emitter.Birthplace, emitter.SortingOrder) = (emitter.Birthplace * size / thing.Place.LocalScale.X, view.SortingOrder + emitter.SortingOrder);
    }

    void EndArrival()
    {
        if (!IsArriving)
            return;

        arrival!.Stop();
        foreach (var movement in Loop.Tweens.Of(Place).ToArray())
            movement.Kill();

        (Place.LocalPosition, Place.LocalScale) = (usualPlace, usualScale);
    }
}
