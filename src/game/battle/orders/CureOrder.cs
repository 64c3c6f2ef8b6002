namespace Sandtable.Game;

/// <summary>Patches up a friend next to the healer, for money.</summary>
public sealed class CureOrder() : TargetOrder(GameCmd.CMD_TAG_CURE, "key_cure", "heal", 3, ConstantData.m_addHpFalh)
{
    public const int Price = ConstantData.Cure_Cost; // money, and as many hit points

    /// <summary>Medics tend the land and tenders the sea; planes, buildings and whoever is stuck are left out.</summary>
    public override List<PiecesLogic> targets(PiecesLogic healer) => wounded(healer).FindAll(friend => friend.getMoveDistance() > 0);

    public void carryOut(PiecesLogic healer, PiecesLogic patient)
    {
        patient.addHp(Price);
        spend(healer);
        healer.mBoardLogic.addMaterial(materials.materials_qian, -Price);
    }

    protected override void use(PiecesLogic healer, PiecesLogic patient)
    {
        carryOut(healer, patient);
        patient.showToastText(" +" + Price, 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_hp");
        healer.mBoardLogic.mShow.healed(patient);
        healer.mBoardLogic.flushMaterial();
    }

    protected override bool canFollow(PiecesLogic healer, PiecesLogic other) => false; // one a turn

    protected override bool knows(PiecesLogic unit) => unit.hasFunction(Pfunction.Pfunction_cure);

    protected override Refusal? idle(PiecesLogic unit) => unit.IsAttack ? Refusal.HasActed : wounded(unit).Count == 0 ? Refusal.NobodyHurt : null;

    protected override Refusal? hindrance(PiecesLogic unit) =>
        unit.mBoardLogic.getMaterialNum(materials.materials_qian) < Price ? Refusal.NoMoney : targets(unit).Count == 0 ? Refusal.NobodyHurt : null;

    private static List<PiecesLogic> wounded(PiecesLogic healer) => healer.getSurroundFriend(1, false).FindAll(
        friend => friend.isNavy() == healer.isNavy() && !friend.isPlane() && friend.getCurHp() < friend.getMaxHp());
}
