#pragma once

#include "Scripts/Earlier/Formation/PartyPageType.h"

namespace Morvek {

class QuestTopSwordHelper;

// One party of a QuestTopPartyScrollController: a cell for each slot, under each other.
class QuestTopPartyPageType final : public ReplaceablePartyPageType {
    COMPONENT(QuestTopPartyPageType, ReplaceablePartyPageType)
public:
    static constexpr int SLOT_COUNT = 6;

    void AddCells(GameObject& inPanelPrefab, const SwordInitArguments& inArguments); // once
    void UpdateData(const PageDataBase& inData) override;

    void ShowFirstFaces();
    void ShowNextFaces();
    void SetRestrictMasks(const std::vector<int>& inSlots); // on these and no others

private:
    void updateDetailStatus(const PageDataBase& inData);

    std::vector<Ref<QuestTopSwordHelper>> m_panelClassList;
    std::array<DetailStatus, SLOT_COUNT> m_detailStatusList;
};

}
