/*
 * Builds the six cells of a party page and keeps them in step with the party's data. AddCells must
 * come first, since the other methods work on the cells it makes. UpdateData then redraws each
 * slot and works out two flags for it in m_detailStatusList, while faces and masks are set for the
 * whole page at once.
 */
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyPageType.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopSwordHelper.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"

namespace Morvek {

VIEW(QuestTopPartyPageType)

void QuestTopPartyPageType::AddCells(GameObject& inPanelPrefab, const SwordInitArguments& inArguments)
{
    m_dragAndDropContentSize = {647, 74};
    m_dragObjectSize = {500, 76};
    for (int slot = 0; slot < SLOT_COUNT; ++slot) {
        // Each cell goes into this list and the base class's in the same order, so an index means
        // the same slot in both.
        m_panelClassList.push_back(
            ObjectUtil::InstantiatePrefabToObject<QuestTopSwordHelper>(inPanelPrefab, GetGameObject()));
        m_swordHelperClassList.push_back(m_panelClassList.back());
    }
    InitializeSwords(inArguments);
    ShowFirstFaces();
}

void QuestTopPartyPageType::UpdateData(const PageDataBase& inData)
{
    ReplaceablePartyPageType::UpdateData(inData);
    for (int slot = 0; slot < SLOT_COUNT; ++slot)
        updateSwordsDisplay(slot, true, true);
    updateDetailStatus(inData);
}

// The first party always has a leader, and no party has members without one.
void QuestTopPartyPageType::updateDetailStatus(const PageDataBase& inData)
{
    // Other page data, a missing party or a short list resets the flags, so none stay from the
    // party before.
    const auto* const page = dynamic_cast<const PageDataParty*>(&inData);
    if (!page || !page->PartyData || page->SwordList.size() < SLOT_COUNT)
        return m_detailStatusList.fill({});
    const PartyBaseData& party = *page->PartyData;
    const auto status = PartyStatusType(party.PartyStatus);
    const bool isAway = status == PartyStatusType::InConquest || status == PartyStatusType::InQuest;
    // Swords in slots 0 and 3 leave four empty, so members is 2 and the leader of party 2 is
    // needed. A leader alone is needed only in the first party.
    const auto members = SLOT_COUNT - std::ranges::count(page->SwordList, Shared<SwordBaseData>());
    for (int slot = 0; slot < SLOT_COUNT; ++slot) {
        const bool isLeader = slot == 0;
        const bool isNeeded = isLeader && (party.PartyId == 1 || members > 1);
        const bool lacksLeader = !isLeader && !page->SwordList[0] && party.PartyId > 1;
        m_detailStatusList[size_t(slot)].UpdateStatus(page->SwordList[size_t(slot)] && !isNeeded && !isAway,
                                                      !isAway && !lacksLeader);
    }
}

void QuestTopPartyPageType::ShowFirstFaces()
{
    for (const Ref<QuestTopSwordHelper>& cell : m_panelClassList)
        cell->ShowFace(0);
}

void QuestTopPartyPageType::ShowNextFaces()
{
    for (const Ref<QuestTopSwordHelper>& cell : m_panelClassList)
        cell->ShowNextFace();
}

void QuestTopPartyPageType::SetRestrictMasks(const std::vector<int>& inSlots)
{
    // Slots that aren't named get false, so an empty list clears every mask.
    for (int slot = 0; const Ref<QuestTopSwordHelper>& cell : m_panelClassList)
        cell->SetRestrictMask(Contains(inSlots, slot++));
}

}
