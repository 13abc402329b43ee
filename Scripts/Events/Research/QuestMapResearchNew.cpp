/*
 * Runs a survey map from its start-up through the steps of the piece to the effect of the square
 * it reaches. The start-up fetches party and start square, queues panel, board and items for
 * loading, and then connects buttons and taps, which needs the loaded panel. MapStartFlowProcess
 * orders a step: stories, panels, popups, the choice of a square. MapSquareProcess acts on
 * SelectedSquareCategoryId, which setForwardApiData takes from the server's reply. The flag
 * isChangeMap is shared by these steps and decides whether squares are read from that reply or
 * from the board.
 */
#include "Scripts/Events/Research/QuestMapResearchNew.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Earlier/QuestMap/QuestMapBase.h"
#include "Scripts/Events/Research/AbstractResearchMapUi.h"
#include "Scripts/Events/Research/CommonResearchPartyMapUi.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/QuestMap/Board/FogAreaManager.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/Board/WarpGateManager.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapRecollection.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

QuestMapResearchNew::QuestMapResearchNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                         Shared<EventData> inEventData)
    : QuestMapEventNew(inMapHolder, std::move(inSallyData), std::move(inEventData))
{
}

QuestMapResearchNew::~QuestMapResearchNew() = default;

// The event data given to the constructor has to be a ResearchData, as the pointer is dereferenced
// at once.
ResearchData& QuestMapResearchNew::research() const { return *GetEventData<ResearchData>(); }

Task<> QuestMapResearchNew::loadForMap(std::vector<Asset> inAssetList, CancellationToken inToken) const
{
    return inAssetList.empty() ? Task<>()
                               : AssetBundleManager::Instance()->LoadAssetsAsync(std::move(inAssetList), inToken);
}

// ---- The start-up.

Task<> QuestMapResearchNew::InitializeSceneApi(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_await QuestMapEventNew::InitializeSceneApi(linked.Token());
    // A party that returns to a running sortie skips this request; otherwise the server's party
    // replaces the one in PlayerData.
    if (!IsReturnSally()) {
        const PartyGetSallyPartyInfoApi army = co_await PartyApiRepository::GetSallyPartyInfo(linked.Token());
        PlayerData::Current().SwordPartyData->UpdateData(army.party, army.sword, army.equip, army.artifact);
    }
    // Has to be set before the next statement, because checkFirstFoxSally reads it through
    // checkIsFirstTile. In field 1 with the Sally fox waiting, a start on square 1 counts as the
    // first sortie, a start on square 2 doesn't.
    CurrentSquareId = research().GetStartTileId(isChangeMap);
    research().IsFirstSally = PlayerData::Current().SelectEventFieldId == 1 && checkFirstFoxSally();
}

bool QuestMapResearchNew::checkFirstFoxSally() const
{
    return checkIsFirstTile() && HasFoxInfoBySituation(FoxSituation::Sally);
}

bool QuestMapResearchNew::isOnEarlierMap() { return bool(QuestMapBase::Instance()); }

void QuestMapResearchNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapEventNew::SetAssetLoad(ioAssetList);
    const int layerId = research().StartLayerId;
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleSceneSpriteAtlasPath(), sceneSpriteAtlas);
    // Either prefab has to carry a CommonResearchPartyMapUi, since the callback below takes both
    // as that type.
    const std::string panel = AssetPathUtil::GetAssetbundleEventCommonPath(
        isOnEarlierMap() ? "Research/ResearchMapUi" : "Research/CommonResearchPartyUi",
        AssetPathUtil::TypeEnum::prefab);
    // commonMapUI is set only when this callback runs, so nothing may use it before the assets are
    // loaded.
    ioAssetList.emplace_back(panel, [this](GameObject& prefab) {
        commonMapUI = &m_mapHolder->InstantiatePrefabToCanvas<CommonResearchPartyMapUi>(prefab);
    });
    // layerId is captured by value, as the callback runs after this method's locals are gone.
    ioAssetList.emplace_back(getMapName(layerId),
                             [this, layerId](GameObject& prefab) { initializeMap(prefab, layerId); });
    addFogLoads(ioAssetList);
    addGateLoad(ioAssetList);
    // An id of 0 is passed over: with 0, 12 and 15, two bundles are queued. DiceItem and WarpItem
    // have to exist even then, since their ids are read first.
    for (const int itemId : {research().DiceItemId, research().DiceItem->ItemId, research().WarpItem->ItemId}) {
        if (itemId != 0)
            CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, itemId, ItemType::CONSUMABLES,
                                                                SizeCategory::L);
    }
}

