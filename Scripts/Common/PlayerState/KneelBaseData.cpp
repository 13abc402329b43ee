/*
 * Reads one greeting's settings from a JSON object, turning flat numbers into vectors by way of
 * two small readers.
 */
#include "Scripts/Common/PlayerState/KneelBaseData.h"

#include "Engine/Data/JsonValue.h"

namespace Morvek {

namespace {

// One number for both directions.
Vec3 readScale(const JsonValue& inData, std::string_view inName)
{
    const float scale = inData[inName].Float();
    // Depth stays 1, so 1.5 becomes (1.5, 1.5, 1).
    return {scale, scale, 1};
}

// The object has no nested points: main_pos is read from main_pos_x and main_pos_y.
Vec2 readPosition(const JsonValue& inData, std::string_view inName)
{
    return {inData[Format("{}_x", inName)].Float(), inData[Format("{}_y", inName)].Float()};
}

}

// A type or style of -1 matches no enumerator, so isAnimationTypeDagger and isEffectStyleStanding
// both answer false for it.
KneelBaseData::KneelBaseData(const JsonValue& inData)
    : SwordId(inData["sword_id"].Int(-1)), AnimationType(AnimationTypeEnum(inData["animation_type"].Int(-1))),
      EffectStyle(EffectStyleEnum(inData["effect_style"].Int(-1))), MainScale(readScale(inData, "main_scale")),
      MainPos(readPosition(inData, "main_pos")), TopScale(readScale(inData, "top_scale")),
      TopMoveStartPos(readPosition(inData, "top_move_start_pos")),
      TopMoveEndPos(readPosition(inData, "top_move_end_pos")), TopMoveTime(inData["top_move_time"].Float()),
      BustScale(readScale(inData, "bust_scale")), BustMoveStartPos(readPosition(inData, "bust_move_start_pos")),
      BustMoveEndPos(readPosition(inData, "bust_move_end_pos")), BustMoveTime(inData["bust_move_time"].Float()),
      FaceScale(readScale(inData, "face_scale")), FaceMoveStartPos(readPosition(inData, "face_move_start_pos"))
{
}

}
