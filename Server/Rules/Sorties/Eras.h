#pragma once

#include "Server/Core/Player.h"

// What sorties have changed in the eras, besides the cleared maps of Profile.h. A map's key is era * 100 + map.
namespace Morvek {
struct FieldMaster;
}

namespace LocalServer {

struct Eras {
    OrderedMap<int, int> layers;        // by key: where the next sortie begins, if not on the first
    OrderedMap<int, int> leaders_slain; // by key: how often a map was crossed to its very end
    std::vector<int> cleared_parallel_maps;
    std::vector<int> opened_scenes; // of SceneMaster, in the order in which they came

    RECORD(Eras, layers, leaders_slain, cleared_parallel_maps, opened_scenes)
};

constexpr int MapKey(int inEpisodeId, int inFieldId) { return inEpisodeId * 100 + inFieldId; }
const FieldMaster& MapRow(int inEpisodeId, int inFieldId); // refuses when there is none
int DifficultyOf(const FieldMaster& inMap);                // its place in the table, from 1

int NextLayerOf(const Player& inPlayer, int inEpisodeId, int inFieldId); // on which a sortie to that map begins

// A strong enemy begins to patrol a map whose leader has been slain this often.
constexpr int VICTORIES_BEFORE_POWERFUL = 5;
bool HasPowerfulEnemy(const Player& inPlayer, int inEpisodeId, int inFieldId);

// The season's crop that the leaders of a map have taken from its villages. 0 on most maps, and between two seasons.
int CropOf(const Player& inPlayer, int inEpisodeId, int inFieldId);

bool IsParallelMapCleared(const Player& inPlayer, int inEpisodeId, int inFieldId);
// The first, and each whose row follows a cleared one; whether the parallel past itself is open, Progress tells.
bool IsParallelMapOpen(const Player& inPlayer, int inEpisodeId, int inFieldId);
// Whoever has crossed it to its end is told its last stories at the quest top.
constexpr std::array PARALLEL_PAST_ENDING_SCENES {30023, 30024};
bool IsParallelPastEndingDue(const Player& inPlayer);

}
