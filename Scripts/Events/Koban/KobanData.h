#pragma once

#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// One floor of the gold-coin event.
class KobanData final : public EventData {
public:
    static bool IsCampaign(); // more coins than usual

    int TransferSquareId = 0;      // none: 0 or less
    bool IsTransferEffect = false; // in place of the horse's move
    bool IsBossDefeat = false;
    bool IsSwordInGiftBox = false; // whom the floor has brought
    bool IsLayerLoop = false;      // its leader leads back to the same floor
    bool IsRareBoss = false;       // on the square that was reached
    Maybe<ControllerSally::RCutinVoice> CutinVoice;
    std::vector<ControllerSally::RReward> RewardList; // of the last step

    int BonusOf(int inItemType, int inItemId, int inCount) const; // of that reward
    // Empty without a voice, and when the player has switched that preference off.
    std::string GetVoicePath(const char* inPreferenceKey) const;

    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
};

}
