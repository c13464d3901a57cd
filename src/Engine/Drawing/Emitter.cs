using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>So many at once, at a moment of each round.</summary>
[Record]
public sealed class Burst
{
    public float At { get; set; }
    public int Count { get; set; } = 10;
}

/// <summary>
/// Throws out small pictures that live for a while: petals, sparkles, dust. Sizes and speeds are units of its own space, so its scale counts.
/// Pairs of numbers are the least and the most; each piece takes something between.
/// </summary>
public sealed class Emitter : Visual, IAnimated
{
    const int MostPieces = 2000;

    [NotCopied] Piece[] pieces = [];
    [NotCopied] int count;
    [NotCopied] float clock, due;
    Vector3 lastPlace;

    public Sprite? Sprite { get; set; }

    /// <summary>Pictures that follow each other during a life, instead of one.</summary>
    public List<Sprite> Frames { get; set; } = [];

    /// <summary>Pieces a second.</summary>
    public float Rate { get; set; } = 10;
    public List<Burst> Bursts { get; set; } = [];

    /// <summary>Seconds of one round, and before the first.</summary>
    public float Duration { get; set; } = 5;
    public float Delay { get; set; }
    public bool Looped { get; set; } = true;

    public Vector2 Life { get; set; } = Vector2.One;
    public Vector2 Speed { get; set; } = Vector2.One;

    /// <summary>Width of a piece.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Degrees at birth, and degrees a second.</summary>
    public Vector2 Turn { get; set; }
    public Vector2 Spin { get; set; }

    /// <summary>Degrees, counter-clockwise from the right; pieces leave within half the spread to each side.</summary>
    public float Direction { get; set; } = 90;
    public float Spread { get; set; } = 360;

    /// <summary>Width and height of the area in which they are born.</summary>
    public Vector2 Birthplace { get; set; }

    /// <summary>Units a second by which they fall faster each second, and the share of speed that air takes from them each second.</summary>
    public float Gravity { get; set; }
    public float Drag { get; set; }

    /// <summary>One of these colours each, by chance.</summary>
    public List<Color> Tints { get; set; } = [];

    /// <summary>Colours one after the other during a life.</summary>
    public List<Color> Colors { get; set; } = [];
    public Curve? SizeOverLife { get; set; }
    public Curve? AlphaOverLife { get; set; }

    /// <summary>Pieces move along with the emitter instead of staying where they were born.</summary>
    public bool IsLocal { get; set; }

    /// <summary>Starts afresh whenever it becomes active.</summary>
    public bool Auto { get; set; } = true;
    public bool DestroyWhenFinished { get; set; }

    /// <summary>Throws its first burst wherever a piece of this one ends.</summary>
    public Emitter? AtEnd { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Pieces that can be seen now.</summary>
    public int Count => count;

    /// <summary>Starts every emitter on an object and below it, those on inactive ones too.</summary>
    public static void PlayAll(SceneObject thing) => thing.GetAllBelow<Emitter>().ForEach(static emitter => emitter.Play());

    /// <summary>Stops them; what is in the air lives on to its end.</summary>
    public static void StopAll(SceneObject thing) => thing.GetAllBelow<Emitter>().ForEach(static emitter => emitter.Stop());

    public void Play()
    {
        IsPlaying = true;
        count = 0;
        clock = -Delay;
        due = 0;
        lastPlace = Place.Position;
    }

    public void Stop() => IsPlaying = false;

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Loop.Animations.Add(this);
        if (Auto)
            Play();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Loop.Animations.Remove(this);
    }

    void IAnimated.Advance(double passed)
    {
        var seconds = (float)passed;
        Age(seconds);
        if (IsPlaying)
            Throw(seconds);

        lastPlace = Place.Position;
        if (DestroyWhenFinished && !IsPlaying && count == 0)
            Object.Destroy();
    }

