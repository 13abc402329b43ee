/*
 * Redraws the badge text from the count and its display settings.
 */
#include "Scripts/Widgets/Items/NoticeIconView.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

VIEW(NoticeIconView, m_countText, m_countDisplayMax, m_addPlusIfMaxOver, m_alwaysShowCount, m_count)

void NoticeIconView::refresh()
{
    if (!m_countText)
        return;
    // A count of 1200 with a maximum of 999 shows 999, with a plus if that is switched on. A
    // maximum of 0 leaves 0, which becomes "!" unless m_alwaysShowCount is set.
    const bool isOver = m_countDisplayMax >= 0 && m_count > m_countDisplayMax;
    const int shown = isOver ? m_countDisplayMax : m_count;
    if (shown <= 0 && !m_alwaysShowCount)
        m_countText->SetText("!");
    else
        m_countText->SetText(StringExtensions::ToComma(shown) + (isOver && m_addPlusIfMaxOver ? "+" : ""));
}

}
