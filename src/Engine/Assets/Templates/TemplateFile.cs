using System.Xml;
using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>The XML of a template or theme as it stands in its file.</summary>
sealed class TemplateFile
{
    TemplateFile(AssetFile file, XElement? root) => (Path, Place, Root) = (file.Path, file.Place, root);

    public string Path { get; }
    public string Place { get; }

    /// <summary>None when the file is no XML at all.</summary>
    public XElement? Root { get; }

    public string Name => AssetFile.NameOf(Path);

    public static TemplateFile Read(AssetFile file, Action<string> report)
    {
        try
        {
            using var content = file.Open();
            var document = XDocument.Load(content, LoadOptions.SetLineInfo);
            var read = new TemplateFile(file, document.Root);
            document.AddAnnotation(read);
            return read;
        }
        catch (XmlException error)
        {
            report($"{file.Place}, line {error.LineNumber}: {error.Message}");
            return new TemplateFile(file, null);
        }
    }

    /// <summary>"File, line 12: " for a thing that was written there.</summary>
    public static string PlaceOf(XObject written) => $"{written.Document?.Annotation<TemplateFile>()?.Place}, line {((IXmlLineInfo)written).LineNumber}: ";
}
