using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>The C library of Linux keeps for later what was freed, hundreds of megabytes where many pictures are made. Other systems need no telling.</summary>
static unsafe class LibraryMemory
{
    /// <summary>From now on large pieces go back to the system as soon as they are freed, and the threads share what is kept of small ones.</summary>
    public static void KeepNothingLarge()
    {
        const int leastOfItsOwn = -3, large = 256 * 1024, mostStores = -8;
        if (Find("mallopt") is not (var found and not 0))
            return;

        var set = (delegate* unmanaged<int, int, int>)found;
        set(leastOfItsOwn, large);
        set(mostStores, 2);
    }

    /// <summary>Gives back what lies free between the small pieces.</summary>
    public static void Trim()
    {
        if (Find("malloc_trim") is var trim and not 0)
            ((delegate* unmanaged<nint, int>)trim)(0);
    }

    static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;
}
