/*
 * Builds small templates in the way a game would write them and checks the objects that
 * Assets.Copy makes from them. Each test adds its XML to the host's assets, copies the template
 * and reads fields, sizes and references from the copy. The component classes at the end are the
 * targets: they hold the fields that the templates fill and have next to no behaviour. The
 * constructor registers them and adds the shared sprites and theme first, since the templates
 * refer to these by name.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.Assets;

/// <summary>A screen with a list, one with records, a room and two cutscenes, as the game writes them.</summary>
public sealed class ExampleTests : IDisposable
{
    readonly TestHost host = new();

    public ExampleTests()
    {
        // A template names its classes as plain text, so each has to be registered before a
        // template that uses it is copied.
        Assets.Classes.Add(typeof(TestScreen), typeof(UIMailListNew), typeof(MailListItemNew), typeof(UIWishingTree), typeof(MapViewRoom), typeof(MapViewObject), typeof(Footprint),
            typeof(TouchShape), typeof(Cutscene), typeof(CameraMove), typeof(DialogEvent));
        // All these sprites are 60 by 40; the sizes expected below are reckoned from that.
        foreach (var sprite in (string[])["Atlas/Base/Mail/ui_mail_a004", "Texture/Base/GiftIcon/box_green", "Texture/Base/GiftIcon/box_gold", "MapRooms/MapRoot/101/floor"])
            Assets.Add(sprite + ".svg", """<svg width="60" height="40"/>""");

        Assets.Add("Theme.xml", """
            <Theme>
              <Panel name="card" sprite="plain"/>
              <Button name="row" sprite="plain"/>
              <Text name="title" fontSize="40"/>
              <Text name="body" fontSize="22"/>
            </Theme>
            """);
    }

    AssetSource Assets => host.Loop.Assets;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_screen_with_a_list()
    {
        Assets.Add("UIMail.xml", """
            <Screen class="UIMailListNew" tapOutside="true">
              <Panel name="Bg" style="card" size="640 1000">
                <Text name="Title" style="title" anchor="top" y="-56" key="Mail_Title"/>
                <LongList name="Scroll View" anchor="stretch" inset="24 120 24 40">
                  <Button name="Cell" active="false" style="row" size="592 104" clicked="OnClick">
                    <MailListItemNew/>
                    <Picture name="Icon" sprite="Atlas/Base/Mail/ui_mail_a004" anchor="left" x="52"/>
                    <Text name="Title" style="body" anchor="left" pivot="left" x="110" width="340"/>
                  </Button>
                </LongList>
                <Text name="Empty" style="body" active="false" key="Mail_Empty"/>
              </Panel>
            </Screen>
            """);

        var screen = Assets.Copy("UIMail", Canvas.Make().Object)!;
        var list = screen.Child<LongList>("Bg/Scroll View")!;

        // The template writes "tapOutside", which the WrittenAs attribute on TestScreen leads to
        // this field.
        Assert.True(screen.Get<UIMailListNew>()!.closesOutside);
        // The list stretches over the 640 by 1000 panel less its inset, written as left, top,
        // right, bottom: 640 - 24 - 24 = 592 and 1000 - 120 - 40 = 840.
        Assert.Equal(new Vector2(592, 840), list.Box.Size);
        // The template writes no such object: the list makes the holder of its rows itself.
        Assert.Equal("Container", list.Area.Content!.Object.Name);
        // The list takes the button written inside it as the pattern for its rows, though that
        // button is switched off.
        Assert.NotNull(list.Row!.Get<MailListItemNew>());
        // The icon has no size in the template, so it takes the 60 by 40 of its sprite.
        Assert.Equal(new Vector2(60, 40), list.Row.Child("Icon")!.Box.Size);
    }

    [Fact]
    public void A_screen_with_records_and_a_curve()
    {
        Assets.Add("UITree.xml", """
            <Screen class="UIWishingTree">
              <UIWishingTree TotalSweepNum="12" curve="0 0.3; 0.6 0.08; 1 0.5">
                <giftList>
                  <item giftBtn="@Bar/Gift3"/>
                  <item giftBtn="@Bar/Gift6"/>
                </giftList>
              </UIWishingTree>
              <Row name="Bar" anchor="top" y="-220" gap="90">
                <Button name="Gift3" sprite="Texture/Base/GiftIcon/box_green"/>
                <Button name="Gift6" sprite="Texture/Base/GiftIcon/box_gold"/>
              </Row>
            </Screen>
            """);

        var tree = Assets.Copy("UITree", Canvas.Make().Object)!.Get<UIWishingTree>()!;

        Assert.Equal(12, tree.TotalSweepNum);
        // 0.6 is one of the written points, so the curve must give the 0.08 beside it, compared to
        // five decimals because of rounding.
        Assert.Equal(0.08, tree.curve.At(0.6), 5);
        // The paths start at the object that carries the component, here the screen. The buttons
        // are written further down than the list that names them, so references can't be resolved
        // while the component's own tag is read.
        Assert.Equal(["Gift3", "Gift6"], tree.giftList.Select(gift => gift.giftBtn.Object.Name));
        // Two buttons of 60 with a gap of 90 between them: 60 + 90 + 60 = 210.
        Assert.Equal(210, tree.Object.Child("Bar")!.Box.Width);
    }

    [Fact]
    public void A_room_built_on_a_shell()
    {
        Assets.Add("MapRooms/Shared/Shell.xml", """<Object><Object name="Floor"><SpriteView sortingOrder="-5"/></Object></Object>""");
        Assets.Add("MapRooms/Shared/Lamp.xml", """<Object><SpriteView sprite="plain"/></Object>""");
        Assets.Add("MapRooms/101.xml", """
            <Object name="101" base="MapRooms/Shared/Shell">
              <MapViewRoom RoomId="101"/>
              <Change of="Floor"><SpriteView sprite="MapRooms/MapRoot/101/floor"/></Change>
              <Object name="10101" place="1.2 0 -0.8">
                <MapViewObject ObjId="10101" longPressMax="0.6" CommonColliders="@Touch"/>
                <Footprint points="-0.9 -0.4; 0.9 -0.4; 0.9 0.4; -0.9 0.4" blocks="true"/>
                <Object name="Touch"><TouchShape outline="MapStatics/MapRoot/101/10101_0"/></Object>
                <Object name="Skins"/>
              </Object>
              <Use template="MapRooms/Shared/Lamp" name="lamp" place="-3 0 2" tag="NightModeLight"/>
            </Object>
            """);

        // Copied without a parent on a canvas, so the room must become part of the world and not
        // of the screen.
        var room = Assets.Copy("MapRooms/101")!;
        var thing = room.Child<MapViewObject>("10101")!;
        var floor = room.Child<SpriteView>("Floor")!;

        Assert.False(room.IsOnCanvas);
        // The sprite comes from the Change in the room and the order -5 from the shell: a Change
        // replaces what it names and keeps the rest of the component.
        Assert.Equal(("floor", -5), (floor.Sprite!.Name, floor.SortingOrder));
        Assert.Equal(("10101", 0.6f, "Touch"), (thing.ObjId, thing.longPressMax, thing.CommonColliders.Single().Object.Name));
        // Points are parted by semicolons and keep their written order, so index 2 is the third
        // one, "0.9 0.4".
        Assert.Equal(new Vector2(0.9f, 0.4f), thing.Get<Footprint>()!.points[2]);
        // Place and tag stand on the Use tag and not in the lamp's own file, so they belong to
        // this one lamp. Single also proves that no second object got the tag.
        Assert.Equal(new Vector3(-3, 0, 2), host.Loop.Scenes.WithTag("NightModeLight").Single().Place.Position);
    }

    [Fact]
    public void A_cutscene_built_on_another()
    {
        Assets.Add("Cutscenes/Base/TaskDone.xml", """
            <Cutscene duration="9">
              <Group name="View"><Track>
                <CameraMove name="Look" at="0" length="0.6" place="1 0 -1" zoom="4"/>
              </Track></Group>
              <Group name="Heroine" actor="@/MapRoot/Actors/1"><Track/></Group>
              <Group name="Story"><Track>
                <DialogEvent name="Talk" at="2.5" replayable="true"/>
              </Track></Group>
            </Cutscene>
            """);
        Assets.Add("Cutscenes/T_10003.xml", """
            <Cutscene base="Cutscenes/Base/TaskDone" name="T_10003" MapActors="1; 2">
              <Change of="View/Track/Look" place="1.2 0 -0.8"/>
              <Change of="Story/Track/Talk" DialogId="10003"/>
            </Cutscene>
            """);
        // Has to exist before the copy is made, because "@/MapRoot/Actors/1" is looked up in the
        // live scene at that time.
        var heroine = new SceneObject("1", new SceneObject("Actors", new SceneObject("MapRoot")));

        var cutscene = Assets.Copy("Cutscenes/T_10003")!.Get<Cutscene>()!;
        var look = cutscene.Object.GetBelow<CameraMove>()!;
        var talk = cutscene.Object.GetBelow<DialogEvent>()!;

        // The duration is inherited from the base file. "1; 2" becomes two strings, joined again
        // here for the comparison.
        Assert.Equal((9, "1 2"), (cutscene.duration, string.Join(' ', cutscene.MapActors)));
        // The length and zoom come from the base and the place from the Change, so one item mixes
        // values of both files.
        Assert.Equal((0.6f, 4, new Vector3(1.2f, 0, -0.8f)), (look.length, look.zoom, look.Place.Position));
        Assert.Equal((2.5f, true, 10003), (talk.at, talk.replayable, talk.DialogId));
        Assert.Same(heroine, cutscene.Object.Child<TrackGroup>("Heroine")!.actor);
    }
}

public sealed class UIMailListNew : TestScreen;

public sealed class MailListItemNew : ListCell
{
    /// <summary>
    /// Named by clicked="OnClick" in the mail template. It must exist, even if empty and private,
    /// since a template whose click finds no such method is reported as an error.
    /// </summary>
    void OnClick()
    {
    }
}

public sealed class UIWishingTree : TestScreen
{
    /// <summary>
    /// The fields are filled by name from attributes; the list is written as a nested tag with one
    /// item for each entry.
    /// </summary>
    public int TotalSweepNum;
    public Curve curve = new();
    public List<WishingGift> giftList = [];
}

/// <summary>
/// Not a component: each item tag below giftList becomes one of these, and its attributes fill the
/// fields.
/// </summary>
[Record]
public sealed class WishingGift
{
    public Button giftBtn = null!;
}

public sealed class MapViewRoom : Component
{
    public int RoomId;
}

public sealed class MapViewObject : Component
{
    public string ObjId = "";
    /// <summary>
    /// The default holds where a template is silent; the room above writes 0.6 over it.
    /// </summary>
    public float longPressMax = 0.8f;
    public TouchShape[] CommonColliders = [];
}

public sealed class Footprint : Component
{
    public Vector2[] points = [];
    public bool blocks;
}

public sealed class TouchShape : Component
{
    public string outline = "";
}

/// <summary>
/// The attribute lets Cutscene stand as a tag of its own that brings its object along, where
/// MapViewRoom has to be written inside an Object.
/// </summary>
[MakesObject]
public sealed class Cutscene : Component
{
    public float duration = 30;
    public string[] MapActors = [];
}

public sealed class CameraMove : TimelineSpan
{
    public float zoom;

    /// <summary>
    /// Empty on purpose of the test: it checks what the template fills in, and nothing here plays
    /// the timeline.
    /// </summary>
    protected override void Trigger()
    {
    }
}

public sealed class DialogEvent : TimelineItem
{
    public int DialogId;

    protected override void Trigger()
    {
    }
}
