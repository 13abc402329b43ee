/*
 * Runs the moon viewing's map: one class lets the player choose the next square, the other shows
 * the rabbit crossing the board. Both work on the same TsukimiData. The setter turns a tap, or the
 * single way on, into MovePathTile, which then goes out with the forward request. The map loads
 * the rabbit if there is a way for it, creates it hidden, and either seats it at the way's end
 * after a resume or lets it run when the board would first wait for a tap. Whoever shows the way
 * also empties it, so it is shown once.
 */
#include "Scripts/Events/Tsukimi/QuestMapTsukimi.h"

#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"
#include "Scripts/Events/Tsukimi/QuestMapTsukimiSetter.h"
#include "Scripts/Events/Tsukimi/RabbitHelper.h"
#include "Scripts/Events/Tsukimi/TsukimiData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(QuestMapTsukimi)

static const Curve EVENLY {{{0, 0}, {1, 1}}};

// ---- The board.

std::optional<std::string> QuestMapTsukimiSetter::orientationLink() const
{
    return std::string(LinkParams::Events::Tsukimi);
}

// Both callbacks hold the shared event data and read or write it when they are called. The
// tappable squares are therefore those of the latest reply, not those known at this moment. They
// are set before the base goes on with the map.
Task<> QuestMapTsukimiSetter::InitializeQuestMap(CancellationToken inToken)
{
    TapTileSystem& tiles = *m_mapHolder->TapToNext->TapSystem();
    const Shared<TsukimiData> data = GetEventData<TsukimiData>();
    tiles.TileTapArrayCallback = [data] { return data->SquareArray; };
    tiles.OnPresTapTileObservable().Subscribe(*m_mapHolder->TapToNext,
                                              [data](int squareId) { data->MovePathTile = squareId; });
    return QuestMapEventNew::InitializeQuestMap(std::move(inToken));
}

// Tapping is set up if two or more squares lie ahead and no tile from 2 up is chosen yet.
// Otherwise the step needs no tap: with SquareArray {7} and MovePathTile 0, 7 becomes the choice.
// A choice already made is kept, and on the first square it stays 0 even when a square is known.
Task<> QuestMapTsukimiSetter::showMapUI(CancellationToken)
{
    TsukimiData& data = *GetEventData<TsukimiData>();
    if (!data.IsAutoMove()) {
        SetupTilesToTap();
        return {};
    }
    m_mapHolder->TapToNext->TapSystem()->IsTapTileActive = false;
    if (!data.SquareArray.empty() && data.MovePathTile == 0 && !data.IsFirstSquare())
        data.MovePathTile = data.SquareArray.front();
    return {};
}

void QuestMapTsukimiSetter::setForwardApiParameterData(FormFields& ioFields) const
{
    // Sends 0 when no tile was chosen, as on the first square without a fork.
    ioFields.emplace_back("direction", std::to_string(GetEventData<TsukimiData>()->MovePathTile));
}

// ---- The rabbit.

void QuestMapTsukimi::setAssetLoadList(std::vector<Asset>& ioAssetList)
{
    QuestMapMenuEvent::setAssetLoadList(ioAssetList);
    // Without a way the prefab is never asked for, and m_rabbitPrefab stays none. That is what
    // initializeEventUI goes by, so m_rabbit is none as well.
    if (GetEventData<TsukimiData>()->HasRabbitData())
        ioAssetList.emplace_back(AssetPathUtil::EventView("Rabbit/Rabbit"), m_rabbitPrefab);
}

void QuestMapTsukimi::initializeEventUI()
{
    QuestMapMenuEvent::initializeEventUI();
    if (!m_rabbitPrefab)
        return;
    m_rabbit = &m_mapcommon->InstantiatePrefabToCanvas<RabbitHelper>(*m_rabbitPrefab);
    // The rabbit becomes a child of the squares' own parent, because placeRabbit copies a square's
    // anchored position, which means the same place only under the same parent. It stays hidden
    // until FadeIn or ShowAtRest.
    m_rabbit->GetGameObject().SetParent(&m_mapcommon->MapManager->PathContent());
    m_rabbit->GetGameObject().SetActive(false);
    if (PlayerData::Current().CanWeReturnToEvent)
        resumeRabbit();
}

void QuestMapTsukimi::placeRabbit(int inSquareId)
{
    // Squares are found as children named by their number. If there is none of that name, the
    // rabbit stays where it is.
    if (const GameObject* const place = m_mapcommon->MapManager->PathContent().Find(std::to_string(inSquareId)))
        m_rabbit->GetRectTransform().SetAnchoredPosition(place->GetRectTransform().AnchoredPosition());
}

