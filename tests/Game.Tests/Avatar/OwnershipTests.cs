/*
 * Checks how the wardrobe sets up and repairs a player's stored clothes. Each test first puts worn
 * and owned ids into storage through TestWardrobe, then calls Wardrobe.Init, which converts them,
 * and compares what storage holds afterwards. Init has to come after that preparation, because the
 * conversion happens there.
 */
using static Petalwheel.Tests.Avatar.TestWardrobe;

namespace Petalwheel.Tests.Avatar;

public sealed class OwnershipTests : IDisposable
{
    readonly TestWardrobe game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_wears_and_owns_the_first_outfit_over_the_base_clothes()
    {
        Wardrobe.Init();

        Assert.Equal($"{Hair},{Blouse},{Jeans},", Worn);
        Assert.Equal([Hair, Blouse, Jeans], Owned);
        Assert.True(Wardrobe.IsUserOwnedAvatar(Top));
        Assert.False(Wardrobe.IsUserOwnedAvatar(Sweater));

        // A second start must not hand out the first outfit again.
        Wardrobe.Init();
        Assert.Equal(3, Owned.Count);
    }

    /// <summary>
    /// A number such as 7 names a DefaultDress row and turns into that row's clothes. An unknown
    /// row or an empty text gives the first outfit, while a text that already holds a garment id
    /// only gains its final comma.
    /// </summary>
    [Theory]
    [InlineData("7,", "40002,50000,")]
    [InlineData("1,", "10000,40001,50001,")]
    [InlineData("8,", "10000,40001,50001,")]
    [InlineData("", "10000,40001,50001,")]
    [InlineData("30,40002", "30,40002,")]
    public void An_outfit_of_the_old_kind_becomes_the_clothes_that_it_was(string before, string after)
    {
        Worn = before;
        Owned.AddRange([7, 1]);
        Wardrobe.Init();

        Assert.Equal(after, Worn);
        Assert.Equal(before != "" && before != "30,40002", Owned.Contains(Sweater));
    }

    [Theory]
    [InlineData(Sweater, Shorts)]
    [InlineData(Suit)]
    public void Whoever_has_all_pieces_has_the_suit_and_whoever_gets_the_suit_has_all_pieces(params int[] gifts)
    {
        Wardrobe.Init();
        foreach (var gift in gifts)
        {
            // Checked before each gift, so one piece alone must not count as the suit.
            Assert.False(Wardrobe.IsUserOwnedAvatar(Suit));
            Give(gift);
        }

        Wardrobe.RefreshSuitStatus();
        Assert.Equal((true, true, true), (Wardrobe.IsUserOwnedAvatar(Sweater), Wardrobe.IsUserOwnedAvatar(Suit), Wardrobe.UserSuitDict[Suit].Status));
    }

    [Fact]
    public void Clothes_that_are_gone_become_their_successors_also_on_her()
    {
        Worn = $"{Hair},40099,{Jeans}";
        Owned.AddRange([40099, Cap]);
        Wardrobe.Init();

        // Successors go to the end of the outfit, and the Cap that is already owned is not added
        // twice.
        Assert.Equal($"{Hair},{Jeans},{Sweater},{Cap},", Worn);
        Assert.Equal([Cap, Sweater], Owned);
        Assert.Equal("petals", Wardrobe.CurrentAvatarTail);
    }
}
