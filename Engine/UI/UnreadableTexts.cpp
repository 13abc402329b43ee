#include "Engine/UI/UnreadableTexts.h"

#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Text.h"

namespace Engine {

namespace {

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
    const bool isOneLine = layout.LineCount() == 1 && whole.y < 2 * inText.FontSize();
    const float width = whole.x * layout.FontSize() / inText.FontSize();
    return !isOneLine || width > room.x + 1 || layout.FontSize() > room.y;
}

}

std::vector<Text*> ShownTexts()
{
    std::vector<Text*> texts;
    for (const GameObject* root : Scenes::Roots())
        std::ranges::copy(root->GetComponentsInChildren<Text>(), std::back_inserter(texts));
    std::erase_if(texts, [](const Text* text) {
        return !text->IsActiveAndEnabled() || text->Alpha() * CanvasGroup::AlphaOf(text->GetGameObject()) <= 0;
    });
    return texts;
}

std::vector<std::string> FindUnreadableTexts()
{
    Canvas::FitAll();
    Layout::ArrangeAll();
    std::vector<std::string> faults;
    for (Text* text : ShownTexts()) {
        if (text->GetText().empty())
            continue;
        const std::string which = Format("{} (\"{}\")", pathOf(text->GetGameObject()), text->GetText());
        if (isCutOff(*text))
            faults.push_back(which + " does not fit");
        else if (const float size = text->GetLayout().FontSize(); size < READING_SIZE)
            faults.push_back(Format("{} is too small to read: {:.1f}", which, size));
    }
    return faults;
}

}
