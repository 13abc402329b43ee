/*
 * Carries the outcome of an expedition, completed or cancelled, to the result popup and its
 * summary. It copies its data out of the reply, so it does not depend on the reply's lifetime. Its
 * lookups turn slots counted from 0 into the reply's keys, which count from 1.
 */
#pragma once

#include "Engine/Core/Ranges.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Sorties/ConquestApi.h"

namespace Morvek {

// The reply's number is cast to this, and the summary uses it as an array index, so the order must
// stay.
enum class ConquestResultStatus { Failure, Success, Hugesuccess };

// How one expedition has ended.
struct ConquestResultPopupArguments final : AbstractPopupArguments {
    // In its time, or early by a pigeon.
    explicit ConquestResultPopupArguments(const ConquestCompleteApi& inReply)
        : Success(ConquestResultStatus(inReply.success)), FieldId(inReply.field_id), PartyNo(inReply.party_no),
          Party(inReply.party), Evolution(inReply.evolution), Result(*inReply.result), Reward(inReply.reward),
          SeasonReward(inReply.season_reward), ParameterUp(inReply.parameter_up)
    {
    }
    explicit ConquestResultPopupArguments(const ConquestCancelApi& inReply)
        : IsCancel(true), Success(ConquestResultStatus(inReply.success)), FieldId(inReply.field_id),
          PartyNo(inReply.party_no), Party(inReply.party)
    {
    }

    // Slots count from 0. None for one of which the reply says nothing.
    const RParty::RSlot* SlotAt(size_t inSlot) const
    {
        const RParty* const party = Party.Find(PartyNo.FromOne());
        // Slot 0 is found under key 1.
        return party ? party->slot.Find(int(inSlot) + 1) : nullptr;
    }
    bool HasBonus(size_t inSlot) const { return !IsCancel && SlotAt(inSlot) && SlotAt(inSlot)->bonus_rate > 1; }
    int GainedExp(size_t inSlot) const
    {
        // With sword_exp 100 and sword_bonus_exp 50, a rate of 1.5 gives 150, a rate of 1 gives
        // 100, and a slot without an entry gives 0.
        return SlotAt(inSlot) ? Result.sword_exp + (HasBonus(inSlot) ? Result.sword_bonus_exp : 0) : 0;
    }
    // Null if the sword has no raised values.
    const RParameterUp* ParameterUpOf(int inSerialId) const
    {
        return Find(ParameterUp, inSerialId, &RParameterUp::serial_id);
    }

    bool IsCancel = false; // then all figures are 0 and all lists empty
    ConquestResultStatus Success;
    int FieldId;
    PartyNumber PartyNo;
    OrderedMap<int, RParty> Party;
    std::vector<REvolution> Evolution;
    ControllerConquest::RResult Result;
    std::vector<RItemAmount> Reward, SeasonReward;
    std::vector<RParameterUp> ParameterUp;
};

}
