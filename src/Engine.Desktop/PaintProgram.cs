/*
 * Builds one OpenGL program from the shared vertex shader and one of three fragment shaders, then
 * feeds it the uniforms that place, clip and light what is drawn. Painter makes one of each form
 * and picks per step: the full one when a shape clip or sweep is present, the toned one when the
 * step may be greyed or flash, otherwise the plain one. Use must come before the setters, because
 * OpenGL writes uniforms to the program in use. Each instance remembers its last view and clips,
 * so repeated values cost no call.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Petalwheel.Engine.Desktop;

/// <summary>The shader in its three forms: the shortest for nearly everything, one that also greys and flashes, and one that knows round clips and flowing light too.</summary>
sealed class PaintProgram
{
    /// <summary>
    /// The locations 0 to 3 must match the vertex attributes that Painter describes. With group.z
    /// at 1 the texture place comes from the position on the target, -1 to 1 becoming 0 to 1, plus
    /// the shift; the vertex's own spot is then ignored.
    /// </summary>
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
        uniform sampler2D picture;
        out vec4 result;
        void main()
        {
            result = texture(picture, uv) * tint;
        }
        """;

    /// <summary>
    /// Greying comes before the tint, so the tint keeps its colour. The flash moves rgb towards
    /// alpha, which is white in premultiplied colour: red 0.1 at alpha 0.5 with fx.y 0.5 becomes
    /// 0.3.
    /// </summary>
    const string Toned = """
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

    /// <summary>
    /// clip measures the distance to a rounded rectangle, negative inside, and clipEdge.y turns it
    /// into pixels, so the edge fades over one pixel and is 0.5 on the line. A negative factor
    /// swaps inside and outside, which makes a hole. For ShapeClip.None the factor is 0 and the
    /// lower bound 1, so the result is 1 everywhere. The minimum of 0.0001 keeps the two limits of
    /// smoothstep apart.
    /// </summary>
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

    readonly GL gl;
    readonly uint id;
    readonly int view, group, clipX, clipY, clipShape, clipEdge, sweepX, sweepY, sweep;

    // What the card knows already.
    (Vector4 View, Vector2? Shift) place;
    (ShapeClip First, ShapeClip Second) clips;

    PaintProgram(GL gl, string pixels)
    {
        this.gl = gl;
        id = gl.CreateProgram();
        // Compile does not look at the outcome: a shader that failed to compile also makes linking
        // fail, which the status check below catches.
        var parts = (Corners: Compile(ShaderType.VertexShader, Corners), Pixels: Compile(ShaderType.FragmentShader, pixels));
        gl.AttachShader(id, parts.Corners);
        gl.AttachShader(id, parts.Pixels);
        gl.LinkProgram(id);
        gl.DeleteShader(parts.Corners);
        gl.DeleteShader(parts.Pixels);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new WindowException($"The graphics driver refuses the game's shader. OpenGL 3.3 is needed. {gl.GetProgramInfoLog(id)}");

        // Locations exist only after linking. Those a form lacks, such as clipX in the plain one,
        // come back as -1, and OpenGL ignores writes to that.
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

    public static PaintProgram MakePlain(GL gl) => new(gl, Plain);
    public static PaintProgram MakeToned(GL gl) => new(gl, Toned);
    public static PaintProgram MakeFull(GL gl) => new(gl, Full);

    /// <summary>It draws from now on; all below is for the program that does.</summary>
    public void Use() => gl.UseProgram(id);

    /// <param name="shift">For a group: how far from its own place it lies on its sheet, as a share of that.</param>
    public void SetView(Vector4 value, Vector2? shift)
    {
        // Uniforms belong to the program and outlast a switch to another, so this memory stays
        // right. It starts at default, matching the zeros that linking leaves.
        if (place == (value, shift))
            return;

        place = (value, shift);
        gl.Uniform4(view, value);
        // A shift of zero is not the same as none: it still reads the texture by position.
        gl.Uniform3(group, new Vector3(shift ?? default, shift is null ? 0 : 1));
    }

    public void SetClips(in ShapeClip first, in ShapeClip second)
    {
        if (clips == (first, second))
            return;

        clips = (first, second);
        // Six numbers fill both elements of the array, the first clip at index 0, the second at 1.
        gl.Uniform3(clipX, [first.X.X, first.X.Y, first.X.Z, second.X.X, second.X.Y, second.X.Z]);
        gl.Uniform3(clipY, [first.Y.X, first.Y.Y, first.Y.Z, second.Y.X, second.Y.Y, second.Y.Z]);
        gl.Uniform4(clipShape, [first.Shape.X, first.Shape.Y, first.Shape.Z, first.Shape.W, second.Shape.X, second.Shape.Y, second.Shape.Z, second.Shape.W]);
        gl.Uniform4(clipEdge, [first.Edge.X, first.Edge.Y, first.Edge.Z, first.Edge.W, second.Edge.X, second.Edge.Y, second.Edge.Z, second.Edge.W]);
    }

    /// <summary>Where the band of light is, and the way from the stage to the picture that it runs over.</summary>
    public void SetSweep(Vector4 band, Matrix3x2 way)
    {
        // Each vector holds one column of the matrix, so its dot product with (x, y, 1) gives one
        // transformed coordinate.
        gl.Uniform3(sweepX, new Vector3(way.M11, way.M21, way.M31));
        gl.Uniform3(sweepY, new Vector3(way.M12, way.M22, way.M32));
        gl.Uniform4(sweep, band);
    }

    public void Unload() => gl.DeleteProgram(id);

    int Find(string name) => gl.GetUniformLocation(id, name);

    uint Compile(ShaderType type, string code)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, code);
        gl.CompileShader(shader);
        return shader;
    }
}

/// <summary>A clip that the shader computes: turned, round or a hole.</summary>
readonly record struct ShapeClip(Vector3 X, Vector3 Y, Vector4 Shape, Vector4 Edge)
{
    /// <summary>Lets everything through.</summary>
    public static readonly ShapeClip None = new(default, default, new Vector4(0, 0, 1, 1), new Vector4(0, 0, 1, 0));
}
