using System.Numerics;

namespace Sandtable.Game;

/// <summary>What a unit does about an enemy mine on its way.</summary>
public enum EncounterMineState
{
    IgnoreMine = 0,
    RemovalMine = 1,
    PassMine = 2, // lets it explode and goes on
    Default = 3, // is stopped by it
}

public delegate void MoveEndDelegate(PiecesLogic unit);

public sealed partial class PiecesLogic
{
    private const float FlightSeconds = 1;
    private const float ComputerHurries = 1.5f;

    public List<MoveEndDelegate> m_moveEndCallback = [];

    private Tween? m_glide;
    private Action? mAfterArrival;

    /// <summary>The unit stands on its new tile, but the end of its move is still being dealt with.</summary>
    public bool IsArriving { get; private set; }

    public void addMoveEndCallback(MoveEndDelegate listener) => m_moveEndCallback.Add(listener);

    public void removeMoveEndCallback(MoveEndDelegate listener) => m_moveEndCallback.Remove(listener);

    /// <summary>Also drops what a listener has put off until the move is settled.</summary>
    public void clearAllMoveEndCallback()
    {
        m_moveEndCallback.Clear();
        mAfterArrival = null;
    }

    /// <summary>
    /// Runs the action now, or, while the end of a move is still being dealt with, right after it: an attack out of a
    /// move must not begin before the hidden enemies at its end have struck.
    /// </summary>
    public void whenSettled(Action action)
    {
        if (IsArriving) mAfterArrival += action;
        else action();
    }

    public void moveToTarget() => MoveToTarget();

    /// <summary>Begins the move to <see cref="mDecisionMoveTarget"/>.</summary>
    public void MoveToTarget()
    {
        if (mBoardTileLogic == null || mDecisionMoveTarget is not { } destination || isDead()) return;
        mState = (int)pieces_state.move;
        setMoveFlagVisible(false);
        PiecesEventManager.onPiecesEvent(PEvent_readyMove, DataBundle.getDefaultBundle()
            .setValue("Pieces", this).setValue("destination", destination));
        IsMoved = mCanMoveBack = true;
        if (mBoardLogic.isPlayedByComputer || m_aloneMovePath is not [var planned, ..] || planned != destination) planPath(destination);
        showMoveAlonePath();
        if (isPlane()) fly(destination);
        else walk(CheckStateWhenEncounterMine());
    }

    private void fly(BoardTileLogic destination)
    {
        BoardTileLogic start = mBoardTileLogic!;
        m_movedDistance = mBoardLogic.getDistanceByTile(destination.mTile, start.mTile);
        if (destination.isInFog()) mCanMoveBack = false;
        PreTileId = start.mTile.mIdx;
        start.removePieces(this);
        destination.addTopPieces(this);
        CurBoardTileLogic = destination;
        LookAt(destination.Node.Position);
        if (EffectsSkipped || isUnseen && destination.isInFog())
        {
            standAt(destination.Node.Position);
            moveEnd();
            return;
        }
        if (ConfigData.m_moveAudio != "") mBoardLogic.mShow.sound(ConfigData.m_moveAudio, Node.Position);
        disAloneMoveAblePath();
        mBoardLogic.setTouchFuntion(false);
        glide(destination.Node.Position, FlightSeconds);
        mBoardLogic.after(FlightSeconds, moveEnd);
    }

    /// <summary>On the way the unit stands in no tile's stack.</summary>
    private void walk(EncounterMineState mines)
    {
        BoardTileLogic start = mBoardTileLogic!;
        PreTileId = start.mTile.mIdx;
        start.removePieces(this);
        if (isNavy()) disMoveAblePath();
        if (!EffectsSkipped && !isUnseen && ConfigData.m_moveAudio != "") mBoardLogic.mShow.sound(ConfigData.m_moveAudio, Node.Position);
        MoveToNextTile(m_aloneMovePath.Count - 1, mines, () =>
        {
            if (isDead()) return;
            mBoardTileLogic!.addTopPieces(this);
            m_movedDistance = mBoardLogic.getDistanceByTile(start.mTile, mBoardTileLogic.mTile);
        });
    }

    public void MoveToNextTile(int index, EncounterMineState mines, Action placed)
    {
        if (index < 0 || mPiecesData.m_curHp <= 0)
        {
            placed();
            disAloneMoveAblePath();
            moveEnd();
            return;
        }
        BoardTileLogic tile = m_aloneMovePath[index];
        CurBoardTileLogic = tile;
        passFog(tile);
        MoveAnimation(tile.Node.Position, () => reachTile(index, mines, placed));
    }

