using System.Buffers;
using System.IO.Compression;

namespace Petalwheel.Server.Saves;

/// <summary>A text in UTF-8 as the database keeps it: compressed, and the same to the byte when unpacked.</summary>
readonly record struct PackedText(byte[] Bytes, int Size)
{
    const int Quality = 3, Window = 20;

    public static PackedText Pack(ReadOnlySpan<byte> text)
    {
        var room = ArrayPool<byte>.Shared.Rent(BrotliEncoder.GetMaxCompressedLength(text.Length));
        try
        {
            if (!BrotliEncoder.TryCompress(text, room, out var length, Quality, Window))
                throw new InvalidOperationException("The text cannot be compressed.");
            return new PackedText(room[..length], text.Length);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(room);
        }
    }

    public RentedText Unpack()
    {
        var text = new RentedText(Size);
        if (!BrotliDecoder.TryDecompress(Bytes, text.Room, out var length) || length != Size)
            throw new InvalidDataException("A stored text is damaged.");
        text.Length = length;
        return text;
    }
}

/// <summary>A long text in a borrowed buffer, so that it burdens nobody who shares the process.</summary>
sealed class RentedText(int capacity) : IDisposable
{
    byte[]? room = ArrayPool<byte>.Shared.Rent(Math.Max(capacity, 1));

    public Span<byte> Room => room;
    public int Length { get; set; }
    public ReadOnlySpan<byte> Utf8 => room.AsSpan(0, Length);

    public void Dispose()
    {
        if (room is not null)
            ArrayPool<byte>.Shared.Return(room);
        room = null;
    }
}
