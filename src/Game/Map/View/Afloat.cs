using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Lies on the water and rocks with it. Things in different places do not rock in step.</summary>
public sealed class Afloat : Component
{
    /// <summary>How far it rises and sinks, in the world, and how far it leans over, in degrees.</summary>
    public float Height = 0.035f, Roll = 1.4f, SecondsPerWave = 3.4f;

    [NotCopied] Vector3 rest;
    [NotCopied] float wave;

    protected override void OnCreated()
    {
        rest = Place.LocalPosition;
        wave = rest.X + rest.Z;
    }

    protected override void Update()
    {
        wave = (wave + (float)Clocks.GameStep * MathF.Tau / SecondsPerWave) % MathF.Tau;
        Place.LocalPosition = rest with { Y = rest.Y + Height * MathF.Sin(wave) };
        Place.LocalTurn = new Vector3(0, 0, Roll * MathF.Cos(wave));
    }
}
