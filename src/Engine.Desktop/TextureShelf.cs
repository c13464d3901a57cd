using Raylib_cs;

namespace Petalwheel.Engine.Desktop;

/// <summary>Holds the graphics card's copies of textures and sheets, and lets go of those that were dropped.</summary>
sealed unsafe class TextureShelf
{
    const int MinFilter = 0x2801, MagFilter = 0x2800, WrapAcross = 0x2802, WrapUpright = 0x2803;
    const int Linear = 0x2601, LinearOfCopies = 0x2703, ClampToEdge = 0x812F;

    readonly List<(Texture Texture, uint Buffer)> held = [];

    public long BytesSent { get; private set; }

    /// <summary>The handle of a texture whose pixels on the card are current.</summary>
    public uint Bring(Texture texture)
    {
        if (texture.Painter != this)
            Load(texture);
        else if (!texture.Changes.IsEmpty)
            Update(texture);

        return texture.Handle;
    }

    /// <summary>The buffer that draws onto a sheet's texture.</summary>
    public uint BufferOf(RenderSheet sheet)
    {
        var texture = sheet.Texture;
        if (texture.Painter == this)
            return held.Find(entry => entry.Texture == texture).Buffer;

        var (handle, buffer) = MakeBuffer(sheet.Width, sheet.Height);
        texture.MarkUploaded(this, handle);
        held.Add((texture, buffer));
        return buffer;
    }

    public static (uint Texture, uint Buffer) MakeBuffer(int width, int height)
    {
        var texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        SetFilter(texture, false);
        var buffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(buffer, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        return Rlgl.FramebufferComplete(buffer) ? (texture, buffer) : throw new WindowException($"The graphics driver cannot draw on a sheet of {width} x {height} pixels.");
    }

    /// <summary>Frees what was dropped.</summary>
    public void Tidy()
    {
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (!held[i].Texture.IsDropped)
                continue;

            Free(held[i]);
            held[i] = held[^1];
            held.RemoveAt(held.Count - 1);
        }
    }

    public void Clear()
    {
        held.ForEach(Free);
        held.Clear();
    }

    void Load(Texture texture)
    {
        uint handle;
        fixed (byte* pixels = texture.Pixels)
            handle = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, texture.Copies);

        SetFilter(handle, texture.Copies > 1);
        BytesSent += texture.Pixels.Length;
        texture.MarkUploaded(this, handle);
        held.Add((texture, 0));
    }

    /// <summary>Whole rows, since only these lie together.</summary>
    void Update(Texture texture)
    {
        fixed (byte* pixels = texture.Pixels)
        {
            foreach (var area in texture.Changes)
            {
                var rowLength = texture.Width * 4;
                Rlgl.UpdateTexture(texture.Handle, 0, area.Top, texture.Width, area.Height, PixelFormat.UncompressedR8G8B8A8, pixels + area.Top * rowLength);
                BytesSent += area.Height * rowLength;
            }
        }

        texture.MarkUploaded(this, texture.Handle);
    }

    static void SetFilter(uint handle, bool hasCopies)
    {
        Rlgl.TextureParameters(handle, MinFilter, hasCopies ? LinearOfCopies : Linear);
        Rlgl.TextureParameters(handle, MagFilter, Linear);
        Rlgl.TextureParameters(handle, WrapAcross, ClampToEdge);
        Rlgl.TextureParameters(handle, WrapUpright, ClampToEdge);
    }

    static void Free((Texture Texture, uint Buffer) entry)
    {
        if (entry.Buffer != 0)
            Rlgl.UnloadFramebuffer(entry.Buffer);

        Rlgl.UnloadTexture(entry.Texture.Handle);
    }
}
