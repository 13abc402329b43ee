/*
 * Runs a map on which a step is made by choosing a card. InitializeSceneApi fetches the event data
 * that loading, drawing and the flow all read, the asset callbacks create the UI and the road
 * drawer, and InitializeQuestMap ties the UI's events to pressForwardTap and continueKoikoi. A
 * choice is written to m_selectedMoveDirection, forced through the tile system as a tap, and sent
 * as a field of the forward request. BeforeMapStartFlow redraws hands, roads and cards behind a
 * mask; showMapUI then plays what is due and opens the choice, or makes the move itself where
 * there is none.
 */
#include "Scripts/Events/Koikoi/Map/QuestMapKoikoiNew.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Koikoi/GetHanafudaCard.h"
#include "Scripts/Events/Koikoi/KoikoiCards.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Events/Koikoi/Map/KoikoiMapUI.h"
#include "Scripts/Events/Koikoi/Map/KoikoiMapUITopContentView.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Board/RoadPathAutoLine.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

namespace {

constexpr Vec2 MAP_CENTER_SHIFT_POSITION {0, -90}; // the cards lie above the piece
constexpr float FIRST_MOVE_WAIT = 0.5f, ROAD_FADE_SECONDS = 0.5f;

}

QuestMapKoikoiNew::QuestMapKoikoiNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                     Shared<EventData> inEventData)
    : QuestMapEventNew(inMapHolder, std::move(inSallyData), std::move(inEventData)), m_cards(Make<KoikoiCards>())
{
}

QuestMapKoikoiNew::~QuestMapKoikoiNew() = default;

std::optional<std::string> QuestMapKoikoiNew::orientationLink() const { return m_koikoiData->OrientationLink(); }

MapScrollPathManager& QuestMapKoikoiNew::board() const
{
    // A cast to a reference: a map manager of another type throws std::bad_cast here instead of
    // giving null.
    return dynamic_cast<MapScrollPathManager&>(*m_mapHolder->MapManager);
}

// ---- The start.

Task<> QuestMapKoikoiNew::InitializeSceneApi(CancellationToken inToken)
{
    // Read before the base call, so whatever that call does to the player's record no longer
    // matters here.
    m_isEventReturn = PlayerData::Current().CanWeReturnToEvent;
    co_await QuestMapEventNew::InitializeSceneApi(inToken);
    // Set only from here on. The loading, drawing and flow methods use it unchecked, so they have
    // to run after this.
    m_koikoiData = GetEventData<KoikoiData>();
    CurrentSquareId = m_koikoiData->SquareId;
    // A waiting encounter comes first: without the flag, neither ShowTop nor the returning form of
    // ShowUI is used.
    if (m_mapHolder->Return->IsReturnEncountAvailable)
        m_isEventReturn = false;
}

void QuestMapKoikoiNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapEventNew::SetAssetLoad(ioAssetList);
    setAssetNextCardAssetLoad(ioAssetList);
    // The prefab is kept beside its instance, because AppendMapUI hands it on for a second copy in
    // the popup.
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/KoikoiMapUI"), [this](GameObject* prefab) {
        m_mapUIPrefab = prefab;
        m_mapUI = &m_mapHolder->InstantiatePrefabToCanvas<KoikoiMapUI>(*m_mapUIPrefab);
    });
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/RoadPathContents"), [this](GameObject& prefab) {
        m_roadPathAutoLine = board().InstantiateRoadPathInMap(prefab).GetComponent<RoadPathAutoLine>();
        m_roadPathAutoLine->Initialize(RoadPathAutoLine::PathColorType::Stage2);
    });
    // The same condition guards playFirstCard in showMapUI. Without it m_getHanafudaCard stays
    // unset, so the two checks have to agree.
    if (!m_koikoiData->IsFirstCardEffect())
        return;
    m_cards->SetAssetLoad(ioAssetList, {m_koikoiData->FirstCardId}, SizeCategory::XL);
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/GetHanafudaCard"), [this](GameObject& prefab) {
        GetHanafudaCardPrefab = prefab.GetComponent<GetHanafudaCard>();
        // Its parent is the map UI, which the callback of KoikoiMapUI above creates; that one has
        // to run earlier.
        m_getHanafudaCard = &ObjectUtil::InstantiatePrefabToObject(*GetHanafudaCardPrefab, m_mapUI->GetGameObject());
    });
}

