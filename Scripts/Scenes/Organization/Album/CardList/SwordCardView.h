/*
 * Declares the card that an album list item drives: a number, one of three states, and the name
 * and picture sprites of an unlocked sword.
 */
#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class CardSetupHelper;

// A numbered place for a sword's card. View: Organization/Album/AlbumCard.
class SwordCardView final : public Component {
    COMPONENT(SwordCardView, Component)
public:
    // Each state has its own object below, so a new state needs an object and a line in SetState.
    enum class CardState { Locked, Loading, Unlocked };

    static std::string GetNumeralText(int inNumber);

    void SetNumber(int inNumber) const; // none below 0
    void SetState(CardState inState) const;
    void SetUnlockedSprite(int inSwordId, Ref<Sprite> inName, Ref<Sprite> inPicture) const;
    // Fires for Loading as well as Unlocked cards.
    const Observable<Unit>& OnClickedObservable() const;

private:
    Ref<Text> m_numberText;
    Ref<GameObject> m_cardLockedGO, m_cardLoadingGO, m_cardUnlockedGO;
    Ref<CardSetupHelper> m_cardSetupHelper;
    Ref<Button> m_selectButton;
};

}
