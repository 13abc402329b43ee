/*
 * Runs the map of a free search, where the player picks each next square and its content is known
 * only after the step. The reply of each step goes into the shared EdoData, from which the
 * squares, the markers, the UI and the texts are drawn. A tapped square is remembered and sent
 * with the next request. The search goes on while there are points or plums; then, or when the
 * player asks for it, returnHomeProcess settles it, shows what was brought home and leaves the
 * scene.
 */
#include "Scripts/Events/Edo/QuestMapEdoNew.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Events/Edo/EdoData.h"
#include "Scripts/Events/Edo/EdoMapUI.h"
#include "Scripts/Events/Edo/QuestMapRewardEdo.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

namespace EDO = LocalizationKeys::EVENT::EDO;
namespace COMMON = LocalizationKeys::EVENT::COMMON;

}

std::optional<std::string> QuestMapEdoNew::orientationLink() const { return m_edoData->OrientationLink(); }

Maybe<ControllerSally::RCost> QuestMapEdoNew::getRestartCost() const { return m_edoData->Cost; }

// Points are left but no square to go to, so there is nothing to tap. At 0 points this is false
// even with an empty Next, since a plum may still be offered then.
bool QuestMapEdoNew::hasNoChoice() const { return m_edoData->CheckCanMovement() && m_edoData->Next.empty(); }

// ---- The start.

Task<> QuestMapEdoNew::InitializeSceneApi(CancellationToken inToken)
{
    co_await AbstractQuestMapTegata::InitializeSceneApi(inToken);
    // Fetched after the base has run its requests. The UI later gets this same object, so a change
    // made by either is seen by both.
    m_edoData = GetEventData<EdoData>();
}

void QuestMapEdoNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The marker stays a prefab, as it is copied once for each reachable square. The UI is needed
    // once and is created as soon as it is loaded; InitializeQuestMap relies on m_mapUI being
    // there.
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/CanMovedEffect"), m_canMovedEffectPrefab);
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/MapUi"), [this](GameObject& prefab) {
        m_mapUI = &m_mapHolder->InstantiatePrefabToCanvas<EdoMapUI>(prefab);
    });
    AbstractQuestMapTegata::SetAssetLoad(ioAssetList);
}

Task<> QuestMapEdoNew::InitializeQuestMap(CancellationToken inToken)
{
    m_mapHolder->PieceIcon->HideBossIcon();
    m_mapHolder->TapToNext->SetLocation(TapToNext::LocationEnum::DownLeft);
    TapTileSystem& tiles = *m_mapHolder->TapToNext->TapSystem();
    // Reads Next at the time of the call, so the tiles follow each new reply without being
    // registered again.
    tiles.TileTapArrayCallback = [data = m_edoData] { return data->Next; };
    // The id is kept for setForwardApiParameterData, which sends it as the direction. The markers
    // go at once, since the choice is made.
    tiles.OnPresTapTileObservable().Subscribe(*m_mapUI, [self = Shared(this)](int squareId) {
        self->m_selectedMoveDirection = squareId;
        self->destroyCanMovedEffect();
    });
    listenToUI();
    return m_mapUI->Initialize(m_edoData, std::move(inToken));
}

void QuestMapEdoNew::listenToUI()
{
    m_mapUI->OnUpdateRecoverActionObservable().Subscribe(*m_mapUI, [self = Shared(this)](const Unit&) {
        TapToNext& next = *self->m_mapHolder->TapToNext;
        // A plum can bring more squares into reach, so the tiles are reset and set up from the new
        // data before the buttons are made active again.
        self->destroyCanMovedEffect();
        next.TapSystem()->ResetAllTiles();
        self->SetupTilesToTap();
        next.TapSystem()->ActivateButtons();
        next.SetUIVisible(true);
    });
    m_mapUI->OnPressHomeButtonObservable().Subscribe(*m_mapUI, [self = Shared(this)](const Unit&) {
        self->returnHomeProcess(self->getCancellationTokenSourceOnDispose()).Forget();
    });
}

// ---- The squares. They are empty on the board; what they hold, the incidents tell.

int QuestMapEdoNew::categoryOf(int inIncident)
{
    // Both kinds of enemy look alike on the board. An incident without a case of its own is taken
    // as a category and passes unchanged.
    switch (inIncident) {
    case EdoData::Nothing:
        return BattleData::TILE_NOTHING;
    case EdoData::Key:
        return BattleData::TILE_KEY;
    case EdoData::Enemy:
    case EdoData::StrongEnemy:
        return BattleData::TILE_ENEMY;
    default:
        return inIncident;
    }
}

