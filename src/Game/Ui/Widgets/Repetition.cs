namespace Petalwheel.Ui;

public static class Repetition
{
    extension(SceneObject first)
    {
        /// <summary>So many like this first child, beside it. Copies are made when they are needed, and what is left over is switched off.</summary>
        public IEnumerable<SceneObject> Repeat(int count)
        {
            var all = first.Parent!.Children;
            while (all.Count < count)
                first.Copy(first.Parent);

            for (var i = 0; i < all.Count; i++)
                all[i].Active = i < count;

            return all.Take(count);
        }
    }
}
