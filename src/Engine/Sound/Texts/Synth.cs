namespace Petalwheel.Engine;

/// <summary>
/// A sound effect, written as text. Each line has an instrument and its notes; + joins notes to a chord, > slides:
/// <code>
/// harp C5+E5 G5 C6 every=0.06 length=0.4 volume=0.7
/// noise C8>C6 at=0.1 length=0.2
/// </code>
/// Further lines: room SHARE; echo SECONDS SHARE; vary SEMITONES for each play; loop SECONDS; like PATH SEMITONES takes over another effect, higher.
/// How loud it is stands there in a word: touch, answer (unless another one is written), reward or triumph.
/// </summary>
sealed class Synth : SoundRecipe
{
    /// <summary>Over so much time ears add up.</summary>
    const double Moment = 0.15;
    const double RoomTail = 0.7;
    const double DryTail = 0.15;
    const int Echoes = 4;
    const int DeepestLikeness = 8;

    /// <summary>What is heard with each touch is softest, and what a player waits for is loudest; in decibels.</summary>
    static readonly Dictionary<string, double> steps = new() { ["touch"] = -25, ["answer"] = -21, ["reward"] = -18, ["triumph"] = -15 };

    readonly List<(Timbre Timbre, Note Note)> notes = [];
    double room, echoAfter, echoShare, loop;

    public Synth(SoundFile file, Func<string, SoundFile?> find)
    {
        Volume = steps["answer"];
        Read(file, find, 0);
        var tail = room > 0 ? RoomTail : DryTail;
        var end = notes.Count == 0 ? tail : notes.Max(each => each.Note.At + Math.Max(each.Note.Length + tail, each.Timbre.SecondsOf(each.Note)));
        Length = LoopEnd = loop > 0 ? loop : end + echoAfter * Echoes;
    }

    public override Tape Make()
    {
        var tape = new Tape(Length + 1);
        foreach (var (timbre, note) in notes)
            timbre.Play(note, tape);

        if (echoShare > 0)
            AddEcho(tape);

        if (room > 0)
            Room.AddTo(tape, (float)room, 0.7f, RoomTail);

        if (loop > 0)
            Wrap(tape);

        tape.Cut(Tape.FrameAt(Length));
        Loudness.Bring(tape, Volume, Moment);
        return tape;
    }

    void Read(SoundFile file, Func<string, SoundFile?> find, double up, int depth = 0)
    {
        if (depth > DeepestLikeness)
            throw new FormatException("It is like a sound that is like itself");

        foreach (var (number, words) in SoundWords.Lines(file.Text))
        {
            try
            {
                switch (words[0])
                {
                    case "room":
                        room = SoundWords.Number(SoundWords.After(words, 1));
                        break;
                    case "echo":
                        (echoAfter, echoShare) = (SoundWords.Number(SoundWords.After(words, 1)), SoundWords.Number(SoundWords.After(words, 2)));
                        break;
                    case "vary":
                        Variation = SoundWords.Number(SoundWords.After(words, 1));
                        break;
                    case "loop":
                        loop = SoundWords.Number(SoundWords.After(words, 1), 0.05, 60);
                        break;
                    case var step when steps.ContainsKey(step):
                        Volume = steps[step];
                        break;
                    case "like":
                        var other = find(SoundWords.After(words, 1)) ?? throw new FormatException($"There is no sound {words[1]}");
                        Read(other, find, up + (words.Length > 2 ? SoundWords.Number(words[2]) : 0), depth + 1);
                        break;
                    default:
                        AddNotes(SoundWords.Timbre(words[0]), words.AsSpan(1), up);
                        break;
                }
            }
            catch (FormatException error) when (!error.Message.Contains(", line "))
            {
                throw SoundWords.Error(file, number, error.Message);
            }
        }
    }

    void AddNotes(Timbre timbre, ReadOnlySpan<string> words, double up)
    {
        var options = new Dictionary<string, double> { ["at"] = 0, ["length"] = 0.3, ["every"] = 0, ["volume"] = 0.5, ["side"] = 0 };
        var chords = new List<string>();
        foreach (var word in words)
        {
            if (!SoundWords.TakeOption(word, options))
                chords.Add(word);
        }

        foreach (var (index, chord) in chords.Index())
        {
            foreach (var tone in chord.Split('+'))
            {
                var way = tone.Split('>');
                var pitch = SoundWords.Pitch(way[0]);
                var slide = way.Length > 1 ? SoundWords.Pitch(way[1]).Semitones - pitch.Semitones : 0;
                var at = options["at"] + index * options["every"];
                notes.Add((timbre, new Note(at, options["length"], pitch + up, slide, (float)options["volume"], (float)options["side"])));
            }
        }
    }

    void AddEcho(Tape tape)
    {
        var distance = Tape.FrameAt(echoAfter) * 2;
        var samples = tape.At(0, Tape.FrameAt(Length));
        for (var i = distance; i < samples.Length; i++)
            samples[i] += samples[i - distance] * (float)echoShare;
    }

    /// <summary>What rings on after the end of a loop belongs over its beginning; what falls silent before it stays so until then.</summary>
    void Wrap(Tape tape)
    {
        var end = Tape.FrameAt(loop) * 2;
        var samples = tape.At(0, Math.Max(tape.Frames, end / 2));
        for (var i = end; i < samples.Length; i++)
            samples[i % end] += samples[i];
    }
}
