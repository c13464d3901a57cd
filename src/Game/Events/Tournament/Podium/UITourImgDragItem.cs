using System.Numerics;

namespace Petalwheel.Events;

/// <summary>One of the three on the podium, on the step of that place. Whoever stands at a side can be tapped, or dragged to the middle.</summary>
public sealed class UITourImgDragItem : Component, IBeginDrag, IDrag, IPointerUp, IPointerCancel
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
    [NotCopied] bool canDrag;

    /// <summary>Counts who came, since a picture may arrive when somebody else stands here.</summary>
    [NotCopied] int visitor;

    /// <summary>The place in the season: 1, 2 or 3.</summary>
    public int rank;

    public Sprite? step;

    /// <summary>The dusk in which those at the sides stand.</summary>
    public Color grayColorHex = Color.Parse("#B4ABD6");

    /// <summary>How far the present drag has brought it to the middle.</summary>
    [NotCopied] public float moveRatio { get; set; }

    [NotCopied] public Action<UITourImgDragItem>? beginDragAction { get; set; }

    /// <summary>Hears how far to the right the finger has moved since it went down.</summary>
    [NotCopied] public Action<UITourImgDragItem, float>? inDragAction { get; set; }
    [NotCopied] public Action<UITourImgDragItem>? clickUpAction { get; set; }

    public string Name { set => nameTxt.Value = value; }

    /// <summary>Lets somebody stand here in an outfit, or in the usual one. Clothes of a newer game are seen on their picture.</summary>
    public void Dress(PlayPlayerData? outfit)
    {
        Release3dModelActor();
        var clothes = outfit?.playJson ?? TournamentActivityLogic.EnterDefaultDressplayStr;
        if (DressLogic.IsKnown(clothes))
            Update3dModelInfo(clothes);
        else
            ShowPicture(outfit!.imageName ?? "");
    }

    public void Release3dModelActor()
    {
        visitor++;
        rimg.Object.Active = imgLoading.Object.Active = false;
        actor?.Destroy();
        actor?.ActorObject.Destroy();
        actor = null;
    }

    public void SetItemCanDrag(bool can) => canDrag = can;

    /// <summary>From 0, small and in the dusk, to 1 in the middle.</summary>
    public void UpdateItemColorScaleInfoByRatio(float ratio)
    {
        figure.LocalScale = Vector3.One * (SideScale + (1 - SideScale) * ratio);
        role.Color = rimg.Color = stageImg.Color = Color.Between(grayColorHex, Color.White, ratio);
    }

    protected override void OnCreated() => (stageImg.Sprite, number.Value) = (step, $"{rank}");

    void IBeginDrag.OnBeginDrag(Touch touch)
    {
        if (canDrag)
            beginDragAction?.Invoke(this);
    }

    void IDrag.OnDrag(Touch touch)
    {
        if (canDrag)
            inDragAction?.Invoke(this, touch.Position.X - touch.Start.X);
    }

    void IPointerUp.OnPointerUp(Touch touch) => LetGo();

    void IPointerCancel.OnPointerCancel(Touch touch) => LetGo();

    void LetGo()
    {
        if (canDrag)
            clickUpAction?.Invoke(this);
    }

    void Update3dModelInfo(string clothes)
    {
        actor = ActivityManager.Instance.DressLogic.GenerateActor(clothes);
        actor.ActorObject.SetParent(role.Container, keepWorldPlace: false);

        // Its movements are loaded while it can be seen already.
        Loop.Routines.NextFrame(() => actor?.PlayAvatarSystemAnimation(), this);
    }

    void ShowPicture(string name)
    {
        var present = visitor;
        imgLoading.Object.Active = true;
        OutfitPictures.LoadImage(name, picture =>
        {
            if (present != visitor)
                return;

            imgLoading.Object.Active = false;
            rimg.Sprite = picture is null ? null : Loop.Pictures.Make(PictureFile.Of(name, picture));
            rimg.Object.Active = rimg.Sprite is not null;

            // On taller screens there is more above the figure, and never more below it.
            if (rimg.Sprite is { Size: var size })
                rimg.Box.Height = rimg.Box.Width * size.Y / size.X;
            else
                Update3dModelInfo(TournamentActivityLogic.EnterDefaultDressplayStr);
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
