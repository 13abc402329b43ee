#pragma once

#include "Scripts/Common/Localization/LocalizeImage.h"

namespace Engine {
class Button;
}

namespace Morvek {

// A localised image on a button that shows its states by other sprites, which are localised as well.
class LocalizeImageButton : public LocalizeImage {
    COMPONENT(LocalizeImageButton, LocalizeImage)
public:
    void Localize() override;

private:
    OptionalRef<Button> m_button;
    std::string m_pressedKey; // each as the image's own key
    std::string m_selectedKey;
    std::string m_disabledKey;
};

}
