/*
 * Drives the mission board between its views and the model. Opening wires the handlers, loads the
 * data and selects a tab; each change of data then refreshes all tabs through
 * onMissionDataChanged, which calls showEvent for each. Rows hold no task of their own: taskOf
 * finds it by the row's index in the list currently shown, so the count given to the scroll view
 * and the lookup must use the same category and event. Both kinds of claim pass through
 * receiveTaskReward, which m_isClaiming keeps to one at a time.
 */
#include "Scripts/Scenes/Mission/MissionPopup.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/GuideUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Mission/MissionCategoryTabContentView.h"
#include "Scripts/Scenes/Mission/MissionTaskView.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Items/NoticeIconView.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(MissionPopup, m_categoryTab, m_badges, m_contents, m_orientationButton)

using MissionConstants::ALL_CATEGORY_ARRAY;

void MissionPopup::onAwake()
{
    answer(m_categoryTab->OnPressTabButtonObservable(), [this](int tab) { showTab(size_t(tab)); });
    for (size_t tab = 0; tab < m_contents.size(); ++tab)
        bind(tab);
    answer(m_model->OnMissionDataChangedObservable(), &MissionPopup::onMissionDataChanged);
    m_orientationButton->SetLink(LinkParams::Home::Mission);
}

// Connects one tab for good. Its handlers keep the tab's index and read the model when they run,
// so they needn't be renewed when the data changes.
void MissionPopup::bind(size_t inTab)
{
    const MissionCategoryTabContentView& content = *m_contents[inTab];
    answer(content.ReceiveAllButton(), [this, inTab] {
        return receiveTaskReward([this, inTab](CancellationToken token) {
            return m_model->ReceiveTaskReward(ALL_CATEGORY_ARRAY[inTab], token);
        });
    });
    answer(content.TaskScrollView().OnItemObjInstantiatedObservable(), [this, inTab](const Ref<MissionTaskView>& row) {
        // Subscribed once for each row object, but the task is looked up at the click, as a
        // refresh may have given the row another task. The id is copied out before the claim
        // starts, so the claim holds no pointer into the data.
        answer(row->OnReceiveButtonClickedObservable(), [this, inTab, row] {
            return receiveTaskReward([this, id = taskOf(inTab, *row)->MissionId](CancellationToken token) {
                return m_model->ReceiveTaskReward(id, token);
            });
        });
    });
    answer(content.TaskScrollView().OnItemObjRefreshObservable(), [this, inTab](const Ref<MissionTaskView>& row) {
        // A row without a task keeps what it showed.
        if (const MissionTaskData* const task = taskOf(inTab, *row))
            row->Show(*task, [this](const RewardData& reward) { return m_model->GetRewardIconSprite(reward); });
    });
    // Only some contents have event tabs, so the reference may be empty.
    if (content.EventTab())
        answer(content.EventTab()->OnPressTabButtonObservable(), [this, inTab](int index) { showEvent(inTab, index); });
}

Task<> MissionPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    const InputLock lock;
    // The lists are set up before the model loads, because the handler of its data sets their item
    // counts.
    for (const Ref<MissionCategoryTabContentView>& content : m_contents)
        content->TaskScrollView().InitializeScrollview();
    co_await m_model->Initialize(inToken);
    const MissionCategory first = inArguments ? inArguments->FirstPageCategory : MissionCategory::Daily;
    const auto tab = std::ranges::find(ALL_CATEGORY_ARRAY, first);
    // A category that isn't among the tabs opens the first one.
    m_categoryTab->SetSelectedStatus(tab == ALL_CATEGORY_ARRAY.end() ? 0 : int(tab - ALL_CATEGORY_ARRAY.begin()));
}

Task<> MissionPopup::onReady(CancellationToken)
{
    // Not awaited, so the opening doesn't wait for the guide or the voice. It runs under the token
    // of the popup's destruction and not under the one passed in.
    startProcess(DestroyToken()).Forget();
    return {};
}

Task<> MissionPopup::startProcess(CancellationToken inToken)
{
    if (const std::optional<RGuide> guide = m_model->TakeTutorialGuide()) {
        co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(guide->file_name),
                                                               inToken);
        // Recorded only after the message has played; if that is cancelled or throws, the guide
        // isn't marked as seen.
        co_await GuideUtil::RecordGuideNumber(*guide, inToken);
    }
    if (m_model->VoiceClip())
        MorvekSoundManager::PlayVoice(m_model->VoiceClip(), {}, true);
}

Task<> MissionPopup::onClose(bool, CancellationToken)
{
    if (m_model->VoiceClip())
        MorvekSoundManager::StopAllVoices();
    // Items are reported once, on closing, for all claims together, and only if something was
    // received. The badge counts are reported in any case.
    if (m_model->ReceivedItemTypeFlags() != 0)
        MorvekEvents::NotifyItemReceived(m_model->ReceivedItemTypeFlags());
    MorvekEvents::NotifyMissionAndReceiveBoxBadgeCountChanged();
    return {};
}

void MissionPopup::onDestroy() { m_model->Dispose(); }

void MissionPopup::showTab(size_t inTab)
{
    m_activeTab = inTab;
    for (size_t tab = 0; tab < m_contents.size(); ++tab)
        m_contents[tab]->GetGameObject().SetActive(tab == inTab);
    m_contents[inTab]->TaskScrollView().SetVerticalNormalizedPosition(1);
}

