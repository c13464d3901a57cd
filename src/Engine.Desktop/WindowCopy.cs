using Silk.NET.OpenGL;

namespace Petalwheel.Engine.Desktop;

/// <summary>Holds what the window shows while only parts of it are painted: no system promises what the window itself still has.</summary>
sealed class WindowCopy(GL gl, TextureShelf shelf)
{
    (uint Texture, uint Buffer) sheet;

    /// <summary>It is the same as what the window shows.</summary>
    public bool IsCurrent { get; private set; }

    /// <summary>The buffer to paint on.</summary>
    public uint Take(int width, int height)
    {
        if (sheet == default)
            sheet = shelf.MakeBuffer(width, height);

        return sheet.Buffer;
    }

    public void Show(int width, int height)
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, sheet.Buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        IsCurrent = true;
    }

    /// <summary>The window has been painted without it.</summary>
    public void Miss() => IsCurrent = false;

    /// <summary>The window has another size.</summary>
    public void Free()
    {
        if (sheet != default)
            shelf.Free(sheet.Texture, sheet.Buffer);

        (sheet, IsCurrent) = (default, false);
    }
}