Task<> QuestMapResearchNew::InitializeQuestMap(CancellationToken inToken)
{
    ownPanel().Initialize(&research());
    const Ref<TapToNext> tap = m_mapHolder->TapToNext;
    tap->SetLocation(TapToNext::LocationEnum::DownLeft);
    m_mapHolder->Horse->SetPreviousTileId(CurrentSquareId);
    ResetMoveScrollPosByMoveObj();
    // Asked through a callback instead of handing over a copy, so the tiles follow NextArray as
    // later replies change it.
    tap->TapSystem()->TileTapArrayCallback = [this] { return research().NextArray; };
    tap->TapSystem()->OnPresTapTileObservable().Subscribe(*tap, [this](int squareId) { onPressTapTile(squareId); });
    co_await commonMapUI->Initialize(&research(), inToken);

    // The buttons are pressed long after this call has ended, so their routines run on the map's
    // own token and not on inToken.
    const CancellationToken token = getCancellationTokenSourceOnDispose();
    commonMapUI->OnPressHomeButtonObservable().Subscribe(
        *commonMapUI, [this, token](Unit) { ExecuteReturnToHomeCoroutine(token).Forget(); });
    commonMapUI->OnUseDiceObservable().Subscribe(
        *commonMapUI, [this, token](bool isPaid) { diceThrowProcess(isPaid, token).Forget(); });
    commonMapUI->OnBreakObservable().Subscribe(*commonMapUI, [this, token](Unit) { ExecuteBreak(token).Forget(); });
    co_await initializeUIAtStart(inToken);
}

Task<> QuestMapResearchNew::initializeUIAtStart(CancellationToken inToken)
{
    // On the first sortie both panels are up while the tips are read; playOpening hides them
    // afterwards.
    if (research().IsFirstSally)
        return WhenAll({commonMapUI->ShowUI(true, inToken), ownPanel().ShowUI(inToken)});
    return checkIsReturnEncountAvailable() ? showReturnEncountUI(inToken) : hideMapUI(inToken);
}

bool QuestMapResearchNew::checkIsReturnEncountAvailable() const
{
    return m_mapHolder->Return->IsReturnEncountAvailable;
}

// ---- What the squares are.

int QuestMapResearchNew::originCategoryId(int inSquareId) const
{
    // After a change of layer the reported squares are left aside and the board's own category
    // counts. On the same board a reported square wins, and one missing from SquareDic falls back
    // to the board.
    const int* const reported = isChangeMap ? nullptr : research().SquareDic.Find(inSquareId);
    return reported ? *reported : getSquareCategory(inSquareId);
}

int QuestMapResearchNew::getCategory(int inSquareId) const
{
    // Replaced only here, so originCategoryId still gives variants the category as it was
    // reported.
    return BattleData::ReplaceCategoryId(originCategoryId(inSquareId));
}

int QuestMapResearchNew::GetApiCurrentSquareCategory() const
{
    return research().GetCurrentCategoryId(CurrentSquareId);
}

void QuestMapResearchNew::SetSelectedTileCategoryId(int inSquareId)
{
    research().SelectedSquareCategoryId = getCategory(inSquareId);
}

