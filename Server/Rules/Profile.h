#pragma once

#include "Server/Core/Player.h"

namespace LocalServer {

// The steps of the main tutorial, each named after what has been done.
enum class TutorialStep {
    None,
    Name,
    CastleName,
    FirstSword,
    ForgeStart,
    ForgeEnd,
    Party,
    Battle,
    RepairStart,
    RepairEnd,
    RepairFast,
    EquipForge,
    Equip,
    Amulet,
    Summary,
};

// Who the player is, and how large the castle has grown.
struct Profile {
    static constexpr int MOST_SLOTS = 4; // of the forge, and for repairs

    std::string name;
    std::string castle_name;
    Seconds created_at = 0;
    int tutorial = 0; // a TutorialStep
    int level = 1;
    int exp = 0;

    int first_sword_id = 0;
    int secretary = 0; // a serial id
    int clothes_type = 1;
    bool plays_secretary_music = false;
    bool shows_first_sword = false;

    int max_sword = 100;
    int max_equip = 300; // soldiers; horses take no room
    int max_artifact = 100;
    int max_party = 1;
    int forge_slots = 2;
    int repair_slots = 2;

    RECORD(Profile, name, castle_name, created_at, tutorial, level, exp, first_sword_id, secretary, clothes_type,
           plays_secretary_music, shows_first_sword, max_sword, max_equip, max_artifact, max_party, forge_slots,
           repair_slots)
};

bool HasReached(const Player& inPlayer, TutorialStep inStep);
// Steps are never undone. The result is what a reply sends as "tutorial".
int Reach(Player& ioPlayer, TutorialStep inStep);

constexpr size_t LONGEST_NAME = 12; // of a player or a castle, in characters
// What a player may not call anything: the replies' "is_ngword".
bool IsForbiddenText(std::string_view inText);

// How far the sorties have come.
struct Progress {
    std::vector<int> cleared_maps;      // era * 100 + map
    bool is_parallel_past_open = false; // and with it the artifacts

    RECORD(Progress, cleared_maps, is_parallel_past_open)
};

bool IsMapCleared(const Player& inPlayer, int inEpisodeId, int inFieldId);
// The first of FieldMaster, and each whose row follows a cleared one.
bool IsMapOpen(const Player& inPlayer, int inEpisodeId, int inFieldId);
bool ClearMap(Player& ioPlayer, int inEpisodeId, int inFieldId); // whether it was the first time
bool IsBeginner(const Player& inPlayer);                         // until the second era opens

}
