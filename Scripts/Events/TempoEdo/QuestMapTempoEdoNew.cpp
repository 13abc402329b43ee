/*
 * Runs the map of a survey with hidden mines by adding to the steps of QuestMapResearchNew.
 * TempoEdoData holds what the replies brought, and this code asks it for hints, prices, routes and
 * whether the search has just ended. A step goes from the tap and its price question through the
 * reply and the move to the reached square; showMapUI then tells what happened and uncovers the
 * hints again. The hint marks lie on the scrolling board, so they are taken back before the map
 * changes and laid on the next board afterwards.
 */
#include "Scripts/Events/TempoEdo/QuestMapTempoEdoNew.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Research/CommonResearchPartyMapUi.h"
#include "Scripts/Events/TempoEdo/MineHintContent.h"
#include "Scripts/Events/TempoEdo/TempoEdoChoiceSword.h"
#include "Scripts/Events/TempoEdo/TempoEdoData.h"
#include "Scripts/Events/TempoEdo/TempoEdoMapUi.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapRecollection.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

constexpr int LAST_BOSS = 4, BEFORE_LAST_BOSS = 3; // squares of the last area

// Which layer is the last depends on the field: layer 1 in field 2, layer 2 in the others. Layer 1
// of field 1 is therefore not the last area, while layer 1 of field 2 is.
bool isLastArea()
{
    const PlayerData& player = PlayerData::Current();
    return player.event_layer_num == (player.SelectEventFieldId == 2 ? 1 : 2);
}

}

QuestMapTempoEdoNew::QuestMapTempoEdoNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                         Shared<EventData> inEventData)
    : QuestMapResearchNew(inMapHolder, std::move(inSallyData), std::move(inEventData))
{
}

QuestMapTempoEdoNew::~QuestMapTempoEdoNew() = default;

// Not to be called before the panel's prefab from SetAssetLoad has been loaded, since that
// callback sets the pointer.
AbstractResearchMapUi& QuestMapTempoEdoNew::ownPanel() const { return *m_tempoEdoMapUI; }

// A cast to a reference: data of another event throw std::bad_cast here instead of giving a null
// to test for.
TempoEdoData& QuestMapTempoEdoNew::tempoEdo() const { return dynamic_cast<TempoEdoData&>(research()); }

// ---- The start-up.

void QuestMapTempoEdoNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapResearchNew::SetAssetLoad(ioAssetList);
    // The callback keeps a bare this, so the map has to outlive the load.
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/TempoEdoMapUi"), [this](GameObject& prefab) {
        m_tempoEdoMapUI = &m_mapHolder->InstantiatePrefabToCanvas<TempoEdoMapUi>(prefab);
    });
    // The choice of swords is loaded only for a first sally with a scene, or for one that is
    // resumed. Otherwise m_choiceSword stays null, and finishFirstSallyRecollection goes straight
    // to the usual flow.
    if ((tempoEdo().IsFirstSally && !m_sallyData->Scene.empty()) || isFirstSallyResume())
        addChoiceLoad(ioAssetList);
}

bool QuestMapTempoEdoNew::isFirstSallyResume() const
{
    // Asked at the load and again in playWhatHappened, so what it reads has to last until then.
    // That is why showMapUI resets the resume data only afterwards.
    return tempoEdo().IsRestart && tempoEdo().IsResumeScene() && PlayerData::Current().SelectEventFieldId == 1
        && checkIsFirstTile();
}

void QuestMapTempoEdoNew::addChoiceLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/ChoiceSwordAdv"), [this](GameObject& prefab) {
        // The name given here is the one by which finishFirstSallyRecollection destroys the
        // contents again.
        m_choiceSword =
            &MorvekSceneManager::Instance()->GetPreFadeContents<TempoEdoChoiceSword>(prefab, CHOICE_SWORD_ADV_NAME);
        // Stays hidden until finishFirstSallyRecollection has faded the map out.
        m_choiceSword->GetGameObject().SetActive(false);
    });
}

Task<> QuestMapTempoEdoNew::InitializeQuestMap(CancellationToken inToken)
{
    // The marks' assets are awaited first, then the marks get their board, then their hints. The
    // common start-up runs last and finds them in place, though still hidden.
    std::vector<Asset> marks;
    m_tempoEdoMapUI->HintContent().SetAssetLoad(marks);
    co_await loadForMap(std::move(marks), inToken);
    m_tempoEdoMapUI->HintContent().PutOnBoard(*ScrollingBoard());
    setHints();
    co_await QuestMapResearchNew::InitializeQuestMap(inToken);
}

void QuestMapTempoEdoNew::setAfterInitializeMap(int inLayerId)
{
    QuestMapResearchNew::setAfterInitializeMap(inLayerId);
    m_mapHolder->PieceIcon->ShowBossIcon();
}