void QuestMapKoikoiNew::setAssetNextCardAssetLoad(std::vector<Asset>& ioAssetList)
{
    std::vector<int> nextCardIds;
    for (const auto& [squareId, next] : m_koikoiData->NextCardDic)
        nextCardIds.push_back(next.card_id);
    // The sizes must match those asked for later: the cards above the squares are fetched as L, so
    // loading them only as M would not serve them.
    m_cards->SetAssetLoad(ioAssetList, m_koikoiData->HandCardIds(), SizeCategory::M);
    m_cards->SetAssetLoad(ioAssetList, nextCardIds, SizeCategory::L);
}

void QuestMapKoikoiNew::SetAssetAfterBattle(std::vector<Asset>& ioAssetList)
{
    QuestMapEventNew::SetAssetAfterBattle(ioAssetList);
    // Only the card pictures are asked for again, as hands and next cards may have changed; the UI
    // and the road drawer stay from the first load.
    setAssetNextCardAssetLoad(ioAssetList);
}

void QuestMapKoikoiNew::InitializeMapManager(Ref<SpriteAtlas> inAtlas)
{
    QuestMapEventNew::InitializeMapManager(inAtlas);
    board().Initialize();
    board().LockOrUnlockMap(true);
}

Task<> QuestMapKoikoiNew::InitializeQuestMap(CancellationToken inToken)
{
    TapTileSystem& tiles = *m_mapHolder->TapToNext->TapSystem();
    tiles.SetEffect(1, 0.5f, 0.78f);
    // Next is read when the tiles ask, not now, so the answer follows the data from step to step.
    tiles.TileTapArrayCallback = [data = m_koikoiData] { return data->Next; };
    tiles.TapTileInteractable = false;
    m_mapHolder->TapToNext->SetUIVisible(false);
    m_mapHolder->PieceIcon->ChangeEnemyIconActive(false);

    co_await m_mapUI->Initialize(m_koikoiData, inToken);
    // The handlers hold the map by Shared, so it cannot be gone while a press may still arrive.
    m_mapUI->OnSelectFinishObservable().Subscribe(*m_mapUI,
                                                  [self = Shared(this)](const Unit&) { self->pressForwardTap(); });
    m_mapUI->OnSelectContinueObservable().Subscribe(*m_mapUI, [self = Shared(this)](const Unit&) {
        // Nobody awaits this task; the dispose token ends it with the map.
        self->continueKoikoi(self->getCancellationTokenSourceOnDispose()).Forget();
    });
    m_mapUI->OnPressCardObservable().Subscribe(*m_mapUI, [self = Shared(this)](const Unit&) {
        // Copied before the tap, since setForwardApiParameterData sends this member and not the
        // UI's own value.
        self->m_selectedMoveDirection = self->m_mapUI->SelectSquareId;
        self->pressForwardTap();
    });
    const bool isBattleWaiting = m_mapHolder->Return->IsReturnEncountAvailable;
    // With a battle waiting, the card area is off and needs no mask. Otherwise the cards can be
    // seen but stay masked until setTapAvailable lifts it.
    m_mapUI->SetNextCardMask(!isBattleWaiting);
    m_mapUI->ChangeCardAreaActive(!isBattleWaiting);
    if (m_isEventReturn)
        co_await m_mapUI->ShowTop(inToken);
}

// ---- The board.

void QuestMapKoikoiNew::InitializeSquareSprites()
{
    QuestMapEventNew::InitializeSquareSprites();
    // Without known roads setRoadPath would hide every square and bring none back, so the board is
    // then left as it is.
    if (!m_koikoiData->MapDic.IsEmpty())
        setRoadPath();
    // While the question of koikoi is open no next card is laid. If the player continues,
    // FadeInNextSquare lays them.
    if (!m_koikoiData->IsKoikoi)
        setNextSquareCard();
    if (!m_koikoiData->IsFirstSquare())
        board().SetCenterShiftPosition(MAP_CENTER_SHIFT_POSITION.x, MAP_CENTER_SHIFT_POSITION.y);
    // The board has to know what moves before it is told to follow it.
    board().MoveObj = m_mapHolder->HorseGO;
    board().UpdateBackgroundInRelationToFlag();
    board().SetMapFollowMovingObj();
    for (const auto& [squareId, category] : m_koikoiData->SquareDic)
        SetSquareCategorySprite(squareId, category);
}

