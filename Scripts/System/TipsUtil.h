/*
 * Turns an exception into the number of a help topic.
 */
#pragma once

#include "Scripts/Base/Logger/MorvekException.h"

namespace Morvek {

// Topics of the help page.
enum class TipsParam {
    // The rest count up from here to 1006, so inserting one shifts those after it.
    FaqCacheClear = 1001,
    FaqInquiry,
    FaqRelogin,
    FaqConnection,
    FaqDiskFull,
    FaqCacheClearOrConnection,
};

class TipsUtil {
public:
    static int GetFaqTipsId(const MorvekException& inException);
};

}
