/*
 * Runs the treasure map from loading to settlement. bundleLoad makes the panel on which cards are
 * drawn, and mapSquareProcess draws one for each step. A trap that finishes the hunt leads to
 * returnByTrap; from the menu the player goes on through leaveRewards or home through
 * returnFromForwardMenu. Both ends play TreasureResultPanel last. IsShowRewardBG, which the
 * battle's result sets, decides how the menu is laid out and what has to be cleared before the
 * next step.
 */
#include "Scripts/Events/Treasure/QuestMapTreasure.h"

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"
#include "Scripts/Events/Treasure/QuestMapTreasureSetter.h"
#include "Scripts/Events/Treasure/TreasureResultPanel.h"
#include "Scripts/Events/Treasure/TreasureTexts.h"
#include "Scripts/Events/Treasure/TreasureUI.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/ForwardMenu.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapTreasure)

namespace {

namespace Terms = LocalizationKeys::EVENT::TREASURE;

constexpr float FADE_SECONDS = 0.1f;

}

std::optional<std::string> QuestMapTreasureSetter::orientationLink() const
{
    return std::string(LinkParams::Events::Treasure);
}

Task<> QuestMapTreasureSetter::MapSquareProcess(CancellationToken inToken)
{
    // Only the boss's square has an effect of its own; elsewhere an empty task is returned.
    return IsBossTile() ? playIconEnemyEffect(std::move(inToken)) : Task<>();
}

// ---- The start.

void QuestMapTreasure::setAssetLoadList(std::vector<Asset>& ioAssetList)
{
    QuestMapMenuEvent::setAssetLoadList(ioAssetList);
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/TreasureUI"), m_panelPrefab);
}

Task<> QuestMapTreasure::bundleLoad(CancellationToken inToken)
{
    // The panel's prefab is requested in setAssetLoadList and has to be there when it is
    // instantiated below, so the base class's loading is awaited first.
    co_await QuestMapMenuEvent::bundleLoad(inToken);
    const Shared<TreasureData> data = GetEventData<TreasureData>();
    // A card before the first step needs the special item, and it is left out if
    // CanWeReturnToEvent is set.
    m_isFirstCardDue = data->IsSpecialSallyItem() && !PlayerData::Current().CanWeReturnToEvent;
    m_panel = &m_mapcommon->InstantiatePrefabToCanvas<TreasureUI>(*m_panelPrefab);
    m_panel->GetGameObject().SetParent(m_mapcommon->RoadMapContentGO.Get());
    m_panel->SetParentRewardBG(*m_mapcommon->PanelGO);
    m_mapcommon->TapToNext->SetLocation(TapToNext::LocationEnum::TopRight); // the panel lies below
    co_await m_panel->Initialize(data, inToken);
}

void QuestMapTreasure::initializeEventUI()
{
    QuestMapMenuEvent::initializeEventUI();
    m_mapcommon->PieceIcon->HideBossIcon();
}

void QuestMapTreasure::setTapToNextActivity(bool inWaitsForTap)
{
    // The flag is cleared as it is read. The first call starts the card, and the call at the end
    // of startWithFirstCard then takes the normal branch; were the flag still set, one card would
    // follow another without end.
    if (std::exchange(m_isFirstCardDue, false))
        startWithFirstCard(DestroyToken()).Forget();
    else
        QuestMapMenuEvent::setTapToNextActivity(inWaitsForTap);
}

Task<> QuestMapTreasure::startWithFirstCard(CancellationToken inToken)
{
    co_await drawCard(inToken);
    setTapToNextActivity(true);
}

// ---- A step.

Task<> QuestMapTreasure::mapSquareProcess(CancellationToken inToken)
{
    // Begun before the card and awaited after it, so that the step doesn't go on until both are
    // done.
    const Task<> enemyIcon = QuestMapMenuEvent::mapSquareProcess(inToken);
    co_await drawCard(inToken);
    co_await enemyIcon;
    const Shared<TreasureData> data = GetEventData<TreasureData>();
    const EventGimmickCardMaster* const card = data->DrawnCard();
    // Only a trap with is_finish set ends the hunt here. After other cards, or with no card, the
    // step is over.
    if (!card || card->Category != TreasureData::eTrap || !data->Result.is_finish)
        co_return;
    co_await returnByTrap(inToken);
    // Set only when the ending and the settlement have been shown, so that the animator doesn't go
    // on to the return before them.
    IsRewardReturn = true;
    AnimatorClass->Param->SetReturn(true);
}

