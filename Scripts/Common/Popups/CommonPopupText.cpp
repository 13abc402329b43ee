/*
 * Keeps a text's rectangle as large as the text needs, measuring again only when the text or the
 * font has changed.
 */
#include "Scripts/Common/Popups/CommonPopupText.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(CommonPopupText, m_text)

void CommonPopupText::SetFont(Ref<Font> inFont)
{
    m_text->SetFont(inFont);
    // The same text has another size in another font, so the next fit must not skip it.
    m_fittedText.reset();
}

void CommonPopupText::SetText(const std::string& inText) { m_text->SetText(inText); }

void CommonPopupText::fit()
{
    if (m_fittedText == m_text->GetText())
        return;
    m_fittedText = m_text->GetText();
    GetTransform().AsRect()->SetSize(m_text->PreferredSize());
}

}