void QuestMapResearchNew::InitializeSquareSprites()
{
    // A new board takes the base's way; otherwise only the squares in SquareDic are redrawn, and
    // the rest keep their sprites.
    if (isChangeMap)
        return QuestMapEventNew::InitializeSquareSprites();
    for (const auto& [squareId, category] : research().SquareDic)
        m_mapHolder->MapManager->UpdateTileSprite(squareId, category);
}

// ---- A step.

void QuestMapResearchNew::BeforeMapStartFlow()
{
    // Until a reply names a square, the category is that of the square the piece stands on.
    SetSelectedTileCategoryId(CurrentSquareId);
    if (!isChangeMap)
        addProcessInInitializeForReturnIdle();
    commonMapUI->BeforeMapStartFlowWhenReturningToMap();
}

void QuestMapResearchNew::addProcessInInitializeForReturnIdle() { InitializeSquareSprites(); }

Task<> QuestMapResearchNew::MapStartFlowProcess(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    const CancellationToken token = linked.Token();
    co_await playOpening(token);

    setLockOrUnLockMap(true);
    // Reset before the panels come up, because what follows may change it, as goOnWithoutTap does.
    // The test after the popups relies on this fresh value.
    m_isTapWaitAvailable = TapStatus::TapAvailable;
    co_await showMapUI(token);
    // The way home is asked about first: if the player takes it, this call doesn't return and the
    // wounds and dice aren't brought up.
    co_await showReturnToHomeInterruptPopup(token);
    co_await showInjuredLeaderPopup(token);
    co_await showDicePopup(token);
    // Any other status means that the step needs no tap or has already got one.
    if (m_isTapWaitAvailable == TapStatus::TapAvailable)
        activateTap();
    setLockOrUnLockMap(false);
    // From here on squares are read from SquareDic again. The popups above still ran with the flag
    // as the change of layer left it.
    isChangeMap = false;
    ResetMoveScrollPosByMoveObj();

    co_await chooseSquare(token);
    // What the panel has opened was asked for this party, not for the one after the next battle.
    co_await WaitUntil([this] { return !commonMapUI->HasOpenPopup(); }, token);
    setLockOrUnLockMap(true);
    // A step that goes on by itself leaves the panels as they are.
    if (m_isTapWaitAvailable != TapStatus::SkipOnShowMapUI)
        co_await hideMapUI(token);
}

Task<> QuestMapResearchNew::playOpening(CancellationToken inToken)
{
    // Has to come before the two calls below. With both messages waiting, the earlier map keeps
    // only the one for the cleared event, while elsewhere both remain, the cleared one first.
    if (isOnEarlierMap() && HasFoxInfoBySituation(FoxSituation::ResearchEventCleared))
        removeFoxInfo(FoxSituation::Sally); // on the earlier map the fox welcomes the party once
    co_await PlayFrontFadeFox(FoxSituation::ResearchEventCleared, inToken);
    co_await PlayFrontFadeFox(FoxSituation::Sally, inToken);
    // Kept in a local because the flag is cleared before the recollection, and the closing step
    // after it still has to know.
    const bool isFirst = research().IsFirstSally;
    if (isFirst) {
        co_await ShowTips(inToken);
        co_await hideMapUI(inToken);
        research().IsFirstSally = false;
    }
    co_await ShowRecollection(inToken);
    if (isFirst)
        co_await finishFirstSallyRecollection(inToken);
    co_await m_mapHolder->Recollection->PlaySceneOnEnter(m_sallyData, inToken);
    if (hasSceneStartVoice())
        co_await playSceneStartVoice(inToken);
}

Task<> QuestMapResearchNew::finishFirstSallyRecollection(CancellationToken)
{
    // By default this only tells the panel; a variant that has more to show overrides it and can
    // make the opening wait.
    commonMapUI->AfterCloseFirstTipsCallback();
    return {};
}

