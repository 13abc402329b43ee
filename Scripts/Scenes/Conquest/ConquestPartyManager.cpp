#include "Scripts/Scenes/Conquest/ConquestPartyManager.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Party/Pages/ViewpagerParty.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Conquest/ConquestInfoView.h"
#include "Scripts/Widgets/MorvekText.h"
#include "Scripts/Widgets/StatusCells/QuestStatus.h"

namespace Morvek {

VIEW(ConquestPartyManager, m_questStatusFatigue)

Task<> ConquestPartyManager::InitializeParty(int inStartPartyId, CancellationToken inToken)
{
    answer(m_viewpagerParty->OnInitializeConquest(),
           [this](Ref<GameObject> panel) { m_infoViewList.push_back(panel->GetComponent<ConquestInfoView>()); });
    return AbstractOutingParty::InitializeParty(inStartPartyId, std::move(inToken));
}

void ConquestPartyManager::OpenParty(Shared<ConquestFieldItemData> inCurrentField)
{
    m_currentField = std::move(inCurrentField);
    m_questStatusFatigue->SetValue(-m_currentField->FieldFatigue);
    m_questStatusFatigue->SetColor(-m_currentField->FieldFatigue, 0);
    if (const int partyId = fittestParty(); partyId != m_currentPartyId)
        m_viewpagerParty->UpdatePage(partyId);
    AbstractOutingParty::OpenParty();
}

// One that can go there, or else one that lacks no more than the destination's conditions. The party on show comes
// first.
int ConquestPartyManager::fittestParty() const
{
    std::vector<int> partyIds {m_currentPartyId};
    for (int partyId = 0; partyId < int(m_swordPartyData->PartyList.size()); ++partyId)
        partyIds.push_back(partyId);
    std::erase_if(partyIds, [this](int partyId) { return !statusOf(partyId).IsPartySally(); });
    const auto found = std::ranges::find_if(partyIds, [this](int partyId) {
        const auto swords = m_swordPartyData->GetSwordsInPartyByPartyId(partyId, true);
        return m_currentField->GetConditionSwordLongText(MorvekText::SYSTEM_FONT, swords).isMet;
    });
    return found != partyIds.end() ? *found : !partyIds.empty() ? partyIds.front() : m_currentPartyId;
}

bool ConquestPartyManager::getConquestCondition()
{
    if (!m_currentField)
        return false;
    bool isMet = false;
    int partyId = m_currentPartyId - int(m_infoViewList.size()) / 2;
    for (const Ref<ConquestInfoView>& panel : m_infoViewList) {
        if (partyId >= 0 && partyId < int(m_swordPartyData->PartyList.size())) {
            const bool isMetHere =
                panel->UpdateData(*m_currentField, m_swordPartyData->GetSwordsInPartyByPartyId(partyId, true));
            isMet |= isMetHere && partyId == m_currentPartyId;
        }
        ++partyId;
    }
    return isMet;
}

AbstractOutingParty::Verdict ConquestPartyManager::judge(const PartyHelper::PartyStatusResult& inStatus)
{
    Verdict verdict = AbstractOutingParty::judge(inStatus);
    const bool isMeetingConditions = getConquestCondition();
    verdict.isSendable &= isMeetingConditions;
    if (m_swordPartyData->GetSwordsInPartyByPartyId(m_currentPartyId, true).empty())
        verdict.reasons.clear();
    else if (!isMeetingConditions)
        verdict.reasons.push_back(LocalizationKeys::SCENE::CONQUEST::REASON_NOT_MEET_CONDITIONS);
    return verdict;
}

}
