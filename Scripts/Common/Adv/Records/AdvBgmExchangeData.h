#pragma once

#include "Scripts/Common/Adv/Records/AdvBaseData.h"

namespace Morvek {

// Instruments become the score of a sword's own music.
struct AdvBgmExchangeData final : AdvBaseData {
    AdvBgmExchangeData(std::map<int, int> inUseItems, std::string inMessage, Action inOnCompleteAction = {},
                       Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), UseItems(std::move(inUseItems)),
          BgmMessage(std::move(inMessage))
    {
    }
    const ComponentType& SceneType() const override;

    const std::map<int, int> UseItems; // counts by item id
    const std::string BgmMessage;
};

}