void QuestMapResearchNew::setForwardApiData(const AbstractSallyForwardApi& inReply)
{
    // The base takes in the reply first, and only then is the category looked up for the square it
    // names.
    QuestMapEventNew::setForwardApiData(inReply);
    SetSelectedTileCategoryId(inReply.square_id);
    // The warp item counts for one move, so each reply clears the choice.
    research().IsUseWarpItem = false;
}

Task<> QuestMapResearchNew::MapSquareProcess(CancellationToken inToken)
{
    setMapTitle();
    setLockOrUnLockMap(true);
    // Read once, so the whole step works on one category even if the selection changes during the
    // animations.
    const int category = research().SelectedSquareCategoryId;
    switch (category) {
    case BattleData::TILE_CHANGE_MAP: {
        // Needs a reply that carries a warp. It is copied, so square, layer and stage hold still
        // while the board is changed.
        const ControllerResearch::RWarp warp = *research().WarpApi;
        co_await changeMapAnimation(category, warp.square_id, warp.layer_id, warp.progress_status, inToken);
        co_await showSquareEventIconAfter(inToken);
        break;
    }
    case BattleData::TILE_HP_RESTORATION:
    case BattleData::TILE_EXP_UP:
        // The message is built before the effect, since getAdvGetResourceData reads it from the
        // member.
        setItemObtained();
        co_await playIconResourceEffect(true, true, inToken);
        // The healed party is taken over only after the effect has played, and only if the reply
        // brought one.
        if (const auto& recovered = research().RecoverPartyDataApi)
            PlayerData::Current().SwordPartyData->UpdateRecovered(recovered->party, recovered->sword, recovered->equip);
        break;
    case BattleData::TILE_MIDDLE_BOSS:
    case BattleData::TILE_MIDDLE_BOSS_NOT_SAVE:
        co_await setSpecialBossIconEffectByCategoryId(category, inToken);
        break;
    case BattleData::TILE_ITEM:
    case BattleData::TILE_ENEMY:
    case BattleData::TILE_BOSS:
        co_await QuestMapEventNew::MapSquareProcess(inToken);
        break;
    case BattleData::TILE_SHORTCUT: // the gate was offered with the tap
        break;
    // Any category not named above shows its event icon and has no other effect here.
    default:
        co_await showSquareEventIconAfter(inToken);
    }
}

Task<> QuestMapResearchNew::setSpecialBossIconEffectByCategoryId(int, CancellationToken inToken)
{
    // The category is ignored here; it is passed for variants that tell one boss from another.
    return playIconEnemyEffect(inToken);
}

void QuestMapResearchNew::setItemObtained()
{
    namespace Squares = LocalizationKeys::SCENE::QUESTMAP;
    namespace Terms = LocalizationKeys::EVENT::COMMON;
    // Relies on the selected category being that of the square just reached. Other squares get the
    // base's message.
    switch (research().SelectedSquareCategoryId) {
    case BattleData::TILE_EXP_UP:
        m_itemObtainedMessage =
            Squares::SQUARES_EXP.Text() + Format(Terms::RESEARCH_MESSAGE_EXPERIENCE_UP, research().ExpRate);
        break;
    case BattleData::TILE_HP_RESTORATION:
        m_itemObtainedMessage = Squares::SQUARES_HEALING.Text() + Terms::RESEARCH_MESSAGE_HEALTH_RESTORATION.Text();
        break;
    default:
        QuestMapEventNew::setItemObtained();
    }
}

// Also where nothing was found: resting and training are told by somebody too.
Shared<AdvGetResourceData> QuestMapResearchNew::getAdvGetResourceData() const
{
    // Without a random sword the id is 0 and the injury false, and the message is still passed on.
    // The check before IsInjured keeps an empty m_randomSword from being read.
    return Make<AdvGetResourceData>(m_randomSword ? m_randomSword->SwordId : 0,
                                    m_randomSword && m_randomSword->IsInjured(), m_itemObtainedMessage);
}

}
