#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// How the secretary greets the player on an anniversary: close-ups of its picture, one after the other.
class KneelBaseData {
public:
    enum class AnimationTypeEnum { OTHER, DAGGER }; // a dagger is drawn nearer instead of moved
    enum class EffectStyleEnum { KNEEL = 1, STANDING = 2 };

    explicit KneelBaseData(const JsonValue& inData);

    bool isAnimationTypeDagger() const { return AnimationType == AnimationTypeEnum::DAGGER; }
    bool isEffectStyleStanding() const { return EffectStyle == EffectStyleEnum::STANDING; }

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
};

}
