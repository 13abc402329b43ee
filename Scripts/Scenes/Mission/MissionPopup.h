/*
 * Declares the popup that ties tabs, badges and contents to one model. The tab index is the common
 * key: m_badges, m_contents and m_selectedEventIndexes are all read with it, as is
 * ALL_CATEGORY_ARRAY, so their order must agree and neither view list may be longer than that
 * array.
 */
#pragma once

#include "Scripts/Scenes/Mission/MissionPopupArguments.h"
#include "Scripts/Scenes/Mission/MissionPopupModel.h"

namespace Morvek {

class MissionCategoryTabContentView;
class MissionTaskView;
class MorvekOrientationButton;
class MorvekTab;
class NoticeIconView;

// The mission board: a tab for each category, whose rewards are claimed one by one or all at once.
class MissionPopup final : public AbstractPopupWith<MissionPopupArguments> {
    COMPONENT(MissionPopup, AbstractPopup)
public:
    using Arguments = MissionPopupArguments;

private:
    using Claim = MissionPopupModel::Claim;

    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;
    void onDestroy() override;

    // Tabs go by their place in ALL_CATEGORY_ARRAY.
    void bind(size_t inTab);
    void showTab(size_t inTab);
    void onMissionDataChanged();
    void showEvent(size_t inTab, int inEventIndex);
    int shownEventId(size_t inTab) const;
    const MissionTaskData* taskOf(size_t inTab, const MissionTaskView& inRow) const;

    Task<> startProcess(CancellationToken inToken);
    // Takes the claim as a function, so that it starts only if no other is running.
    Task<> receiveTaskReward(std::function<Task<Claim>(CancellationToken)> inClaim);
    Task<> showReceived(ReceivedRewardData inReceived, CancellationToken inToken);
    Task<> showMissionUpdatedPopup(CancellationToken inToken);

    Ref<MorvekTab> m_categoryTab;
    std::vector<Ref<NoticeIconView>> m_badges;
    std::vector<Ref<MissionCategoryTabContentView>> m_contents;
    Ref<MorvekOrientationButton> m_orientationButton;

    Shared<MissionPopupModel> m_model = Make<MissionPopupModel>();
    // The tab last shown; a data change compares it with the tabs that still have missions.
    size_t m_activeTab = 0;
    // For each tab the place of its chosen event in the sorted event list, not the event's id.
    std::array<int, MissionConstants::ALL_CATEGORY_ARRAY.size()> m_selectedEventIndexes {};
    bool m_isClaiming = false;
};

}
