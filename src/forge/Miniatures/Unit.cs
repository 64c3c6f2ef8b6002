namespace Sandtable.Forge;

/// <summary>A unit type: its name in the atlas, its kind and the function that builds its miniature.</summary>
public sealed record Unit(string Name, UnitKind Kind, Action<Model, Pose> Build, bool HasGun = true)
{
    /// <summary>Frame names with their poses, for a unit in service.</summary>
    public IEnumerable<(string Name, Pose Pose)> Frames
    {
        get
        {
            yield return ("standby", new Pose());
            switch (Kind)
            {
                case UnitKind.Foot:
                    for (int step = 0; step < 4; step++) yield return ($"move{step}", new Pose(Stride: step / 4f));
                    break;
                case UnitKind.Aircraft:
                    yield return ("move0", new Pose(Stride: .4f));
                    break;
            }
            if (!HasGun) yield break;
            yield return ("attack0", new Pose(Recoil: 1));
            yield return ("attack1", new Pose(Recoil: .45f));
        }
    }

    /// <summary>The frames of its end. They are the same for every camp: fire leaves no paint.</summary>
    public IEnumerable<(string Name, Pose Pose)> WreckFrames
    {
        get
        {
            yield return ("died0", new Pose(Wreck: 1));
            if (Kind == UnitKind.Ship) yield return ("died1", new Pose(Wreck: 2));
        }
    }

    public Model Model(Pose pose, float yaw, Camp camp)
    {
        var model = new Model { Camp = camp };
        bool isMemorial = pose.IsWreck && Kind == UnitKind.Foot; // looks the same from everywhere
        using (model.At(yaw: isMemorial ? 0 : yaw))
        {
            if (pose.IsWreck) Wreckage.Build(model, this, pose);
            else Build(model, pose);
        }
        return model;
    }
}
