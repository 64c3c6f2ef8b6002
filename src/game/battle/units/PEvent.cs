namespace Sandtable.Game;

/// <summary>What can happen to a unit; each event carries the values named behind it in a bundle.</summary>
public enum PEvent
{
    PEvent_none = -1,
    PEvent_readyMove = 0, // Pieces (with a capital, unlike everywhere else), destination
    PEvent_moveEnd = 1, // pieces, PreTileId
    PEvent_piecesDie = 2, // die; killer and destorydelay unless the unit just vanishes
    PEvent_readyAttack = 3, // attacker, target, isskill
    PEvent_readyAttackTaregt = 4, // attacker, target, hasMove, isskill
    PEvent_AttackTaregtEnd = 5, // attacker, target, damage, realDamage, isskill
    PEvent_attackReadyFightBack = 6, // attacker, target: the one who answers
    PEvent_attackFightBackEnd = 7, // attacker, target, isskill
    PEvent_attackEnd = 8, // attacker, target, info, isskill
    PEvent_occupy = 9, // occupier, occupied, oldcountry, oldplayer, oldcamp
    PEvent_hurt = 10, // pieces, damage, realDamage; reason: isskill, attack or dilei (a mine)
    PEvent_PiecesRemove = 11, // pieces, tileId
    PEvent_PiecesLoad = 12, // pieces, loader, tileId
    PEvent_PiecesUnload = 13, // pieces, loader
    PEvent_PiecesDodge = 15, // attacker, target
    PEvent_PiecesSummon = 16, // not raised
    PEvent_PiecesMainSkill = 17, // not raised
    PEvent_PiecesCritical = 18, // attacker, target
    PEvent_PiecesStart = 19, // pieces
    PEvent_AttributeChanged = 20, // pieces, attribute
    PEvent_TurnStart = 21, // pieces
    PEvent_TurnEnd = 22, // pieces
    PEvent_Burning = 23, // pieces
    PEvent_Supply = 24, // pieces (who supplies), target, param: 1 for ammunition, 2 for fuel, 3 for both
    PEvent_HelpBuild = 25, // pieces, target
    PEvent_Build = 26, // pieces, target
    PEvent_AddGeneral = 27, // pieces
    PEvent_max = 28,
}