// Squares that no known road touches stay hidden.
void QuestMapKoikoiNew::setRoadPath()
{
    for (const int squareId : getSquareIdList())
        board().GetSquareImage(squareId).GetGameObject().SetActive(false);
    drawRoads(m_koikoiData->MapDic);
}

// Returns what this call has made visible, for a fade: the roads, and those end squares that were
// hidden. For {1: [2, 3]} with 3 already shown, that is road 1-2, square 2 and road 1-3. A square
// reached by two roads is listed once, so it gets one fade. Start squares are shown but not
// listed.
std::vector<Ref<Image>> QuestMapKoikoiNew::drawRoads(const OrderedMap<int, std::vector<int>>& inRoads) const
{
    std::vector<Ref<Image>> drawn;
    for (const auto& [from, targets] : inRoads) {
        for (const int to : targets) {
            GameObject& road =
                m_roadPathAutoLine->DrawLine(board().GetPointTransform(from), board().GetPointTransform(to));
            drawn.emplace_back(road.GetComponent<Image>());
            Image& square = board().GetSquareImage(to);
            if (!square.GetGameObject().IsActive()) // the last ones may be there already
                drawn.emplace_back(&square);
            square.GetGameObject().SetActive(true);
        }
        board().GetSquareImage(from).GetGameObject().SetActive(true);
    }
    return drawn;
}

void QuestMapKoikoiNew::setNextSquareCard()
{
    if (!m_koikoiData->NextCardDic.IsEmpty())
        m_mapUI->SetNextSquareCard(*m_cards);
}

int QuestMapKoikoiNew::getCategory(int inSquareId) const
{
    // Square 1 is left to the base class and so needs no entry in SquareDic; any other square is
    // looked up there.
    return inSquareId == 1 ? QuestMapEventNew::getCategory(inSquareId) : m_koikoiData->SquareDic.Get(inSquareId);
}

// Judged by the square in the event data, not by CurrentSquareId.
bool QuestMapKoikoiNew::IsBossTile() const { return getCategory(m_koikoiData->SquareId) == BattleData::TILE_BOSS; }

// ---- A step.

void QuestMapKoikoiNew::BeforeMapStartFlow()
{
    m_mapUI->SetTipsButtonEnabled();
    if (!m_koikoiData->IsFirstSquare()) {
        m_mapUI->UpdateHandCard(*m_cards);
        // The mask goes on before the new cards are laid, so none can be pressed until
        // setTapAvailable.
        m_mapUI->SetNextCardMask(true);
        // The returned images are not used: these roads appear at once, while those of
        // FadeInNextSquare fade in.
        drawRoads(m_koikoiData->AddMapDic);
        setNextSquareCard();
        board().SetCenterShiftPosition(MAP_CENTER_SHIFT_POSITION.x, MAP_CENTER_SHIFT_POSITION.y);
        board().UpdateBackgroundInRelationToFlag();
    }
    if (!m_mapHolder->Return->IsReturnEncountAvailable)
        m_mapUI->ChangeCardAreaActive(true);
}

Task<> QuestMapKoikoiNew::showMapUI(CancellationToken inToken)
{
    // The flag is spent here: the first showing after a resume passes true, later ones false.
    co_await m_mapUI->ShowUI(std::exchange(m_isEventReturn, false), inToken);
    // Ends without setTapAvailable. From here the handlers of InitializeQuestMap go on: finishing
    // forces the tap, continuing brings new cards and opens the choice.
    if (m_koikoiData->IsKoikoi) {
        co_await m_mapUI->OpenKoikoiSelect(inToken);
        co_await PlayFrontFadeFox(FoxSituation::BattleEndedReturnMap, inToken);
        co_return;
    }
    if (m_koikoiData->IsFirstCardEffect())
        co_await playFirstCard(inToken);
    co_await PlayFrontFadeFox(FoxSituation::BattleEndedReturnMap, inToken);
    // Nothing to choose here: the only card has selected itself, so after half a second the step
    // is made without a press.
    if (m_koikoiData->IsFirstSquare()) {
        co_await Delay(FIRST_MOVE_WAIT, inToken);
        m_selectedMoveDirection = m_mapUI->SelectSquareId;
        pressForwardTap();
    }
    setTapAvailable();
}