void QuestMapTsukimi::resumeRabbit()
{
    // Taking the way out of the data makes HasRabbitData() false, so setTapToNextActivity goes
    // straight to the base and the rabbit doesn't run again. The way must hold at least one
    // square; a rabbit exists only if there was one at loading.
    const std::vector<int> way = std::exchange(GetEventData<TsukimiData>()->RabbitSquareList, {});
    placeRabbit(way.back());
    if (way.size() > 1) {
        // Only the last stretch matters for the pose. For the way {1, 4, 9} the rabbit sits on 9
        // and faces as if it had just come from 4. A way of one square has no stretch, and the
        // rabbit keeps its direction.
        const std::string path = MapManager::GetPathName(way[way.size() - 2], way.back());
        m_mapcommon->MapManager->CreateTweenPath(path, way[way.size() - 2], way.back());
        m_rabbit->Face(m_mapcommon->Horse->GetHorseMoveAngle(path));
    }
    m_rabbit->ShowAtRest();
}

// Holds the board back while the rabbit has a way to run. The base isn't called then; moveRabbit
// calls this method again at its end, when the way is empty, and so reaches the base.
void QuestMapTsukimi::setTapToNextActivity(bool inWaitsForTap)
{
    if (m_rabbit && GetEventData<TsukimiData>()->HasRabbitData())
        moveRabbit(DestroyToken()).Forget();
    else
        QuestMapMenuEvent::setTapToNextActivity(inWaitsForTap);
}

// The board moves whatever it is given, and the party's piece takes its place back with its next step.
Task<> QuestMapTsukimi::moveRabbit(CancellationToken inToken)
{
    // The way must be emptied before the closing call of setTapToNextActivity, which would
    // otherwise start another run.
    const std::vector<int> way = std::exchange(GetEventData<TsukimiData>()->RabbitSquareList, {});
    const Ref<MapManager> board = m_mapcommon->MapManager;
    // The time and the curve belong to the board and serve the party's piece too, so the old
    // values are kept and put back after the run. EVENLY is a straight line: half the time is half
    // the path, and the rabbit doesn't slow down at each square.
    const float pieceMoveTime = std::exchange(board->PieceMoveTime, SECONDS_PER_PATH);
    const Curve pieceCurve = board->ExchangeCurve(EVENLY);
    {
        // Input is locked for this block alone. The lock ends with the block, before the board is
        // told to wait for a tap.
        const InputLock lock;
        placeRabbit(way.front());
        co_await m_rabbit->FadeIn(inToken);
        // Each round covers the path between two neighbouring squares: {1, 4, 9} gives 1 to 4,
        // then 4 to 9. A way of one square gives no round, and the rabbit only fades in and sits
        // down.
        for (size_t i = 1; i < way.size(); ++i) {
            const std::string path = MapManager::GetPathName(way[i - 1], way[i]);
            board->CreateTweenPath(path, way[i - 1], way[i]);
            const float facing = m_mapcommon->Horse->GetHorseMoveAngle(path);
            // An angle of 0 gives no side to face, so the direction stays. The turn is awaited, so
            // the rabbit doesn't set off before it is done.
            if (facing != 0 && facing != m_rabbit->Direction())
                co_await m_rabbit->Turn(facing, inToken);
            board->MoveObj = &m_rabbit->GetGameObject();
            co_await board->MoveTween(path, inToken);
        }
        co_await m_rabbit->Stop(inToken);
    }
    board->PieceMoveTime = pieceMoveTime;
    board->ExchangeCurve(pieceCurve);
    setTapToNextActivity(true);
}

// Where the rabbit is found without a battle, the party goes home at once.
Task<> QuestMapTsukimi::mapSquareProcess(CancellationToken inToken)
{
    // The base handles the square first. FoundRabbit comes from the latest step's reply; when it
    // is set, the collected reward entries are dropped before the return is requested.
    co_await QuestMapMenuEvent::mapSquareProcess(inToken);
    if (!GetEventData<TsukimiData>()->FoundRabbit)
        co_return;
    m_mapcommon->Reward->ClearRewardItemData();
    AnimatorClass->Param->SetReturn(true);
}

// On the first square there is no battle to come back from.
void QuestMapTsukimi::returnForwardMenuSetup()
{
    if (hasSetOut())
        QuestMapMenuEvent::returnForwardMenuSetup();
}

std::optional<float> QuestMapTsukimi::prepareMenu(ForwardMenu& ioMenu)
{
    showBoard(ioMenu);
    return {};
}

}
