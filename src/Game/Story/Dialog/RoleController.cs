using System.Numerics;

namespace Petalwheel.Story;

/// <summary>One side of the dialogue box: the speaker comes to the front, goes to the back, and makes room for the next one.</summary>
sealed class RoleController
{
    const double ChangeDurationTime = 0.25, MakesRoom = 0.15;
    const float FrontSize = 0.9f, BackSize = 0.8f;

    /// <summary>Where the feet are: people stand behind the box up to their waist, and who is no higher than this sits on it.</summary>
    const float BehindBox = -442, OnBox = -24, Small = 450;

    static readonly Color unActiveColor = new(0.32941177f, 0.2901961f, 0.2901961f);

    readonly UIDialog owner;
    readonly Puppet figure;
    readonly Box container, nameBackground;
    readonly Text nameText;
    readonly Vector3 oriLocalScale;
    readonly float oriAnchorX, activeAnchorX, unActiveAnchorX;
    string roleId = "";
    int turn;

    public RoleController(UIDialog owner, string side, float activeAnchorX, float unActiveAnchorX)
    {
        this.owner = owner;
        var parts = owner.Object.Child("Container")!;
        figure = parts.Child<Puppet>($"{side}Spine/{side}RoleSpine")!;
        container = figure.Object.Parent!.Box;
        nameBackground = parts.Child($"{side}NameBg")!.Box;
        nameText = parts.Child<Text>($"{side}NameBg/Label")!;
        (oriLocalScale, oriAnchorX) = (container.LocalScale, container.AnchoredPosition.X);
        (this.activeAnchorX, this.unActiveAnchorX) = (activeAnchorX, unActiveAnchorX);
    }

    public bool HasRole => roleId != "";

    /// <summary>Empty, and out of sight.</summary>
    public void Reset()
    {
        turn++;
        roleId = "";
        Loop.Tweens.SettleBelow(container.Object);
        (figure.Data, figure.Color) = (null, Color.White);
        (container.AnchoredPosition, container.LocalScale) = (container.AnchoredPosition with { X = oriAnchorX }, oriLocalScale);
        container.Object.Active = nameBackground.Object.Active = false;
    }

    /// <summary>A new speaker waits until the last one has gone.</summary>
    public void Speak(DialogData line)
    {
        container.Object.Active = true;
        owner.Run(Speak(line, ++turn));
    }

    public void UnActive()
    {
        nameBackground.Object.Active = false;
        if (HasRole)
            Move(unActiveAnchorX, BackSize, unActiveColor);
    }

    GameLoop Loop => owner.Loop;

    /// <summary>The heroine goes by the name that the player has chosen.</summary>
    internal static string NameOf(string role) =>
        role == UserInfo.Heroine ? DataManager.userInfo.ShownName : DataTransfer.GetRunTimeRole(role) is { } row ? LanguageTool.Get(row.Name) : "Unknown";

    /// <summary>Lets whoever the figure shows now stand at the box with the words.</summary>
    internal static void PutToBox(Puppet figure)
    {
        figure.TakeNativeSize();
        figure.Box.AnchoredPosition = new Vector2(0, figure.Box.Height > Small ? BehindBox : OnBox);
    }

    IEnumerator<Wait> Speak(DialogData line, int own)
    {
        if (HasRole && line.RoleId != roleId)
        {
            Out();
            yield return Wait.Seconds(MakesRoom);
        }

        if (own != turn)
            yield break;

        roleId = line.RoleId;
        SetSpineData(line);
        Move(activeAnchorX, FrontSize, Color.White);
        SetContent(line);
    }

    void Out()
    {
        nameBackground.Object.Active = false;
        Move(oriAnchorX, FrontSize, figure.Color, MakesRoom);
    }

    /// <summary>Who speaks, and what.</summary>
    void SetContent(DialogData line)
    {
        nameText.Value = line.Stranger == 1 ? "???" : NameOf(line.RoleId);
        nameBackground.Width = Math.Max(150, nameText.PreferredWidth + 60);
        nameBackground.Object.Active = true;
        owner.SetContentText(LanguageTool.Get(line.Content));
        CatVoice.Say(line.RoleId, LanguageTool.Get(line.Content));
    }

    void SetSpineData(DialogData line)
    {
        CommonUtil.GetDialogRoleSpinePathAndSkinName(line.RoleId, out var path, out var skin, line.Stranger);
        figure.Data = AvatarPortrait.Instance.Dress(line.Stranger == 1 ? "" : line.RoleId, Res.LoadResource<PuppetData>(path));
        if (figure.Data is null)
        {
            Log.Error("_roleSpine.SkeletonData is null roleSpineName:" + path);
            return;
        }

        PutToBox(figure);
        figure.Skin = skin;
        if (figure.Has(line.RoleEmoj))
            figure.Play(0, line.RoleEmoj, loop: true);
        else
            Log.Error($"can't find SpineAnimation:{line.RoleEmoj},DialogID:{line.Id},spine path:{path}");
    }

    void Move(float anchorX, float size, Color color, double seconds = ChangeDurationTime)
    {
        container.AnchorXTo(anchorX, seconds).With(Ease.OutQuad).Replacing();
        container.ScaleTo(oriLocalScale * size, seconds).Replacing();
        figure.ColorTo(color, seconds).Replacing();
    }
}
