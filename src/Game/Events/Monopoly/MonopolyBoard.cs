using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The way around the garden: its tiles, the die, and Comma who walks there.</summary>
public sealed class MonopolyBoard : Component
{
    const int Columns = 5, Rows = 7;
    const double RollSeconds = 0.95, ReadSeconds = 0.4, HopSeconds = 0.28, LandSeconds = 0.3;
    const float HopHeight = 46;

    /// <summary>From one tile to the next, and how far the bubble stands from its tile towards the middle.</summary>
    public float stepX = 130, stepY = 97, inwards = 108;

    /// <summary>The six sides of the die.</summary>
    public Sprite[] faces = [];

    [Bind("Tile")] SceneObject template = null!;
    [Bind("Here")] SceneObject here = null!;
    [Bind("Comma")] SceneObject token = null!;
    [Bind("Comma/Cat")] Puppet cat = null!;
    [Bind("Die")] Picture die = null!;
    [Bind("Die")] MotionPlayer dieMotion = null!;
    [Bind("Bubble")] SceneObject btnBubble = null!;
    [Bind("Bubble/Icon")] Picture imgBubbleReward = null!;

    static IReadOnlyList<GMTableMonopoly> Tiles => MonopolyActivityLogic.Tiles;

    public void LayOut()
    {
        template.Active = false;
        foreach (var (place, row) in Tiles.Index())
        {
            var tile = template.Copy(Object);
            (tile.Active, tile.Name, tile.Box.AnchoredPosition) = (true, $"Tile {row.Id}", PlaceOf(place));
            tile.Get<MonopolyTile>()!.Show(row);
        }

        foreach (var above in (SceneObject[])[here, btnBubble, token, die.Object])
            above.MoveToFront();
    }

    /// <summary>Comma sits on a tile and looks where it says.</summary>
    public void UpdateSignPos(int place)
    {
        here.Active = true;
        here.Box.AnchoredPosition = token.Box.AnchoredPosition = PlaceOf(place);
        cat.FlipX = Tiles[place].LandDirection == 0;
    }

    /// <summary>What can still be taken on Comma's tile waits in a bubble beside it.</summary>
    public void SetBubbleInfo(int place, TileKind kind)
    {
        btnBubble.Active = kind != TileKind.Plain;
        if (!btnBubble.Active)
            return;

        var (column, row) = CellOf(place);
        var towardsMiddle = new Vector2(column == 0 ? 1 : column == Columns - 1 ? -1 : 0, row == 0 ? -1 : row == Rows - 1 ? 1 : 0);
        btnBubble.Box.AnchoredPosition = PlaceOf(place) + inwards * towardsMiddle;
        imgBubbleReward.Sprite = Res.LoadResource<Sprite>(PathMapper.getMonopolyIcon(kind switch
        {
            TileKind.Level => "ui_monopoly_103",
            TileKind.Wheel => "ui_monopoly_102",
            TileKind.Gift => "ui_monopoly_105",
            TileKind.Film when Tiles[place].Reward.Kind == Table.GoodsId.Coin => "ui_monopoly_107",
            TileKind.Film when Tiles[place].Reward.Kind == Table.GoodsId.Ornament => "ui_monopoly_106",
            _ => "",
        }));
    }

    /// <summary>The die falls, and Comma hops as far as it says. A chosen way needs no die.</summary>
    public Routine StartMove(int from, int steps, bool isThrown) => Run(Move(from, steps, isThrown));

    IEnumerator<Wait> Move(int from, int steps, bool isThrown)
    {
        here.Active = btnBubble.Active = false;
        if (isThrown)
        {
            dieMotion.Play("Roll");
            yield return Wait.Seconds(RollSeconds);

            die.Sprite = faces[steps - 1];
            dieMotion.Play("Rest");
            SoundPlay.PlaySFX(Table.Sound.sfx_put_wood);
            yield return Wait.Seconds(ReadSeconds);
        }

        for (var hop = 1; hop <= steps; hop++)
        {
            LineDrawer.PlayClickLetterSound(hop);
            yield return Wait.For(Run(DoJumpAnimation(from + hop)));
        }

        UpdateSignPos((from + steps) % Tiles.Count);
        cat.Play(0, "wave");
        cat.Then(0, "idle", loop: true);
        yield return Wait.Seconds(LandSeconds);
    }

    IEnumerator<Wait> DoJumpAnimation(int to)
    {
        cat.FlipX = Tiles[to % Tiles.Count].JumpDirection == 0;
        token.AnchorTo((PlaceOf(to - 1) + PlaceOf(to)) / 2 + new Vector2(0, HopHeight), HopSeconds / 2).With(Ease.OutQuad).Replacing();
        yield return Wait.Seconds(HopSeconds / 2);

        token.AnchorTo(PlaceOf(to), HopSeconds / 2).With(Ease.InQuad).Replacing();
        yield return Wait.Seconds(HopSeconds / 2);
    }

    /// <summary>The way begins in the upper left corner and leads around to the right.</summary>
    Vector2 PlaceOf(int place)
    {
        var (column, row) = CellOf(place);
        return new Vector2((column - Columns / 2) * stepX, (Rows / 2 - row) * stepY);
    }

    static (int Column, int Row) CellOf(int place) => (place % Tiles.Count) switch
    {
        < Columns and var along => (along, 0),
        < Columns + Rows - 1 and var along => (Columns - 1, along - Columns + 1),
        < 2 * Columns + Rows - 2 and var along => (2 * Columns + Rows - 3 - along, Rows - 1),
        var along => (0, 2 * (Columns + Rows) - 4 - along),
    };
}
