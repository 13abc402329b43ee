#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Font;
class Text;
}

namespace Morvek {

// A line of a dialog. It is as large as its text, also when somebody else changes that.
class CommonPopupText final : public Component {
    COMPONENT(CommonPopupText, Component)
public:
    void SetFont(Ref<Font> inFont);
    void SetText(std::string_view inText);

protected:
    void awake() override { fit(); }
    void update() override { fit(); }

private:
    void fit();

    Ref<Text> m_text;
    std::optional<std::string> m_fittedText;
};

}
