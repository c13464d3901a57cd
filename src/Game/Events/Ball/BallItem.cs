/*
 * Shows one runner to choose from: SetData keeps the name that also finds the icon, and IsPicked
 * reads and writes the toggle itself, with no copy to fall out of step.
 */
namespace Petalwheel.Events;

/// <summary>Someone who could run for the player.</summary>
public sealed class BallItem : Component
{
    [Bind] Toggle ballBtn = null!;
    [Bind("Icon")] Picture ballIcon = null!;

    [NotCopied] public string BallTextureName { get; private set; } = "";
    public bool IsPicked { get => ballBtn.IsOn; set => ballBtn.IsOn = value; }

    public void SetData(string name)
    {
        Object.Name = BallTextureName = name;
        ballIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getBallIcon(name));
    }
}
