/*
 * Turns the JSON description of a greeting into typed values. The constructor fills every member
 * straight from the tree through the getters of BaseJsonData, and the two helpers combine numbers
 * into vectors.
 */
#include "Scripts/Player/KneelBaseData.h"

namespace Morvek {

Vec3 KneelBaseData::readScale(const JsonValue& inData, const char* inName)
{
    const float scale = getJsonFloatResult(inData, inName);
    // One number scales width and height alike, and depth stays 1: 1.5 becomes {1.5, 1.5, 1}.
    return {scale, scale, 1};
}

Vec2 KneelBaseData::readPosition(const JsonValue& inData, const char* inNameX, const char* inNameY)
{
    return {getJsonFloatResult(inData, inNameX), getJsonFloatResult(inData, inNameY)};
}

// Both enums are cast from plain integers without a check, so a number that has no enumerator is
// kept and matches none of them.
KneelBaseData::KneelBaseData(const JsonValue& inData)
    : SwordId(getJsonIntResult(inData, SWORD_ID_NAME)),
      AnimationType(AnimationTypeEnum(getJsonIntResult(inData, ANIMATION_TYPE))),
      EffectStyle(EffectStyleEnum(getJsonIntResult(inData, EFFECT_STYLE))), MainScale(readScale(inData, MAIN_SCALE)),
      MainPos(readPosition(inData, MAIN_POS_X, MAIN_POS_Y)), TopScale(readScale(inData, TOP_SCALE)),
      TopMoveStartPos(readPosition(inData, TOP_MOVE_START_POS_X, TOP_MOVE_START_POS_Y)),
      TopMoveEndPos(readPosition(inData, TOP_MOVE_END_POS_X, TOP_MOVE_END_POS_Y)),
      TopMoveTime(getJsonFloatResult(inData, TOP_MOVE_TIME)), BustScale(readScale(inData, BUST_SCALE)),
      BustMoveStartPos(readPosition(inData, BUST_MOVE_START_POS_X, BUST_MOVE_START_POS_Y)),
      BustMoveEndPos(readPosition(inData, BUST_MOVE_END_POS_X, BUST_MOVE_END_POS_Y)),
      BustMoveTime(getJsonFloatResult(inData, BUST_MOVE_TIME)), FaceScale(readScale(inData, FACE_SCALE)),
      FaceMoveStartPos(readPosition(inData, FACE_MOVE_START_POS_X, FACE_MOVE_START_POS_Y))
{
}

}
