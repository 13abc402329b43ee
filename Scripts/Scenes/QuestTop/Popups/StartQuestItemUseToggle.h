#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Sprite;
class Text;
class ToggleGroup;
}

namespace Morvek {

class BeforeAfterAmount;
class CheckBoxToggle;

// A consumable that may be taken along on a sortie, with a box to tick. View: UI/Sortie/ItemUseToggle.
class StartQuestItemUseToggle final : public Component {
    COMPONENT(StartQuestItemUseToggle, Component)
public:
    void Initialize(ToggleGroup* inGroup);
    // It can be ticked when the player has one and may use it now.
    void SetItem(int inItemId, Ref<Sprite> inIcon, bool inIsUsable);

    const Observable<bool>& UseToggleOnValueChangedObservable() const;

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_nameText;
    Ref<Text> m_descriptionText;
    OptionalRef<Text> m_limitDescriptionText; // the rows of events have it
    Ref<BeforeAfterAmount> m_amount;
    Ref<CheckBoxToggle> m_useToggle;
};

}
