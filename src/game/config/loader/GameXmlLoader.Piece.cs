namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    private static PiecesConfig readPiece(TableRow row)
    {
        PiecesConfig piece = new()
        {
            mIdx = row.integer("id"),
            mName = row.text("name"),
            m_typeName = row.text("typeName"),
            mDescrib = row.text("describ"),
            mType = (pieces_type)row.integer("Type"),
            mPrefabPath = row.text("prefabs"),
            mCoastMoney = row.integer("costMoney"),
            mBuilCoatOil = row.integer("buildOil"),
            mCostGongOil = row.integer("costOil"),
            mCostGongSteel = row.integer("costSteel"),
            mBuildRound = row.integer("Round"),
            mHp = row.integer("HP"),
            mDamage = row.integer("Damage"),
            mDefense = row.integer("Defense"),
            mCostMove = row.integer("costMove"),
            mMoveDistance = row.integer("MoveDistance"),
            mAttackDistance = row.integer("AttackDistance"),
            mIcon = row.text("Icon"),
            mShiye = row.integer("vision"),
            mCoverAreaType = (PCoverAreaType)row.integer("cover_area"),
            mRuinPieceIdx = row.integer("death_unit", whenEmpty: -1),
            m_productedIdx = row.text("product") == "null" ? null : row.integers("product"),
            m_oilCap = row.integer("iolCap"),
            m_bulletCap = row.integer("bulletCap"),
            m_loadingCap = row.integer("loadingCap"),
            m_country = idOrNone(row, "countryId"),
            m_campCfgId = idOrNone(row, "campId"),
            m_dropExp = row.integer("dropexp"),
            ConscriptionPrice = row.integer("unlock_price"),
            m_conscriptionLevel = row.integer("unlock_level"),
            m_atkAudio = row.text("atk_audio"),
            m_moveAudio = row.text("move_audio"),
            m_bombAudio = row.text("bomb_audio"),
            m_moveLimit = row.integersOrNone("movelimit") ?? [],
            m_minAtkDis = row.integer("minAtkDis"),
            unlockTaskLevel = row.integer("unlockTaskLevel"),
            m_upgradeMoneyBase = row.integer("m_upgradeMoneyBase"),
            mFunction = readAbilities(row),
            mAtkEffect = row.text("atk_effect"),
            mAtkedEffect = row.text("atked_effect").Split(','),
            m_unlockshopIdx = row.integer("unlockshopIdx"),
            m_canShowInTroop = row.integer("canShowInTroop") != -1,
            m_rankId = row.integer("rankID"),
            skillIdxs = row.optional("skill") == "-1" ? null : row.optionalIntegers("skill"),
            mAtkAIName = row.optional("atk_ai"),
            mDefAiName = row.optional("def_ai"),
            mLoadAbleType = row.integersOrNone("load_unit"),
            mStealthAbleType = row.integersOrNone("stealth_in"),
            mCostLoadCap = row.integer("loadingCost"),
            mAtkType = (PAttackType)row.integer("atk_Type"),
            mDestroyEffect = row.text("destroyEffect"),
            mHurtEffect = row.text("hurtEffect"),
            mAntiStealth = row.integersOrNone("AntiStealthType"),
            m_populace = row.integer("populace"),
            mAtkVoice = readVoices(row, "atk_voice"),
            mMoveVoice = readVoices(row, "move_voice"),
            mSelectedVoice = readVoices(row, "select_voice"),
            mGivePopulation = row.optionalInteger("givePopulation", otherwise: 0),
            mCanAddGeneral = row.integer("getGeneral") > 0,
            hit_delay = row.number("hit_delay"),
            isHaveSPecialAttackAnima = row.integer("hit_special"),
            airRecover = row.integer("AirRecover"),
            troopMinLevel = row.integer("troopMinLevel"),
            assistanceSkill = row.optional("assistanceSkill"),
            extraSpecialSkill = row.optional("ExtraSpecialSkill") == null ? 0 : row.integer("ExtraSpecialSkill", whenEmpty: -1),
        };
        readMaterials(row, ref piece);
        if (row.text("gift_pic") is { Length: > 0 } pictures)
        {
            string[] parts = row.parts("gift_pic", pictures, ',', 2);
            (piece.shopGiftIcon, piece.shopGiftTitle) = (parts[0], parts[1]);
        }
        return piece;
    }

    private static int idOrNone(TableRow row, string attribute) => row.text(attribute) == "null" ? -1 : row.integer(attribute, whenEmpty: -1);

    private static int readAbilities(TableRow row)
    {
        if (row.text("function") is "" or "-1") return 0;
        int abilities = 0;
        foreach (int bit in row.integers("function")) abilities |= 1 << bit;
        return abilities;
    }

    private static List<string>? readVoices(TableRow row, string attribute) =>
        string.IsNullOrEmpty(row.optional(attribute)) ? null : row.texts(attribute);

    private static void readMaterials(TableRow row, ref PiecesConfig piece)
    {
        string[] parts = row.text("material").Split(';');
        if (parts.Length < 2) return;
        piece.m_materials = row.toIntegers("material", parts[0]);
        piece.m_materialsNum = row.toIntegers("material", parts[1]);
        if (piece.m_materials.Count != piece.m_materialsNum.Count) Log.Error("idxs.Length!=nums.Length");
    }
}
