using System.Collections.Concurrent;
using System.Numerics;

namespace Petalwheel.Engine;

public enum PictureLoading
{
    /// <summary>Sprites have their size and their alpha map, but never any pixels: for running without a window.</summary>
    Never,

    /// <summary>Pixels are there at once: for pictures that a test makes.</summary>
    AtOnce,

    /// <summary>Pixels are made beside the frame and follow a few frames later.</summary>
    Beside,
}

/// <summary>
/// All pictures, by path. A sprite is there at once with its size; its pixels are drawn beside the frame at the stage's exact scale, again when
/// that changes, and make room for others when they have not been seen for long.
/// </summary>
public sealed class Pictures : IDisposable
{
    /// <summary>So many new pixels a frame are handed to the painter, which takes about 3 ms for them.</summary>
    const int PixelsPerFrame = 2_000_000;
    const float ZoomedScale = 2;
    const int FramesBetweenClearings = 60;

    readonly GameLoop loop;
    readonly Dictionary<string, Sprite?> sprites = [];

    /// <summary>Those that have pixels.</summary>
    readonly List<PictureSlot> slots = [];
    readonly BlockingCollection<(PictureSlot Slot, float Scale)> waiting = [];
    readonly ConcurrentQueue<Finished> finished = new();
    PictureCache cache = new(null);
    int stageVersion, pending;

    internal Pictures(GameLoop loop) => this.loop = loop;

    /// <summary>Finds the file for a path; the owner of the game's resources supplies it.</summary>
    public Func<string, PictureFile?> Find { get; set; } = static _ => null;

    public PictureLoading Loading { get; private set; }

    /// <summary>Pixels that were asked for are still on their way.</summary>
    public bool Busy => pending > 0;

    /// <summary>Bytes that the pixels may take before those unseen for long go.</summary>
    public long Budget { get; set; } = 400_000_000;

    internal long FrameNumber => loop.Clocks.FrameNumber;

    public void LoadAtOnce() => Loading = PictureLoading.AtOnce;

    /// <summary>Begins to make pixels on threads of its own.</summary>
    /// <param name="cacheFolder">Keeps what took long to draw, for the next start.</param>
    public void LoadBeside(string? cacheFolder)
    {
        if (Loading == PictureLoading.Beside)
            return;

        Loading = PictureLoading.Beside;
        cache = new PictureCache(cacheFolder);
        new Thread(cache.Tidy) { IsBackground = true, Name = "old pictures", Priority = ThreadPriority.Lowest }.Start();
        for (var i = 0; i < Math.Max(1, Environment.ProcessorCount / 2); i++)
            new Thread(Draw) { IsBackground = true, Name = "pictures", Priority = ThreadPriority.BelowNormal }.Start();
    }

    /// <summary>The sprite at a path, or null: then the log has a line, once.</summary>
    public Sprite? Get(string path)
    {
        if (sprites.TryGetValue(path, out var known))
            return known;

        if (path == Sprite.Plain.Name)
            return sprites[path] = Sprite.Plain;

        var file = Find(path);
        if (file is null)
            Log.Warning($"There is no picture {path}");

        return sprites[path] = file is null ? null : Make(file);
    }

    /// <summary>A sprite that is not known by a path: a picture that a player made, or one from the network.</summary>
    public Sprite? Make(PictureFile file)
    {
        Vector2 size;
        try
        {
            size = OpenPicture.Measure(file);
        }
        catch (Exception error)
        {
            Log.Error($"{file.Place} is no picture: {error.Message}");
            return null;
        }

        var slot = new PictureSlot(this, file);
        slot.Sprite = new Sprite(file.Name, size, Texture.Empty, file.Borders) { Slot = slot };
        Fetch(slot);
        return slot.Sprite;
    }

    /// <summary>Forgets a sprite's file, so that the next call reads it anew. Whoever has the sprite can go on drawing it.</summary>
    public void Forget(string path)
    {
        if (sprites.Remove(path, out var sprite) && sprite is { Slot: { } slot })
            slot.IsForgotten = true;
    }

    public void Dispose() => waiting.CompleteAdding();

    internal void Fetch(PictureSlot slot)
    {
        if (Loading == PictureLoading.Never || slot.IsWaiting || slot.IsBroken)
            return;

        var scale = slot.File.IsZoomed ? ZoomedScale : loop.Stage.PixelsPerUnit;
        slot.IsWaiting = true;
        pending++;
        if (Loading == PictureLoading.AtOnce)
        {
            Take(Draw(slot, scale));
            return;
        }

        waiting.Add((slot, scale));
    }

