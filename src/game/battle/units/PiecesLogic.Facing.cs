using System.Numerics;

namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>The figure is drawn mirrored.</summary>
    public bool mMirrored;
    /// <summary>The figure's clips, if the unit has a figure.</summary>
    public ClipPlayer? m_spineAnimation;

    /// <summary>The clip that shows now, such as "move2".</summary>
    public string clipName => mCurrentAnima + CurDirection switch
    {
        (int)direction.direction_downright or (int)direction.direction_downleft => "1",
        (int)direction.direction_right or (int)direction.direction_left => "3",
        _ => "2",
    };

    public void LookAt(Vector3 position)
    {
        CurDirection = getLookAtDirForRoll(position);
        flushDirectionRender();
    }

    /// <summary>Which of the six facings points at a place on the board.</summary>
    public int getLookAtDirForRoll(Vector3 position)
    {
        Vector3 way = position - Node.Position;
        bool level = Math.Abs(way.Z) <= 1e-5f;
        return (int)(way.X >= 0
            ? level ? direction.direction_right : way.Z > 0 ? direction.direction_upright : direction.direction_downright
            : level ? direction.direction_left : way.Z > 0 ? direction.direction_upleft : direction.direction_downleft);
    }

    public void flushDirectionRender()
    {
        if (getPieceType() == pieces_type.pieces_type_seaport) return;
        mMirrored = CurDirection is (int)direction.direction_upright or (int)direction.direction_downleft or (int)direction.direction_left;
        if (m_spineAnimation is not { } figure || EffectsSkipped && mCurrentAnima != ConstantData.standbyAnimation) return;
        string clip = figure.Has(clipName) ? clipName : mCurrentAnima;
        if (!mSpineLoop || figure.PlayingName != clip) figure.Play(clip, mSpineLoop); // who walks on keeps his step
    }

    /// <summary>Shows a clip in the present facing; gives its seconds, none while effects are skipped or without a figure.</summary>
    internal float playClip(string name, bool loop)
    {
        mCurrentAnima = name;
        mSpineLoop = loop;
        flushDirectionRender();
        return EffectsSkipped || m_spineAnimation is not { } figure ? 0 : figure.LengthOf(figure.Has(clipName) ? clipName : name);
    }

    /// <summary>Seconds until the clip's shot lands; a clip without such a moment counts as its length.</summary>
    private float secondsToShot()
    {
        if (EffectsSkipped || m_spineAnimation is not { } figure || !figure.Clips.TryGetValue(clipName, out Clip? clip)) return 0;
        foreach (ClipKey key in clip.Keys)
            if (key.Name == ConstantData.mShowDamageEventName) return key.At;
        return clip.Length;
    }

    /// <summary>Turns a gun in its place, a sixth of a circle at a time.</summary>
    private float roll(int from, int to)
    {
        if (EffectsSkipped || m_spineAnimation is not { } figure) return 0;
        float seconds = 0;
        foreach (int step in PiecesExtendMethold.findDirCW(from, to))
        {
            string clip = "roll" + (step + 1);
            if (!figure.Has(clip)) continue;
            if (seconds == 0) figure.Play(clip);
            else figure.Queue(clip);
            seconds += figure.LengthOf(clip);
        }
        return seconds;
    }
}
