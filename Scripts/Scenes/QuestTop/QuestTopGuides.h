#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

class Asset;
class QuestTopPartyManager;
class QuestTopSallyModeController;

// The guide that the server has announced, which waits until the player selects the era, map or mode that it is about.
// When one is recorded, the server is asked for the next.
class QuestTopGuides final : public Counted {
public:
    QuestTopGuides(QuestTopSallyModeController& inModes, QuestTopPartyManager& inPartyManager);

    void SetGuide(Maybe<RGuide> inGuide) { m_guide = std::move(inGuide); }
    void SetAssetLoad(std::vector<Asset>& ioAssetList) const;
    bool SpeaksOnArrival(SallyType inFirstDisplayed) const;

    Task<> CheckAndPlayGuideTutorial(CancellationToken inToken); // after an era or a map is selected
    // When the eras are shown, or those of another mode.
    Task<> CheckAndPlayStepGuideTutorial(CancellationToken inToken);

private:
    bool isPending(int inGuideNo) const { return m_guide && m_guide->guide_no == inGuideNo; }

    // Each of these has taken its guide, so that no second trigger plays it again.
    Task<> playGuideTutorial(RGuide inGuide, CancellationToken inToken);
    Task<> playStepGuideTutorial(RGuide inGuide, CancellationToken inToken);
    Task<> playFatigueGuide(RGuide inGuide, CancellationToken inToken);
    Task<> playArtifactGuide(RGuide inGuide, CancellationToken inToken);
    RGuide takeGuide() { return *std::exchange(m_guide, {}); }
    Task<> onUpdateGuideTutorial(int inGuideNo, CancellationToken inToken);

    Ref<QuestTopSallyModeController> m_modes;
    Ref<QuestTopPartyManager> m_partyManager;
    Maybe<RGuide> m_guide;
};

}
