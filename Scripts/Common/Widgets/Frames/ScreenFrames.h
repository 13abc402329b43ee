#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Routine.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

// Keeps its rectangle, which must be stretched over its parent, within the part of the screen that nothing hides, and
// if wanted within an area of fixed size in the middle. Follows the device when it turns.
class MorvekSafeAreaUpdate final : public Component {
    COMPONENT(MorvekSafeAreaUpdate, Component)
protected:
    void awake() override { check(); }
    void update() override { check(); }

private:
    void check();
    void fit(float inScaleFactor);

    Rect m_previousSafeArea;
    float m_previousCanvasScaleFactor = 0;
    bool m_isUiRotatable = false;
    bool m_isAdjustFixedSize = false;
    bool m_isUseManualFixedSize = false;
    Vec2 m_manualFixedSize;
};

// A background as large as the canvas, whatever it stands in.
class MorvekBackgroundStretch final : public Component {
    COMPONENT(MorvekBackgroundStretch, Component)
protected:
    void awake() override;
};

// There in one language only. It doesn't follow a later change of the language.
class MorvekAwakeObject final : public Component {
    COMPONENT(MorvekAwakeObject, Component)
public:
    enum class LangEnum { ja, en, zhtw };

protected:
    void awake() override;

private:
    LangEnum m_languageToActivate = LangEnum::ja;
};

// Covers the screen with black, or uncovers it, within a second.
class FadeScript final : public Component {
    COMPONENT(FadeScript, Component)
public:
    static constexpr float MAX_ALPHA = 1.0f;

    Routine FadeIn();
    Routine FadeOut();
    void SetValue(float inAlpha);

private:
    Routine fadeIn();
    Routine fadeOut();
};

inline constexpr const char* LANG_ENUM_NAMES[] {"ja", "en", "zhtw"};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::MorvekAwakeObject::LangEnum> {
    Morvek::LANG_ENUM_NAMES};
