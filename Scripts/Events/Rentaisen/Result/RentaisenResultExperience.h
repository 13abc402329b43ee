#pragma once

#include "Scripts/Records/Sorties/ControllerAllout.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/AbstractResultExperience.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

class RentaisenData;

// What a series has given the player and each of its parties, which come one after another. After a series that was won
// each shows its leader.
class RentaisenResultExperience final : public AbstractResultExperience {
    COMPONENT(RentaisenResultExperience, AbstractResultExperience)
public:
    void Initialize(Shared<RentaisenData> inRentaisenData); // with its settlement
    void SetAssetLoad(std::vector<Asset>& ioAssetList);

    // ---- For each party. The last step ends with a tap; one before that skips the count.
    bool MoveToAndInitializeNextParty(); // false: there is none
    bool IsLastParty() const { return m_currentPartyIndex + 1 == int(m_resultPartyDataList.size()); }
    void StartExperienceProcess();
    Task<> StartCalculateExperienceProcess(CancellationToken inToken);

    Task<> RankUpProcess(CancellationToken inToken);

private:
    using RParty = ControllerAllout::RSettleUp::RPlayer::RParty;

    struct PartyResultData {
        const RParty* party;       // of the settlement
        Shared<SwordBaseData> mvp; // its leader, after a victory
        SwordPicture mvpPicture;
        Ref<AudioClip> mvpVoiceClip;
    };

    const RParty& currentParty() const { return *m_resultPartyDataList.at(size_t(m_currentPartyIndex)).party; }
    void addMvpLoads(std::vector<Asset>& ioAssetList, PartyResultData& ioParty) const;
    void makeRows();
    void updateSwordData();

    Shared<RentaisenData> m_rentaisenData;
    std::vector<PartyResultData> m_resultPartyDataList;
    int m_currentPartyIndex = -1; // none yet
};

}
