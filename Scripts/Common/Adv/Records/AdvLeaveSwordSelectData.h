#pragma once

#include "Scripts/Common/Adv/Records/AdvBaseData.h"

namespace Morvek {

// A sword asks to leave on its training journey. The player answers, and the server is told. It ends in the dark,
// with the spinner and without music.
struct AdvLeaveSwordSelectData final : AdvBaseData {
    AdvLeaveSwordSelectData(int inSwordId, int inSerialId, bool inIsAfterFadeIn, int inTutorialGuideNo,
                            Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), SwordId(inSwordId),
          SerialId(inSerialId), IsAfterFadeIn(inIsAfterFadeIn), TutorialGuideNo(inTutorialGuideNo)
    {
    }
    const ComponentType& SceneType() const override;

    const int SwordId;
    const int SerialId;
    const bool IsAfterFadeIn;
    const int TutorialGuideNo; // of the guide that is pending, or 0
};

}
