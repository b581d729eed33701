namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void paserPiecesConfig(Table<int, PiecesConfig> pieces) =>
        Fill(pieces, Translated("pieces"), "Pieces", "Item", "id", ReadPiece);

    static PiecesConfig ReadPiece(TableRow row, int id)
    {
        var (materials, amounts) = Materials(row);
        return new()
        {
            mIdx = id,
            mType = (pieces_type)row.Int("Type"),
            mCoastMoney = row.Int("costMoney"),
            mBuilCostWood = row.Int("buildWood"),
            mCostGongSteel = row.Int("costSteel"),
            mBuildRound = row.Int("Round"),
            mHp = row.Int("HP"),
            mDamage = row.Int("Damage"),
            mDefense = row.Int("Defense"),
            mCostMove = row.Int("costMove"),
            mMoveDistance = row.Int("MoveDistance"),
            mAttackDistance = row.Int("AttackDistance"),
            mName = row.Text("name"),
            mDescrib = row.Text("describ"),
            mPrefabPath = row.Text("prefabs"),
            mIcon = row.Text("Icon"),
            mShiye = row.Int("vision"),
            m_productedIdx = row.Text("product") == "null" ? null : row.Ints("product"),
            m_materials = materials,
            m_materialsNum = amounts,
            m_country = row.Text("countryId") == "null" ? -1 : row.Int("countryId", whenEmpty: -1),
            m_dropExp = row.Int("dropexp"),
            ConscriptionPrice = row.Int("unlock_price"),
            m_atkAudio = row.Text("atk_audio"),
            m_bombAudio = row.Text("bomb_audio"),
            m_moveAudio = row.Text("move_audio"),
            m_typeName = row.Text("typeName"),
            m_moveLimit = row.IntsOrEmpty("movelimit"),
            m_minAtkDis = row.Int("minAtkDis"),
            m_upgradeMoneyBase = row.Int("m_upgradeMoneyBase"),
            mFunction = Functions(row),
            mAtkEffect = row.Text("atk_effect"),
            mAtkedEffect = row.Texts("atked_effect"),
            m_canShowInTroop = row.Int("canShowInTroop") != -1,
            skillIdxs = row.OptionalText("skill") == "-1" ? null : row.OptionalInts("skill"),
            mAtkAIName = row.OptionalText("atk_ai"),
            mDefAiName = row.OptionalText("def_ai"),
            mHurtEffect = row.Text("hurtEffect"),
            m_populace = row.Int("populace"),
            mMoveVoice = row.OptionalTexts("move_voice"),
            mAtkVoice = row.OptionalTexts("atk_voice"),
            mSelectedVoice = row.OptionalTexts("select_voice"),
            mGivePopulation = row.FilledInt("givePopulation", otherwise: 0),
            mCanAddGeneral = row.Int("getGeneral") > 0,
            mShipPieceId = row.IntsOrEmpty("shipType"),
            mAcetroopSkill = row.IntsOrEmpty("acetroopSkill"),
            mAcetroopSkillUnlock = row.IntsOrEmpty("acetroopSkill_unlock"),
            mRankupPieceId = row.Int("rankupType"),
            mMoveForwardCost = row.Int("rankupPrice"),
            mRecoverHpCost = row.Int("recoverCost"),
            mQualityRank = row.Int("rank"),
            mTypeBgAndIcon = row.Texts("typeIcon"),
            mMoveSpeed = row.Float("move_speed"),
        };
    }

    /// <summary>Reads the ids of materials, and after the ";" their amounts. Without a ";" the unit needs no materials.</summary>
    static (int[] Ids, int[] Amounts) Materials(TableRow row)
    {
        var groups = row.Text("material").Split(';');
        if (groups.Length < 2) return ([], []);
        int[] ids = row.ToInts("material", groups[0]), amounts = row.ToInts("material", groups[1]);
        if (ids.Length != amounts.Length) World.Current.Log.Error("idxs.Length!=nums.Length");
        return (ids, amounts);
    }

    static int[] Functions(TableRow row)
    {
        var words = new int[PiecesConfig.FunctionWords];
        if (row.Text("function") is "" or "-1") return words;
        foreach (var function in row.Ints("function"))
            if (function >= -1 && function < words.Length * 32) Global.setBit(function, words);
            else throw row.Fault("function", $"there is no function {function}");
        return words;
    }

    public static void ParserCountryData(Table<int, CountryConfg> countries) =>
        Fill(countries, Translated("country"), "Countries", "country", "id", (row, _) => CountryConfg.ParserItem(row));

    public static void ParserProductConfig(Table<int, ProductConfig> plans) =>
        Fill(plans, "product", "Config", "item", "id", ReadPlan);

    /// <summary>Reads what computer players recruit in the challenge mode. The table is that of other battles, but the records are separate.</summary>
    public static void ParserChallengeProductConfig(Table<int, ProductConfig> plans) => ParserProductConfig(plans);

    static ProductConfig ReadPlan(TableRow row, int id)
    {
        var plan = new ProductConfig
        {
            mItemId = id,
            mAiPrefab = row.Text("aiPrefabs"),
            mProductCd = row.Int("productCD"),
            mStartTurn = row.Int("startTurn"),
        };
        foreach (var building in row.Children("productType"))
        {
            var type = (pieces_type)building.Int("type");
            if (!plan.productLevel.TryAdd(type, building.Int("level"))) throw building.Fault("type", $"{(int)type} stands there twice");
            var units = new List<int>();
            foreach (var unit in building.IntsOrEmpty("productList"))
                if (!units.Contains(unit)) units.Add(unit);
            plan.productList.Add(type, units);
        }
        return plan;
    }
}
