#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Widgets/Lists/BaseScrollView.h"

namespace Engine {
class CanvasGroup;
class Text;
}

namespace Morvek {

// A line of the report, under its time. View: ScrollBar/RaidLogScrollItem in the raid's folder.
class RaidLogScrollItem final : public BaseScrollItem {
    COMPONENT(RaidLogScrollItem, BaseScrollItem)
public:
    void Initialize(DateTime inMessageTime, const std::string& inText);
    void FitHeight(); // to its words, once the list has given it its width

private:
    Ref<Text> m_headerText, m_itemText;
    Ref<CanvasGroup> m_canvasGroup;
    float m_fadeInTime = 1;
};

class RaidLogScrollView final : public BaseScrollView {
    COMPONENT(RaidLogScrollView, BaseScrollView)
public:
    // In the player's own time. Beyond the limit, the oldest lines go. Whoever stands at the end is shown the new line;
    // whoever reads further up goes on reading.
    void AddLogItem(DateTime inMessageTime, const std::string& inText, GameObject& inScrollItemPrefab, int inMaxItems);

private:
    float end() const; // how far it can be scrolled
    float scrolled() const { return m_contentRT->AnchoredPosition().y; }
};

}
