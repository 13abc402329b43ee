#pragma once

#include "Scripts/Base/Localization/TermKey.h"

namespace Morvek {

struct SortPopupData {
    // What each SortSwordType is called.
    static const std::map<int, TermKey> SWORD_TYPE_TO_NAME_DIC;
};

}
