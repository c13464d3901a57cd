using System.Buffers;
using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>
/// Room for pixels that are soon somewhere else, outside of what the collector clears up: hundreds of megabytes of it would stop the game. Whoever has it last gives it
/// back; what is forgotten goes as everything does.
/// </summary>
sealed unsafe class PixelMemory : MemoryManager<byte>
{
    readonly int length;
    readonly Room room;

    PixelMemory(int length) => (this.length, room) = (length, new Room(length));

    /// <summary>All clear.</summary>
    public static Memory<byte> Take(int length) => new PixelMemory(length).Memory;

    /// <summary>Nobody reads or writes it any more. Leaves alone what was not taken here.</summary>
    public static void GiveBack(Memory<byte> memory)
    {
        if (MemoryMarshal.TryGetMemoryManager<byte, PixelMemory>(memory, out var taken))
            taken.room.Dispose();
    }

    public override Span<byte> GetSpan() => new(room.Start, length);

    public override MemoryHandle Pin(int elementIndex = 0) => new((byte*)room.Start + elementIndex);

    public override void Unpin()
    {
    }

    protected override void Dispose(bool disposing) => room.Dispose();

    sealed class Room : SafeHandle
    {
        public Room(int length) : base(0, ownsHandle: true) => SetHandle((nint)NativeMemory.AllocZeroed((nuint)length));

        public void* Start => IsClosed ? throw new ObjectDisposedException(nameof(PixelMemory)) : (void*)handle;

        public override bool IsInvalid => handle == 0;

        protected override bool ReleaseHandle()
        {
            NativeMemory.Free((void*)handle);
            return true;
        }
    }
}
