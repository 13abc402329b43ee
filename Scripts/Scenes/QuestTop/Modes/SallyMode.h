#pragma once

#include "Scripts/Records/Sorties/SallyApi.h"

namespace Morvek {

// The two kinds of ordinary sortie. Each is also the number of its tab.
enum class SallyMode { Past, ParallelPast };

// Of the maps that the server lists as open; 0 when there are none.
inline int HighestEpisodeId(const std::vector<SallyApi::REpisode>& inMaps)
{
    return inMaps.empty() ? 0 : std::ranges::max_element(inMaps, {}, &SallyApi::REpisode::episode_id)->episode_id;
}

// The folder of a mode's thumbnails and markers.
inline const char* FolderOf(SallyMode inMode) { return inMode == SallyMode::Past ? "Past" : "ParallelPast"; }

}
