/*
 * Puts a texture on the graphics card when it is first asked for, and afterwards sends only the
 * rectangles that changed. A texture's Painter tells whether this shelf has it already. The list
 * holds sheets with their framebuffer and loaded textures with buffer 0, until Tidy or Clear frees
 * them. What other callers get from MakeBuffer is not in the list, so they have to give it back
 * through Free.
 */
using Silk.NET.OpenGL;

namespace Petalwheel.Engine.Desktop;

/// <summary>Holds the graphics card's copies of textures and sheets, and lets go of those that were dropped.</summary>
sealed unsafe class TextureShelf(GL gl)
{
    readonly List<(Texture Texture, uint Buffer)> held = [];

    /// <summary>
    /// Counts the pixels that Load and Update send; the empty storage of MakeBuffer adds nothing.
    /// </summary>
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

        // The sheet gets empty storage and no pixels are sent. Marking it lets the next call find
        // the buffer in the list.
        var (handle, buffer) = MakeBuffer(sheet.Width, sheet.Height);
        texture.MarkUploaded(this, handle);
        held.Add((texture, buffer));
        return buffer;
    }

    /// <summary>The new buffer is the one that is drawn on.</summary>
    public (uint Texture, uint Buffer) MakeBuffer(int width, int height)
    {
        var texture = MakeTexture(copies: 1);
        // MakeTexture has left its texture bound, and Send writes to whichever is bound. Null
        // reserves storage without filling it: the contents are undefined until something is
        // drawn.
        Send(0, width, height, null);
        var buffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
        return gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) == GLEnum.FramebufferComplete ? (texture, buffer)
            : throw new WindowException($"The graphics driver cannot draw on a sheet of {width} x {height} pixels.");
    }

    public void Free(uint texture, uint buffer = 0)
    {
        if (buffer != 0)
            gl.DeleteFramebuffer(buffer);

        gl.DeleteTexture(texture);
    }

    /// <summary>Frees what was dropped.</summary>
    public void Tidy()
    {
        // Backwards, because the last entry fills the gap: it has been looked at already, so none
        // is skipped.
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (!held[i].Texture.IsDropped)
                continue;

            Free(held[i].Texture.Handle, held[i].Buffer);
            held[i] = held[^1];
            held.RemoveAt(held.Count - 1);
        }
    }

    public void Clear()
    {
        held.ForEach(entry => Free(entry.Texture.Handle, entry.Buffer));
        held.Clear();
    }

    void Load(Texture texture)
    {
        var handle = MakeTexture(texture.Copies);
        fixed (byte* pixels = texture.Pixels)
        {
            var next = pixels;
            var (width, height) = (texture.Width, texture.Height);
            // The copies lie back to back, four bytes a pixel: 4 x 2 with three copies takes 32, 8
            // and 4 bytes. No side falls below 1, so 2 x 1 is followed by 1 x 1.
            for (var copy = 0; copy < texture.Copies; copy++)
            {
                Send(copy, width, height, next);
                next += width * height * 4;
                (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            }
        }

        BytesSent += texture.Pixels.Length;
        texture.MarkUploaded(this, handle);
        held.Add((texture, 0));
    }

    /// <summary>
    /// Writes into the storage that is there already; the handle stays, so the list needs no new
    /// entry.
    /// </summary>
    void Update(Texture texture)
    {
        gl.BindTexture(TextureTarget.Texture2D, texture.Handle);
        foreach (var ((left, top, width, height), changed) in texture.Changes)
        {
            fixed (byte* pixels = changed)
                gl.TexSubImage2D(TextureTarget.Texture2D, 0, left, top, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);

            BytesSent += changed.Length;
        }

        texture.MarkUploaded(this, texture.Handle);
    }

    /// <param name="copies">It holds so many, each half as large as the one before.</param>
    uint MakeTexture(int copies)
    {
        var handle = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, handle);
        Set(TextureParameterName.TextureMinFilter, copies > 1 ? GLEnum.LinearMipmapLinear : GLEnum.Linear);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        // Without this limit OpenGL expects copies down to 1 x 1, and a shorter row would count as
        // incomplete under the mipmap filter.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, copies - 1);
        return handle;
    }

    void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);

    void Send(int copy, int width, int height, byte* pixels) =>
        gl.TexImage2D(TextureTarget.Texture2D, copy, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
}
