namespace Petalwheel.Ui;

/// <summary>Shows a small number as so many pictures.</summary>
public sealed class UISetCount : Component
{
    public List<Picture> imgs = [];

    public void SetData(int count)
    {
        for (var i = 0; i < imgs.Count; i++)
            imgs[i].Object.Active = i < count;
    }
}
