#pragma once

#include "Scripts/Widgets/Localized/LocalizeImage.h"

namespace Engine {
class Button;
}

namespace Morvek {

// A localised image on a button that shows its states by other sprites, which are localised as well:
// MorvekImageButton Home key=UI/##/Home.png pressedSprite={key=UI/##/HomePressed.png}
class LocalizeImageButton : public LocalizeImage {
    COMPONENT(LocalizeImageButton, LocalizeImage)
public:
    // What the button shows in one of its states.
    class LocalizeButtonValue final : public ILocalizable {
    public:
        const std::string& LocalizeKey() const override { return key; }
        void SetLocalizeKey(std::string inNewLocalizeKey, bool inShouldLocalize) override;
        void Localize() override;
        Order LocalizeOrder() const override { return Order::Image; }
        const OptionalRef<Sprite>& GetSprite() const { return m_sprite; }

        RECORD(LocalizeButtonValue, key)

    private:
        std::string key; // as the image's own
        OptionalRef<Sprite> m_sprite;
        std::optional<std::string> m_currentResourcePath;
    };

    void Localize() override;

private:
    OptionalRef<Button> m_button;
    LocalizeButtonValue m_highlightedSprite;
    LocalizeButtonValue m_pressedSprite;
    LocalizeButtonValue m_selectedSprite;
    LocalizeButtonValue m_disabledSprite;
};

}
