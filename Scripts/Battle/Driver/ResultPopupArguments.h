#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

// The battle whose result is shown.
class ResultPopupArguments final : public AbstractPopupArguments {
public:
    ResultPopupArguments(std::shared_ptr<const BattleBattleApi> inBattleApi, bool inIsMainTutorialAvailable,
                         Shared<Counted> inEventData, bool inAreDropsCounted = false)
        : BattleApi(std::move(inBattleApi)), IsMainTutorialAvailable(inIsMainTutorialAvailable),
          EventData(std::move(inEventData)), AreDropsCounted(inAreDropsCounted)
    {
    }

    const BattleBattleApi::RResult& Result() const { return *BattleApi->result; }
    const BattleBattleApi::RResult::RPlayer& Player() const { return *Result().player; }
    // All false when the reply has none.
    BattleBattleApi::RFinish Finish() const { return BattleApi->finish.value_or(); }
    const Maybe<RGuide>& Guide() const { return BattleApi->guide; }

    PartyPlace PartyIndex() const { return PartyNumber(Player().party->party_no).Place(); }
    // None for a sword that didn't fight. Not by its place: those behind a broken sword have moved up in the reply.
    const RPlayerResultSlot* SlotOf(int inSerialId) const
    {
        for (const auto& [number, slot] : Player().party->slot) {
            if (slot.serial_id == inSerialId)
                return &slot;
        }
        return nullptr;
    }

    const std::shared_ptr<const BattleBattleApi> BattleApi;
    const bool IsMainTutorialAvailable;
    const Shared<Counted> EventData; // none outside an event
    const bool AreDropsCounted;      // the battle's driver has given them to the player
};

}