// ---- Who comes along.

Task<> QuestMapTempoEdoNew::finishFirstSallyRecollection(CancellationToken inToken)
{
    // Null when no choice was loaded and again once it was made, so the choice can't be held
    // twice.
    if (m_choiceSword) {
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, inToken);
        m_choiceSword->GetGameObject().SetActive(true);
        co_await m_choiceSword->PlaySwordChoice(tempoEdo().TemporarySwordIdList, inToken);
        // PlaySwordChoice is done as soon as the swords can be tapped, not when one is chosen. The
        // id stays 0 until the player confirms, and that ends the wait.
        co_await WaitUntil([choice = m_choiceSword] { return choice->SelectedSwordId != 0; }, inToken);
        const SallyChooseSwordApi reply =
            co_await SallyApiRepository::ChooseSword(m_choiceSword->SelectedSwordId, inToken);
        // The choice is read for the request above before its object goes. The pointer is cleared
        // right after, as nothing may reach the destroyed view.
        MorvekSceneManager::Instance()->DestroyPreFadeContents(CHOICE_SWORD_ADV_NAME);
        m_choiceSword = nullptr;
        for (const ControllerSally::RScene& scene : reply.scene)
            co_await PlayRecollection(scene.scene_id, inToken);
        PlayMapBgm();
    }
    co_await QuestMapResearchNew::finishFirstSallyRecollection(inToken);
}

// ---- The panels and the hints.

void QuestMapTempoEdoNew::ChangeUiActive(bool) { m_tempoEdoMapUI->ChangeRemainMineCountActive(); }

// They show with the panels.
void QuestMapTempoEdoNew::setHints()
{
    m_tempoEdoMapUI->HintContent().SetHints(tempoEdo().MineHintInfoClassList);
    // New marks start hidden, whatever was shown before; showMapUI uncovers them once the stories
    // are over.
    m_tempoEdoMapUI->HintContent().SetHintActive(false);
}

Task<> QuestMapTempoEdoNew::showMapUI(CancellationToken inToken)
{
    co_await executeFogEffect(inToken);
    co_await playWhatHappened(inToken);
    m_tempoEdoMapUI->HintContent().SetHintActive(true);
    // The voices and resumed scenes are dropped only after playWhatHappened has used them. Left in
    // place, they would be played again the next time the panels show.
    tempoEdo().ResetIdlePlayAfter();

    // This test and the next exclude each other: the first needs the mine status Playing with no
    // mine left, the second the status Finished.
    if (tempoEdo().IsJustFinishedMineSweep(CurrentSquareId))
        goOnWithoutTap(TapStatus::TapAvailable);
    if (tempoEdo().IsJustFinishedMineSweepBoss(CurrentSquareId))
        goOnWithoutTap();
    if (isWarpDue())
        goOnWithoutTap();
    else
        co_await QuestMapResearchNew::showMapUI(inToken);
}

Task<> QuestMapTempoEdoNew::playWhatHappened(CancellationToken inToken)
{
    co_await AdvQuestMapRightInOutStart(tempoEdo().RestartVoice, inToken);
    if (tempoEdo().IsResumeScene()) {
        // The flag is false while a choice of swords is still to come.
        co_await PlaySuccessiveRecollection(tempoEdo().ResumeSceneList, !m_choiceSword, inToken);
        // A resumed first sally still owes the player the choice, which follows the resumed
        // scenes.
        if (isFirstSallyResume())
            co_await finishFirstSallyRecollection(inToken);
    }
    // Asked once, so that the fox's lines before and after the recollection are either both played
    // or both left out.
    const bool isBattleDue = checkIsReturnEncountAvailable();
    if (!isBattleDue)
        co_await PlayFrontFadeFox(FoxSituation::BattleEndedReturnMap, inToken);
    co_await executeAfterBattleRecollection(inToken);
    if (!isBattleDue)
        co_await PlayFrontFadeFox(FoxSituation::BattleEndedReturnMapAdvAfter, inToken);
    co_await AdvQuestMapRightInOutStart(tempoEdo().BattleEndCutinVoice, inToken);
}

// ---- The tap.

void QuestMapTempoEdoNew::SetupTilesToTap()
{
    QuestMapResearchNew::SetupTilesToTap();
    // With the squares open to a new tap, an earlier agreement no longer counts.
    m_isSkip = false;
}

// The mines' keeper, once he has come out. The way to him is the only free one.
std::vector<int> QuestMapTempoEdoNew::squaresToShow() const
{
    // A cost of 0 marks the keeper's square. With next squares 5 and 8 at costs 1 and 0, only 8 is
    // shown; if none costs 0, all of them are. A square without a known cost counts as 1 and so
    // never narrows the choice.
    const std::vector<int>& next = tempoEdo().NextArray;
    const auto keeper = Find(next, 0, [this](int squareId) { return tempoEdo().GetMoveCost(squareId); });
    return keeper ? std::vector {*keeper} : next;
}

