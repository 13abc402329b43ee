#pragma once

#include "Scripts/Scenes/QuestTop/Start/SortieMarch.h"

namespace Morvek {

class QuestTopEventView;
class QuestTopSallyModeController;

// From the start button to the quest map: what the sortie costs, the warnings about the party, then the request while
// the soldiers march. A refusal ends it silently, and a failure leaves the screen as it was. Parties count from 0.
class SortieStart final : public Counted {
public:
    SortieStart(QuestTopSallyModeController& inModes, QuestTopEventView& inEventView);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) { m_march->SetAssetLoad(ioAssetList); }

    Task<> StartQuest(int inPartyId, CancellationToken inToken); // to the selected map of the present mode
    Task<> StartEventQuest(int inPartyId, CancellationToken inToken);
    Task<> ResumeResearch(int inPartyId, CancellationToken inToken); // for a party that is out already

private:
    Task<> startSallyProcess(int inPartyId, CancellationToken inToken);
    Task<> startParallelPastSallyProcess(int inPartyId, CancellationToken inToken);
    Task<> startEventSallyProcess(int inPartyId, CancellationToken inToken);

    Ref<QuestTopSallyModeController> m_modes;
    Ref<QuestTopEventView> m_eventView;
    const Shared<SortieMarch> m_march = Make<SortieMarch>();
};

}