Task<> QuestMapTreasure::drawCard(CancellationToken inToken)
{
    co_await m_panel->PlayCardEffect(m_mapcommon->PanelGO, inToken);
    m_panel->CountUpDrawnCard();
}

// ---- The menu.

std::optional<float> QuestMapTreasure::prepareMenu(ForwardMenu& ioMenu)
{
    showBoard(ioMenu, SCREENSHOT_TRIM_ORIGIN_RECT);
    ioMenu.ReturnWarning = m_panel->GetReturnPopUpWarningText();
    // The scroll and the returned position go by the same flag: over the rewards' background the
    // menu doesn't scroll out and takes UNDER_POSITION, otherwise it scrolls out and takes
    // TREASURE_UNDER_POSITION.
    ioMenu.isScrollOut = !IsShowRewardBG;
    ioMenu.BorrowUI(m_panel->GetGameObject(), m_panel->Height());
    return IsShowRewardBG ? ForwardMenu::UNDER_POSITION : ForwardMenu::TREASURE_UNDER_POSITION;
}

// The override can't be awaited, so the work is started and left to itself; the destroy token ties
// it to the map's life.
void QuestMapTreasure::forwardFromForwardMenu() { leaveRewards(DestroyToken()).Forget(); }

Task<> QuestMapTreasure::leaveRewards(CancellationToken inToken)
{
    // Cleared as it is read, so that the next menu is laid out without the background and a
    // further call goes straight on.
    if (std::exchange(IsShowRewardBG, false)) {
        MorvekSceneManager& scenes = *MorvekSceneManager::Instance();
        // The background and the menu are removed while the screen is dark, so that nobody sees
        // them vanish. Each fade takes 0.1 seconds.
        co_await scenes.Fade(SceneFadeType::Out, inToken, FADE_SECONDS);
        m_panel->SetActiveRewardBG(false);
        m_mapcommon->Return->DestroyReturnSystem(m_forwardMenu);
        co_await scenes.Fade(SceneFadeType::In, inToken, FADE_SECONDS);
        RePlayBGM();
    }
    QuestMapMenuEvent::forwardFromForwardMenu();
}

// ---- The end.

Task<> QuestMapTreasure::returnFromForwardMenu(CancellationToken inToken)
{
    const Shared<TreasureData> data = GetEventData<TreasureData>();
    const SallyEventReturnApi reply = co_await SallyApiRepository::SallyEventReturn(inToken);
    // The reply has to be in the data before TakeOut is asked and the result panel plays.
    data->SetEventLeaveBattleParameter(reply);
    // The loss is told only if points come home, the special item isn't in use and the panel holds
    // an instrument. If one of these fails the message is empty, and showEnd adds no line.
    const bool areInstrumentsLost =
        data->TakeOut().point > 0 && !data->IsSpecialSallyItem() && m_panel->HasInstrument();
    co_await showEnd(Ending::GoHome,
                     areInstrumentsLost ? Terms::RETIRE_PREFIX.Text() + Terms::LOST_INSTRUMENT_TEXT.Text() : "",
                     inToken);
    co_await TreasureResultPanel::Play(data, inToken);
    QuestMapCommon->ReturnToHome(true);
}

// The card has told why. What comes home needs a word only if anything does.
Task<> QuestMapTreasure::returnByTrap(CancellationToken inToken)
{
    const Shared<TreasureData> data = GetEventData<TreasureData>();
    if (data->TakeOut().point > 0 || data->IsSpecialSallyItem()) {
        co_await showEnd(
            Ending::Lose,
            TreasureTexts::OfEnd(LocalizationKeys::EVENT::COMMON::LEADER_INJURY, *data, m_panel->HasInstrument()),
            inToken);
    }
    co_await TreasureResultPanel::Play(data, inToken);
}

Task<> QuestMapTreasure::showEnd(Ending inEnding, std::string inMessage, CancellationToken inToken)
{
    // Lines from an earlier reward would otherwise be told again with the ending.
    m_mapcommon->Reward->ClearRewardItemData();
    if (!inMessage.empty())
        m_mapcommon->Reward->AddRewardItemData(0, 0, std::move(inMessage));
    return QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardTreasure>(
        Make<QuestMapRewardTreasureData>(m_mapcommon->Reward->QuestMapRewardItemDataList, inEnding), false,
        std::move(inToken));
}

}
