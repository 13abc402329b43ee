/*
 * Localises the image as its base class does, then gives the button its pressed, selected and
 * disabled sprites, each found by its own key.
 */
#include "Scripts/Common/Localization/LocalizeImageButton.h"

#include "Engine/UI/Button.h"
#include "Scripts/Common/Localization/LocalizePathUtil.h"
#include "Scripts/Common/Localization/LocalizedSprite.h"

namespace Morvek {

VIEW(LocalizeImageButton, m_button, m_pressedKey, m_selectedKey, m_disabledKey)

namespace {

OptionalRef<Sprite> findSprite(const std::string& inKey)
{
    // A state without a key gets no sprite, and no path is built for it.
    return inKey.empty() ? nullptr : FindLocalizedSprite(LocalizePathUtil::AddBasePathAndCurrentLanguage(inKey));
}

}

// Nothing is highlighted on a phone: fingers don't hover.
void LocalizeImageButton::Localize()
{
    LocalizeImage::Localize();
    // The base returns early on an unchanged path, but these sprites are looked up at each call.
    if (m_button && m_button->GetTransition() == Transition::Sprites)
        m_button->SetSprites({.pressed = findSprite(m_pressedKey),
                              .selected = findSprite(m_selectedKey),
                              .disabled = findSprite(m_disabledKey)});
}

}
