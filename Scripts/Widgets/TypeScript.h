#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// Writes a text character by character, with a keyword in colour, and then shows the way on. "&" begins a new line.
// Enabling the component starts it; the text is given before that.
class TypeScript final : public Component {
    COMPONENT(TypeScript, Component)
public:
    void SetText(std::string inText, std::string inKeyWord = {});
    // The rest comes in one go, where the next character would have come.
    void TextSkipCheck() { m_skipFlg = true; }
    // Shows the rest now; false when all of it is there already.
    bool DisplayTextLine();
    // Forgets what is written, and hides.
    void Reset();

protected:
    void onEnable() override;
    void onDisable() override { Reset(); }

private:
    Routine write();
    bool isWindowFading() const;
    std::string written(size_t inCount) const; // so many characters, with the keyword coloured
    void showWayOn();

    OptionalRef<GameObject> m_nextArrowObj;
    OptionalRef<GameObject> m_skipBtnObj;
    OptionalRef<Button> m_nextBtnObj;
    Ref<Text> m_textFild;
    std::string m_intext;
    std::string m_keyWord;
    std::string m_colorCode = "red";
    float m_writingSpeed = 0.05f; // seconds for each character

    std::u32string m_textList;
    size_t m_counter = 0;
    bool m_skipFlg = false;
};

}
