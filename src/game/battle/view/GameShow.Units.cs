using System.Numerics;
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

public partial class GameShow
{
    /// <summary>How the shots of a weapon fly: seconds, height of the arc in tiles, number, and what is seen.</summary>
    private readonly record struct Flight(float Seconds, float Arc, int Shots, string Sign);

    private static readonly Dictionary<string, Flight> m_flights = new()
    {
        ["gun_rifle"] = new(0.09f, 0, 2, "tracer"), ["gun_mg"] = new(0.09f, 0, 5, "tracer"),
        ["cannon_light"] = new(0.1f, 0, 1, "tracer"), ["cannon_heavy"] = new(0.12f, 0, 1, "tracer"),
        ["normal_attackBuild"] = new(0.12f, 0, 2, "tracer"),
        ["howitzer"] = new(0.45f, 0.9f, 1, "shell"), ["rocket"] = new(0.5f, 0.8f, 4, "shell"),
        ["bomb_drop"] = new(0.35f, 0.2f, 3, "shell"), ["torpedo"] = new(0.5f, 0, 1, "tracer"),
    };

    private static readonly SKColor Strong = new(255, 200, 90), Usual = new(255, 217, 160), Weak = new(214, 214, 206), Critical = new(255, 112, 74);

    private const float SkillSeconds = 1.83f, MedalSeconds = 0.5f, MedalShown = 2, UnderSeconds = 0.25f, MoraleSeconds = 1;

    private float mMoraleHeard = -MoraleSeconds;

    public override void unitMade(PiecesLogic unit) => mStates.Add(PieceState.attach(unit));

    public override float fire(PiecesLogic attacker, PiecesLogic target, float seconds)
    {
        string weapon = attacker.ConfigData.m_atkAudio;
        if (mView is not { } view || weapon == "") return 0;
        if (attacker.attackMode == (int)AttackMode.Attack_HelpAtk) view.rise("event/assist", attacker.Node.Position);
        Vector3 from = attacker.Node.Position, to = target.Node.Position;
        if (!isInFog(from) || !isInFog(to)) view.Delay(seconds, () => sound(weapon, from));
        if (stateOf(attacker) is not { } state) return 0;

        Vector2 muzzle = FigureSprites.clips.Muzzle(state.mName, Math.Max(attacker.CurDirection, 0)) * BoardView.UnitSize;
        Vector2 way = new(to.X - from.X, from.Z - to.Z);
        float angle = MathF.Atan2(way.Y, way.X);
        if (weapon == "flame")
        {
            view.burst("flame_jet", from, seconds, 1, muzzle, angle);
            return 0.15f;
        }
        if (attacker.ConfigData.mAtkEffect != "" && weapon != "bomb_drop")
            view.burst("muzzle_flash", from, seconds, weapon.StartsWith("gun") ? 0.6f : 1, muzzle, angle, 0.025f);
        if (!m_flights.TryGetValue(weapon, out Flight flight)) return 0;
        for (int i = 0; i < flight.Shots; i++)
        {
            Vector3 beside = new(Dice.Show.Between(-20, 20) / 100f, 0, Dice.Show.Between(-12, 12) / 100f);
            view.shoot(flight.Sign, from, muzzle, flight.Shots > 1 ? to + beside : to, seconds + i * 0.05f, flight.Seconds, flight.Arc);
        }
        return flight.Seconds;
    }

    public override void hit(PiecesLogic hurt, PiecesLogic firing)
    {
        stateOf(hurt)?.hit();
        if (mView is { } view && !isInFog(hurt.Node.Position)) m_lastHit = view.time;
        string[] effects = firing.ConfigData.mAtkedEffect;
        int kind = hurt.isNavy() ? 2 : hurt.isPlane() ? 1 : 0;
        float under = 0;
        if (firing.ConfigData.isHaveSPecialAttackAnima == 1 && stateOf(firing) is { } striker)
        {
            mView?.burst("hitby/" + striker.mName, hurt.Node.Position, 0, 1, new(0, 2));
            under = UnderSeconds;
        }
        if (kind >= effects.Length || effects[kind] == "") return;
        mView?.burst(effects[kind], hurt.Node.Position, under, 1, new(0, hurt.isPlane() ? -34 : -12));
    }

    public override void damage(PiecesLogic unit, int number, float suppression, bool critical)
    {
        (float size, SKColor color) = critical ? (1.2f, Critical) : suppression > 1 ? (1.1f, Strong) : suppression < 1 ? (0.85f, Weak) : (1, Usual);
        mView?.number(-number, unit.Node.Position, size, color);
    }

    public override void miss(PiecesLogic unit) => mView?.words(Msg.getMsgByKey("key_miss"), unit.Node.Position, Weak);

    public override void slay(PiecesLogic unit) => mView?.words(Msg.getMsgByKey("key_slay"), unit.Node.Position, Critical, size: 1.4f);

    public override void destroyed(PiecesLogic unit)
    {
        if (mView is not { } view) return;
        Vector3 place = unit.Node.Position;
        string effect = unit.ConfigData.mDestroyEffect;
        if (effect != "") view.burst(unit.isPlane() ? "explosion_air" : effect, place, 0, 1, new(0, unit.isPlane() ? -34 : -8));
        if (unit.isNavy()) goDown(view, place);
        else if (effect != "") view.burst("smoke", place, 0.45f, 1.3f, new(0, -14));
        else view.burst("dust", place, 0.1f, 1.2f);
    }

