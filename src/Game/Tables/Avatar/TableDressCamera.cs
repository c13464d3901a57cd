/*
 * Holds the camera settings for looking at a dress; TableDress refers to a row by AvatarCameraId.
 */
namespace Petalwheel.Tables;

public sealed class TableDressCamera : TableRow<TableDressCamera, int>
{
    public float CameraEulerAngleX { get; private set; }
    public float CameraDistance { get; private set; }
    public float CameraWidth { get; private set; }
    public float CameraHeight { get; private set; }
    public string AniName { get; private set; } = "";
    public float Rotation { get; private set; }
    public float CameraTransitionTime { get; private set; }
    /// <summary>
    /// A list rather than a vector type, and empty by default, so its length matters to readers.
    /// </summary>
    public float[] BackgroudOffset { get; private set; } = [];
}
