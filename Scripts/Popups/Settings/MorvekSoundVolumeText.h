#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// A volume from 0 to 100, on a ground that tells whether anything is heard.
class MorvekSoundVolumeText final : public Component {
    COMPONENT(MorvekSoundVolumeText, Component)
public:
    void SetValue(int inValue);

private:
    Ref<Image> m_enabledBackgroundImage;
    Ref<Image> m_disabledBackgroundImage;
    Ref<Text> m_valueText;
};

}