Task<> QuestMapTempoEdoNew::finishTapFlow(CancellationToken inToken)
{
    const int target = tempoEdo().SelectedSquareId;
    // A step has its price only while mines remain, and a shortcut square is exempt.
    const bool hasPrice = tempoEdo().HasRemainingMineInfo() && originCategoryId(target) != BattleData::TILE_SHORTCUT;
    // The popup opens only if there is a price that hasn't been agreed on yet. A refusal opens the
    // squares to the tap again and leaves the rest of the flow undone.
    if (!m_isSkip && hasPrice && !co_await m_tempoEdoMapUI->ShowSkipConfirmPopupProcess(target, inToken))
        co_return SetupTilesToTap();
    // Reached after an agreement or without a price. It keeps a second run for the same tap from
    // asking again, until the move or a new set-up of the squares lowers it.
    m_isSkip = hasPrice;
    co_await QuestMapResearchNew::finishTapFlow(inToken);
}

// ---- The move.

void QuestMapTempoEdoNew::setForwardApiData(const AbstractSallyForwardApi& inReply)
{
    // Taken before the base works on the reply, so that it is surely the square being left;
    // playTransfer starts from it.
    m_beforeSquareId = CurrentSquareId;
    QuestMapResearchNew::setForwardApiData(inReply);
}

void QuestMapTempoEdoNew::SetForwardAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The same two conditions return later: a transfer needs its own effect, and route marks are
    // wanted only while there are mines to search for.
    if (tempoEdo().HasRemainingMineInfo())
        addRouteMarkLoad(ioAssetList);
    if (tempoEdo().IsTransferEffect())
        addTransferLoad(ioAssetList);
    QuestMapResearchNew::SetForwardAssetLoad(ioAssetList);
}

Task<> QuestMapTempoEdoNew::StartMovingHorse(int, CancellationToken inToken)
{
    // This method is no coroutine: the flag and the hints change at the call itself, and the
    // returned task then does the moving.
    m_isSkip = false;
    m_tempoEdoMapUI->HintContent().SetHintActive(false);
    if (tempoEdo().IsTransferEffect())
        return playTransfer(m_beforeSquareId, tempoEdo().TransferSquareId, inToken);
    // The route is marked while it is still whole, because getHorseSeveralSquareMovement empties
    // the list when asked. The base gets 0 in place of a next square.
    markRoute(tempoEdo().PieceMoveRouteList);
    return QuestMapResearchNew::StartMovingHorse(0, inToken);
}

std::vector<int> QuestMapTempoEdoNew::getHorseSeveralSquareMovement() const
{
    // Hands the route over and leaves an empty list, so a second call gets no squares. Though the
    // method is const, it changes the shared event data.
    return std::exchange(tempoEdo().PieceMoveRouteList, {});
}

// ---- The square that was reached.

Task<> QuestMapTempoEdoNew::MapSquareProcess(CancellationToken inToken)
{
    setMapTitle();
    tempoEdo().InitializePieceMoveRouteList();
    clearRoute();
    // A checkpoint skips the usual processing of a square and goes directly to the items and their
    // effect.
    if (!tempoEdo().CheckIsInterruptTile())
        return QuestMapResearchNew::MapSquareProcess(inToken);
    setItemObtained();
    return playIconResourceEffect(false, true, inToken);
}

bool QuestMapTempoEdoNew::IsBossTile() const { return originCategoryId(CurrentSquareId) == BattleData::TILE_BOSS; }

void QuestMapTempoEdoNew::ResetBackGroundMap()
{
    QuestMapResearchNew::ResetBackGroundMap();
    ChangeUiActive(true);
    // Takes the hint found on this square out of the list, or clears the last one if nothing was
    // found.
    tempoEdo().SetMineHintInfo(CurrentSquareId);
    // A battle's reply replaces the list of hints, so the marks are made anew from it.
    setHints();
    SetSquareCategorySprite(CurrentSquareId, tempoEdo().SelectedSquareCategoryId);
}

// From the last battle on but one.
int QuestMapTempoEdoNew::getBgmId() const
{
    return isLastArea() && isBeforeLastBoss(BEFORE_LAST_BOSS, LAST_BOSS) ? tempoEdo().LastBgmId
                                                                         : QuestMapResearchNew::getBgmId();
}

// ---- From board to board.

