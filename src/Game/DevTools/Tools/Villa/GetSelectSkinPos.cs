/*
 * Finds a camera view for each furniture skin, lets the tester correct it, and saves the list as
 * text. Start calls GetObjSlectePos, which fills theSkinsPos and the list of its keys, skins;
 * until then both are empty and the tool offers little else. From there index points into skins,
 * and the skin found there is the key into theSkinsPos. LoadShowUI is the one way to another skin:
 * it ends a correction, moves the camera and shifts the blinking.
 */
using System.Numerics;
using System.Text;

namespace Petalwheel.DevTools;

/// <summary>How the camera looks at each piece of furniture while its variants are chosen: worked out from where it stands, corrected by hand, and saved.</summary>
public sealed class GetSelectSkinPos : VillaTool
{
    const float UsualSize = 5.5f;
    const string File = "test.txt";

    /// <summary>So far above the middle of the view a piece is seen: the chooser covers what lies below.</summary>
    public float Offset = 2;

    /// <summary>x, y, z and size of the view for each skin. Things that share one are seen together.</summary>
    readonly SortedDictionary<int, Vector4> theSkinsPos = [];
    List<int> skins = [];
    int index, lastIndex;
    bool isCorrecting;

    protected override string Title => "Skin cameras";
    /// <summary>
    /// Two labels and one row of buttons. The ground behind the panel gets its height from this
    /// number, so it has to follow DrawTool.
    /// </summary>
    protected override int Lines => 3;

    static MapCamera Camera => MapManager.viewRoot!.mapCamera;
    static Vector4 Present => new(Camera.targetPosition, Camera.OrthographicSize);

    /// <summary>
    /// The records are worked out from the pieces that stand in the rooms when Start is pressed;
    /// later ones would be missing.
    /// </summary>
    protected override void Begin() => Note = "Wait until all furniture is there";

    protected override void Update()
    {
        if (!Loop.Pointer.RightWentDown || skins.Count == 0)
            return;

        // IndexOf gives -1 for a skin without a record, and the pattern then fails, as it does
        // when nothing is hit. A pick during a correction drops that correction.
        if (Loop.Touchables.At(Loop.Pointer.Position)?.Get<MapViewObject>() is { } thing && skins.IndexOf(MapConfig.GetSkinByObjectKey(thing.ObjId)) is >= 0 and var picked)
            LoadShowUI(picked);
    }

    protected override void DrawTool(PanelGui gui)
    {
        DrawAreas(gui);
        if (skins.Count == 0)
        {
            if (gui.Button("Start", 120))
                GetObjSlectePos();

            return;
        }

        // During a correction the numbers follow the live camera, and the stored record stays as
        // it was until OK.
        var record = isCorrecting ? Present : theSkinsPos[skins[index]];
        gui.Label(Describe(skins[index]));
        gui.Label($"x {record.X:F}   y {record.Y:F}   z {record.Z:F}   size {record.W:F}");
        using var row = gui.Row();
        if (isCorrecting)
            DrawCorrection(gui);
        else
            DrawSkin(gui);
    }

    void DrawSkin(PanelGui gui)
    {
        var next = DrawSteps(gui, skins, index);
        if (next != index)
            LoadShowUI(next);

        if (gui.Button("Copy", 70))
            SelectSkinCopy();

        if (gui.Button("Alter", 70))
            isCorrecting = true;

        if (gui.Button("Save", 70))
            Save(File, Write());
    }

    /// <summary>The villa is dragged and zoomed as ever until it looks right.</summary>
    void DrawCorrection(PanelGui gui)
    {
        gui.Label("Drag and zoom the villa.");
        if (gui.Button("Copy", 70))
            CameraPosCopy();

        var isGood = gui.Button("OK", 70);
        // The record must be stored before LoadShowUI, which moves the camera to whatever is
        // stored. For Back that same call undoes the dragging and zooming.
        if (isGood)
            theSkinsPos[skins[index]] = Present;

        if (isGood || gui.Button("Back", 70))
            LoadShowUI(index);
    }

    /// <summary>Works out all records anew.</summary>
    void GetObjSlectePos()
    {
        theSkinsPos.Clear();
        var things = Rooms.SelectMany(static room => room.Pieces).Where(static thing => MapConfig.GetSkinByObjectKey(thing.ObjId) > 0);
        // Pieces that share a skin get the mean of their records: with X at 2 and 4, the view is
        // centred on 3.
        foreach (var same in things.GroupBy(static thing => MapConfig.GetSkinByObjectKey(thing.ObjId)))
            theSkinsPos[same.Key] = same.Aggregate(Vector4.Zero, (sum, thing) => sum + RecordOf(thing)) / same.Count();

        (skins, lastIndex, Note) = ([.. theSkinsPos.Keys], 0, "");
        if (skins.Count > 0)
            LoadShowUI(0);
        else
            Note = "No Room in Map";
    }

    Vector4 RecordOf(MapViewObject thing)
    {
        var view = Camera.CurCamera;
        // Going through the screen finds the ground point that the camera sees behind the middle
        // of the piece. With that point at X 3 and Z 4 and an Offset of 2, the record is (3, 0, 2,
        // 5.5).
        var ground = view.ToGround(view.ToScreen(thing.Middle));
        return new Vector4(ground.X, 0, ground.Z - Offset, UsualSize);
    }

    void LoadShowUI(int shown)
    {
        (isCorrecting, index) = (false, shown);
        var record = theSkinsPos[skins[index]];
        Camera.LookAtPos(new Vector3(record.X, record.Y, record.Z), 0);
        Camera.SetOrthographicSize(record.W, 0);
        // Off has to come before on: when the same skin is shown again, as after OK or Back, the
        // other order would leave it without blinking.
        Blink(lastIndex, false);
        Blink(index, true);
        lastIndex = index;
    }

    void Blink(int which, bool isOn) => MapManager.viewRoot!.PiecesOf(skins[which]).ForEach(thing => thing.BlinkMapViewObject(isOn));

    static string Describe(int skin)
    {
        // Reading things[0] below needs at least one piece, which holds for skins gathered from
        // the rooms. More than one piece gets the prefix for things that belong together.
        var things = MapManager.viewRoot!.PiecesOf(skin);
        var names = string.Join("    ", things.Select(thing => $"{thing.ObjId}({LanguageTool.Get($"SkinName_{DataTransfer.SkinStyleId(skin, 0)}")})"));
        return $"{things[0].OwnerRoomID}  {skin}  {(things.Count > 1 ? "捆绑物品： " : "")}{names}";
    }

    /// <summary>
    /// The second number is a fixed 0. The clipboard and the saved file share this form, so a
    /// change here alters both.
    /// </summary>
    static string TextOf(Vector4 record) => $"{record.X:F2},0,{record.Z:F2},{record.W:F2}";

    void SelectSkinCopy() => Copy(theSkinsPos[skins[index]]);

    void CameraPosCopy() => Copy(Present);

    void Copy(Vector4 record)
    {
        Loop.Device.Clipboard.Text = TextOf(record);
        Tell("Copy:" + TextOf(record));
    }

    /// <summary>The content tool reads this with <c>cameras</c>.</summary>
    string Write()
    {
        var text = new StringBuilder("皮肤号          选肤位置").AppendLine();
        foreach (var (skin, record) in theSkinsPos)
            text.Append($" {skin}    {TextOf(record)}").AppendLine();

        return text.ToString();
    }
}
