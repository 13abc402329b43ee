#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class LoadingMeterView final : public Component {
    COMPONENT(LoadingMeterView, Component)
public:
    void SetProgress(float inProgress);
    void SetBlinkActive(bool inIsActive);
    void SetMeterActive(bool inIsActive);

private:
    Ref<Image> m_meterImage;
    Ref<Text> m_numText;
    Ref<GameObject> m_blinkTextGO;
};

// How far a download of the title has come; also shown while the cache is cleared.
class LoadingMeter final : public Component {
    COMPONENT(LoadingMeter, Component)
public:
    void SetProgress(float inProgress) { m_view->SetProgress(inProgress); } // from 0 to 1
    void SetBlinkActive(bool inIsActive) { m_view->SetBlinkActive(inIsActive); }
    void SetMeterActive(bool inIsActive) { m_view->SetMeterActive(inIsActive); }

private:
    Ref<LoadingMeterView> m_view;
};

}
