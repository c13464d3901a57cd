namespace Petalwheel.DevTools;

/// <summary>The gallery's figure that can be dressed: clothes go on and off, and it waves and walks.</summary>
public sealed class TrialWardrobe : Component
{
    const double Fade = 0.4;

    [Bind("View")] FigureView view = null!;

    [NotCopied] readonly Dictionary<string, SheetFigure> worn = [];
    [NotCopied] SceneObject body = null!;

    [Sample("Gallery/Wardrobe")]
    static void Open()
    {
        var wardrobe = GameLoop.Current.Assets.Copy("Gallery/Wardrobe", UIManager.Instance.CommonLayer)!.Get<TrialWardrobe>()!;
        foreach (var garment in (string[])["hair", "blouse", "skirt", "shoes", "flowers"])
            wardrobe.Change(garment);

        wardrobe.Play("wave");
    }

    protected override void OnCreated() => body = Loop.Assets.Copy("Avatar/Body", view.Container)!;

    void Change(string garment)
    {
        if (worn.Remove(garment, out var old))
        {
            old.Object.Destroy();
        }
        else
        {
            var part = new SceneObject(garment, body).Add<SheetFigure>();
            part.Model = Loop.Assets.Get<SheetModel>("Avatar/Models/" + garment);
            part.Object.Active = false;
            worn.Add(garment, part);
        }

        body.Child<SheetFigure>("Figure")!.Wear(worn.Values);
    }

    void Play(string name)
    {
        var clips = body.Get<BoneClips>()!;
        if (clips.Find(name) is { } clip)
            clips.Play(clip, Fade).Ended = clip.Loops ? null : () => Play("idleloop");
    }
}
