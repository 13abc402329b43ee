#pragma once

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"

namespace Morvek {

// What parties and their slots are called. Both count from 0.
struct PartyTexts {
    static std::string Name(int inPartyId)
    {
        namespace Terms = LocalizationKeys::SWORD::COMMON;
        constexpr std::array NAMES {Terms::PARTY_1, Terms::PARTY_2, Terms::PARTY_3, Terms::PARTY_4};
        return size_t(inPartyId) < NAMES.size() ? NAMES[size_t(inPartyId)].Text() : "";
    }

    static const std::string& Numeral(int inIndex)
    {
        return SwordInfoSprite::PartyNumberTextStringList.at(size_t(inIndex + 1));
    }

    static std::string Place(int inPartyId, int inSlot, bool inIsVertical)
    {
        return SwordData::GetPartySlotText(Numeral(inPartyId), Numeral(inSlot), inIsVertical);
    }
};

}
