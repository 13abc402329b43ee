/*
 * Pairs the party pages with the chosen destination and adds the destination's conditions to the
 * base class's verdict. InitializeParty collects one info panel per page, OpenParty sets the
 * destination, and judge then fills the panels while it finds out whether the current party
 * qualifies.
 */
#include "Scripts/Scenes/Conquest/ConquestPartyManager.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Party/Pages/ViewpagerParty.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Conquest/ConquestInfoView.h"
#include "Scripts/Widgets/StatusCells/QuestStatus.h"

namespace Morvek {

VIEW(ConquestPartyManager, m_questStatusFatigue)

Task<> ConquestPartyManager::InitializeParty(PartyPlace inStartParty, CancellationToken inToken)
{
    answer(m_viewpagerParty->OnInitializeConquest(),
           [this](Ref<GameObject> panel) { m_infoViewList.push_back(panel->GetComponent<ConquestInfoView>()); });
    return AbstractOutingParty::InitializeParty(inStartParty, std::move(inToken));
}

void ConquestPartyManager::OpenParty(Shared<ConquestFieldItemData> inCurrentField)
{
    // The destination is replaced before the base class opens the page, so any judging done in
    // there reads the new one.
    m_currentField = std::move(inCurrentField);
    m_questStatusFatigue->SetValue(-m_currentField->FieldFatigue);
    m_questStatusFatigue->SetColor(-m_currentField->FieldFatigue, 0);
    AbstractOutingParty::OpenParty();
}

bool ConquestPartyManager::getConquestCondition()
{
    // Before OpenParty has set a destination nobody qualifies, and the panels are left untouched.
    if (!m_currentField)
        return false;
    bool isMet = false;
    // The middle panel belongs to the current party. With three panels and the first party, index
    // starts at 0 - 3 / 2 = -1: the left panel is skipped, the middle one gets party 0 and the
    // right one party 1.
    int index = m_currentPartyId.FromZero() - int(m_infoViewList.size()) / 2;
    for (const Ref<ConquestInfoView>& panel : m_infoViewList) {
        if (index >= 0 && index < int(m_swordPartyData->PartyList.size())) {
            const PartyPlace party(index);
            const bool isMetHere =
                panel->UpdateData(*m_currentField, m_swordPartyData->GetSwordsInPartyByPartyId(party, true));
            // Neighbours are filled too, but their result must not count for the current party.
            isMet |= isMetHere && party == m_currentPartyId;
        }
        ++index;
    }
    return isMet;
}

AbstractOutingParty::Verdict ConquestPartyManager::judge(const PartyHelper::PartyStatusResult& inStatus)
{
    Verdict verdict = AbstractOutingParty::judge(inStatus);
    // The &= calls getConquestCondition even when the base verdict is already negative; a
    // short-circuiting && would leave the panels stale.
    verdict.isSendable &= getConquestCondition();
    if (!verdict.isSendable && !m_swordPartyData->GetSwordsInPartyByPartyId(m_currentPartyId, true).empty())
        verdict.reasons.push_back(LocalizationKeys::SCENE::CONQUEST::REASON_NOT_MEET_CONDITIONS);
    return verdict;
}

}
