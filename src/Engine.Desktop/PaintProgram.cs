using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Petalwheel.Engine.Desktop;

/// <summary>The shader in its two forms: a short one for nearly everything, and one that also knows round clips and flowing light.</summary>
sealed unsafe class PaintProgram
{
    const string Corners = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 spot;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 effects;
        uniform vec4 view;
        uniform vec3 group;
        out vec2 at;
        out vec2 uv;
        out vec4 tint;
        out vec4 fx;
        void main()
        {
            gl_Position = vec4(place * view.xy + view.zw, 0.0, 1.0);
            at = place;
            uv = group.z > 0.5 ? gl_Position.xy * 0.5 + 0.5 + group.xy : spot;
            tint = color;
            fx = effects;
        }
        """;

    const string Plain = """
        #version 330
        in vec2 uv;
        in vec4 tint;
        in vec4 fx;
        uniform sampler2D picture;
        out vec4 result;
        void main()
        {
            vec4 texel = texture(picture, uv);
            texel.rgb = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.30, 0.59, 0.11))), fx.x);
            result = texel * tint;
            result.rgb += (result.a - result.rgb) * fx.y;
        }
        """;

    const string Full = """
        #version 330
        in vec2 at;
        in vec2 uv;
        in vec4 tint;
        in vec4 fx;
        uniform sampler2D picture;
        uniform vec3 clipX[2];
        uniform vec3 clipY[2];
        uniform vec4 clipShape[2];
        uniform vec4 clipEdge[2];
        uniform vec3 sweepX;
        uniform vec3 sweepY;
        uniform vec4 sweep;
        out vec4 result;

        float clip(int i)
        {
            vec3 p = vec3(at, 1.0);
            vec2 q = abs(vec2(dot(p, clipX[i]), dot(p, clipY[i])) - clipShape[i].xy) - clipShape[i].zw + clipEdge[i].x;
            float distance = length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - clipEdge[i].x;
            return clamp(0.5 - distance * clipEdge[i].y, clipEdge[i].z, 1.0);
        }

        void main()
        {
            vec4 texel = texture(picture, uv);
            texel.rgb = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.30, 0.59, 0.11))), fx.x);
            result = texel * tint;
            result.rgb += (result.a - result.rgb) * fx.y;
            vec3 p = vec3(at, 1.0);
            float away = abs(dot(vec2(dot(p, sweepX), dot(p, sweepY)), sweep.xy) - sweep.w);
            result.rgb += (result.a - result.rgb) * fx.z * 0.6 * (1.0 - smoothstep(0.0, max(sweep.z, 0.0001), away));
            result *= clip(0) * clip(1);
        }
        """;

    readonly int view, group, clipX, clipY, clipShape, clipEdge, sweepX, sweepY, sweep;

    PaintProgram(string pixels)
    {
        fixed (byte* vertexCode = Text(Corners), pixelCode = Text(pixels))
            Id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)pixelCode);

        if (Id == 0 || Id == Rlgl.GetShaderIdDefault())
            throw new WindowException("The graphics driver refuses the game's shader; the log says why. OpenGL 3.3 is needed.");

        view = Find("view");
        group = Find("group");
        clipX = Find("clipX");
        clipY = Find("clipY");
        clipShape = Find("clipShape");
        clipEdge = Find("clipEdge");
        sweepX = Find("sweepX");
        sweepY = Find("sweepY");
        sweep = Find("sweep");
    }

    public uint Id { get; }

    public static PaintProgram MakePlain() => new(Plain);
    public static PaintProgram MakeFull() => new(Full);

    /// <summary>The program must be enabled for this and all below.</summary>
    /// <param name="shift">For a group: how far from its own place it lies on its sheet, as a share of that.</param>
    public void SetView(Vector4 value, Vector2? shift)
    {
        var place = new Vector3(shift ?? default, shift is null ? 0 : 1);
        Rlgl.SetUniform(view, &value, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(group, &place, (int)ShaderUniformDataType.Vec3, 1);
    }

    public void SetClips(in ShapeClip first, in ShapeClip second)
    {
        Vector3* x = stackalloc Vector3[] { first.X, second.X };
        Vector3* y = stackalloc Vector3[] { first.Y, second.Y };
        Vector4* shape = stackalloc Vector4[] { first.Shape, second.Shape };
        Vector4* edge = stackalloc Vector4[] { first.Edge, second.Edge };
        Rlgl.SetUniform(clipX, x, (int)ShaderUniformDataType.Vec3, 2);
        Rlgl.SetUniform(clipY, y, (int)ShaderUniformDataType.Vec3, 2);
        Rlgl.SetUniform(clipShape, shape, (int)ShaderUniformDataType.Vec4, 2);
        Rlgl.SetUniform(clipEdge, edge, (int)ShaderUniformDataType.Vec4, 2);
    }

    /// <summary>Where the band of light is, and the way from the stage to the picture that it runs over.</summary>
    public void SetSweep(Vector4 band, Matrix3x2 way)
    {
        var (x, y) = (new Vector3(way.M11, way.M21, way.M31), new Vector3(way.M12, way.M22, way.M32));
        Rlgl.SetUniform(sweepX, &x, (int)ShaderUniformDataType.Vec3, 1);
        Rlgl.SetUniform(sweepY, &y, (int)ShaderUniformDataType.Vec3, 1);
        Rlgl.SetUniform(sweep, &band, (int)ShaderUniformDataType.Vec4, 1);
    }

    public void Unload() => Rlgl.UnloadShaderProgram(Id);

    int Find(string name)
    {
        fixed (byte* text = Text(name))
            return Rlgl.GetLocationUniform(Id, (sbyte*)text);
    }

    static byte[] Text(string text) => Encoding.ASCII.GetBytes(text + '\0');
}

/// <summary>A clip that the shader computes: turned, round or a hole.</summary>
readonly record struct ShapeClip(Vector3 X, Vector3 Y, Vector4 Shape, Vector4 Edge)
{
    /// <summary>Lets everything through.</summary>
    public static readonly ShapeClip None = new(default, default, new Vector4(0, 0, 1, 1), new Vector4(0, 0, 1, 0));
}