void QuestMapEdoNew::InitializeSquareSprites()
{
    for (const auto& [squareId, incident] : m_edoData->Square) {
        // After a resume the current square may still have its battle ahead, recorded as incident
        // 0. It is then drawn as an enemy; any other square with 0 goes through categoryOf.
        const bool isFightDue =
            incident == 0 && squareId == CurrentSquareId && m_mapHolder->Return->IsReturnEncountAvailable;
        SetSquareCategorySprite(squareId, isFightDue ? BattleData::TILE_ENEMY : categoryOf(incident));
    }
}

int QuestMapEdoNew::getCategory(int inSquareId) const
{
    const int category = AbstractQuestMapTegata::getCategory(inSquareId);
    // A category that the board itself gives goes first. The incident fills in only for squares
    // that are empty there, and it belongs to the last step, so the answer is meant for the square
    // just entered.
    if (category != BattleData::TILE_NOTHING)
        return category;
    // Before the first step of this scene there is no reply, and so no incident to ask.
    if (!m_forwardApi)
        return 0;
    return m_edoData->Incident ? categoryOf(m_edoData->Incident->type) : BattleData::TILE_NOTHING;
}

void QuestMapEdoNew::createCanMovedEffect()
{
    const MapManager& board = *m_mapHolder->MapManager;
    for (const int squareId : m_edoData->CanMoved) {
        RectTransform& point = board.GetPointTransform(squareId);
        GameObject& effect = ObjectUtil::InstantiatePrefabToObject(*m_canMovedEffectPrefab, board.PointContent());
        effect.GetTransform().SetLocalPosition(point.LocalPosition());
        // First among its siblings, so that the marker comes before the points in their order and
        // does not lie over them.
        effect.SetSiblingIndex(0);
        effect.SetActive(true);
        m_canMovedEffectList.emplace_back(&effect);
    }
}

void QuestMapEdoNew::destroyCanMovedEffect()
{
    // The list is emptied before the objects go, so a second call finds nothing; several paths
    // call this one after another.
    for (const Ref<GameObject>& effect : std::exchange(m_canMovedEffectList, {}))
        Destroy(effect);
}

// ---- A step.

void QuestMapEdoNew::BeforeMapStartFlow()
{
    // What the square held has been dealt with, so its picture goes. Square 1 is left as it is.
    if (CurrentSquareId > 1)
        SetSquareCategorySprite(CurrentSquareId, BattleData::TILE_NOTHING);
    if (m_edoData->CheckCanMovement() && !m_edoData->Next.empty())
        SetupTilesToTap();
}

void QuestMapEdoNew::SetupTilesToTap()
{
    // Old markers go first, or they would pile up, as this runs at each step and again after a
    // plum.
    destroyCanMovedEffect();
    createCanMovedEffect();
    AbstractQuestMapTegata::SetupTilesToTap();
}

void QuestMapEdoNew::setForwardApiParameterData(FormFields& ioFields) const
{
    ioFields.emplace_back("direction", std::to_string(m_selectedMoveDirection));
}

Task<> QuestMapEdoNew::showMapUI(CancellationToken inToken)
{
    // With nothing to choose, the UI stays away and tapping a tile is switched off, so the flow
    // moves on by itself.
    if (hasNoChoice()) {
        m_mapHolder->TapToNext->TapSystem()->IsTapTileActive = false;
        return {};
    }
    // A plum alone is enough to show the UI, which then offers it. With Movement 0 and a limit of
    // 0 only a finished search leads home from here.
    if (m_edoData->CheckCanMovement() || m_edoData->CanUsePlum())
        return m_mapUI->ShowUI(std::move(inToken));
    return m_edoData->IsFinish ? returnHomeProcess(std::move(inToken)) : Task<>();
}

Task<> QuestMapEdoNew::hideMapUI(CancellationToken inToken)
{
    // Follows the same test as showMapUI: what was not shown need not be hidden.
    return hasNoChoice() ? Task<>() : m_mapUI->HideUI(std::move(inToken));
}

Task<> QuestMapEdoNew::MapSquareProcess(CancellationToken inToken)
{
    if (getCategory(CurrentSquareId) != BattleData::TILE_KEY)
        return AbstractQuestMapTegata::MapSquareProcess(std::move(inToken));
    // The message has to be ready before the effect, because getAdvGetResourceData passes it on
    // from the member.
    setItemObtained();
    return playIconResourceEffect(true, true, std::move(inToken));
}

bool QuestMapEdoNew::isIconViewSquare() const
{
    return m_edoData->Incident && m_edoData->Incident->type == EdoData::Key;
}

void QuestMapEdoNew::setItemObtained()
{
    // The pass is named in front of the keys only if one was used; otherwise the prefix is empty
    // and the same text serves both cases.
    const std::string prefix =
        m_edoData->IsSpecialSallyItem() ? Format(EDO::KEY_GET_TEXT_PREFIX, m_edoData->SallyItemName) : std::string();
    m_itemObtainedMessage = LocalizationKeys::SCENE::QUESTMAP::SQUARES_KEY.Text()
        + Format(EDO::EXIT_NO_KEY,
                 Format(EDO::KEY_GET_TEXT, prefix, EdoData::KeyItemName(), m_edoData->Incident->key_num),
                 Format(EDO::MOVE_COUNT_RECOVERED, 1));
}

