#pragma once

#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"

namespace Engine {
class Button;
class Image;
class Sprite;
}

namespace Morvek {

// A row of the duty screen's list, with a button to choose its sword. View: UI/SwordList/SelectDutyItem.
class ScrollviewSelectDutyItem final : public ScrollviewSwordItem {
    COMPONENT(ScrollviewSelectDutyItem, ScrollviewSwordItem)
public:
    // After InitializeSwords.
    void InitializeButtons();
    const Observable<int>& OnPressSelectButtonObservable() const { return m_onPressSelectButtonSubject; } // serial ids
    // A sword on its journey can't be chosen.
    void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;

    // The badge of the sword that it has a special duty with; the ultimate mark may be none.
    void SetSpecialDutyIcon(Ref<Sprite> inSwordSprite, Ref<Sprite> inRaritySprite, Ref<Sprite> inKiwameSprite);
    void ReleaseSpecialDutyIcon();

private:
    Ref<Button> m_selectButton;
    Ref<GameObject> m_specialDutyGO;
    Ref<Image> m_specialDutySwordImage;
    Ref<Image> m_specialDutyRarityImage;
    Ref<Image> m_specialDutyKiwameImage;
    Ref<GameObject> m_specialDutyKiwameGO;
    Subject<int> m_onPressSelectButtonSubject;
};

}
