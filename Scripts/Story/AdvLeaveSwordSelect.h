#pragma once

#include "Scripts/Story/AdvManager.h"

namespace Morvek {

// A sword asks to leave on its training journey. The player answers, and the server is told. The screen is dark
// afterwards.
struct AdvLeaveSwordSelectData final : AdvBaseData {
    AdvLeaveSwordSelectData(int inSwordId, int inSerialId, int inTutorialGuideNo)
        : SwordId(inSwordId), SerialId(inSerialId), TutorialGuideNo(inTutorialGuideNo)
    {
        IsAfterFadeIn = false;
    }
    Task<> Play(CancellationToken inToken) override;

    int SwordId;
    int SerialId;
    int TutorialGuideNo;
};

}
