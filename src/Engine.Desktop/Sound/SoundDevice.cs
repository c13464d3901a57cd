using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Petalwheel.Engine.Desktop;

/// <summary>Lets a speaker be heard, on a thread of its own. Where there is no sound device, it does nothing.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>How much is handed over at once: little enough that a tap is heard at once.</summary>
    const int Frames = 1024;

    readonly Mixer mixer;
    readonly Thread? thread;
    volatile bool isClosing;

    public SoundDevice(Speaker speaker)
    {
        mixer = speaker.Mixer;
        if (OperatingSystem.IsLinux())
            HushSystem();

        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("There is no sound device: the game plays in silence.");
            return;
        }

        mixer.IsHeard = true;
        thread = new Thread(Feed) { IsBackground = true, Name = "sound", Priority = ThreadPriority.Highest };
        thread.Start();
    }

    public void Dispose()
    {
        isClosing = true;
        thread?.Join();
        mixer.IsHeard = false;
        if (Raylib.IsAudioDeviceReady())
            Raylib.CloseAudioDevice();
    }

    void Feed()
    {
        Raylib.SetAudioStreamBufferSizeDefault(Frames);
        var stream = Raylib.LoadAudioStream((uint)Mixer.Rate, 32, 2);
        Raylib.PlayAudioStream(stream);
        var samples = new float[Frames * 2];
        while (!isClosing)
        {
            if (!Raylib.IsAudioStreamProcessed(stream))
            {
                Thread.Sleep(2);
                continue;
            }

            mixer.Fill(samples);
            fixed (float* data = samples)
                Raylib.UpdateAudioStream(stream, data, Frames);
        }

        Raylib.UnloadAudioStream(stream);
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
}
