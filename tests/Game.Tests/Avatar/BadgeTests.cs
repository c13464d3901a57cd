/*
 * Checks which clothes and wallpapers carry a mark as new: what the player was given, what a
 * version of the game brought and what a level unlocked. The tests change the wardrobe, the tables
 * or the level and then ask the three parts of RedPointSystem. StartAgain destroys the system
 * between steps, so that what is asked next has to come from stored records and not from memory.
 */
using Petalwheel.Avatar;
using Petalwheel.Boot;
using Petalwheel.Tables;
using static Petalwheel.Tests.Avatar.TestWardrobe;

namespace Petalwheel.Tests.Avatar;

public sealed class BadgeTests : IDisposable
{
    readonly TestWardrobe game = new();

    public BadgeTests() => Wardrobe.Init();

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_the_player_gets_is_new_until_looked_at_also_over_a_restart()
    {
        Give(Sweater);
        Give(RoseWall);
        StartAgain();

        Assert.True(RedPointSystem.Owned.IsRedPointStatus(Sweater));
        Assert.True(RedPointSystem.Owned.HasNewRedPoint(DressUIShortType.Wallpaper));
        // The removal too must be stored, or both marks would be back after the second restart.
        RedPointSystem.Owned.RemoveRedPoint(Sweater);
        RedPointSystem.Owned.RemoveRedPoint(RoseWall);
        StartAgain();
        Assert.False(RedPointSystem.Owned.HasNewRedPoint());
    }

    [Fact]
    public void Only_what_the_latest_version_brought_is_new_and_nothing_for_a_new_player()
    {
        Assert.False(RedPointSystem.NewGoods.HasNewGoodsNotifyForVersion());

        // The second round must report 50021 alone: 40021 is still in the table but came with the
        // version before.
        foreach (var (version, piece) in (List<(string, int)>)[("8.0.0", 40021), ("8.0.1", 50021)])
        {
            Add(piece);
            AssetBundleConfig.Instance.AssetVersion = version;
            StartAgain();
            Assert.Equal([piece], RedPointSystem.NewGoods.VersionNewGoods);
            Assert.True(RedPointSystem.NewGoods.IsNewGoodsForVersion(piece));
        }

        // Clears the notice for the kind that 50021 belongs to. The piece itself stays new for
        // this version, so the two are kept apart.
        RedPointSystem.NewGoods.RemoveNotity(AvatarPartID.E_AVATAR_PANTS);
        StartAgain();
        Assert.False(RedPointSystem.NewGoods.HasNewGoodsNotifyForVersion());
        Assert.True(RedPointSystem.NewGoods.IsNewGoodsForVersion(50021));
    }

    [Fact]
    public void What_a_level_unlocks_is_new_the_first_time_it_is_seen_in_the_shop()
    {
        const int tops = (int)DressUIShortType.Jacket;
        RedPointSystem.FirstUnlock.SyncOldFirstUnlockAvatarGoodsData(force: false);
        // Takes in what is open at the starting level. After the rise to 35 the sweater is
        // therefore no news, and the gown is.
        Unlock();
        Assert.False(RedPointSystem.FirstUnlock.CheckNewFirstUnlockRedPoint());

        StorageManager.User.Level = 35;
        Unlock();
        Assert.True(RedPointSystem.FirstUnlock.CheckNewFirstUnlockByAvatarPartID(tops));
        Assert.False(RedPointSystem.FirstUnlock.CheckGoodsOneOffRedPoint(tops, Sweater));
        Assert.True(RedPointSystem.FirstUnlock.CheckGoodsOneOffRedPoint(tops, Gown));

        // A second notice without a new level uses up the mark, so the gown is new once only.
        Unlock();
        Assert.False(RedPointSystem.FirstUnlock.CheckGoodsOneOffRedPoint(tops, Gown));

        static void Unlock() => RedPointSystem.Instance.OnRedPointNotifyDataChange(new FirstUnlockRedPointNotifyData(tops));
    }

    [Fact]
    public void A_record_that_cannot_be_read_begins_anew()
    {
        // The closing brace is missing, so the record cannot be parsed. Reading it must end in an
        // empty record and not in an exception.
        CPlayerPrefs.SetString("E_AVATAR_OWN", "{\"AvatarRedPointData\":7");
        StartAgain();
        Assert.False(RedPointSystem.Owned.HasNewRedPoint());
    }

    static void StartAgain() => RedPointSystem.Instance.Destroy();

    void Add(int piece)
    {
        // Writes the whole table again with one more row, as the new file takes the place of the
        // old one. The part comes from the id: 40021 / 10000 is 4.
        var rows = Table.Dress.GetAll().Select(static dress => dress.Id).Append(piece).Select(static id => $$"""{"Id":{{id}},"AvatarPartID":{{id / 10000}},"IsVisible":true}""");
        game.Loop.Assets.Add("TableJsons/Dress.json", $"[{string.Join(',', rows)}]");
        // Drops the rows already read, so that the next look at the table finds the added piece.
        Table.Clear();
    }
}
