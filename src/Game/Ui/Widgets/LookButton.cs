namespace Petalwheel.Ui;

/// <summary>A small eye on a prize: shows furniture in its room and clothes on the heroine. It stays away from goods that are no more than their picture.</summary>
public sealed class LookButton : Component
{
    [Bind] Button button = null!;

    [NotCopied] Goods prize = new(0, 0);

    /// <param name="isOwn">The player has it already, and needs no look at it.</param>
    public void SetData(Goods prize, bool isOwn = false)
    {
        this.prize = prize;
        Object.Active = !isOwn && Previews.Has(prize);
    }

    protected override void OnCreated() => button.Clicked += () => Previews.Show(prize);
}
