using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Copies scene objects. Where that fails, it is logged and there is no copy: the one who asked can go on without.</summary>
public static class GameInstantiate
{
    static bool isRecord;

    /// <summary>For people who look for what is copied too often: development builds log every copy.</summary>
    public static void SetRecord(bool on) => isRecord = on;

    /// <param name="worldPositionStays">the copy stands where the template stands, whatever its parent</param>
    public static SceneObject? Instantiate(SceneObject? template, SceneObject? parent = null, bool worldPositionStays = false)
    {
        if (!template.Alive())
        {
            Debug.LogError("Instantiate Error: there is no template");
            return null;
        }
        if (isRecord && GameDefine.LogEnabled) Debug.LogError("Instantiate Error " + template.Name);
        try { return template.Copy(parent, worldPositionStays); }
        catch (Exception failure)
        {
            Log.Exception(failure, "copying " + template.Name);
            return null;
        }
    }

    /// <param name="rotation">degrees around each axis</param>
    public static SceneObject? Instantiate(SceneObject? template, Vector3 position, Vector3 rotation, SceneObject? parent = null)
    {
        var copy = Instantiate(template, parent);
        if (copy != null) (copy.Box.WorldPosition, copy.Box.WorldRotation) = (position, rotation);
        return copy;
    }
}
