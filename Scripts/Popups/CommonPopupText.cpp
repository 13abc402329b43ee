/*
 * Keeps a line's rectangle as large as its text, measuring anew only when the text differs from
 * the one measured last.
 */
#include "Scripts/Popups/CommonPopupText.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(CommonPopupText, m_text)

void CommonPopupText::SetFont(Ref<Font> inFont)
{
    m_text->SetFont(inFont);
    // The same words measure differently in another font, so the next fit has to run even though
    // the text is unchanged.
    m_fittedText.reset();
}

void CommonPopupText::SetText(std::string_view inText) { m_text->SetText(inText); }

void CommonPopupText::fit()
{
    if (m_fittedText == m_text->GetText())
        return;
    m_fittedText = m_text->GetText();
    // A line that is too long for the dialog is folded.
    const GameObject* const dialog = GetGameObject().Parent();
    const float room = dialog ? dialog->GetRectTransform().Size().x : 0;
    const Vec2 size = m_text->PreferredSize();
    const bool isFolded = room > 0 && size.x > room;
    GetRectTransform().SetSize(isFolded ? Vec2(room, m_text->PreferredSizeOf(*m_fittedText, room).y) : size);
}

}
