namespace Sandtable.Game;

// Smallest working forms of what the files on damage, selection and death bring; each goes when its file comes.
public sealed partial class PiecesLogic
{
    public float excuteDamage(float damage, PiecesLogic? attacker, bool isSkill)
    {
        float before = getCurHp();
        addHp(-damage);
        return before - getCurHp();
    }

    public bool isSuppress(pieces_type type) => false;

    public void unSelected(BoardTileLogic? tile = null) => mState = (int)pieces_state.free;

    public bool canOccupied() => hasFunction(Pfunction.Pfunction_product) || hasFunction(Pfunction.Pfunction_productRes);
}
