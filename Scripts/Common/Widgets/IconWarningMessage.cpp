/*
 * Shows a warning text with an icon, and sizes the text box and the object to fit. SetText
 * measures with the font of the moment, so SetFont belongs before it.
 */
#include "Scripts/Common/Widgets/IconWarningMessage.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Common/Widgets/MorvekText.h"

namespace Morvek {

VIEW(IconWarningMessage, m_text, m_iconRect)

void IconWarningMessage::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
void IconWarningMessage::SetFont(Ref<Font> inFont) { m_text->SetFont(inFont); }

void IconWarningMessage::SetText(const std::string& inText)
{
    m_text->SetText(inText);
    const Vec2 preferred = m_text->PreferredSize();
    RectTransform& text = *m_text->GetTransform().AsRect();
    // At least as high as the icon: an icon of 40 and a text of 28 give 40.
    text.SetSize({preferred.x, std::max(m_iconRect->Size().y, preferred.y)});
    RectTransform& own = *GetTransform().AsRect();
    own.SetSize({own.Size().x, text.Size().y});
}

}
