#pragma once

#include "Scripts/Common/Localization/Localization.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"

namespace Morvek {

// What parties and their slots are called. Both count from 0.
struct PartyTexts {
    static const std::string& Name(int inPartyId)
    {
        return Localization::GetTerm(Format("SWORD-COMMON-PARTY_{0}", inPartyId + 1));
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
