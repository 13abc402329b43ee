#pragma once

#include "Scripts/Events/Setsubun/ResultSetsubun.h"
#include "Scripts/Events/Setsubun/SetsubunQuestMapReward.h"

namespace Morvek {

class SetsubunData;

// On the earlier map a result also tells what beans the battle has brought, and settles them where the sortie ends.
class EarlierResultSetsubun final : public ResultSetsubun {
public:
    using ResultSetsubun::ResultSetsubun;

    bool IsRewardAvailable() const override { return true; }
    Task<> PlayReward(CancellationToken inToken) override;

private:
    using Ending = SetsubunQuestMapRewardData::ReturnTypeEnum;

    void addBeans(const std::string& inFrom, int inCount);
    void addReasonForHome();
    Task<> playLines(Ending inEnding, bool inIsSettled, CancellationToken inToken);
};

}
