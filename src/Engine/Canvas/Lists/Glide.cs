namespace Petalwheel.Engine;

/// <summary>How scrolled content moves along one axis: under the finger, gliding on after it, and back from beyond its ends. All distances count from the start.</summary>
sealed class Glide
{
    /// <summary>Share of the speed that is left after a second.</summary>
    const float Slowing = 0.1f;

    /// <summary>How fast it springs back; larger is faster.</summary>
    const float Spring = 16;
    const float WheelSpeed = 14;
    const float Slowest = 4;

    /// <summary>How fast the speed follows that of the finger.</summary>
    const float Feeling = 20;

    float gripped, felt, speed, push;

    public bool IsMoving { get; private set; }

    public void Stop() => (IsMoving, speed, push) = (false, 0, 0);

    public void Grip(float offset)
    {
        Stop();
        gripped = felt = offset;
    }

    /// <summary>Follows the finger, more and more slowly beyond the ends. Answers the new offset.</summary>
    public float Drag(float by, float range, float room, ScrollEdge edge)
    {
        gripped += by;
        var beyond = gripped - Math.Clamp(gripped, 0, range);
        return edge switch
        {
            ScrollEdge.Free => gripped,
            ScrollEdge.Clamped => gripped -= beyond,
            _ => gripped - beyond + MathF.Sign(beyond) * room * (1 - 1 / (MathF.Abs(beyond) * 0.55f / MathF.Max(1, room) + 1)),
        };
    }

    /// <summary>Once a frame while it is held: learns how fast the finger is.</summary>
    public void Feel(float seconds)
    {
        if (seconds > 0)
            speed += ((gripped - felt) / seconds - speed) * (1 - MathF.Exp(-Feeling * seconds));

        felt = gripped;
    }

    public void LetGo(float seconds, bool glides)
    {
        if (gripped != felt)
            Feel(seconds);

        IsMoving = true;
        if (!glides)
            speed = 0;
    }

    /// <summary>Moves it on by so much, within its ends: the wheel.</summary>
    public void Push(float by)
    {
        (IsMoving, speed) = (true, 0);
        push += by;
    }

    /// <summary>Answers the offset so many seconds later.</summary>
    public float Move(float offset, float range, float seconds, ScrollEdge edge)
    {
        if (!IsMoving)
            return offset;

        var beyond = edge == ScrollEdge.Free ? 0 : offset - Math.Clamp(offset, 0, range);
        if (push != 0)
            return MovePushed(offset, range, seconds);

        if (beyond != 0 && edge == ScrollEdge.Elastic)
            return SpringBack(offset - beyond, beyond, seconds);

        offset += speed * (MathF.Pow(Slowing, seconds) - 1) / MathF.Log(Slowing);
        speed *= MathF.Pow(Slowing, seconds);
        if (edge == ScrollEdge.Clamped && offset != Math.Clamp(offset, 0, range))
            (offset, speed) = (Math.Clamp(offset, 0, range), 0);

        if (MathF.Abs(speed) < Slowest)
            Stop();

        return offset;
    }

    float MovePushed(float offset, float range, float seconds)
    {
        var step = push * (1 - MathF.Exp(-WheelSpeed * seconds));
        if (MathF.Abs(push) < 0.5f)
            step = push;

        push -= step;
        var next = Math.Clamp(offset + step, 0, range);
        if (push == 0 || next != offset + step)
            Stop();

        return next;
    }

    /// <summary>As a spring that just does not swing, exact for any length of frame.</summary>
    float SpringBack(float end, float beyond, float seconds)
    {
        var pull = speed + Spring * beyond;
        var fading = MathF.Exp(-Spring * seconds);
        var left = (beyond + pull * seconds) * fading;
        speed = (speed - Spring * pull * seconds) * fading;
        if (MathF.Abs(left) > 0.3f && left * beyond > 0)
            return end + left;

        Stop();
        return end;
    }
}
