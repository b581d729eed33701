/// <summary>What a unit will be able to do. Each part moves into a file of its own as it is written.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>
    /// The six facings run from 0 to 5 without a gap, clockwise from the upper left. A turn of one
    /// step past the end must therefore wrap: left is 5, and (5 + 1) % 6 gives 0, upleft. Opposite
    /// facings differ by 3, such as right 2 and left 5. Keep the numbers and their order if code
    /// calculates with them.
    /// </summary>
    public enum direction
    {
        /// <summary>
        /// Lies outside the range of facings, so it must not be used as an index or in the
        /// arithmetic of turning.
        /// </summary>
        direction_none = -1,
        direction_upleft = 0,
        direction_upright = 1,
        direction_right = 2,
        direction_downright = 3,
        direction_downleft = 4,
        direction_left = 5,
        /// <summary>
        /// The count of the facings, not a facing itself. It serves as the exclusive upper bound of
        /// a loop that starts at 0.
        /// </summary>
        direction_max = 6,
    }

    // Creation.
    public static PiecesLogic? createByPiecesData(PiecesData record, BoardTileLogic? tile, BoardLogic board) => throw new NotImplementedException();
    /// <summary>
    /// The result is nullable, so a caller has to be ready to get no unit back.
    /// </summary>
    public static PiecesLogic? createByPiecesData(int piecesId, int country, int playerId, BoardTileLogic tile, BoardLogic board, int troopId) => throw new NotImplementedException();
    public void initPiecesData() => throw new NotImplementedException();
    /// <summary>
    /// ReadyToAct calls this before it looks at m_moveflag, because a unit loaded in the middle of
    /// building has no ring until then. The call comes again in later turns, when the ring may
    /// already exist.
    /// </summary>
    public void initActionFlag() => throw new NotImplementedException();

    // Looks.
    public SceneObject? m_moveflag;
    public List<SceneObject> MoveFlag => throw new NotImplementedException();
    /// <summary>
    /// The facing that newTurnStart gives back to a unit with a troop id of 0 or more while
    /// RoundCount is 0. TakeOver copies it, so a unit that boards or lands in that round still has
    /// it.
    /// </summary>
    public direction mInitDirection = direction.direction_none;
    /// <summary>
    /// TakeOver does not copy this field directly. It hands the old unit's value to setDirection of
    /// the new one, and skips that when the value is direction_none.
    /// </summary>
    public direction mCurDirection = direction.direction_none;
    public string mCurrentAnima = ConstantData.standbyAnimation;
    public int mSpineCount = 1;
    /// <summary>
    /// Independent of mSpineCount. The two defaults agree, but changing one does not update the
    /// other.
    /// </summary>
    public bool mIsOneSpine = true;
    public bool is_show;
    public direction CurDirection => mCurDirection;
    /// <summary>
    /// Setting this only stores the name; the setter itself starts no animation.
    /// </summary>
    public string CurrentAnima { get => mCurrentAnima; set => mCurrentAnima = value; }
    /// <summary>
    /// The answer comes from m_ishide in the unit's record, not from the field is_show, so changing
    /// is_show alone has no effect here. TakeOver does not copy m_ishide, so a replacement answers
    /// from its own record.
    /// </summary>
    public bool isShow() => !mPiecesData.m_ishide;
    public void hide() => throw new NotImplementedException();
    public void show() => throw new NotImplementedException();
    public void ShowActionFlagAgain() => throw new NotImplementedException();
    public void addFadeSkeletonAnimation() => throw new NotImplementedException();
    public void setRenderSorting(int order) => throw new NotImplementedException();
    public void LookAt(SceneObject target) => throw new NotImplementedException();
    public void LookAt(Vector3 position) => throw new NotImplementedException();
    /// <summary>
    /// TakeOver filters out direction_none before it calls this. In contrast, newTurnStart passes
    /// mInitDirection unchecked, and the default of that field is direction_none, so this value can
    /// arrive here, too.
    /// </summary>
    public void setDirection(direction facing) => throw new NotImplementedException();
    public void flushDirectionRender() => throw new NotImplementedException();
    public void showToastText(string message, Colour colour, float delay, float riseTime, string image) => throw new NotImplementedException();

    // Status display.
    public void updateFlag() => throw new NotImplementedException();
    public void updateLegionFlag() => throw new NotImplementedException();
    public void flushPieceState() => throw new NotImplementedException();
    public void flushHpState() => throw new NotImplementedException();
    public void flushFlagState() => throw new NotImplementedException();
    /// <summary>
    /// In onTurnEnd this comes after mLimitMoveTurn and mLimitAtkTurn have been lowered by one, so
    /// the record already holds the new counts at the call.
    /// </summary>
    public void flushBanState() => throw new NotImplementedException();
    public void removePiecesState() => throw new NotImplementedException();

    // Abilities.
    public int getMoveDistance() => throw new NotImplementedException();
    public int getBaseMoveDistance() => throw new NotImplementedException();
    public int getAttackDistance() => throw new NotImplementedException();
    public bool canBattleAble() => throw new NotImplementedException();
    public bool canRefreshMiwuWithAction() => throw new NotImplementedException();
    public bool attackedAble() => throw new NotImplementedException();
    public bool canProductAble() => throw new NotImplementedException();
    public bool canOccupied() => throw new NotImplementedException();
    public bool occupyAble() => throw new NotImplementedException();
    /// <summary>
    /// A constant that looks at neither the kind nor the state of the unit.
    /// </summary>
    public bool dropAble() => false;
    public bool ignoreZOC() => throw new NotImplementedException();
    public bool moveAcrossAble(BoardTileLogic tile) => throw new NotImplementedException();
    public IReadOnlyList<int> getMoveLimit() => throw new NotImplementedException();

    // Moving.
    public readonly List<BoardTileLogic> moveAblePath = [], canmoveTile = [], m_aloneMovePath = [];
    /// <summary>
    /// Like the lists above, it is readonly: the unit keeps the same list object, and only its
    /// contents can change. Code that holds on to the list therefore sees later changes, and needs
    /// a copy if it wants a fixed state.
    /// </summary>
    public readonly List<int> terrainTypeList = [];
    public BoardTileLogic? mDecisionMoveTarget;
    public int mSkillMoveDistance;
    public int teachmove = -1;
    public bool canMoveTo(BoardTileLogic tile) => throw new NotImplementedException();
    public bool supportMoveTo(BoardTileLogic tile) => throw new NotImplementedException();
    public void findAndShowAlonePath(BoardTileLogic target) => throw new NotImplementedException();
    public void moveToTarget() => throw new NotImplementedException();
    public void moveBack() => throw new NotImplementedException();
    public bool CanMoveBack { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public void addMoveEndCallback(Action<PiecesLogic> callback) => throw new NotImplementedException();
    public void removeMoveEndCallback(Action<PiecesLogic> callback) => throw new NotImplementedException();
    public void clearAllMoveEndCallback() => throw new NotImplementedException();

    // Selection and the tiles of commands.
    public void selected(BoardTileLogic tile, bool isSelected) => throw new NotImplementedException();
    public void unSelected(BoardTileLogic? tile) => throw new NotImplementedException();
    public void getAttackAbleListAtOtherTile(BoardTileLogic tile, bool show) => throw new NotImplementedException();
    public List<BoardTileLogic> getAttackAbleList(bool refind) => throw new NotImplementedException();
    public void disAttackAblePath() => throw new NotImplementedException();
    public bool attackAble(BoardTileLogic tile, bool refind) => throw new NotImplementedException();
    public void showBuildAblePath(int piecesId) => throw new NotImplementedException();
    public bool isCanBuild(BoardTileLogic tile) => throw new NotImplementedException();
    public void clearBuildAbleList() => throw new NotImplementedException();
    public void buildDuilding(BoardTileLogic tile) => throw new NotImplementedException();
    public void showHelpTiles(bool visible) => throw new NotImplementedException();
    public void excuteBuildHelp(PiecesLogic site) => throw new NotImplementedException();
    public void showFlagsTiles(List<BoardTileLogic> tiles, string template, Action<PiecesLogic, BoardTileLogic> chosen) => throw new NotImplementedException();
    public bool flagListContainsTile(BoardTileLogic tile) => throw new NotImplementedException();
    public void flagTileSelected(BoardTileLogic tile) => throw new NotImplementedException();

    // Fighting.
    public float mReAttackDamageRate = -1;
    public void triggerAttack(BoardTileLogic tile, Action? completed, bool isSkill) => throw new NotImplementedException();
    public void triggerAttack(PiecesLogic target, Action? completed, bool isSkill) => throw new NotImplementedException();
    public float getDamage(PiecesLogic target) => throw new NotImplementedException();
    /// <summary>
    /// The dealer is null when no unit struck. For example, newTurnStart passes null, with isSkill
    /// true, for the share of the maximum strength that a unit with mInLighting loses. The unit may
    /// be dead afterwards, so newTurnStart tests mState for die before it goes on; other callers
    /// that continue with the unit need the same test.
    /// </summary>
    public float excuteDamage(float damage, PiecesLogic? dealer, bool isSkill) => throw new NotImplementedException();
    public float getSuppressData(pieces_type type) => throw new NotImplementedException();
    public bool isSuppress(pieces_type type) => throw new NotImplementedException();
    public PiecesLogic? getSurroundMinHpAttackPiece() => throw new NotImplementedException();
    /// <summary>
    /// With a range of 1, checkRecover uses this to decide whether a building may repair itself. It
    /// reads Count without a test for null, so "no enemy" has to be an empty list.
    /// </summary>
    public List<PiecesLogic> getSurroundEnemy(int range) => throw new NotImplementedException();
    public List<PiecesLogic> getSurroundFriend(int range, bool flag) => throw new NotImplementedException();
    /// <summary>
    /// A unit replaced by another does not come this way from LeaveTo, which sets mState to die by
    /// itself. The state die alone is therefore no proof that the unit was killed.
    /// </summary>
    public void piecesDie(PiecesLogic? killer) => throw new NotImplementedException();
    public void removeWithoutDie(string exitAnimation) => throw new NotImplementedException();
    public void planeDrop() => throw new NotImplementedException();

    // Strength, morale, experience.
    public void addHp(float amount) => throw new NotImplementedException();
    public void setHp(float value) => throw new NotImplementedException();
    public void addShiqi(int change, bool fromAttack) => throw new NotImplementedException();
    public void setShiqi(int value) => throw new NotImplementedException();
    /// <summary>
    /// TakeOver copies m_exp and m_rank straight into the new record instead of calling this or
    /// setRank, so the values are carried over and not earned a second time.
    /// </summary>
    public void addExp(PiecesLogic? source, int amount, bool isInit) => throw new NotImplementedException();
    public void setRank(int increase) => throw new NotImplementedException();
    public static int getJunJieLevelByExp(int exp) => throw new NotImplementedException();
    public static int expByJunJieLevel(int level) => throw new NotImplementedException();
    /// <summary>
    /// LeadAll calls this only while GeneralIdx is below 0, so units that already have a general
    /// keep theirs. TakeOver copies the general's id and level in the record instead.
    /// </summary>
    public void addGeneral(int generalId) => throw new NotImplementedException();
    /// <summary>
    /// Writes the level into the record without checking its range and without calling
    /// SetGeneralLevel.
    /// </summary>
    public int GeneralLevel { get => mPiecesData.m_GeneralLevl; set => mPiecesData.m_GeneralLevl = value; }
    public void SetGeneralLevel(int level) => throw new NotImplementedException();
    public void showGeneralHead(GeneralData general) => throw new NotImplementedException();
    public void addCommandKillNum(pieces_type type, int count) => throw new NotImplementedException();

    // Sight.
    public bool isInMiwu() => throw new NotImplementedException();
    /// <summary>
    /// In newTurnStart this follows the damage for mInLighting and is left out if the unit died of
    /// it. It precedes the event PEvent_TurnStart, so listeners run after it.
    /// </summary>
    public void checkSelfStealth() => throw new NotImplementedException();
    public int getShiyeVal() => throw new NotImplementedException();

    // Turns and the computer.
    public void newTurnStart(int playerId, bool canAddRes) => throw new NotImplementedException();
    public void onTurnEnd(int playerId) => throw new NotImplementedException();
    public void changeAiMode(ai_mode mode) => throw new NotImplementedException();
    public void setDefendTileId(int tileId) => throw new NotImplementedException();
    /// <summary>
    /// Only notes the destination in the record. It neither moves the unit nor checks that the tile
    /// exists or can be reached. TakeOver copies the value, so the order outlasts boarding a ship
    /// or landing.
    /// </summary>
    public void setMoveToTargetAIDestination(int tileId) => mPiecesData.m_MoveTargetTileId = tileId;
}
