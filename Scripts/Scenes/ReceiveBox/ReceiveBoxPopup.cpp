/*
 * Runs the gift box, with a list for each of its two tabs, and the receiving of gifts. A change of
 * tab or of sorting goes through showTab, which loads the list, and only then does
 * switchActiveView change what is on screen. The receive buttons end in receiveReceiveItem, which
 * lets one request through at a time, shows what came of it and loads the waiting gifts again.
 * Rows are filled by index from the model's data, so a list's count is set after its data has
 * come.
 */
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxPopup.h"

#include "Engine/Core/Finally.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxTabContentView.h"
#include "Scripts/Scenes/ReceiveBox/ReceiveItemView.h"
#include "Scripts/Scenes/ReceiveBox/ReceivedItemPopup.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(ReceiveBoxPopup, m_titleText, m_categoryTab, m_orientationButton, m_receiveContent, m_historyContent, m_emptyNote)

namespace {

namespace Terms = LocalizationKeys::POPUP::RECEIVE_BOX;
using Row = Ref<ReceiveItemView>;

constexpr size_t MOST_AT_ONCE = 100;

}

void ReceiveBoxPopup::onAwake()
{
    // The number of the tab is taken as the category, so the tabs have to stand in the order of
    // the enum.
    answer(m_categoryTab->OnPressTabButtonObservable(),
           [this](int tab, CancellationToken token) { return showTab(ReceiveBoxCategory(tab), token); });
    answer(m_receiveContent->OnSortChangedObservable().Merge(m_historyContent->OnSortChangedObservable()),
           [this](CancellationToken token) { return showTab(m_shownTab, token); });

    // The handlers below keep this reference, so the model has to hand out the same object for as
    // long as they can run.
    const ReceiveBoxData& data = m_model->Data();
    answer(m_receiveContent->ReceiveAllButton(), &ReceiveBoxPopup::onReceiveAllButtonClicked);
    answer(m_receiveContent->ScrollView().OnItemObjInstantiatedObservable(), [this, &data](const Row& row) {
        // The index is read at the press and not when the row is made, because a row can stand for
        // another gift after a refresh.
        answer(row->OnReceiveButtonClickedObservable(), [this, &data, row] {
            return receiveReceiveItem({data.ReceiveItemDataList.at(size_t(row->ItemIndex())).SerialId});
        });
    });
    answer(m_receiveContent->ScrollView().OnItemObjRefreshObservable(), [&data](const Row& row) {
        row->SetData(data.ReceiveItemDataList.at(size_t(row->ItemIndex())), ReceiveItemView::ViewState::Receivable);
    });
    answer(m_historyContent->ScrollView().OnItemObjRefreshObservable(),
           [&data](const Row& row) { row->SetData(data.HistoryItemDataList.at(size_t(row->ItemIndex()))); });
    m_orientationButton->SetLink(LinkParams::Home::ReceiveBox);
}

Task<> ReceiveBoxPopup::onInitialize(CancellationToken inToken)
{
    // Both lists are made ready before showTab, which sets the count of one of them.
    m_receiveContent->ScrollView().InitializeScrollview();
    m_historyContent->ScrollView().InitializeScrollview();
    return showTab(ReceiveBoxCategory::Receive, std::move(inToken));
}

Task<> ReceiveBoxPopup::onClose(bool, CancellationToken)
{
    // With no flags set there is no item to tell of, and only the badges are refreshed.
    if (m_model->ReceivedItemTypeFlags() != 0)
        MorvekEvents::NotifyItemReceived(m_model->ReceivedItemTypeFlags());
    MorvekEvents::NotifyMissionAndReceiveBoxBadgeCountChanged();
    return {};
}

// Asks for that tab's list anew. When that fails, the tab that is shown stays the selected one.
Task<> ReceiveBoxPopup::showTab(ReceiveBoxCategory inTab, CancellationToken inToken)
{
    const InputLock lock;
    // Runs on success and on failure alike. m_shownTab changes only after the load, so a failed
    // one puts the tabs back to the old choice. The tabs are tested because the popup may be gone
    // by the time the wait ends, and they are set without notice so that this does not call
    // showTab again.
    const Finally select([this] {
        if (m_categoryTab)
            m_categoryTab->SetSelectedStatusWithoutNotify(int(m_shownTab));
    });
    if (inTab == ReceiveBoxCategory::Receive)
        co_await m_model->LoadReceiveBoxData(m_receiveContent->SortAndAscDescData(), inToken);
    else
        co_await m_model->LoadHistoryData(m_historyContent->SortAndAscDescData(), inToken);
    m_shownTab = inTab;
    switchActiveView();
}

