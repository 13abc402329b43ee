#pragma once

#include "Scripts/Records/Rows/RParty.h"
#include "Server/Core/Player.h"

// Parties that the player has noted down, to form them again. They count from 1.
namespace LocalServer {

constexpr int PRESET_COUNT = 5;

// To be changed; its name is empty until the player gives one. Refuses a number that there isn't.
RPreset& GetPreset(Player& ioPlayer, int inPresetNo);

OrderedMap<int, RPreset> PresetRecords(const Player& inPlayer); // all, each with a name and six places

}
