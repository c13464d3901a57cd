/*
 * Walks a puppet about a map and checks that the clip its PuppetClips plays, the count of finished
 * passes and the side it faces fit the movement. The person is built from an XML object added to
 * the test host's assets.
 */
namespace Petalwheel.Engine.Tests.World;

public class PuppetClipsTests
{
    [Fact]
    public void A_person_walks_the_way_it_goes_and_tells_each_pass()
    {
        using var host = new TestHost();
        host.Loop.Assets.AddFolder(TestContent.Folder);
        host.Loop.Assets.Add("Person.xml", """<Object><MapAgent speed="2"/><PuppetClips/><Puppet name="Body" data="Roles/Cast/linnet" scale="0.4"/></Object>""");
        var camera = new SceneObject("Camera").Add<ViewCamera>();
        camera.Place.Position = new(0, 0, -10);
        var person = host.Loop.Assets.Copy("Person")!;
        var (clips, puppet) = (person.Get<PuppetClips>()!, person.GetBelow<Puppet>()!);
        host.Run(0.1);
        Assert.Equal(("idleloop", "idle"), (clips.Current!.Clip.Name, puppet.Current()!.Name));

        var passes = 0;
        var walk = clips.Find(@"Actions\1s\linnet\Base\linnet@walkloop.fbx")!;
        clips.Play(walk).Ended = () => passes++;
        // At speed 2 the person covers 4 units in the two seconds, too few for the 6 to its goal,
        // so it walks throughout. Ended comes for each full pass of the looping clip, hence 2
        // divided by its length, rounded down.
        person.Get<MapAgent>()!.SetDestination(new(-6, 0, 0));
        host.Run(2);

        Assert.True(IsMirrored());
        Assert.Equal((true, (int)(2 / walk.Length)), (walk.Loops, passes));
        Assert.Null(clips.Find("swimloop"));

        person.Get<MapAgent>()!.SetDestination(new(6, 0, 0));
        host.Run(0.5);
        Assert.False(IsMirrored());

        // A turned card and a flipped puppet each mirror the picture, and both together cancel
        // out, so exactly one of them must hold.
        bool IsMirrored() => camera.ToCard(puppet.Place).M11 < 0 != puppet.FlipX;
    }
}
