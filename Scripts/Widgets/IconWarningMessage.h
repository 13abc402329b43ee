#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Font;
class RectTransform;
}

namespace Morvek {

class MorvekText;

// A line with a warning beside an icon. It is as high as its text needs.
class IconWarningMessage final : public Component {
    COMPONENT(IconWarningMessage, Component)
public:
    void SetActive(bool inIsActive);
    void SetText(std::string_view inText);
    void SetFont(Ref<Font> inFont);

private:
    Ref<MorvekText> m_text;
    Ref<RectTransform> m_iconRect;
};

}