Task<> QuestMapTempoEdoNew::changeMapAnimation(int inCategory, int inSquareId, int inLayerId, int inStage,
                                               CancellationToken inToken)
{
    // The earlier map tells the step's stories before the new music begins.
    const bool isEarlierMap = isOnEarlierMap();
    // Decided before the base changes the map, so the answer belongs to the map being left and
    // holds for all the steps below.
    if (isEarlierMap)
        MorvekSoundManager::StopBgm();
    {
        m_canPlayBgm = !isEarlierMap;
        // The block ends before the stories and PlayMapBgm, so music is allowed again by then. The
        // guard also lifts the ban if the change of map ends in an exception.
        const Finally restore([this] { m_canPlayBgm = true; });
        co_await QuestMapResearchNew::changeMapAnimation(inCategory, inSquareId, inLayerId, inStage, inToken);
    }
    if (isEarlierMap) {
        co_await playStoriesOfStep(inToken);
        PlayMapBgm();
    }
    // The warp's reply must be there by now. Its lines are handed over before the fox is asked to
    // speak.
    SetInfoFoxList(tempoEdo().WarpApi->info);
    co_await PlayFrontFadeFox(FoxSituation::AfterForward, inToken);
}

// Taken out of the reply first: showSquareEventIconAfter would tell them again.
Task<> QuestMapTempoEdoNew::playStoriesOfStep(CancellationToken inToken)
{
    // A full copy, so clearing the scenes in the reply leaves those that are played here
    // untouched. The reply must be present.
    const Maybe<AbstractSallyForwardApi> step = m_forwardApi;
    m_forwardApi->scene.clear();
    m_forwardApi->scene_album.clear();
    co_await m_mapHolder->Recollection->PlaySceneByForward(step, inToken);
}

// Adds no asset. The marks leave the old board here, and setAfterChangeMap lays them on the next.
void QuestMapTempoEdoNew::addChangeMapAsset(std::vector<Asset>&) { m_tempoEdoMapUI->HintContent().TakeBack(); }

void QuestMapTempoEdoNew::resetDataAtChangeMap()
{
    tempoEdo().ResetMineSweepData();
    // Follows the reset, so that the counter is refreshed from the cleared data and not from the
    // map left behind.
    m_tempoEdoMapUI->ChangeRemainMineCountActive();
    QuestMapResearchNew::resetDataAtChangeMap();
}

Task<> QuestMapTempoEdoNew::setAfterChangeMap(CancellationToken)
{
    // The board is asked for afresh, as the one known from InitializeQuestMap belonged to the
    // former map.
    m_tempoEdoMapUI->HintContent().PutOnBoard(*ScrollingBoard());
    return {};
}

// ---- Once the mines' keeper has fallen, the party may go home or let itself be carried on.

bool QuestMapTempoEdoNew::getInterruptData()
{
    // The base is asked first in any case; the keeper's fall then counts as an interruption even
    // where the base finds none.
    return QuestMapResearchNew::getInterruptData() || tempoEdo().IsJustFinishedMineSweepBoss(CurrentSquareId);
}

Shared<ResearchCommonPopup::Arguments> QuestMapTempoEdoNew::getReturnToHomeData()
{
    const Shared<ResearchCommonPopup::Arguments> usual = QuestMapResearchNew::getReturnToHomeData();
    if (!tempoEdo().IsJustFinishedMineSweepBoss(CurrentSquareId))
        return usual;
    // The usual lines are copied and the red warning goes before them. New arguments are built,
    // and the usual ones stay as they were.
    std::vector<ResearchCommonPopup::AppendContentData> lines = usual->AppendDataList;
    lines.insert(lines.begin(),
                 {LocalizationKeys::EVENT::KOFU::IF_NOT_RETURN.Text(), ResearchCommonPopup::ContentType::RedWarning});
    return Make<ResearchCommonPopup::Arguments>(usual->TitleText, usual->MainText, usual->CloseButtonText,
                                                usual->DecideButtonText, std::move(lines));
}

// The earlier map sends nobody who is badly hurt to the keeper, or on from him.
ResearchInjury QuestMapTempoEdoNew::injuryInWay() const
{
    using enum ResearchInjury;
    if (!isOnEarlierMap())
        return Leader;
    // No mine left with the status Playing gives MemberAfterMineSweep, the status Finished on a
    // shortcut square gives MemberBeforeNextStage, and all else falls back to the leader alone.
    return tempoEdo().IsJustFinishedMineSweep(CurrentSquareId)    ? MemberAfterMineSweep
        : tempoEdo().IsJustFinishedMineSweepBoss(CurrentSquareId) ? MemberBeforeNextStage
                                                                  : Leader;
}

// The way to the keeper is free. On from him it isn't, though no square is offered there.
bool QuestMapTempoEdoNew::isNoCostAutoMove() const
{
    const std::vector<int>& next = tempoEdo().NextArray;
    // The list is tested for being empty before front() is called, which is undefined on an empty
    // vector. Only the first square's cost counts.
    return isOnEarlierMap() && !next.empty() && tempoEdo().GetMoveCost(next.front()) == 0;
}

}
