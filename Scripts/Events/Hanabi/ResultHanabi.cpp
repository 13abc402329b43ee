/*
 * Plays what follows a battle of this event, then prepares the continue popup and carries out the
 * player's choice to go home or to start another round. PlayReward picks one course out of defeat,
 * end of the map, forced return and plain victory. The add methods put lines into the list of
 * m_reward, and the play methods hand that list to the reward manager together with an ending.
 * Lines must therefore be added before the effect that shows them, and cleared before a later
 * effect that should not repeat them.
 */
#include "Scripts/Events/Hanabi/ResultHanabi.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Events/Hanabi/HanabiData.h"
#include "Scripts/Events/Hanabi/HanabiFinalPointUI.h"
#include "Scripts/Events/Hanabi/QuestMapHanabiNew.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/StartQuestConfirmPopup.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/EventAssetData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace COMMON = LocalizationKeys::EVENT::COMMON;
namespace HANABI = LocalizationKeys::EVENT::HANABI;

// The event data is read through m_arguments, since inArguments has already been moved into the
// base. A cast to a reference throws std::bad_cast when the data is of another type, so a wrong
// pairing fails here and not at a later use.
ResultHanabi::ResultHanabi(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : ResultEvent(std::move(inArguments), inResultHolder), m_hanabiQuestMap(QuestMapScene::Setter<QuestMapHanabiNew>()),
      m_hanabiData(&dynamic_cast<const HanabiData&>(*m_arguments->EventData))
{
}

ResultHanabi::~ResultHanabi() = default;

std::optional<std::string> ResultHanabi::orientationLink() const { return std::string(LinkParams::Events::Hanabi); }

void ResultHanabi::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ResultEvent::SetAssetLoad(ioAssetList);
    // Loaded on the same condition under which GetContinuePopupArguments uses the prefab; the two
    // checks have to stay alike.
    if (isMapFinished())
        ioAssetList.emplace_back(AssetPathUtil::EventView(AssetData::Event::Major::Hanabi::FINAL_POINT_UI_PATH),
                                 m_finalPointPrefab);
}

// ---- What there is to say.

void ResultHanabi::addPointMessage()
{
    // Without new points no line is added. The list can then stay empty, which lets PlayReward
    // skip the reward effect after a plain victory.
    if (m_hanabiData->AddPoint > 0)
        m_reward->AddRewardItemData(1, ItemType::HANABI_ITEM_TYPE,
                                    Format(COMMON::ITEM_GET, HANABI::POINT_ITEM_NAME.Text(), m_hanabiData->AddPoint));
}

void ResultHanabi::addInjuryMessage() { m_reward->AddRewardItemData(0, 0, injuryText()); }

void ResultHanabi::showStatus()
{
    // The status display makes room as soon as there is a line to show or points were settled. It
    // reads the list as it is now, so lines have to be added before this call.
    if (!m_reward->QuestMapRewardItemDataList.empty() || m_hanabiData->HasSettleUpPoint())
        m_resultHolder->Experience->SetStatusUI(false);
}

HanabiCompleteData ResultHanabi::completeData() const
{
    // IsAllClear needs a won last battle that brought no points: an AddPoint of 30 makes it false
    // even when the map is finished.
    return {.LeaderSwordId = m_hanabiQuestMap->GetLeaderSword()->SwordId,
            .IsAllClear = isMapFinished() && isWin() && m_hanabiData->AddPoint == 0,
            .IsComplete = m_hanabiData->HasAchievePoint(),
            .CompleteMsg = Format(HANABI::ACHIEVE_POINT_REWARD, m_hanabiData->AchievePoint)};
}

// ---- The presentations.

Task<> ResultHanabi::PlayReward(CancellationToken inToken)
{
    // The linked source lives in this coroutine's frame, so it lasts until the awaited effects
    // below are over.
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    // A defeat is handled before addPointMessage, so its effect tells only of the way home and
    // mentions no points.
    if (!isWin()) {
        m_reward->AddRewardItemData(0, 0, LocalizationKeys::EVENT::SETSUBUN::BATTLE_LOST_BACK_HOME);
        co_await playCommonReward(Ending::Lose, linked.Token());
        co_return co_await playAchievement(linked.Token());
    }
    // Added ahead of the branches, because each of them reads the same list.
    addPointMessage();
    // The end of the map is checked before the forced return. A last battle that is won but would
    // also force the party home plays the final reward and not the injury.
    if (isMapFinished()) {
        co_await playFinalReward(linked.Token());
        co_await m_hanabiQuestMap->SetHanabiBgAssetLoad(linked.Token());
        co_await playAchievement(linked.Token());
        // playFinalReward asks for its effect to be kept, so it stays up while the background
        // loads and the achievement plays. It has to be taken down here by hand.
        QuestMapRewardManager::Instance()->DestroyReward();
    } else if (IsNeedToForceReturnToHome()) {
        co_await playInjury(linked.Token());
        co_await playAchievement(linked.Token());
    } else {
        showStatus();
        m_resultHolder->DorvanContentGO->SetActive(false);
        if (!m_reward->QuestMapRewardItemDataList.empty())
            co_await playCompleteReward(linked.Token());
    }
}