    /// <summary>A ship blows up once more before the sea closes over her.</summary>
    private void goDown(BoardView view, Vector3 place)
    {
        const float Second = 0.45f, Under = 0.9f;
        view.burst("explosion_small", place, Second, 1.3f, new(-16, -12));
        view.burst("smoke", place, Under - 0.05f, 1.7f, new(4, -16));
        view.burst("explosion_water", place, Under, 1.3f);
        if (!isInFog(place)) view.Delay(Under, () => sound("water_splash", place));
    }

    public override void captured(PiecesLogic building, PiecesLogic occupier) => raiseFlag(building, 1, 0.08f);

    /// <summary>The flag of whoever holds the building now.</summary>
    internal void raiseFlag(PiecesLogic building, float size, float frame)
    {
        Camp camp = PieceState.campOf(building.PieceCampId);
        if (camp != Camp.Neutral) mView?.burst($"capture_flag/{camp}", building.Node.Position, 0, size, new(0, -20), 0, frame);
    }

    public override void rankUp(PiecesLogic holder, int rank)
    {
        mView?.burst("promote", holder.Node.Position);
        if (!isInFog(holder.Node.Position)) sound("unit_levelup2", holder.Node.Position);
    }

    /// <summary>The enemy's courage is seen; only his losses of it are heard. Many that change at once are heard as one.</summary>
    public override void morale(PiecesLogic unit, bool up)
    {
        if (mView is not { } view) return;
        Vector3 place = unit.Node.Position;
        view.rise(up ? "morale/up" : "morale/down", place);
        if (up && unit.PlayerId != unit.mBoardLogic.mBoardData.m_UserPlayerId || view.time < mMoraleHeard + MoraleSeconds) return;
        mMoraleHeard = view.time;
        if (up) view.Delay(MoraleSeconds, () => sound("ovk_rise", place));
        else sound("ovk_down", place);
    }

    /// <summary>The unit's general has released a skill.</summary>
    public void skillReleased(PiecesLogic unit, SkillConfig skill)
    {
        mView?.burst("promote", unit.Node.Position);
        mView?.words(skill.m_name, unit.Node.Position, Strong, seconds: SkillSeconds, size: 1.1f);
    }

    public override void showDieMark(IReadOnlyList<BoardTileLogic> tiles) => mView?.dropMarks(tiles);

    public override void healed(PiecesLogic unit)
    {
        mView?.burst("heal", unit.Node.Position);
        if (!isInFog(unit.Node.Position)) sound("add_hp", unit.Node.Position);
    }

    public override void commandMedal(PiecesLogic unit, pieces_type type)
    {
        mView?.burst("promote", unit.Node.Position, 0, 1.2f);
        mView?.rise(BoardSigns.medal(type, unit.getCommandAddLevel(type)), unit.Node.Position, MedalShown);
        sound("medal_get");
        mView?.Delay(MedalSeconds, () => sound("medal_levelup"));
    }

    public override void mineWarning(PiecesLogic mine)
    {
        mView?.burst("explosion_dirt", mine.Node.Position, 0.1f, 1.2f);
        mView?.rise("event/mine", mine.Node.Position);
    }

    public override void found(PiecesLogic hidden)
    {
        Vector3 place = hidden.Node.Position;
        if (!isInFog(place)) sound(hidden.isNavy() ? "sonar" : "radio", place);
    }

    public override void mineFound(PiecesLogic mine)
    {
        mView?.rise("event/mine", mine.Node.Position);
        found(mine);
    }

    public override void mineCleared(PiecesLogic mine)
    {
        mView?.burst("dust", mine.Node.Position, 0, 1.4f);
        mView?.rise("event/cleared", mine.Node.Position);
        if (!isInFog(mine.Node.Position)) sound("build_dis", mine.Node.Position);
    }

    public override void crossed(PiecesLogic unit) => mView?.rise("event/cross", unit.Node.Position);

    public override void toast(PiecesLogic unit, string text, Vector4 color, float delay, float duration, string icon)
    {
        if (mView is not { } view) return;
        Vector3 place = unit.Node.Position;
        if (text.TrimStart().StartsWith('+')) view.burst(icon == "" || icon.EndsWith("_hp") ? "heal" : "supply", place, delay);
        view.words(text, place, new SKColor((byte)(color.X * 255), (byte)(color.Y * 255), (byte)(color.Z * 255), (byte)(color.W * 255)), delay, duration,
            size: duration > 2 ? 1.3f : 1, // whole sentences stay longer, and are larger
            icon: icon == "" ? "" : Path.GetFileName(Pictures.Target(icon)));
    }

    public override void airDrop(BoardTileLogic tile, Action landed)
    {
        if (mView is not { } view || tile.isInFog())
        {
            landed();
            return;
        }
        view.drop(tile.Node.Position, 1.2f);
        view.Get<BoardLogic>()!.after(1.2f, landed);
    }

    private PieceState? stateOf(PiecesLogic unit) => unit.Node.Get<PieceState>();
}
