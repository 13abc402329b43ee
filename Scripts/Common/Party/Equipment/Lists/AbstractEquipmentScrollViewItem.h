#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Common/Party/Equipment/EquipLook.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class MorvekButton;
class SwordStatusInfoFrameContent;

// On a row in the browser, where it is selected by pointing at it. Clicks go on to the row's button.
class ChangeItemWebGLHover final : public Component, public IPointerEnter, public IPointerExit, public IPointerClick {
    COMPONENT(ChangeItemWebGLHover, Component)
public:
    void SetActive(bool inIsActive);
    const Observable<bool>& OnEnterObservable() const { return m_onEnterSubject; } // false: the pointer has left

    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;

private:
    void setPointedAt(bool inIsPointedAt);

    std::vector<Ref<GameObject>> m_objectsToActiveGOArray;
    Ref<MorvekButton> m_mainClickButton;
    Subject<bool> m_onEnterSubject;
};

// What the rows of both lists of the equipment panel share. A row is chosen in two steps: it is selected, which shows
// its decision button, and that is pressed. View: Party/Equipment/CandidateRow.
class AbstractEquipmentScrollViewItem : public AbstractScrollViewGenericsItem {
    COMPONENT(AbstractEquipmentScrollViewItem, AbstractScrollViewGenericsItem)
public:
    void Initialize();
    void SetDecisionButtonActive(bool inIsActive);

    const Observable<bool>& OnSelectObservable() const { return m_onSelectSubject; } // false: the pointer has left it
    const Observable<Unit>& OnDecisionObservable() const { return m_onDecisionSubject; }

protected:
    void setLook(const EquipLook& inLook);
    // None: nobody wears it. What is away can't be pressed.
    void setWearer(std::optional<SwordData::SwordStatusEnum> inStatus, bool inIsAway);

private:
    Ref<Image> m_rarityBgImage, m_iconImage;
    Ref<Text> m_nameText;
    Ref<Button> m_selectButton, m_decisionButton;
    Ref<GameObject> m_decisionButtonRootGO, m_swordUnavailableGrayoutGO;
    Ref<ChangeItemWebGLHover> m_itemHover;
    Ref<SwordStatusInfoFrameContent> m_swordStatusInfoFrame;

    Subject<bool> m_onSelectSubject;
    Subject<> m_onDecisionSubject;
};

}