Task<> ResultHanabi::playCommonReward(Ending inEnding, CancellationToken inToken)
{
    showStatus();
    m_resultHolder->DorvanContentGO->SetActive(false);
    // True only while the sortie can go on. A defeat, a forced return or the GoHome ending each
    // make it false.
    const bool isDestroyed = !isReturnHome() && inEnding != Ending::GoHome;
    return QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardHanabi>(
        Make<QuestMapRewardHanabiData>(m_reward->QuestMapRewardItemDataList, inEnding), isDestroyed,
        std::move(inToken));
}

Task<> ResultHanabi::playCompleteReward(CancellationToken inToken)
{
    // Holds only for a victory with nothing settled up.
    const bool isHideFade = isWin() && !m_hanabiData->HasSettleUpPoint();
    return QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardHanabi>(
        Make<QuestMapRewardHanabiData>(m_reward->QuestMapRewardItemDataList, Ending::None, completeData(), isHideFade),
        true, std::move(inToken));
}

Task<> ResultHanabi::playFinalReward(CancellationToken inToken)
{
    showStatus();
    return QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardHanabi>(
        Make<QuestMapRewardHanabiData>(m_reward->QuestMapRewardItemDataList, Ending::Survey, completeData()), false,
        std::move(inToken));
}

// Shows one effect or two. Without a reached target, the points and the injury share one list.
// With one, the target's reward comes first and the injury follows in an effect of its own.
Task<> ResultHanabi::playInjury(CancellationToken inToken)
{
    if (!m_hanabiData->HasAchievePoint()) {
        addInjuryMessage();
        co_return co_await playCommonReward(Ending::None, inToken);
    }
    co_await playCompleteReward(inToken);
    // Without this the point line, already shown with the target's reward, would appear again
    // beside the injury.
    m_reward->ClearRewardItemData();
    addInjuryMessage();
    co_await playCommonReward(Ending::LeaderSeriouslyInjure, inToken);
}

Task<> ResultHanabi::playAchievement(CancellationToken inToken)
{
    const bool isLast = isReturnHome() || QuestResultBase::Instance(); // that one has no menu after it
    return m_hanabiQuestMap->PlayAchievementEffect(TextInfoData::FoxSituation::BattleResult, isWin() && isMapFinished(),
                                                   isLast, std::move(inToken));
}

// ---- The continue popup.

Shared<ContinuePopupArguments> ResultHanabi::GetContinuePopupArguments()
{
    const auto arguments = Make<ContinuePopupArguments>();
    arguments->PartyNo = m_arguments->PartyIndex();
    arguments->IsBattleSpeedAvailable = true;
    arguments->IsRestartMapAvailable = isMapFinished();
    arguments->OrientationLink = orientationLink();
    if (isMapFinished()) {
        // The settled total goes before the running one: with 1200 settled and a HanabiPoint of
        // 1000 the popup shows 1200. The number is captured by value, so the callback doesn't
        // depend on this method's locals.
        const int points = m_hanabiData->SettleUp ? m_hanabiData->SettleUp->point : m_hanabiData->HanabiPoint;
        arguments->Prefab = {m_finalPointPrefab, [points](GameObject& copy) {
                                 copy.GetComponent<HanabiFinalPointUI>()->SetItemNum(points);
                             }};
    } else {
        arguments->ScreenshotSprite = getScreenshot();
    }
    return m_hanabiQuestMap->AppendMapUI(arguments);
}

// Settles a sortie that is left before its end. The lines of the last battle are cleared first,
// even for a finished map, which needs nothing more here.
Task<> ResultHanabi::HomeSallyProcess(CancellationToken inToken)
{
    m_reward->ClearRewardItemData();
    if (isMapFinished())
        co_return;
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    // Comes before the effect, so that playCommonReward runs only once the settlement is through.
    co_await m_hanabiQuestMap->SettleUp(linked.Token());
    co_await playCommonReward(Ending::GoHome, linked.Token());
    co_await m_hanabiQuestMap->PlayAchievementEffect(TextInfoData::FoxSituation::EventReturn, false, true,
                                                     linked.Token());
}

// A round that is paid for already, and could not begin, asks nothing more.
Task<> ResultHanabi::RestartMapProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    if (m_hanabiQuestMap->IsNextSallyGranted())
        co_return co_await m_hanabiQuestMap->ContinueEventSally(0, linked.Token());
    const std::vector<int> items = EventItemContent::ItemsOfEvent();
    {
        // The lock covers the loading alone. It ends with this block, since the popup below needs
        // the player's input.
        const InputLock lock;
        std::vector<Asset> assets;
        EventItemContent::SetAssetLoad(assets, items);
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), linked.Token());
    }
    const auto question = Make<StartQuestConfirmPopup::Arguments>(HANABI::CONFIRM_SINGLE_POPUP_TITLE,
                                                                  COMMON::CONFIRM_SINGLE_POPUP_MAIN, items, false);
    const Ref<StartQuestConfirmPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Events::QuestMap::CONTINUE_QUEST_CONFIRM_SINGLE, question, linked.Token());
    // Closing the popup without an answer starts no round. An id of 0 is an answer and does start
    // one.
    if (const std::optional<int> itemId = co_await popup->AnswerAsync(linked.Token()))
        co_await m_hanabiQuestMap->ContinueEventSally(*itemId, linked.Token());
}

}