void ReceiveBoxPopup::switchActiveView()
{
    const ReceiveBoxData& data = m_model->Data();
    const bool isHistory = m_shownTab == ReceiveBoxCategory::History;
    m_titleText->SetText(isHistory ? Terms::HISTORY_LIST_TITLE : Terms::RECEIVE_LIST_TITLE);
    m_receiveContent->GetGameObject().SetActive(!isHistory);
    m_historyContent->GetGameObject().SetActive(isHistory);
    // Depends on the waiting gifts even while the history is shown.
    m_receiveContent->ReceiveAllButton()->SetInteractable(!data.ReceiveItemDataList.empty());

    const size_t count = isHistory ? data.HistoryItemDataList.size() : data.ReceiveItemDataList.size();
    ReceiveBoxScrollView& list = (isHistory ? m_historyContent : m_receiveContent)->ScrollView();
    list.SetItemCount(int(count));
    list.GoToSlot(0);
    m_emptyNote->SetActive(count == 0);
}

Task<> ReceiveBoxPopup::onReceiveAllButtonClicked()
{
    const std::vector<ReceiveItemData>& gifts = m_model->Data().ReceiveItemDataList;
    std::vector<int> serialIds;
    // With 250 gifts the first 100 in the list's order are asked for, and the others wait for
    // another press.
    for (size_t i = 0; i < std::min(gifts.size(), MOST_AT_ONCE); ++i)
        serialIds.push_back(gifts[i].SerialId);
    return receiveReceiveItem(std::move(serialIds));
}

// One request at a time, whichever button it came from, until all that came of it was shown.
Task<> ReceiveBoxPopup::receiveReceiveItem(std::vector<int> inSerialIds)
{
    // The exchange sets the flag and returns its old value, so a second press stops here. It stops
    // before the guard below exists and so cannot clear the flag of the request that is running. A
    // closed popup fails the first test and leaves the flag alone.
    if (!IsOpened() || std::exchange(m_isReceiving, true))
        co_return;
    const Finally done([this] { m_isReceiving = false; });
    const CancellationToken token = DestroyToken();
    co_await m_model->ReceiveReceiveItem(std::move(inSerialIds), m_receiveContent->SortAndAscDescData(), token);
    if (!m_model->Data().IsTimeOver) {
        co_await showResults(token);
        co_return;
    }
    // When the time is over there are no results to show, so the message takes their place and the
    // list is asked for again.
    co_await CommonPopupManager::Instance()->Tell(Terms::RECEIVE_FAILED_TITLE, Terms::RECEIVE_FAILED_TIME_LIMIT, token);
    co_await showTab(ReceiveBoxCategory::Receive, token);
}

// What was given, then what was not, then the swords. The next list comes after the first of them.
Task<> ReceiveBoxPopup::showResults(CancellationToken inToken)
{
    const std::vector<GetItemData>& results = m_model->Data().GetItemDataList;
    const bool isAnyGiven = std::ranges::any_of(results, &GetItemData::IsGet);
    const bool areAllGiven = std::ranges::all_of(results, &GetItemData::IsGet);
    co_await createReceivedItemPopup(isAnyGiven ? ReceivedItemStatus::Success : ReceivedItemStatus::Failed, inToken);
    co_await showTab(ReceiveBoxCategory::Receive, inToken);
    // With 3 of 5 given, this second popup follows the new list; with none given, the first popup
    // was already the one for failure. The results hold copies of the gifts, so they outlast the
    // replacement of the list.
    if (isAnyGiven && !areAllGiven)
        co_await createReceivedItemPopup(ReceivedItemStatus::Failed, inToken);
    co_await playAdvGetSword(inToken);
}

Task<> ReceiveBoxPopup::createReceivedItemPopup(ReceivedItemStatus inStatus, CancellationToken inToken)
{
    const auto arguments = Make<ReceivedItemPopupArguments>(inStatus, m_model->Data().GetItemDataList);
    return PopupManager::Instance()
        ->Create(PopupInfoConstants::ReceiveBox::RECEIVED_ITEM, arguments, inToken)
        .UntilClosed(inToken);
}

Task<> ReceiveBoxPopup::playAdvGetSword(CancellationToken inToken)
{
    std::vector<RewardReceivePopupUtil::ArrivingSword> swords;
    for (const ReceiveGetApi::REffectSwordIds& sword : m_model->Data().EffectSwordIdList)
        swords.push_back({sword.sword_id, sword.new_flag, sword.is_first_get_sword});
    // Without arriving swords the fade is skipped as well.
    if (swords.empty())
        co_return;
    co_await RewardReceivePopupUtil::PlayArrivals(std::move(swords), inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
}

}
