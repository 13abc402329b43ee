#pragma once

#include "Engine/Animation/Ease.h"
#include "Scripts/Base/Engine.h"

// How long the parts of a pin's arrival take. Lengths are in units of the map's canvas, times in seconds.
namespace Morvek {

struct PinAnimationParameter {
    float m_screenTransitionFadeOutTime = 0.5f; // the map shows something else meanwhile
    float m_touchObjectOffset = 30;             // of the prompt above the pin

    RECORD(PinAnimationParameter, m_screenTransitionFadeOutTime, m_touchObjectOffset)
};

struct LightFloatData {
    float m_offset = 0; // up from where the light began
    float m_time = 0;
    Ease m_ease = Ease::InOutSine;

    RECORD(LightFloatData, m_offset, m_time, m_ease)
};

// Of the sprouts along a line, and of their lights.
struct SproutAnimationParameter {
    float m_lineStepMin = 50;
    float m_lineStepMax = 60;
    float m_lineOffsetMin = 20; // sideways
    float m_lineOffsetMax = 40;
    float m_sproutAppearDelay = 0.11f;
    float m_lightGatherTime = 0.52f;
    Ease m_lightGatherEase = Ease::InQuad;
    float m_lightMoveToPinTime = 0.29f;
    Ease m_lightMoveToPinEase = Ease::InBack;
    float m_lightFadeOutTime = 0.36f;
    Ease m_lightFadeOutEase = Ease::InQuad;
    float m_lightFadeOutDelay = 0.3f;
    std::vector<LightFloatData> m_lightSproutFloatOffsets;
    std::vector<LightFloatData> m_lightPinFloatOffsets;

    RECORD(SproutAnimationParameter, m_lineStepMin, m_lineStepMax, m_lineOffsetMin, m_lineOffsetMax,
           m_sproutAppearDelay, m_lightGatherTime, m_lightGatherEase, m_lightMoveToPinTime, m_lightMoveToPinEase,
           m_lightFadeOutTime, m_lightFadeOutEase, m_lightFadeOutDelay, m_lightSproutFloatOffsets,
           m_lightPinFloatOffsets)
};

// Of the sparrow that carries a pin across the map.
struct SparrowAnimationParameter {
    float m_pinCreateOffsetY = 110; // above the player
    float m_takeOffDelayTime = 0.5f;
    float m_takeOffMovingDestinationY = 1000; // out of sight
    Ease m_takeOffEase = Ease::InCubic;
    float m_takeOffTime = 3;
    float m_pinAfterViewpointOffsetY = 50; // above its way
    float m_pinMoveTime = 3;
    float m_afterMoveDelayTime = 0.5f;
    Ease m_pinMoveEase = Ease::InQuad;
    float m_stickTime = 0.5f; // down to its place

    RECORD(SparrowAnimationParameter, m_pinCreateOffsetY, m_takeOffDelayTime, m_takeOffMovingDestinationY,
           m_takeOffEase, m_takeOffTime, m_pinAfterViewpointOffsetY, m_pinMoveTime, m_afterMoveDelayTime, m_pinMoveEase,
           m_stickTime)
};

}
