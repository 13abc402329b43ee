/*
 * Answers what a player finds on a map, from the player's Eras and the master tables, and changes
 * neither. What is stored for a map is found by its MapKey. The order of rows carries meaning: it
 * sets a map's difficulty, and which parallel map opens the next.
 */
#include "Server/Rules/Sorties/Eras.h"

#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Seasons.h"
#include "Server/Rules/Stories.h"

namespace LocalServer {

const FieldMaster& MapRow(int inEpisodeId, int inFieldId)
{
    return Tables::Get<FieldMaster>({{&FieldMaster::EpisodeId, inEpisodeId}, {&FieldMaster::FieldId, inFieldId}});
}

// Counts from the table's first row by address, so it needs the row itself, as MapRow returns it;
// a copy would give a meaningless number.
int DifficultyOf(const FieldMaster& inMap) { return int(&inMap - Tables::All<FieldMaster>().data()) + 1; }

int NextLayerOf(const Player& inPlayer, int inEpisodeId, int inFieldId)
{
    return inPlayer.Get<Eras>().layers.GetOr(MapKey(inEpisodeId, inFieldId), 1);
}

bool HasPowerfulEnemy(const Player& inPlayer, int inEpisodeId, int inFieldId)
{
    return inPlayer.Get<Eras>().leaders_slain.GetOr(MapKey(inEpisodeId, inFieldId)) >= VICTORIES_BEFORE_POWERFUL;
}

int CropOf(const Player& inPlayer, int inEpisodeId, int inFieldId)
{
    constexpr std::array FARMLAND {MapKey(3, 1), MapKey(3, 2)};
    const auto place = size_t(std::ranges::find(FARMLAND, MapKey(inEpisodeId, inFieldId)) - FARMLAND.begin());
    const std::vector<int> crops = CropsInSeason(inPlayer.Now());
    // A map that isn't farmland gets place 2, one past the end. The second test keeps it from
    // taking a third crop, the first covers seasons with fewer crops than farmland.
    return place < crops.size() && place < FARMLAND.size() ? crops[place] : 0;
}

bool IsParallelMapCleared(const Player& inPlayer, int inEpisodeId, int inFieldId)
{
    return Contains(inPlayer.Get<Eras>().cleared_parallel_maps, MapKey(inEpisodeId, inFieldId));
}

bool IsParallelMapOpen(const Player& inPlayer, int inEpisodeId, int inFieldId)
{
    const auto* const map = Tables::Find<ParallelPastFieldMaster>(
        {{&ParallelPastFieldMaster::EpisodeId, inEpisodeId}, {&ParallelPastFieldMaster::FieldId, inFieldId}});
    // An unknown map is closed and the first is open. Past this line there is a row before this
    // one, which std::prev needs.
    if (!map || map == Tables::All<ParallelPastFieldMaster>().data())
        return map != nullptr;
    return IsParallelMapCleared(inPlayer, std::prev(map)->EpisodeId, std::prev(map)->FieldId);
}

bool IsParallelPastEndingDue(const Player& inPlayer)
{
    const ParallelPastFieldMaster& last = Tables::All<ParallelPastFieldMaster>().back();
    // Having seen only the first ending scene leaves it due; the last one settles it.
    return inPlayer.Get<Progress>().is_parallel_past_open && HasSeenScene(inPlayer, PARALLEL_PAST_OPENING_SCENE)
        && IsParallelMapCleared(inPlayer, last.EpisodeId, last.FieldId)
        && !HasSeenScene(inPlayer, PARALLEL_PAST_ENDING_SCENES.back());
}

}
