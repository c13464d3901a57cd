using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>The C library of Linux keeps for later what was freed, hundreds of megabytes where many pictures are made. Other systems need no telling.</summary>
static unsafe class LibraryMemory
{
    /// <summary>From now on large pieces go back to the system as soon as they are freed.</summary>
    public static void KeepNothingLarge()
    {
        const int leastOfItsOwn = -3, large = 256 * 1024;
        if (Find("mallopt") is var set and not 0)
            ((delegate* unmanaged<int, int, int>)set)(leastOfItsOwn, large);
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