Task<> QuestMapKoikoiNew::playFirstCard(CancellationToken inToken)
{
    co_await m_getHanafudaCard->StartEffect(
        m_cards->Get(m_koikoiData->FirstCardId, SizeCategory::XL),
        Format(LocalizationKeys::EVENT::KOIKOI::SPECIAL_ITEM_MESSAGE_TEXT, m_koikoiData->PointUpItemName()), inToken);
    // The hand is updated only when the effect has ended, so the card is shown large before it
    // lies in the hand.
    m_mapUI->UpdateHandCard(*m_cards);
    m_mapUI->SetHighlightActive();
}

void QuestMapKoikoiNew::setTapAvailable()
{
    // Three cases. On the first square the step is already forced, so its card is taken away. With
    // next cards the mask is lifted, and the tiles are set up if a square is to be chosen. With no
    // cards and one move left, the step is forced with direction 0. No cards and, say, three moves
    // left: nothing happens and the mask stays.
    if (m_koikoiData->IsFirstSquare()) {
        m_mapUI->DestroyNextCard();
    } else if (!m_koikoiData->NextCardDic.IsEmpty()) {
        if (m_koikoiData->IsSelectNextSquare()) {
            SetupTilesToTap();
            board().UpdateBackgroundInRelationToFlag();
        }
        m_mapUI->SetNextCardMask(false);
    } else if (m_koikoiData->RemainMoveCount == 1) {
        m_selectedMoveDirection = 0;
        pressForwardTap();
    }
}

// The board may be waiting for the tap already, or not yet.
void QuestMapKoikoiNew::pressForwardTap()
{
    TapTileSystem& tiles = *m_mapHolder->TapToNext->TapSystem();
    // Stays off until hideMapUI sets it again. The direction must be set before this call, as the
    // tap leads on to the forward request.
    tiles.IsTapTileActive = false;
    tiles.ForceTap(m_selectedMoveDirection);
}

Task<> QuestMapKoikoiNew::hideMapUI(CancellationToken inToken)
{
    // Not a coroutine: the flag is set at the call itself, even if the returned task is awaited
    // later.
    m_mapHolder->TapToNext->TapSystem()->IsTapTileActive = true;
    return m_mapUI->HideUI(std::move(inToken));
}

void QuestMapKoikoiNew::setForwardApiParameterData(FormFields& ioFields) const
{
    // The id of the chosen square, or 0 where setTapAvailable moved on without a card.
    ioFields.emplace_back("direction", std::to_string(m_selectedMoveDirection));
}

Task<> QuestMapKoikoiNew::continueKoikoi(CancellationToken inToken)
{
    // The new cards can already be pressed when the fox begins, since FadeInNextSquare ends by
    // opening the choice.
    co_await FadeInNextSquare(inToken);
    co_await PlayFrontFadeFox(FoxSituation::KoikoiRareCardKoikoiAfter, inToken);
}

Task<> QuestMapKoikoiNew::FadeInNextSquare(CancellationToken inToken)
{
    std::vector<Asset> assets;
    setAssetNextCardAssetLoad(assets);
    // The pictures must be there before setNextSquareCard asks for them at the end.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    std::vector<Task<>> fades;
    for (const Ref<Image>& image : drawRoads(m_koikoiData->FadeInSquareIdDic)) {
        // Nothing is awaited between drawing and this line, so no frame shows the new images at
        // full strength.
        image->SetAlpha(0);
        fades.push_back(Tweens::Fade(*image, 1, ROAD_FADE_SECONDS)->Wait(inToken));
    }
    // The fades run side by side: six images take half a second together, not three seconds.
    co_await WhenAll(std::move(fades));
    setNextSquareCard();
    setTapAvailable();
}

// ---- The continue popup of a resumed sortie.

// Its counters lie exactly over the map's own, which shine through: the popup is no longer than a screen of 16:9.
Shared<ContinuePopupArguments> QuestMapKoikoiNew::AppendMapUI(Shared<ContinuePopupArguments> inArguments)
{
    const Vec2 size = m_mapUI->GetRectTransform().Size();
    // The size is taken now from the live UI and kept by value. The callback holds the data but
    // not the map, and sets the copy up through InitializeReturn instead of Initialize.
    inArguments->MapUIPrefab = {m_mapUIPrefab, [data = m_koikoiData, size](GameObject& copy) {
                                    copy.GetRectTransform().SetSize(size);
                                    copy.GetComponent<KoikoiMapUI>()->InitializeReturn(*data);
                                }};
    return inArguments;
}

KoikoiMapUITopContentView& QuestMapKoikoiNew::CloneUITopContent(GameObject& inParent) const
{
    return m_mapUI->CloneTopContent(inParent);
}

}
