/*
 * Turns the zero-based indices of parties and slots into the names and numerals shown to the
 * player.
 */
#pragma once

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

// What parties and their slots are called. Slots count from 0.
struct PartyTexts {
    static std::string Name(PartyPlace inParty)
    {
        namespace Terms = LocalizationKeys::SWORD::COMMON;
        constexpr std::array NAMES {Terms::PARTY_1, Terms::PARTY_2, Terms::PARTY_3, Terms::PARTY_4};
        // A negative index turns into a huge one, so the single test below catches both ends: 3
        // gives PARTY_4, while 4 and -1 give an empty name.
        const auto index = size_t(inParty.FromZero());
        return index < NAMES.size() ? NAMES[index].Text() : "";
    }

    static const std::string& Numeral(int inIndex)
    {
        // The list is read one entry further on, so index 0 takes entry 1 and -1 takes entry 0.
        // Anything outside the list throws.
        return SwordInfoSprite::PartyNumberTextStringList.at(size_t(inIndex + 1));
    }

    static std::string Place(PartyPlace inParty, int inSlot, bool inIsVertical)
    {
        return SwordData::GetPartySlotText(Numeral(inParty.FromZero()), Numeral(inSlot), inIsVertical);
    }
};

}