// Brings every tab in line with new data: its events, list, badge and whether it can be chosen.
// Each tab goes back to its first event.
void MissionPopup::onMissionDataChanged()
{
    const MissionData& data = m_model->Data();
    std::vector<size_t> shownTabs;
    for (size_t tab = 0; tab < m_contents.size(); ++tab) {
        std::vector<std::string> eventNames;
        for (const int id : data.GetTaskEventIdList(ALL_CATEGORY_ARRAY[tab]))
            eventNames.push_back(data.GetEventData(id).ShortName);
        m_contents[tab]->SetEventTabs(eventNames, 0);
        // SetEventTabs selects without an event, so the list must be refreshed here.
        showEvent(tab, 0);

        // Counts over all events of the category, not just the one shown.
        const int achieved = data.GetTaskCount(ALL_CATEGORY_ARRAY[tab], MissionStatus::Achieved);
        m_badges[tab]->SetCount(achieved);
        m_badges[tab]->GetGameObject().SetActive(achieved > 0);
        m_categoryTab->SetTabActive(int(tab), !eventNames.empty());
        if (!eventNames.empty())
            shownTabs.push_back(tab);
    }
    // If the open tab has lost its last mission, the first tab that still has some is selected.
    // With no missions at all the selection stays.
    if (!shownTabs.empty() && !Contains(shownTabs, m_activeTab))
        m_categoryTab->SetSelectedStatus(int(shownTabs.front()));
}

void MissionPopup::showEvent(size_t inTab, int inEventIndex)
{
    // Stored first, since shownEventId reads it below and again for each row.
    m_selectedEventIndexes[inTab] = inEventIndex;
    const MissionData& data = m_model->Data();
    const MissionCategory category = ALL_CATEGORY_ARRAY[inTab];
    const int eventId = shownEventId(inTab);
    const MissionCategoryTabContentView& content = *m_contents[inTab];
    content.ReceiveAllButton()->SetInteractable(data.GetTaskCount(category, MissionStatus::Achieved, eventId) > 0);
    content.TaskScrollView().SetItemCount(int(data.GetTaskDataList(category, eventId).size()));
    // ALL_EVENTS has no entry, and looking it up would throw.
    content.ShowReceiveExpiration(eventId == MissionData::ALL_EVENTS ? std::nullopt
                                                                     : data.GetEventData(eventId).ReceiveExpiration);
}

// With the events {0, 12}, index 1 gives 12. An index past the end, as with no events, gives
// ALL_EVENTS.
int MissionPopup::shownEventId(size_t inTab) const
{
    const std::vector<int> ids = m_model->Data().GetTaskEventIdList(ALL_CATEGORY_ARRAY[inTab]);
    const size_t index = size_t(m_selectedEventIndexes[inTab]);
    return index < ids.size() ? ids[index] : MissionData::ALL_EVENTS;
}

// None for a row of a list that is being replaced.
const MissionTaskData* MissionPopup::taskOf(size_t inTab, const MissionTaskView& inRow) const
{
    const auto tasks = m_model->Data().GetTaskDataList(ALL_CATEGORY_ARRAY[inTab], shownEventId(inTab));
    // The cast makes a negative index huge, so it too gives none.
    return size_t(inRow.ItemIndex()) < tasks.size() ? tasks[size_t(inRow.ItemIndex())] : nullptr;
}

// One claim at a time, whichever button it came from, until all that it has brought was shown.
Task<> MissionPopup::receiveTaskReward(std::function<Task<Claim>(CancellationToken)> inClaim)
{
    // The exchange sets the flag and tells whether it was already set. It is reached only while
    // the popup is open, so a refused call never leaves the flag behind.
    if (!IsOpened() || std::exchange(m_isClaiming, true))
        co_return;
    // Clears the flag on every way out, also when a claim throws or is cancelled; otherwise no
    // further claim could start.
    const Finally done([this] { m_isClaiming = false; });
    const CancellationToken token = DestroyToken();
    // An empty claim means that the list is out of date: the player is told, then the data is
    // loaded again.
    if (const Claim received = co_await inClaim(token))
        co_return co_await showReceived(*received, token);
    co_await showMissionUpdatedPopup(token);
    // Taken only after the popup, which needs input to be closed.
    const InputLock lock;
    co_await m_model->ReloadMissionData(token);
}

Task<> MissionPopup::showReceived(ReceivedRewardData inReceived, CancellationToken inToken)
{
    using enum RewardType;
    // Parties get a popup of their own after the other rewards, and a page with nothing on it is
    // skipped. A sword and a party thus make two popups, and then the sword's arrival is played.
    for (const auto& page : std::array {inReceived.ContentsOf({Item, Horse, Sword}), inReceived.ContentsOf({Party})}) {
        if (!page.empty())
            co_await RewardReceivePopupUtil::ShowMissionRewardReceiveItemsPopup(page, inToken);
    }
    if (inReceived.IsReceiveLater)
        co_await RewardReceivePopupUtil::ShowMissionRewardReceiveLaterPopup(inToken);

    std::vector<RewardReceivePopupUtil::ArrivingSword> swords;
    for (const MissionRewardContentData& reward : inReceived.ContentDataList) {
        if (reward.Type() == Sword)
            swords.push_back({reward.ItemId(), reward.IsNewSword, reward.IsFirstGetSword});
    }
    co_await RewardReceivePopupUtil::PlayArrivals(std::move(swords), inToken);
}

Task<> MissionPopup::showMissionUpdatedPopup(CancellationToken inToken)
{
    using namespace LocalizationKeys::POPUP::MISSION;
    return CommonPopupManager::Instance()->Tell(TITLE_UPDATE_LIST, TEXT_LIST_UPDATED, std::move(inToken));
}

}
