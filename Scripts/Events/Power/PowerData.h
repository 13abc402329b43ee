#pragma once

#include "Scripts/Player/Sortie/EventData.h"

namespace Morvek {

// A sortie to one of the masters.
class PowerData final : public EventData {
public:
    int BossDefeatCount = 0; // of the present one, in this event

    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
};

}
