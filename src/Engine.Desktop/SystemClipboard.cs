/*
 * Hands each read and write of the text to Raylib's clipboard.
 */
using Raylib_cs;

namespace Petalwheel.Engine.Desktop;

sealed class SystemClipboard : Clipboard
{
    public override string Text
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }
}
