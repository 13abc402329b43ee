#pragma once

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

// Kinds of swords as numbers of filters.
class SwordType {
public:
    enum : int {
        ALL,
        DAGGER,
        SHORT_SWORD,
        SWORD,
        LONG_SWORD,
        LARGE_SWORD,
        SPEAR,
        HALBERD,
        RARE_SWORD,
        LARGE_SWORD_OGRE,
        TSURUGI,
    };

    static std::string ChangeTypeIdToTypeName(int inTypeId);
    static SwordTypeEnum ToDisplaySwordType(SwordTypeEnum inType); // two kinds pass for others
};

}
