using System.Numerics;
using Petalwheel.Avatar;

namespace Petalwheel.Events;

/// <summary>One of the three on the podium, on the step of that place. Whoever stands at a side can be tapped, or dragged to the middle.</summary>
public sealed class UITourImgDragItem : Component, IDrag, IPointerUp
{
    const float SideScale = 0.7f;

    [Bind("Figure")] Box figure = null!;
    [Bind("Figure/Role")] FigureView role = null!;
    [Bind("Figure/Picture")] Picture rimg = null!;
    [Bind("Figure/Step")] Picture stageImg = null!;
    [Bind("Figure/Step/Number")] Text number = null!;
    [Bind("Figure/Step/Name")] Text nameTxt = null!;
    [Bind("Loading")] UITournamentLoading imgLoading = null!;

    [NotCopied] Actor? actor;

    /// <summary>Counts who came, since a picture may arrive when somebody else stands here.</summary>
    [NotCopied] int visitor;

    /// <summary>The place in the season: 1, 2 or 3.</summary>
    public int rank;

    public Sprite? step;

    /// <summary>The dusk in which those at the sides stand.</summary>
    public Color grayColorHex = Color.Parse("#B4ABD6");

    /// <summary>How far the finger has moved it sideways since it went down.</summary>
    [NotCopied] public Action<UITourImgDragItem, float>? inDragAction { get; set; }
    [NotCopied] public Action<UITourImgDragItem>? clickUpAction { get; set; }

    public string Name { set => nameTxt.Value = value; }

    /// <summary>From 0, small and in the shade, to 1 in the middle.</summary>
    public float Closeness
    {
        get;
        set
        {
            field = value;
            figure.LocalScale = Vector3.One * (SideScale + (1 - SideScale) * value);
            role.Color = rimg.Color = stageImg.Color = Color.Between(grayColorHex, Color.White, value);
        }
    }

    /// <summary>Lets somebody stand here in an outfit, or in the usual one. Clothes of a newer game are seen on their picture.</summary>
    public void Show(PlayPlayerData? outfit)
    {
        Leave();
        var clothes = outfit?.playJson ?? TournamentActivityLogic._defaultDressPlayStr;
        if (DressLogic.IsKnown(clothes))
            Enter(clothes);
        else
            LoadImage(outfit!.imageName ?? "");
    }

    public void Leave()
    {
        visitor++;
        rimg.Object.Active = imgLoading.Object.Active = false;
        actor?.Destroy();
        actor?.ActorObject.Destroy();
        actor = null;
    }

    protected override void OnCreated() => (stageImg.Sprite, number.Value) = (step, $"{rank}");

    void IDrag.OnDrag(Touch touch) => inDragAction?.Invoke(this, touch.Position.X - touch.Start.X);

    void IPointerUp.OnPointerUp(Touch touch) => clickUpAction?.Invoke(this);

    void Enter(string clothes)
    {
        actor = ActivityManager.Instance.DressLogic.GenerateActor(clothes);
        actor.ActorObject.SetParent(role.Container, keepWorldPlace: false);

        // Its movements are loaded while it can be seen already.
        Loop.Routines.NextFrame(() => actor?.PlayAvatarSystemAnimation(), this);
    }

    void LoadImage(string name)
    {
        var present = visitor;
        imgLoading.Object.Active = true;
        OutfitPictures.Find(name, picture =>
        {
            if (present != visitor)
                return;

            imgLoading.Object.Active = false;
            rimg.Sprite = picture is null ? null : Loop.Pictures.Make(PictureFile.Of(name, picture));
            rimg.Object.Active = rimg.Sprite is not null;
            if (rimg.Sprite is null)
                Enter(TournamentActivityLogic._defaultDressPlayStr);
        });
    }
}

/// <summary>Turns as long as something is on its way.</summary>
public sealed class UITournamentLoading : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotateSpeed = 180;

    protected override void Update() => Place.LocalTurn -= new Vector3(0, 0, rotateSpeed * (float)Clocks.GameStep);
}