    private void reachTile(int index, EncounterMineState mines, Action placed)
    {
        BoardTileLogic tile = mBoardTileLogic!;
        if (tile.isInFog()) mCanMoveBack = false;
        bool mined = mBoardLogic.CheckCurTileAmbushList(this, tile).Exists(one => one.hasEnemyDeiLei(PieceCampId));
        if (mined && mines == EncounterMineState.RemovalMine) tile.clearMine();
        bool isTaken = index > 0 && !tile.targetStandAble(this); // nobody stops on a friend
        bool goesOn = mines == EncounterMineState.PassMine || mines == EncounterMineState.Default && isTaken;
        if (mined && goesOn && tile.getDiLeiPieceLogic() is { } mine)
        {
            if (!EffectsSkipped) mBoardLogic.mShow.sound("build_des", Node.Position);
            mBoardLogic.showMineWaring(mine);
            mine.triggerAttack(this, () => mine.afterExchange(() =>
            {
                if (!isDead()) mState = (int)pieces_state.move;
                MoveToNextTile(index - 1, mines, placed);
            }), false, AttackMode.Attack_Normal);
        }
        else if (mined && mines == EncounterMineState.Default)
        {
            placed();
            IsAttack = true;
            mDecisionMoveTarget = tile;
            clearAllMoveEndCallback();
            moveEnd(); // the board now lets the mine strike
        }
        else MoveToNextTile(index - 1, mines, placed);
    }

    public void MoveAnimation(Vector3 target, Action arrived)
    {
        float distance = Vector3.Distance(Node.Position, target);
        if (distance >= 1e-5f) LookAt(target);
        if (EffectsSkipped || isUnseen || distance < 1e-5f)
        {
            standAt(target);
            arrived();
            return;
        }
        playClip(ConstantData.moveAnimation, true);
        float seconds = distance / ConstantData.m_unitAnimaMoveSpd / (mBoardLogic.isAiContral() ? ComputerHurries : 1);
        glide(target, seconds).With(Ease.Linear);
        mBoardLogic.after(seconds, () =>
        {
            standAt(target);
            arrived();
        });
    }

    private Tween glide(Vector3 place, float seconds) => m_glide = Node.MoveTo(place, seconds);

    /// <summary>The board's clock may be a little ahead of the picture: what is left of a glide must not draw the unit back.</summary>
    internal void standAt(Vector3 place)
    {
        m_glide?.Stop();
        Node.Position = place;
    }

    /// <summary>An arriving unit is already where it belongs; only its picture comes from another tile.</summary>
    public void slideIn(BoardTileLogic from, BoardTileLogic to)
    {
        Node.Position = from.Node.Position;
        LookAt(to.Node.Position);
        if (EffectsSkipped)
        {
            Node.Position = to.Node.Position;
            return;
        }
        playClip(ConstantData.moveAnimation, true);
        Node.MoveTo(to.Node.Position, 1).OnComplete(() =>
        {
            playClip(ConstantData.standbyAnimation, true);
            to.flushRender();
        });
    }

    /// <summary>Everything that the end of a move brings with it, in this order.</summary>
    public void moveEnd()
    {
        if (isDead())
        {
            endOfTheLine();
            return;
        }
        mState = (int)pieces_state.free;
        if (!isPlane()) costOil();
        IsMoved = true;
        if (!canAttackAfterMove()) IsAttack = true;
        mSkillMoveDistance = 0;
        disMoveAblePath();
        clearBuildAbleList();
        if (!mBoardLogic.isAiContral()) mBoardLogic.setTouchFuntion(true);

        IsArriving = true;
        boardBuilding();
        foreach (MoveEndDelegate listener in m_moveEndCallback.ToArray()) listener(this);
        if (mBoardTileLogic is { } tile)
        {
            mPiecesData.mTileId = tile.mTile.mIdx;
            tile.flushRender();
            if (mState is (int)pieces_state.free or (int)pieces_state.selected) playClip(ConstantData.standbyAnimation, true);
        }
        PiecesEventManager.onPiecesEvent(PEvent_moveEnd, DataBundle.getDefaultBundle()
            .setValue("pieces", this).setValue("PreTileId", PreTileId));
        if (mBoardTileLogic != null && !isDead()) checkOccupy();
        if (mBoardTileLogic != null && !isDead())
        {
            checkSelfStealth();
            checkAntiStealth();
        }
        IsArriving = false;
        Action? next = mAfterArrival;
        mAfterArrival = null;
        next?.Invoke();
    }

    /// <summary>A mine killed the unit on its way: its listeners are never called, so the computer is told to go on.</summary>
    private void endOfTheLine()
    {
        clearAllMoveEndCallback();
        ClearAttackAblePath();
        if (mBoardLogic.isPlayedByComputer) AILogic.Instance?.toNextAi();
        else mBoardLogic.setTouchFuntion(true);
    }

    /// <summary>Whoever stops at an own building that has room for his kind goes inside. An enemy's is captured instead.</summary>
    private void boardBuilding()
    {
        if (isPlane() || mBoardTileLogic is not { } tile) return;
        PiecesLogic? building = tile.mPiecesLogic.Find(unit => unit != this && unit.PieceCampId == PieceCampId && unit.isBuildPiece()
            && unit.hasFunction(Pfunction.Pfunction_carry) && unit.loadAbleType(this));
        if (building == null) return;
        ClearAttackAblePath();
        building.excuteZhuangzai(tile, this);
    }
}
