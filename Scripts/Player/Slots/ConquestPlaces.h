#pragma once

#include "Scripts/Base/Localization/LocalizeStringUtil.h"

namespace Morvek {

// How destinations are numbered: from 1, four to an era. Those of the limited era begin at its id.
struct ConquestPlaces {
    static constexpr int NUM_FIELD = 4;
    static constexpr int LIMITED_CONQUEST_ID = 10001;

    static constexpr bool IsLimited(int inEpisodeOrFieldId) { return inEpisodeOrFieldId >= LIMITED_CONQUEST_ID; }
    static constexpr int GetCurrentEpisodeFromField(int inFieldId)
    {
        return IsLimited(inFieldId) ? LIMITED_CONQUEST_ID : (inFieldId + NUM_FIELD - 1) / NUM_FIELD;
    }
    static constexpr int PositionOf(int inFieldId) { return (inFieldId - 1) % NUM_FIELD + 1; }

    // The limited era has none.
    static std::string EpisodeNumeral(int inEpisodeId)
    {
        return IsLimited(inEpisodeId) ? "" : LocalizeStringUtil::MakeNumeralText(inEpisodeId);
    }
};

}
