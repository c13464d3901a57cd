namespace Petalwheel.Server.Rankings;

/// <summary>When a level may pay again in the same run.</summary>
enum LevelRule
{
    /// <summary>Never.</summary>
    Once,

    /// <summary>Always: the game sends one score for each thing collected in it.</summary>
    Always,

    /// <summary>Not while it is among the last five. Levels are drawn by lot and may honestly come back; level 0 mends a gap and always counts.</summary>
    AfterOthers,
}
