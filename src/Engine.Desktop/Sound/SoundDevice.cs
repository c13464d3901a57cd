using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Petalwheel.Engine.Desktop;

/// <summary>Lets a game be heard, on a thread of the system's. Where there is no sound device, it does nothing.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>Seconds until it is looked again whether the system has any sound device left.</summary>
    const double BetweenLooks = 2;

    readonly GameLoop loop;
    readonly Mixer mixer;
    readonly GCHandle self;
    readonly float[] samples = new float[8192];
    SDL_AudioStream* stream;
    double nextLook;

    public SoundDevice(GameLoop loop)
    {
        (this.loop, mixer, self) = (loop, loop.Speaker.Mixer, GCHandle.Alloc(this));
        if (OperatingSystem.IsLinux())
            HushSystem();

        Open();
        mixer.IsHeard = stream != null;
        if (mixer.IsHeard)
            loop.Join(FramePhase.Animation, Watch);
        else
            Log.Info("There is no sound device: the game plays in silence.");
    }

    public void Dispose()
    {
        mixer.IsHeard = false;
        Close();
        self.Free();
    }

    /// <summary>A sound service that starts anew knows nothing of us: we have to come again. Until then sounds run on unheard.</summary>
    void Watch()
    {
        if (!mixer.IsHeard)
            return;

        if (stream == null)
            mixer.Fill(samples.AsSpan(0, Math.Min(samples.Length, 2 * (int)(loop.Clocks.RealStep * Mixer.Rate))));

        if (loop.Clocks.Real < nextLook)
            return;

        nextLook = loop.Clocks.Real + BetweenLooks;
        if (stream != null && HasDevices())
            return;

        Close();
        Open();
    }

    static bool HasDevices()
    {
        using var devices = SDL_GetAudioPlaybackDevices();
        return devices is { Count: > 0 };
    }

    void Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return;

        var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Feed, GCHandle.ToIntPtr(self));
        if (stream == null)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        else
            SDL_ResumeAudioStreamDevice(stream);
    }

    void Close()
    {
        if (stream == null)
            return;

        SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>The system's sound library complains at length about each device that is not there; one sentence of ours is enough.</summary>
    static void HushSystem()
    {
        try
        {
            SetErrorHandler(&Ignore);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then there is nothing to hush.
        }
    }

    [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    static extern int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format)
    {
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint device, SDL_AudioStream* stream, int missing, int total)
    {
        var self = (SoundDevice)GCHandle.FromIntPtr(device).Target!;
        for (var left = missing / sizeof(float); left > 0; left -= self.samples.Length)
        {
            var part = self.samples.AsSpan(0, Math.Min(self.samples.Length, left));
            self.mixer.Fill(part);
            fixed (float* data = part)
                SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(float));
        }
    }
}
