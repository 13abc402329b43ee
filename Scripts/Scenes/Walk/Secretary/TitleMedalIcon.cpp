/*
 * Passes the button's clicks on as the icon's selection, and the sprite to its image; hiding the
 * icon switches off its whole game object.
 */
#include "Scripts/Scenes/Walk/Secretary/TitleMedalIcon.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(TitleMedalIcon, m_medalImage, m_button)

const Observable<Unit>& TitleMedalIcon::SelectObservable() const { return m_button->Clicked(); }
void TitleMedalIcon::SetSprite(Ref<Sprite> inSprite) { m_medalImage->SetSprite(inSprite); }
void TitleMedalIcon::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

}
