namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>Before weather that grounds planes they go home; when it is over the airfields let them out. True when that was the unit's go.</summary>
    public bool weatherTriggerAirplaneAi()
    {
        switch (WeatherManager.mInstance?.curState ?? WAiState.State_Idle)
        {
            case WAiState.State_BeginBack when isPlane():
                if (aiPlaneDirectLandAirPort()) return true;
                if (getLandingTiles(2, false) is not [var home, ..]) return false;
                moveToTargetByAi(home);
                return true;
            case WAiState.State_LastBack when isPlane():
                return aiPlaneDirectLandAirPort();
            case WAiState.State_Idle when !WeatherManager.isInPlaneProtectWeather():
                return aiAirportXieZaiAllPlane();
            default:
                return false;
        }
    }

    /// <summary>Tiles with an own airfield that can take the plane within some turns of flight.</summary>
    public List<BoardTileLogic> getLandingTiles(int turns, bool withoutAllies)
    {
        List<BoardTileLogic> tiles = [];
        int radius = turns * getMoveDistance() / ConstantData.mDefaultMoveCost;
        if (radius > 0) mBoardLogic.getSurroundTileIdxs(tiles, mBoardTileLogic!.mTile, radius);
        return tiles.FindAll(tile => canLandOn(tile) && !(withoutAllies && IsPlayerAi()));
    }

    public bool aiPlaneDirectLandAirPort()
    {
        if (!isPlane() || getLandingTiles(1, false) is not [var home, ..] || home.getCanLoadAble(this) is not { } port) return false;
        void land()
        {
            if (mBoardTileLogic != null && port.excuteZhuangzai(mBoardTileLogic, this))
            {
                fullOil();
                fullBullet();
            }
            toNextAi();
        }
        IsMoved = true;
        if (EffectsSkipped || home.isInFog() && mBoardTileLogic!.isInFog())
        {
            land();
            return true;
        }
        if (!isShow()) show();
        pan(home, () => wait(0.2f, () =>
        {
            mDecisionMoveTarget = home;
            void arrived(PiecesLogic unit)
            {
                removeMoveEndCallback(arrived);
                whenSettled(land);
            }
            addMoveEndCallback(arrived);
            moveToTarget();
        }));
        return true;
    }

    /// <summary>An airfield sends its planes out onto the free tiles around it.</summary>
    public bool aiAirportXieZaiAllPlane()
    {
        if (mLoaded is not [var first, ..] || !first.isPlane()) return false;
        List<BoardTileLogic> free = UnloadOrder.places(this, first);
        int count = Math.Min(mLoaded.Count, free.Count);
        if (count == 0) return false;
        for (int i = 0; i < count; i++) excuteXiezai(free[i], mLoaded[0]);
        if (!EffectsSkipped && !mBoardTileLogic!.isInFog()) mBoardLogic.mShow.sound("move_air");
        toNextAi();
        return true;
    }
}
