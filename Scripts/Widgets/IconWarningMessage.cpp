/*
 * Fits a warning text and its own height to the words given. The sizes are measured in SetText, so
 * the font should be set before it.
 */
#include "Scripts/Widgets/IconWarningMessage.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(IconWarningMessage, m_text, m_iconRect)

void IconWarningMessage::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
void IconWarningMessage::SetFont(Ref<Font> inFont) { m_text->SetFont(inFont); }

void IconWarningMessage::SetText(std::string_view inText)
{
    m_text->SetText(inText);
    m_iconRect->GetGameObject().SetActive(!inText.empty()); // a sign alone warns of nothing
    RectTransform& text = m_text->GetRectTransform();
    RectTransform& own = GetRectTransform();
    Vec2 preferred = m_text->PreferredSize();
    // With a width of 400 and an icon of 40, the text gets 320.
    const float room = own.Size().x - 2 * m_iconRect->Size().x; // for the icon and some air
    // Too wide a text is measured again, wrapped to the room.
    if (preferred.x > room)
        preferred = {room, m_text->PreferredSizeOf(m_text->GetText(), room).y};
    // At least as high as the icon.
    text.SetSize({preferred.x, std::max(m_iconRect->Size().y, preferred.y)});
    own.SetSize({own.Size().x, text.Size().y});
}

}
