#include "Scripts/Scenes/Conquest/ConquestPartyManager.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Party/Pages/ViewpagerParty.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Conquest/ConquestInfoView.h"
#include "Scripts/Widgets/MorvekText.h"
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
    m_currentField = std::move(inCurrentField);
    m_questStatusFatigue->SetValue(-m_currentField->FieldFatigue);
    m_questStatusFatigue->SetColor(-m_currentField->FieldFatigue, 0);
    if (const PartyPlace party = fittestParty(); party != m_currentPartyId)
        m_viewpagerParty->UpdatePage(party.FromZero());
    AbstractOutingParty::OpenParty();
}

// One that can go there, or else one that lacks no more than the destination's conditions. The party on show comes
// first.
PartyPlace ConquestPartyManager::fittestParty() const
{
    std::vector<PartyPlace> parties {m_currentPartyId};
    for (const Shared<PartyBaseData>& party : m_swordPartyData->PartyList)
        parties.push_back(party->Place());
    std::erase_if(parties, [this](PartyPlace party) { return !statusOf(party).IsPartySally(); });
    const auto found = std::ranges::find_if(parties, [this](PartyPlace party) {
        const auto swords = m_swordPartyData->GetSwordsInPartyByPartyId(party, true);
        return m_currentField->GetConditionSwordLongText(MorvekText::SYSTEM_FONT, swords).isMet;
    });
    return found != parties.end() ? *found : !parties.empty() ? parties.front() : m_currentPartyId;
}

bool ConquestPartyManager::getConquestCondition()
{
    if (!m_currentField)
        return false;
    bool isMet = false;
    int index = m_currentPartyId.FromZero() - int(m_infoViewList.size()) / 2;
    for (const Ref<ConquestInfoView>& panel : m_infoViewList) {
        if (index >= 0 && index < int(m_swordPartyData->PartyList.size())) {
            const PartyPlace party(index);
            const bool isMetHere =
                panel->UpdateData(*m_currentField, m_swordPartyData->GetSwordsInPartyByPartyId(party, true));
            isMet |= isMetHere && party == m_currentPartyId;
        }
        ++index;
    }
    return isMet;
}

AbstractOutingParty::Verdict ConquestPartyManager::judge(const PartyHelper::PartyStatusResult& inStatus)
{
    Verdict verdict = AbstractOutingParty::judge(inStatus);
    const bool isMeetingConditions = getConquestCondition();
    verdict.isSendable &= isMeetingConditions;
    if (!isMeetingConditions && !m_swordPartyData->GetSwordsInPartyByPartyId(m_currentPartyId, true).empty())
        verdict.reasons.push_back(LocalizationKeys::SCENE::CONQUEST::REASON_NOT_MEET_CONDITIONS);
    return verdict;
}

}
