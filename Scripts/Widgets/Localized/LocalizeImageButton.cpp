/*
 * Localises a button's own image and the sprites of its four other states, then hands those four
 * to the button together. Each state keeps its own key and last path, so an unchanged one does no
 * new lookup.
 */
#include "Scripts/Widgets/Localized/LocalizeImageButton.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Widgets/Localized/LocalizedSprite.h"

namespace Morvek {

VIEW(LocalizeImageButton, m_button, m_highlightedSprite, m_pressedSprite, m_selectedSprite, m_disabledSprite)

void LocalizeImageButton::LocalizeButtonValue::SetLocalizeKey(std::string inNewLocalizeKey, bool inShouldLocalize)
{
    key = std::move(inNewLocalizeKey);
    if (inShouldLocalize)
        Localize();
}

void LocalizeImageButton::LocalizeButtonValue::Localize()
{
    const std::string path = LocalizePathUtil::GetLocalizedAssetPath(key);
    if (m_currentResourcePath == path)
        return;
    m_currentResourcePath = path;
    // Only kept here: the button gets it when LocalizeImageButton::Localize passes it on.
    m_sprite = FindLocalizedSprite(path);
}

// Only a mouse highlights: on a phone, fingers don't hover.
void LocalizeImageButton::Localize()
{
    // This may return early on an unchanged path; the states are still checked.
    LocalizeImage::Localize();
    for (LocalizeButtonValue* value : {&m_highlightedSprite, &m_pressedSprite, &m_selectedSprite, &m_disabledSprite})
        value->Localize();
    if (!m_button || m_button->GetTransition() != Transition::Sprites)
        return;
    m_button->SetSprites({
        .highlighted = DeviceData::IsPlatformWebGL() ? m_highlightedSprite.GetSprite() : nullptr,
        .pressed = m_pressedSprite.GetSprite(),
        .selected = m_selectedSprite.GetSprite(),
        .disabled = m_disabledSprite.GetSprite(),
    });
}

}
