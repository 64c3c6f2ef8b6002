/*
 * Checks that what a battle can show has a picture, and in the right colours. Some tests walk the
 * configuration, the clips and the scenery rules and look up picture names without entering a
 * level. The last two enter a real level, wait until it runs and takes touches, and read from
 * GameShow.mCurrent or from the drawn pixels what is on the screen. TestGame is made first in each
 * test, before configuration or pictures are read.
 */
using Sandtable.Engine;
using SkiaSharp;

namespace Sandtable.Game.Tests;

/// <summary>Whatever a battle may show has a picture.</summary>
public sealed class FigurePicturesTests
{
    private static readonly Engine.Kit.Camp[] m_camps = [Engine.Kit.Camp.Axis, Engine.Kit.Camp.Allies, Engine.Kit.Camp.Ussr];

    [Fact]
    public void Every_unit_has_every_movement_for_each_facing_and_camp()
    {
        using var game = new TestGame();
        // Gaps are gathered, sorted and without repeats, so that one run names them together
        // instead of stopping at the first.
        SortedSet<string> missing = [];
        foreach (PiecesConfig unit in GameConfigData.mPiecesConfig.Values)
        {
            if (unit.mPrefabPath is "" or "ground") continue;
            // The plain figure is checked in any case, the laden one only if it has clips.
            foreach (string figure in new[] { unit.mPrefabPath, "laden" + unit.mPrefabPath })
                if (figure == unit.mPrefabPath || FigureSprites.clips.Has(figure))
                    foreach (Engine.Kit.Camp camp in m_camps) check(unit, figure, camp);
        }
        Assert.True(missing.Count == 0, string.Join("\n", missing));

        void check(PiecesConfig unit, string figure, Engine.Kit.Camp camp)
        {
            IReadOnlyDictionary<string, Clip> clips = FigureClips.of(figure, camp);
            // A plain figure that also has a laden one counts as unmanned and needs no attack
            // clip; the laden one does need it if the unit does damage.
            bool isLaden = figure != unit.mPrefabPath, isManned = isLaden || !FigureSprites.clips.Has("laden" + figure);
            List<string> needed = [ConstantData.standbyAnimation, ConstantData.dieAnimation];
            if (unit.mMoveDistance > 0) needed.Add(ConstantData.moveAnimation);
            if (unit.mDamage > 0 && isManned) needed.Add(ConstantData.attackAnimation);
            foreach (string name in needed)
                for (int facing = 1; facing <= 3; facing++)
                    if (!clips.ContainsKey(name + facing)) missing.Add($"{figure}: {name}{facing}");

            // With no picture in the folder of facing 3, the figure counts as alike from all
            // sides, and mirrored pictures are not asked for.
            bool isSameAround = !clips.Values.SelectMany(clip => clip.Frames).Any(frame => frame.Picture.Contains($"/{camp}/3/"));
            foreach (ClipFrame frame in clips.Values.SelectMany(clip => clip.Frames))
                for (int tile = 0; tile < 12; tile++) // towns differ from place to place
                {
                    string picture = SceneryRules.pictureOf(frame.Picture, tile);
                    if (!Pictures.Exists(picture)) missing.Add(picture);
                    if (!isSameAround && !Pictures.Exists(ClipLibrary.Mirror(picture))) missing.Add(ClipLibrary.Mirror(picture));
                }
        }
    }

    /// <summary>A special troop fights in both campaigns: in a grey coat it would look like the enemy.</summary>
    [Fact]
    public void A_unit_wears_the_colours_of_whom_it_fights_for()
    {
        using var game = new TestGame();
        PiecesConfig grenadiers = GameConfigData.mPiecesConfig[1102];
        Assert.All(FigureClips.of(grenadiers.mPrefabPath, Engine.Kit.Camp.Ussr)["standby1"].Frames, frame => Assert.Contains("/Ussr/", frame.Picture));
        Assert.Contains("/Ussr/", Pictures.Target(GameUI.pictureOf(grenadiers, (int)CampType.campType_Ussr)));
    }

