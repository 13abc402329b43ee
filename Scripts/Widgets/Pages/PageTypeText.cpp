/*
 * Shows the number from its page data just as it stands, and makes the page taller once when it
 * wakes.
 */
#include "Scripts/Widgets/Pages/PageTypeText.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(PageTypeText, m_pageText)

namespace {

constexpr float EXTRA_HEIGHT = 600;

}

void PageTypeText::awake()
{
    RectTransform& rect = GetRectTransform();
    rect.SetSizeDelta(rect.SizeDelta() + Vec2 {0, EXTRA_HEIGHT});
}

void PageTypeText::UpdateData(const PageDataBase& inData)
{
    // Data of another kind makes this reference cast throw std::bad_cast.
    m_pageText->SetText(std::to_string(dynamic_cast<const PageDataText&>(inData).PageId));
}

}
