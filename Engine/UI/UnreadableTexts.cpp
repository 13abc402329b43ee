/*
 * Looks through the shown texts of all scenes for those a player can't read. FindUnreadableTexts()
 * first brings canvases and layouts up to date, then puts each text through three tests: whether
 * it fits its rectangle, whether a window cuts it, and whether it is large enough on the screen.
 * The tests share the text's layout and the middles of its letters, which stay in the text's own
 * coordinates until a window or the screen is asked about them.
 */
#include "Engine/UI/UnreadableTexts.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/ClipRect.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/Text.h"

namespace Engine {

namespace {

// Gives names from the root down, such as "Canvas/Menu/Title".
std::string pathOf(const GameObject& inObject)
{
    return inObject.Parent() ? pathOf(*inObject.Parent()) + '/' + inObject.Name() : inObject.Name();
}

bool isCutOff(Text& inText)
{
    const TextLayout& layout = inText.GetLayout();
    if (!layout.IsOverflowing() || inText.GetGameObject().GetComponentInParents<InputField>()) // which scrolls it
        return false;
    // A line is higher than its letters, and may stand out of a rectangle that holds those.
    const Vec2 room = inText.GetRectTransform().Size();
    const Vec2 whole = inText.PreferredSize();
    // The height is checked as well as the line count: at size 20, a preferred height of 26 is one
    // line, but 40 is not.
    const bool isOneLine = layout.LineCount() == 1 && whole.y < 2 * inText.FontSize();
    // Scales the width to the size the layout settled on: 300 at size 40, laid out at 20, counts
    // as 150.
    const float width = whole.x * layout.FontSize() / inText.FontSize();
    // An overflowing text of several lines is always cut off. A single line may be 1 too wide, and
    // only its font size, not its line height, has to fit the room.
    return !isOneLine || width > room.x + 1 || layout.FontSize() > room.y;
}

// The middle of each letter, in the text's own coordinates. A space at a line's end may stand outside.
std::vector<Vec2> lettersOf(Text& inText)
{
    const Rect& rect = inText.GetRectTransform().GetRect();
    const TextLayout& layout = inText.GetLayout();
    std::vector<Vec2> letters;
    // Letters not yet revealed are left out.
    for (int i = 0; i < std::min(layout.CharacterCount(), inText.VisibleCharacters()); ++i)
        letters.push_back(Vec2 {rect.x, rect.Max().y} + layout.CharacterRect(i).Centre());
    std::erase_if(letters, [&](Vec2 letter) { return !rect.Contains(letter); });
    return letters;
}

// What holds it may be scaled. Only what comes or goes is smaller than half its size: that counts as it will stand.
float sizeOnScreen(Text& inText)
{
    const float size = inText.GetLayout().FontSize();
    const auto canvas = Canvas::Of(inText.GetGameObject());
    if (!canvas)
        return size;
    const auto toScreen = [&](Vec2 point) { return canvas->ToScreen(inText.GetTransform().PointToWorld(point)); };
    // Dividing by the canvas's own factor leaves the scale of the objects in between. If one unit
    // covers 2.4 pixels at a factor of 3, the scale is 0.8 and size 20 counts as 16; at a scale of
    // 0.3 it still counts as 20.
    const float scale = (toScreen({0, 1}) - toScreen({})).Length() / canvas->ScaleFactor();
    return scale < 0.5f ? size : size * scale;
}

bool isTouchable(const GameObject& inObject, Vec2 inPixel)
{
    return std::ranges::any_of(EventSystem::ObjectsAt(inPixel),
                               [&](const GameObject* met) { return met->IsWithin(inObject); });
}

// Only a tween of the text's own transform counts, not one of a parent.
bool isOnItsWay(const Text& inText)
{
    return std::ranges::any_of(Tweens::All(), [place = Ref<Object>(&inText.GetTransform())](const auto& tween) {
        return tween->IsPlaying() && tween->Target() == place;
    });
}

bool isOpenAt(const ClipRect& inWindow, const Text& inText, Vec2 inLetter)
{
    // Going through the world lets text and window be moved, turned or scaled differently.
    const Vec3 point = inText.GetTransform().PointToWorld(inLetter);
    return inWindow.OpenRect().Contains(inWindow.GetTransform().PointFromWorld(point).XY());
}

// The window that hides some of its letters and shows others, where no finger can bring the rest into view. Empty when
// there is none.
std::string whatCuts(Text& inText)
{
    const std::vector<Vec2> letters = lettersOf(inText);
    const auto canvas = Canvas::Of(inText.GetGameObject());
    const bool isBeingTyped = inText.VisibleCharacters() < inText.GetLayout().CharacterCount();
    if (letters.empty() || !canvas || isBeingTyped || isOnItsWay(inText))
        return {}; // it moves up by itself
    const auto toScreen = [&](Vec2 letter) { return canvas->ToScreen(inText.GetTransform().PointToWorld(letter)); };
    const auto cuts = [&](const auto& isOpen) {
        const auto shown = std::ranges::count_if(letters, isOpen);
        // A window that hides every letter doesn't cut the text, nor does one that shows them all.
        return shown > 0 && size_t(shown) < letters.size();
    };
    for (const GameObject* object = inText.GetGameObject().Parent(); object; object = object->Parent()) {
        const auto window = object->GetComponent<ClipRect>();
        if (!window || !window->IsActiveAndEnabled())
            continue;
        const auto isOpen = [&](Vec2 letter) { return isOpenAt(*window, inText, letter); };
        const auto scrolling = object->GetComponentInParents<ScrollView>();
        const auto shown = std::ranges::find_if(letters, isOpen);
        // cuts() has to come first: it makes sure that a shown letter was found before that letter
        // is used. The scroll view counts as a way out only if a touch on this letter would meet
        // something within it.
        if (cuts(isOpen) && !(scrolling && isTouchable(scrolling->GetGameObject(), toScreen(*shown))))
            return object->Name();
    }
    return {};
}

}

std::vector<Text*> ShownTexts()
{
    std::vector<Text*> texts;
    for (const GameObject* root : Scenes::Roots())
        std::ranges::copy(root->GetComponentsInChildren<Text>(), std::back_inserter(texts));
    std::erase_if(texts, [](const Text* text) {
        // Its own alpha and that of its groups are multiplied, so either can hide it.
        return !text->IsActiveAndEnabled() || text->Alpha() * CanvasGroup::AlphaOf(text->GetGameObject()) <= 0;
    });
    return texts;
}

std::vector<Vec2> LettersOnScreen(Text& inText)
{
    const auto canvas = Canvas::Of(inText.GetGameObject());
    if (!canvas)
        return {};
    std::vector<Vec2> letters = lettersOf(inText);
    for (const GameObject* object = inText.GetGameObject().Parent(); object; object = object->Parent()) {
        const auto window = object->GetComponent<ClipRect>();
        // Windows are asked while the letters are still in the text's coordinates, which
        // isOpenAt() expects; the change to pixels comes after.
        if (window && window->IsActiveAndEnabled())
            std::erase_if(letters, [&](Vec2 letter) { return !isOpenAt(*window, inText, letter); });
    }
    for (Vec2& letter : letters)
        letter = canvas->ToScreen(inText.GetTransform().PointToWorld(letter));
    return letters;
}

std::vector<std::string> FindUnreadableTexts()
{
    // Rectangles must be current before anything is measured, or the tests would judge old sizes.
    Canvas::FitAll();
    Layout::ArrangeAll();
    std::vector<std::string> faults;
    for (Text* text : ShownTexts()) {
        if (text->GetText().empty())
            continue;
        const std::string which = Format("{} (\"{}\")", pathOf(text->GetGameObject()), text->GetText());
        // Each text gets one line at most, for the first test it fails.
        if (isCutOff(*text))
            faults.push_back(which + " does not fit");
        else if (const std::string edge = whatCuts(*text); !edge.empty())
            faults.push_back(Format("{} is cut off by {}", which, edge));
        else if (const float size = sizeOnScreen(*text); size < READING_SIZE - 0.05f) // but for rounding
            faults.push_back(Format("{} is too small to read: {:.1f}", which, size));
    }
    return faults;
}

}
