#pragma once

#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Engine {
class SpriteAtlas;
class Text;
}

namespace Morvek {

// A button of the battle screens, whose text takes the colour of its face while it is pressed. Its atlas holds the
// faces by style and size: "GreenBigNormal", "GreenBigNormalPressed" and "GreenBigNormalDisabled".
class MorvekBattleButton final : public MorvekButton {
    COMPONENT(MorvekBattleButton, MorvekButton)
public:
    static constexpr int GREEN_ID = 0;
    static constexpr int RED_ID = 1;
    static constexpr int BIG_NORMAL_ID = 0;
    static constexpr int BIG_INNER_ID = 1;
    static constexpr int SMALL_INNER_ID = 2;
    enum class Style { Green = GREEN_ID, Red = RED_ID };
    enum class Size { BigNormal = BIG_NORMAL_ID, BigInner = BIG_INNER_ID, SmallInner = SMALL_INNER_ID };

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;

protected:
    void awake() override;
    void update() override;

private:
    void takeFaces();
    void resetColor();
    void pressColor();

    Style m_buttonStyle = Style::Green;
    Size m_buttonSize = Size::BigNormal;
    OptionalRef<Text> m_text;
    OptionalRef<SpriteAtlas> m_spriteAtlas;
    bool m_canUseDisabledSprite = true;
    bool m_currentInteractable = true;
    Color m_whiteTextColor = Color::WHITE;
    Color m_greenTextColor {0, 145 / 255.f, 58 / 255.f, 1};
    Color m_redTextColor {191 / 255.f, 18 / 255.f, 18 / 255.f, 1};
    Color m_grayTextColor {108 / 255.f, 108 / 255.f, 108 / 255.f, 1};
};

}