    protected override void Paint(DrawList list, in Brush brush)
    {
        var own = brush;
        var here = brush.See(Place.Position);
        for (var i = 0; i < count; i++)
        {
            ref readonly var piece = ref pieces[i];
            var age = piece.Age / piece.Life;
            if (PictureAt(age) is not { } sprite)
                continue;

            var size = piece.Size * (float)(SizeOverLife?.At(age) ?? 1);
            var (sine, cosine) = MathF.SinCos((piece.Turn + piece.Spin * piece.Age) * MathF.PI / 180);
            own.Place = new Matrix3x2(size * cosine, size * sine, -size * sine, size * cosine, piece.At.X, piece.At.Y) * brush.Place;
            if (!IsLocal)
                own.Place.Translation += brush.See(piece.Origin) - here;

            own.Color = brush.Color * piece.Tint * ColorAt(age);
            list.Picture(own, sprite, Area.Around(new Vector2(1, sprite.Size.Y / sprite.Size.X)));
        }
    }

    void Age(float seconds)
    {
        var slower = MathF.Max(0, 1 - Drag * seconds);
        for (var i = count - 1; i >= 0; i--)
        {
            ref var piece = ref pieces[i];
            piece.Age += seconds;
            if (piece.Age < piece.Life)
            {
                piece.Speed = (piece.Speed - new Vector2(0, Gravity * seconds)) * slower;
                piece.At += piece.Speed * seconds;
                continue;
            }

            AtEnd?.BurstAt(piece.Origin, piece.At);
            pieces[i] = pieces[--count];
        }
    }

    void Throw(float seconds)
    {
        var start = MathF.Max(0, clock);
        clock += seconds;
        if (clock <= 0)
            return;

        due += Rate * MathF.Min(seconds, clock);
        var whole = (int)due;
        due -= whole;
        for (var i = 1; i <= whole; i++)
            Add(Vector3.Lerp(lastPlace, Place.Position, (float)i / whole), Vector2.Zero);

        ThrowBursts(start, clock);
        if (clock < Duration)
            return;

        if (!Looped)
        {
            Stop();
            return;
        }

        clock %= MathF.Max(Duration, 0.01f);
        ThrowBursts(0, clock);
    }

    void ThrowBursts(float from, float to)
    {
        foreach (var burst in Bursts)
        {
            for (var i = burst.At >= from && burst.At < to ? burst.Count : 0; i > 0; i--)
                Add(Place.Position, Vector2.Zero);
        }
    }

    void BurstAt(Vector3 origin, Vector2 at)
    {
        if (!IsRunning)
            return;

        for (var i = Bursts.Count > 0 ? Bursts[0].Count : 1; i > 0; i--)
            Add(origin, at);
    }

    void Add(Vector3 origin, Vector2 at)
    {
        if (count == MostPieces)
            return;

        if (count == pieces.Length)
            Array.Resize(ref pieces, Math.Max(16, count * 2));

        var random = Loop.Random;
        var angle = (Direction + (random.NextSingle() - 0.5f) * Spread) * MathF.PI / 180;
        pieces[count++] = new Piece
        {
            Origin = origin,
            At = at + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * Birthplace,
            Speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Between(Speed),
            Life = MathF.Max(0.01f, Between(Life)),
            Size = Between(Size),
            Turn = Between(Turn),
            Spin = Between(Spin),
            Tint = Tints.Count > 0 ? Tints[random.Next(Tints.Count)] : Color.White,
        };

        float Between(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();
    }

    Sprite? PictureAt(float age) => Frames.Count > 0 ? Frames[Math.Min((int)(age * Frames.Count), Frames.Count - 1)] : Sprite;

    Color ColorAt(float age)
    {
        var color = Color.White;
        if (Colors.Count > 0)
        {
            var at = age * (Colors.Count - 1);
            var first = Math.Min((int)at, Colors.Count - 1);
            color = Color.Between(Colors[first], Colors[Math.Min(first + 1, Colors.Count - 1)], at - first);
        }

        return AlphaOverLife is null ? color : color.WithAlpha(color.A * (float)AlphaOverLife.At(age));
    }

    struct Piece
    {
        public Vector3 Origin;
        public Vector2 At, Speed;
        public float Age, Life, Size, Turn, Spin;
        public Color Tint;
    }
}
