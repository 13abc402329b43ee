/*
 * Checks how Backspace and composed words are shared between an input method and a text field. Key
 * events are held back until it's known whether the method has used them, and text that belongs to
 * a field already left is recognised as late.
 */
#include "Engine/Graphics/X11/InputMethod.h"

#include "Engine/Core/Strings.h"

namespace Engine {
namespace {

TEST(InputMethod, KeepsTheKeysThatAWordIsComposedWith)
{
    struct Case {
        const char* what;
        const char* comes; // of Backspace: SDL's two events, and the press that the X server sends
        const char* heard;
    };
    // In "down press up" the down is held back, the press sets it free, and the up then passes by
    // itself. In the case that answers late, two presses free two downs, and the up comes out
    // after them.
    const Case cases[] {
        {"no method", "press down up", "down up"},
        {"a method that leaves it", "down press up", "down up"},
        {"one that keeps it", "down up", ""},
        {"one that answers late, while the key is held", "down down up press press", "down down up"},
        {"one that keeps it, then leaves it", "down up down press up", "down up"},
        {"one that has gone", "down up press down up", "down up"},
    };
    for (const Case& it : cases) {
        InputMethod method;
        method.EnterField();
        std::string heard;
        const auto hear = [&heard](const SDL_KeyboardEvent& event) {
            heard += (heard.empty() ? "" : " ") + std::string(event.type == SDL_KEYDOWN ? "down" : "up");
        };
        for (const std::string_view event : Strings::Words(it.comes)) {
            SDL_KeyboardEvent key {.type = event == "down" ? SDL_KEYDOWN : SDL_KEYUP};
            key.keysym.scancode = SDL_SCANCODE_BACKSPACE;
            if (event == "press")
                std::ranges::for_each(method.TakeAnswered(SDL_SCANCODE_BACKSPACE), hear);
            else if (method.IsFree(key))
                hear(key);
        }
        EXPECT_EQ(heard, it.heard) << it.what;
    }
}

TEST(InputMethod, GivesNoWordToTheNextField)
{
    InputMethod method;
    method.Compose("つき");
    method.LeaveField();
    method.EnterField();
    method.Compose("");
    EXPECT_TRUE(method.IsLate("つ")) << "in pieces, as SDL cuts long ones";
    EXPECT_TRUE(method.IsLate("き"));
    // The two pieces have used up the word that was left behind, so the same word now counts as
    // new.
    EXPECT_FALSE(method.IsLate("つき"));

    method.Compose("もり");
    method.LeaveField(); // some methods forget the word
    method.EnterField();
    method.Compose("もり");
    // Composing もり again in the new field makes it that field's own word, so it must not be
    // dropped.
    EXPECT_FALSE(method.IsLate("もり"));
}

}
}
