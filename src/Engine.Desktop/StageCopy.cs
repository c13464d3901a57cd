using Silk.NET.OpenGL;

namespace Petalwheel.Engine.Desktop;

/// <summary>Makes a small, soft copy of what the stage shows so far: halved again and again, and enlarged as often.</summary>
sealed class StageCopy(GL gl, TextureShelf shelf)
{
    /// <summary>In pixels: how wide the copy is in the end, and in between.</summary>
    const int Width = 80, Narrowest = 20;

    readonly List<(uint Texture, uint Buffer, int Width, int Height)> sheets = [];

    /// <summary>The last copy that was taken.</summary>
    public uint Texture { get; private set; }

    public uint Take(in PaintTarget window, Stage stage)
    {
        var from = window.PixelsOf(new Area(0, 0, stage.Size.X, stage.Size.Y));
        if (sheets.Count == 0)
        {
            for (var (width, height) = (from.Width / 2, from.Height / 2); sheets.Count == 0 || width >= Narrowest; (width, height) = (width / 2, height / 2))
            {
                var (texture, buffer) = shelf.MakeBuffer(Math.Max(1, width), Math.Max(1, height));
                sheets.Add((texture, buffer, Math.Max(1, width), Math.Max(1, height)));
            }
        }

        gl.Disable(EnableCap.ScissorTest);

        // Textures begin with their upper row, the window with its lowest.
        var (source, x, y, right, top) = (window.Buffer, from.X, from.Y + from.Height, from.X + from.Width, from.Y);
        foreach (var sheet in sheets)
        {
            Copy(source, (x, y, right, top), sheet);
            (source, x, y, right, top) = (sheet.Buffer, 0, 0, sheet.Width, sheet.Height);
        }

        var last = sheets.Count - 1;
        for (; last > 0 && sheets[last].Width < Width; last--)
            Copy(sheets[last].Buffer, (0, 0, sheets[last].Width, sheets[last].Height), sheets[last - 1]);

        gl.Enable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, window.Buffer);
        return Texture = sheets[last].Texture;
    }

    /// <summary>The window has another size.</summary>
    public void Free()
    {
        sheets.ForEach(sheet => shelf.Free(sheet.Texture, sheet.Buffer));
        sheets.Clear();
    }

    void Copy(uint source, (int X, int Y, int Right, int Top) part, (uint Texture, uint Buffer, int Width, int Height) to)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to.Buffer);
        gl.BlitFramebuffer(part.X, part.Y, part.Right, part.Top, 0, 0, to.Width, to.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }
}
