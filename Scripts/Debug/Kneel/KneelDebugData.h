#pragma once

#include "Scripts/Player/KneelBaseData.h"

namespace Morvek {

// One layout of the kneeling greeting, to be tuned: KneelBaseData says what the values mean.
struct KneelDebugData {
    void CopyFrom(const KneelDebugData& inOther) { *this = inOther; }

    int AnniversaryId = 0;
    int SwordId = 0;
    KneelBaseData::EffectStyleEnum EffectType = KneelBaseData::EffectStyleEnum::KNEEL;
    KneelBaseData::AnimationTypeEnum AnimationType = KneelBaseData::AnimationTypeEnum::OTHER;
    float MainScale = 0, MainPosX = 0, MainPosY = 0;
    float TopScale = 0, TopMoveStartPosX = 0, TopMoveStartPosY = 0;
    float TopMoveEndPosX = 0, TopMoveEndPosY = 0, TopMoveTime = 0;
    float BustScale = 0, BustMoveStartPosX = 0, BustMoveStartPosY = 0;
    float BustMoveEndPosX = 0, BustMoveEndPosY = 0, BustMoveTime = 0;
    float FaceScale = 0, FaceMoveStartPosX = 0, FaceMoveStartPosY = 0;

    RECORD(KneelDebugData, AnniversaryId, SwordId, EffectType, AnimationType, MainScale, MainPosX, MainPosY, TopScale,
           TopMoveStartPosX, TopMoveStartPosY, TopMoveEndPosX, TopMoveEndPosY, TopMoveTime, BustScale,
           BustMoveStartPosX, BustMoveStartPosY, BustMoveEndPosX, BustMoveEndPosY, BustMoveTime, FaceScale,
           FaceMoveStartPosX, FaceMoveStartPosY)
};

// Between that record and the text of the tables.
class KneelDebugUtil {
public:
    using Members = std::vector<std::pair<std::string, std::string>>; // each value as JSON

    static std::string MakeJson(const Members& inMembers);
    // For KneelBaseData it begins with the sword and the style.
    static std::string KneelDebugDataToJson(const KneelDebugData& inData, bool inForKneelBaseData);
    // Only the values of the face may be missing: any other is a JsonException.
    static KneelDebugData CreateKneelDebugData(std::string_view inJson, int inAnniversaryId, int inSwordId,
                                               KneelBaseData::EffectStyleEnum inEffectType);
};

}
