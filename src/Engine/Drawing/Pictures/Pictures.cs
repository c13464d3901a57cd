using System.Collections.Concurrent;
using System.Diagnostics;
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
    /// <summary>So many seconds of a frame the painter may spend on new pictures: while the player watches, and while there is nothing to see.</summary>
    const double UsualShare = 0.006, HurriedShare = 0.025;

    /// <summary>Of pictures that a camera comes near to: what they have at least, and how much larger than its pixels one may be seen before it needs more.</summary>
    const float UsualZoom = 1.25f, Softness = 1.2f;

    /// <summary>
    /// A camera that goes away shows a picture at half its size at most if it was made for no nearer view than this, and is seen nearly as large as it is now. That looks
    /// well without smaller copies, which take a quarter of all memory.
    /// </summary>
    const float MostWithoutCopies = 1.7f, NearlyItsSize = 0.75f;

    /// <summary>A ground that covers a whole garden has no more pixels than these.</summary>
    const float MostPixels = 13_000_000;
    const int FramesBetweenClearings = 60;

    /// <summary>So many bytes may wait for the painter before more pictures are made.</summary>
    const long MostReady = 30_000_000;

    readonly GameLoop loop;
    readonly Dictionary<string, Sprite?> sprites = [];

    /// <summary>Those that have pixels.</summary>
    readonly List<PictureSlot> slots = [];
    readonly BlockingCollection<(PictureSlot Slot, float Scale)> waiting = [];
    readonly ConcurrentQueue<Finished> finished = new();
    readonly Lock reading = new();
    long ready;

    /// <summary>The one whose pieces the painter takes in now.</summary>
    Finished? arriving;
    PictureCache cache = new(null);
    List<PictureSlot>? heldBack;
    int stageVersion, pending, arrived;

    internal Pictures(GameLoop loop) => this.loop = loop;

    /// <summary>Finds the file for a path; the owner of the game's resources supplies it.</summary>
    public Func<string, PictureFile?> Find { get; set; } = static _ => null;

    public PictureLoading Loading { get; private set; }

    /// <summary>Pixels that were asked for are still on their way.</summary>
    public bool Busy => pending > 0;

    /// <summary>So many pictures wait for theirs.</summary>
    public int OnTheirWay => pending;

    /// <summary>Nobody sees what the game does: new pictures may take most of each frame.</summary>
    public bool IsInHurry { get; set; }

    /// <summary>Bytes that the pixels may take before those unseen for long go. A window larger than the stage has more of them.</summary>
    public long Budget { get; set; } = 200_000_000;

    internal long FrameNumber => loop.Clocks.FrameNumber;

    public void LoadAtOnce() => Loading = PictureLoading.AtOnce;

    /// <summary>Begins to make pixels on threads of its own.</summary>
    /// <param name="cacheFolder">Keeps what took long to draw, for the next start.</param>
    public void LoadBeside(string? cacheFolder)
    {
        if (Loading == PictureLoading.Beside)
            return;

        Loading = PictureLoading.Beside;
        LibraryMemory.KeepNothingLarge();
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

        // How near a camera comes to a room is known when it is drawn.
        if (!file.IsZoomed || file.IsTrimmed)
        {
            if (heldBack is null)
                Fetch(slot);
            else
                heldBack.Add(slot);
        }

        return slot.Sprite;
    }

    /// <summary>Does something that needs no more than the sizes of new pictures, and gives back those that it would have fetched.</summary>
    internal IReadOnlyList<PictureSlot> HoldBack(Action work)
    {
        heldBack = [];
        try
        {
            work();
            return heldBack;
        }
        finally
        {
            heldBack = null;
        }
    }

    /// <summary>Forgets a sprite's file, so that the next call reads it anew. Whoever has the sprite can go on drawing it.</summary>
    public void Forget(string path)
    {
        if (sprites.Remove(path, out var sprite) && sprite is { Slot: { } slot })
            slot.IsForgotten = true;
    }

    /// <summary>Another scene has come: lets go of large pictures that only the old one showed. What a camera comes near to stays, since the player goes there and back.</summary>
    public void LeaveOld()
    {
        const long large = 1_500_000, justDrawn = 2;
        foreach (var slot in slots.Where(slot => !slot.File.IsZoomed && slot.Sprite.Bytes > large && FrameNumber - slot.DrawnIn > justDrawn).ToArray())
            Clear(slot);
    }

    /// <summary>Gives back the memory in which many pictures were made, at a moment when nobody minds a short stop.</summary>
    public static void ClearUp()
    {
        const long worthwhile = 60_000_000;
        if (Math.Max(GC.GetTotalMemory(false), GC.GetGCMemoryInfo().TotalCommittedBytes) > worthwhile)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

            // The next one has to look through all that was moved, so it comes now and not in play.
            GC.Collect(0);
        }

        Task.Run(LibraryMemory.Trim);
    }

    public void Dispose() => waiting.CompleteAdding();

    internal void Fetch(PictureSlot slot)
    {
        if (Loading == PictureLoading.Never || slot.IsWaiting || slot.IsBroken)
            return;

        var scale = ScaleOf(slot);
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
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < (IsInHurry ? HurriedShare : UsualShare) && (arriving is not null || finished.TryDequeue(out arriving)))
        {
            if (arrived < arriving.Pieces.Length)
            {
                loop.Painter.TakeIn(arriving.Pieces[arrived++].Texture);
                continue;
            }

            Interlocked.Add(ref ready, -arriving.Bytes);
            Take(arriving);
            (arriving, arrived) = (null, 0);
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
        {
            while (Interlocked.Read(ref ready) > MostReady && !waiting.IsAddingCompleted)
                Thread.Sleep(1);

            var result = Draw(slot, scale);
            Interlocked.Add(ref ready, result.Bytes);
            finished.Enqueue(result);
        }
    }

    Finished Draw(PictureSlot slot, float scale)
    {
        const int worthKeeping = 8;
        try
        {
            var key = cache.KeyOf(slot.File, scale);
            var raster = cache.Find(key);
            if (raster is not null && slot.HasAlpha)
                return Finish(slot, scale, raster, null);

            var start = Environment.TickCount64;
            using var picture = Read(slot.File);
            if (raster is null)
            {
                raster = picture.Draw(scale);
                if (slot.File.IsTrimmed)
                    raster = raster.Trim();

                if (Environment.TickCount64 - start >= worthKeeping)
                    cache.Keep(key, raster);
            }

            return Finish(slot, scale, raster, slot.HasAlpha ? null : picture.DrawAlpha());
        }
        catch (Exception error)
        {
            return new Finished(slot, scale, [], default, default, null, error);
        }
    }

    /// <summary>One at a time: each fills a hundred times its size with what is rubbish a moment later, and the collector would stop the game for all of it at once.</summary>
    OpenPicture Read(PictureFile file)
    {
        lock (reading)
            return new OpenPicture(file);
    }

    Finished Finish(PictureSlot slot, float scale, Raster raster, AlphaMap? alpha)
    {
        var isPassing = Loading == PictureLoading.Beside;
        var pieces = slot.File.IsZoomed
            ? PicturePiece.Cut(slot.File.Place, raster, canBeCut: !slot.File.IsBent, hasCopies: IsSeenSmall(slot, scale), isPassing)
            : PicturePiece.Whole(slot.File.Place, raster, isPassing);
        return new Finished(slot, scale, pieces, raster.Frame, new Vector2(raster.Width, raster.Height), alpha, null);
    }

    /// <summary>Now, or when the camera goes away.</summary>
    bool IsSeenSmall(PictureSlot slot, float scale) => scale > MostWithoutCopies * loop.Stage.PixelsPerUnit || slot.Nearest < NearlyItsSize * scale;

    void Take(Finished result)
    {
        var (slot, scale, pieces, frame, size, alpha, error) = result;
        pending--;
        slot.IsWaiting = false;
        if (alpha is not null)
            slot.Alpha = alpha;

        if (error is not null)
        {
            Report(slot, error);
            return;
        }

        var sprite = slot.Sprite;
        sprite.Show(pieces);
        sprite.Frame = frame / new Vector4(size, size.X, size.Y);
        sprite.Rim = new Borders(frame.X / scale, frame.Y / scale, (size.X - frame.Z) / scale, (size.Y - frame.W) / scale);
        if (slot.Scale == 0)
            slots.Add(slot);

        slot.Scale = scale;

        // The window has changed its size while it was on its way.
        if (!slot.File.IsZoomed && scale != ScaleOf(slot))
            Fetch(slot);
    }

    /// <summary>What was seen lately is made anew for the new scale and shown as it is until then; the rest waits until it is drawn again.</summary>
    void Rescale()
    {
        foreach (var slot in slots.ToArray())
        {
            slot.Nearest = 0;
            if (slot.Scale == ScaleOf(slot))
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
            used += slot.Sprite.Bytes;

        var most = Budget * MathF.Max(1, loop.Stage.PixelsPerUnit * loop.Stage.PixelsPerUnit);
        if (used <= most)
            return;

        // Of a room that is left, what a camera came near to goes first: next time it may be seen from further away.
        foreach (var slot in slots.Where(slot => !IsSeen(slot)).OrderBy(slot => slot.DrawnIn).ThenByDescending(slot => slot.Scale).ToArray())
        {
            used -= slot.Sprite.Bytes;
            Clear(slot);
            if (used <= most)
                return;
        }
    }

    /// <summary>It is seen larger than its pixels allow, and can have more.</summary>
    internal bool IsTooSoft(PictureSlot slot) => slot.Nearest > slot.Scale * Softness && ScaleOf(slot) > slot.Scale;

    float ScaleOf(PictureSlot slot)
    {
        if (!slot.File.IsZoomed)
            return loop.Stage.PixelsPerUnit;

        var wanted = MathF.Max(UsualZoom * loop.Stage.PixelsPerUnit, MathF.Ceiling(slot.Nearest * 10 - 0.01f) / 10);
        return MathF.Min(wanted, MathF.Sqrt(MostPixels / (slot.Sprite.Size.X * slot.Sprite.Size.Y)));
    }

    bool IsSeen(PictureSlot slot) => FrameNumber - slot.DrawnIn < FramesBetweenClearings;

    void Clear(PictureSlot slot)
    {
        slots.Remove(slot);
        slot.Sprite.Show([]);
        (slot.Scale, slot.Nearest) = (0, 0);
    }

    static void Report(PictureSlot slot, Exception error)
    {
        if (!slot.IsBroken)
            Log.Error($"{slot.File.Place} cannot be drawn: {error.Message}");

        slot.IsBroken = true;
    }

    sealed record Finished(PictureSlot Slot, float Scale, PicturePiece[] Pieces, Vector4 Frame, Vector2 Size, AlphaMap? Alpha, Exception? Error)
    {
        public long Bytes { get; } = Pieces.Sum(static piece => piece.Texture.Bytes);
    }
}
