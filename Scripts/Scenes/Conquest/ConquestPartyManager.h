#pragma once

#include "Scripts/Common/Party/AbstractOutingParty.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Scenes/Conquest/ConquestFieldItemData.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Morvek {

class ConquestInfoView;
class QuestStatus;

// The parties, each beside the destination that was chosen. One may go when it is at home, without the secretary, and
// meets the destination's conditions.
class ConquestPartyManager final : public AbstractOutingParty {
    COMPONENT(ConquestPartyManager, AbstractOutingParty)

public:
    Task<> InitializeParty(PartyPlace inStartParty, CancellationToken inToken) override;
    void OpenParty(Shared<ConquestFieldItemData> inCurrentField);

private:
    Verdict judge(const PartyHelper::PartyStatusResult& inStatus) override;
    PartyHelper::Outing outing() const override { return PartyHelper::Outing::Expedition; }
    MorvekColorButtonEnum startButtonColor() const override { return MorvekColorButtonEnum::Conquest; }
    bool getConquestCondition(); // of the shown party; it fills the panels

    Ref<QuestStatus> m_questStatusFatigue;
    std::vector<Ref<ConquestInfoView>> m_infoViewList; // of the pages, from the left
    Shared<ConquestFieldItemData> m_currentField;
};

}