void QuestMapEdoNew::playItemGetVoice()
{
    if (m_itemGetVoiceClip)
        MorvekSoundManager::PlayVoice(m_itemGetVoiceClip, {}, true);
}

Shared<AdvGetResourceData> QuestMapEdoNew::getAdvGetResourceData() const
{
    return Make<AdvGetResourceData>(m_randomSword ? m_randomSword->SwordId : 0,
                                    m_randomSword && m_randomSword->IsInjured(), m_itemObtainedMessage);
}

// ---- The way home.

Task<> QuestMapEdoNew::returnHomeProcess(CancellationToken inToken)
{
    using Ending = QuestMapRewardEdoData::ReturnTypeEnum;
    const CancellationSource linked = createLinkedTokenSource(inToken);
    {
        // Input is blocked for the request and for the lines built from it, and is free again
        // before the effect plays.
        const InputLock lock;
        m_mapHolder->TapToNext->SetUIVisible(false);
        // A step or a battle that finished the search has already brought its settlement; only a
        // search that is left early has to ask for one.
        if (!m_edoData->IsFinish)
            m_edoData->SetEventLeaveBattleParameter(co_await SallyApiRepository::SallyEventReturn(linked.Token()));
        // Lines from earlier squares would otherwise be shown again among those of the return.
        m_mapHolder->Reward->ClearRewardItemData();
        setReturnTelopFromSetupEventApi();
    }
    const auto data = Make<QuestMapRewardEdoData>(m_mapHolder->Reward->QuestMapRewardItemDataList, Ending::GoHome,
                                                  m_edoData->CheckCanMovement());
    if (GetScout() && GetScout()->image_id > 0)
        data->BgId = GetScout()->image_id;
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardEdo>(data, false, linked.Token());
    ReturnToHome(true);
}

void QuestMapEdoNew::setReturnTelopFromSetupEventApi()
{
    QuestMapReward& lines = *m_mapHolder->Reward;
    const std::string key = EdoData::KeyItemName();
    const int takeOut = m_edoData->TakeOut();
    // Points left mean that the player chose to go, so the texts about running out do not apply.
    // Without any keys found there is no line at all.
    if (m_edoData->CheckCanMovement()) {
        if (m_edoData->KeyNum > 0)
            RegisterPointTakeoutInfo(false);
        return;
    }
    if (takeOut < 1) {
        lines.AddRewardItemData(0, 0, Format(EDO::EMPTY_ACTION_NO_KEY, COMMON::GO_HOME.Text()));
        return;
    }
    // With the pass only the keys brought home are named. Without it the line gives both numbers:
    // with 5 found and a takeout of 3, it tells of 5 and of 3.
    lines.AddRewardItemData(EdoData::KeyItemId, ItemType::CONSUMABLES,
                            m_edoData->IsSpecialSallyItem()
                                ? Format(EDO::EMPTY_ACTION_KEY, key, takeOut)
                                : Format(EDO::MOVE_ACTION_WITHDRAWN.Text() + COMMON::GET_LOSE_TELOP_POINT_TEXT.Text(),
                                         key, m_edoData->KeyNum, takeOut));
    // The settlement's total replaces the count. Adding the takeout here instead would count keys
    // twice if the stock were already up to date.
    UserItemDataManager::SetItemNum(EdoData::KeyItemId, m_edoData->Total());
}

void QuestMapEdoNew::RegisterPointTakeoutInfo(bool inIsFinish)
{
    const int takeOut = m_edoData->TakeOut();
    // Covers a missing settlement too, since TakeOut gives 0 for it. That is why SettleUp can be
    // read below without a test.
    if (takeOut == 0)
        return;
    const std::string key = EdoData::KeyItemName();
    // A finished map is named together with the keys, and a bonus from the swords is added to the
    // same line; leaving early gives the short text.
    std::string line = inIsFinish ? Format(EDO::EXIT_POINT, GetMapTitleName(), key, takeOut)
                                  : Format(EDO::RETURN_HOME_WITH_KEY, key, takeOut);
    if (inIsFinish && m_edoData->SettleUp->sword_bonus_point > 0)
        line += Format(EDO::GET_PLUS_BONUS, m_edoData->SettleUp->sword_bonus_point);
    m_mapHolder->Reward->AddRewardItemData(EdoData::KeyItemId, ItemType::CONSUMABLES, std::move(line));
    UserItemDataManager::SetItemNum(EdoData::KeyItemId, m_edoData->Total());
}

}
