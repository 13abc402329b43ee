/*
 * Carries the battle's record, the tutorial flag and an optional event record to the result popup,
 * all fixed at construction.
 */
#pragma once

#include "Scripts/Common/Popups/AbstractPopup.h"

namespace Morvek {

struct BattleBattleApi;

class ResultPopupArguments final : public AbstractPopupArguments {
public:
    ResultPopupArguments(std::shared_ptr<const BattleBattleApi> inBattleApi, bool inIsMainTutorialAvailable,
                         Shared<Counted> inEventData)
        : BattleApi(std::move(inBattleApi)), IsMainTutorialAvailable(inIsMainTutorialAvailable),
          EventData(std::move(inEventData))
    {
    }

    // Shared and read-only; holding it keeps the record alive while the rank is read from it.
    const std::shared_ptr<const BattleBattleApi> BattleApi;
    const bool IsMainTutorialAvailable;
    const Shared<Counted> EventData; // none outside an event
};

}
