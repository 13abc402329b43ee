/*
 * Describes the greeting in stages: the whole picture, then the top, the bust and the face. Each
 * stage has a scale and a position, and the top and bust also have an end point and a duration for
 * their movement. The names of the JSON members stand beside the fields they fill, and the
 * constructor connects the two.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Base/Utility/BaseJsonData.h"

namespace Morvek {

// How the secretary greets the player on an anniversary: close-ups of its picture, one after the other.
class KneelBaseData : public BaseJsonData {
public:
    // The JSON holds these as numbers: 0 for OTHER, 1 for DAGGER.
    enum class AnimationTypeEnum { OTHER, DAGGER }; // a dagger is drawn nearer instead of moved
    // Counts from 1, so a 0 in the JSON is neither style and isEffectStyleStanding() answers
    // false.
    enum class EffectStyleEnum { KNEEL = 1, STANDING = 2 };

    // Members of the JSON tree. A scale is one number for both directions.
    static constexpr const char* SWORD_ID_NAME = "sword_id";
    static constexpr const char* ANIMATION_TYPE = "animation_type";
    static constexpr const char* EFFECT_STYLE = "effect_style";
    static constexpr const char* MAIN_SCALE = "main_scale";
    static constexpr const char* MAIN_POS_X = "main_pos_x";
    static constexpr const char* MAIN_POS_Y = "main_pos_y";
    static constexpr const char* TOP_SCALE = "top_scale";
    static constexpr const char* TOP_MOVE_START_POS_X = "top_move_start_pos_x";
    static constexpr const char* TOP_MOVE_START_POS_Y = "top_move_start_pos_y";
    static constexpr const char* TOP_MOVE_END_POS_X = "top_move_end_pos_x";
    static constexpr const char* TOP_MOVE_END_POS_Y = "top_move_end_pos_y";
    static constexpr const char* TOP_MOVE_TIME = "top_move_time";
    static constexpr const char* BUST_SCALE = "bust_scale";
    static constexpr const char* BUST_MOVE_START_POS_X = "bust_move_start_pos_x";
    static constexpr const char* BUST_MOVE_START_POS_Y = "bust_move_start_pos_y";
    static constexpr const char* BUST_MOVE_END_POS_X = "bust_move_end_pos_x";
    static constexpr const char* BUST_MOVE_END_POS_Y = "bust_move_end_pos_y";
    static constexpr const char* BUST_MOVE_TIME = "bust_move_time";
    // The face has a start but no end and no time among these names, unlike the top and the bust.
    static constexpr const char* FACE_SCALE = "face_scale";
    static constexpr const char* FACE_MOVE_START_POS_X = "face_move_start_pos_x";
    static constexpr const char* FACE_MOVE_START_POS_Y = "face_move_start_pos_y";

    explicit KneelBaseData(const JsonValue& inData);

    bool isAnimationTypeDagger() const { return AnimationType == AnimationTypeEnum::DAGGER; }
    bool isEffectStyleStanding() const { return EffectStyle == EffectStyleEnum::STANDING; }

    // The constructor's list follows the order of these fields, which is the order in which C++
    // initialises them. Keep both in step when adding one.
    int SwordId;
    AnimationTypeEnum AnimationType;
    EffectStyleEnum EffectStyle;
    Vec3 MainScale;
    Vec2 MainPos;
    Vec3 TopScale;
    Vec2 TopMoveStartPos, TopMoveEndPos;
    float TopMoveTime; // seconds
    Vec3 BustScale;
    Vec2 BustMoveStartPos, BustMoveEndPos;
    float BustMoveTime;
    Vec3 FaceScale;
    Vec2 FaceMoveStartPos;

private:
    static Vec3 readScale(const JsonValue& inData, const char* inName);
    static Vec2 readPosition(const JsonValue& inData, const char* inNameX, const char* inNameY);
};

}