    [Fact]
    public void Every_ground_has_its_landscape_under_snow_and_thaw()
    {
        using var game = new TestGame();
        int[] grounds = [.. GameConfigData.mPiecesConfig.Values.Where(one => one.mIdx is > 0 and < 300).Select(one => one.mIdx)];
        Assert.Contains(214, grounds);
        foreach (int ground in grounds)
            foreach (string[] layers in new string[][] { [], ["snow"], ["thaw"] })
            {
                // A field of 20 by 20 tiles of one ground, numbered as on a board: i = 25 becomes
                // tile 1005. The prop depends on the tile, so many are tried.
                Dictionary<int, int> terrain = Enumerable.Range(0, 400).ToDictionary(i => i / 20 * 1000 + i % 20, _ => GroundLayers.under(layers, ground));
                // A tile without a prop gives null, which OfType drops.
                IEnumerable<string> props = terrain.Keys.Select(tile => SceneryRules.propOf(tile, terrain)).OfType<string>();
                Assert.All(props, prop => Assert.True(Pictures.Exists("props:" + prop), $"{ground}"));
            }
    }

    /// <summary>Also whoever stands still from the moment he came.</summary>
    [Fact]
    public void A_new_unit_and_a_new_owner_wear_their_own_colours()
    {
        using var game = new TestGame();
        BoardLogic board = BoardViewTests.enter(game, "Level_SU_304");
        game.runUntil(() => board.mCurrentState == gameState.gameState_runing && board.isTouchEnable());
        PiecesLogic enemy = PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).First(one => one.getMoveDistance() > 0);
        BoardTileLogic free = board.mDicBoard.Values.First(tile => !tile.isInFog() && tile.canBulidByEvent(enemy.ConfigData) && !tile.mTile.isWater);
        PiecesLogic made = board.BuildPieces(enemy.PiecesIdx, enemy.CountryIdx, enemy.PlayerId, free, false)!;
        // No clip is started again after the camp changes below, so the one already playing must
        // take on the new colours.
        made.playClip(ConstantData.standbyAnimation, true);
        wears("/Axis/");
        made.PieceCampId = board.getUserCamp();
        wears("/Ussr/");

        void wears(string colours)
        {
            // A short run lets the figure take up its frame before it is read.
            game.run(0.2f);
            Assert.Contains(colours, GameShow.mCurrent!.mStates.Find(one => one.mPl == made)!.mFigure.Frame?.Picture);
        }
    }

    [Fact]
    public void A_casemate_stays_in_sight_when_infantry_gets_in()
    {
        using var game = new TestGame();
        BoardLogic board = BoardViewTests.enter(game, "Level_SU_302");
        game.runUntil(() => board.mCurrentState == gameState.gameState_runing && board.isTouchEnable());
        BoardTileLogic tile = board.getTileDataByIdx(7014)!;
        PiecesLogic casemate = tile.getTopPieces()!, crew = board.getTileDataByIdx(7015)!.getTopPieces()!;
        Assert.True(BattleOrders.load.carryOut(casemate, crew.mBoardTileLogic!, crew));
        // Screen and camera are settled before the first sample, so that the two samples differ by
        // the casemate and not by the view.
        GameShow.mCurrent!.screen!.Node.Destroy();
        GameShow.mCurrent.setCameraPos(casemate.Node.Position);
        game.run(1);
        SKColor[] seen = BoardEye.around(casemate.Node);
        Assert.Contains("bunker", GameShow.mCurrent!.mStates.Find(one => one.mPl == casemate)!.mFigure.Frame?.Picture);
        // The frame's name alone would not prove that anything is drawn. Once the casemate has
        // faded out, the same patch must differ in more than 1500 places, so it was visible
        // before.
        casemate.mAlpha = 0;
        game.run(0.6f);
        Assert.True(BoardEye.differing(seen, BoardEye.around(casemate.Node)) > 1500);
    }
}