    internal AlphaMap ReadAlpha(PictureSlot slot)
    {
        try
        {
            using var picture = new OpenPicture(slot.File);
            return picture.DrawAlpha();
        }
        catch (Exception error)
        {
            Report(slot, error);
            return AlphaMap.Full;
        }
    }

    /// <summary>Once a frame: hands on what is finished, and keeps scale and memory in order.</summary>
    internal void Deliver()
    {
        for (var room = PixelsPerFrame; room > 0 && finished.TryDequeue(out var next);)
        {
            room -= next.Raster is { } raster ? raster.Width * raster.Height : 0;
            Take(next);
        }

        if (stageVersion != loop.Stage.Version)
        {
            stageVersion = loop.Stage.Version;
            Rescale();
        }
        else if (FrameNumber % FramesBetweenClearings == 0)
        {
            MakeRoom();
        }
    }

    void Draw()
    {
        foreach (var (slot, scale) in waiting.GetConsumingEnumerable())
            finished.Enqueue(Draw(slot, scale));
    }

    Finished Draw(PictureSlot slot, float scale)
    {
        const int worthKeeping = 8;
        try
        {
            var key = cache.KeyOf(slot.File, scale);
            var raster = cache.Find(key);
            if (raster is not null && slot.HasAlpha)
                return new Finished(slot, scale, slot.File.IsTrimmed ? raster.Trim() : raster, null, null);

            var start = Environment.TickCount64;
            using var picture = new OpenPicture(slot.File);
            if (raster is null)
            {
                raster = picture.Draw(scale);
                if (Environment.TickCount64 - start >= worthKeeping)
                    cache.Keep(key, raster);
            }

            if (slot.File.IsTrimmed)
                raster = raster.Trim();

            return new Finished(slot, scale, raster, slot.HasAlpha ? null : picture.DrawAlpha(), null);
        }
        catch (Exception error)
        {
            return new Finished(slot, scale, null, null, error);
        }
    }

    void Take(Finished result)
    {
        var (slot, scale, raster, alpha, error) = result;
        pending--;
        slot.IsWaiting = false;
        if (alpha is not null)
            slot.Alpha = alpha;

        if (raster is null)
        {
            Report(slot, error!);
            return;
        }

        var sprite = slot.Sprite;
        sprite.Texture.Drop();
        sprite.Texture = new Texture(slot.File.Place, raster.Width, raster.Height, raster.Pixels) { Mipmaps = slot.File.IsZoomed, IsPassing = Loading == PictureLoading.Beside };
        var (width, height, frame) = (raster.Width, raster.Height, raster.Frame);
        sprite.Frame = new Vector4(frame.X / width, frame.Y / height, frame.Z / width, frame.W / height);
        sprite.Rim = new Borders(frame.X / scale, frame.Y / scale, (width - frame.Z) / scale, (height - frame.W) / scale);
        if (slot.Scale == 0)
            slots.Add(slot);

        slot.Scale = scale;
    }

    /// <summary>What was seen lately is made anew for the new scale and shown as it is until then; the rest waits until it is drawn again.</summary>
    void Rescale()
    {
        foreach (var slot in slots.ToArray())
        {
            if (slot.File.IsZoomed || slot.Scale == loop.Stage.PixelsPerUnit)
                continue;

            if (IsSeen(slot))
                Fetch(slot);
            else
                Clear(slot);
        }
    }

    void MakeRoom()
    {
        for (var i = slots.Count - 1; i >= 0; i--)
        {
            if (slots[i].IsForgotten && !IsSeen(slots[i]))
                Clear(slots[i]);
        }

        var used = 0L;
        foreach (var slot in slots)
            used += slot.Sprite.Texture.Width * slot.Sprite.Texture.Height * 4L;

        if (used <= Budget)
            return;

        foreach (var slot in slots.Where(slot => !IsSeen(slot)).OrderBy(slot => slot.DrawnIn).ToArray())
        {
            used -= slot.Sprite.Texture.Width * slot.Sprite.Texture.Height * 4L;
            Clear(slot);
            if (used <= Budget)
                return;
        }
    }

    bool IsSeen(PictureSlot slot) => FrameNumber - slot.DrawnIn < FramesBetweenClearings;

    void Clear(PictureSlot slot)
    {
        slots.Remove(slot);
        slot.Sprite.Texture.Drop();
        slot.Sprite.Texture = Texture.Empty;
        slot.Scale = 0;
    }

    static void Report(PictureSlot slot, Exception error)
    {
        if (!slot.IsBroken)
            Log.Error($"{slot.File.Place} cannot be drawn: {error.Message}");

        slot.IsBroken = true;
    }

    readonly record struct Finished(PictureSlot Slot, float Scale, Raster? Raster, AlphaMap? Alpha, Exception? Error);
}
