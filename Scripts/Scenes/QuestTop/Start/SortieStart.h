#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Scenes/QuestTop/Start/SortieMarch.h"

namespace Morvek {

class QuestTopEventView;
class QuestTopSallyModeController;

// From the start button to the quest map: what the sortie costs, the warnings about the party, then the request while
// the soldiers march. A refusal ends it silently, and a failure leaves the screen as it was.
class SortieStart final : public Counted {
public:
    SortieStart(QuestTopSallyModeController& inModes, QuestTopEventView& inEventView);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) { m_march->SetAssetLoad(ioAssetList); }

    Task<> StartQuest(PartyPlace inParty, CancellationToken inToken); // to the selected map of the present mode
    Task<> StartEventQuest(PartyPlace inParty, CancellationToken inToken);
    Task<> ResumeResearch(PartyPlace inParty, CancellationToken inToken); // for a party that is out already

private:
    Task<> startSallyProcess(PartyPlace inParty, CancellationToken inToken);
    Task<> startParallelPastSallyProcess(PartyPlace inParty, CancellationToken inToken);
    Task<> startEventSallyProcess(PartyPlace inParty, CancellationToken inToken);

    Ref<QuestTopSallyModeController> m_modes;
    Ref<QuestTopEventView> m_eventView;
    const Shared<SortieMarch> m_march = Make<SortieMarch>();
};

}
