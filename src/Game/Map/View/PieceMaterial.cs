namespace Petalwheel.Map;

/// <summary>What a piece of furniture is made of: each material sounds in its own way.</summary>
public enum PieceMaterial { Wood, Cloth, Glass, Metal, Stone, Water }
