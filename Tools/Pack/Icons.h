#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// Writes a drawing for every size of every icon in Content/icons.txt into a folder that is laid out like Content/, and
// returns that folder. A row of a table that has no icon is a Mistake. Below Assetbundle/Common/Icons/ the game finds
//     Item/1_30/0.png, Artifact/1001/0.png      192, 96 and 64 pixels for the sizes L, M and S; relics 256, 128 and 64
//     Equipment/*/atlas-*-Level0.spriteatlas    soldiers and the enemy's by their Type, horses and relics by their id
//     Fox/Standing.png                          360 pixels
std::filesystem::path DraftIcons(const Workplace& inPlace);

}
