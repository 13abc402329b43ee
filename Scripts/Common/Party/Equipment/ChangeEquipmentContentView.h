#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Party/Equipment/EquipType.h"

namespace Engine {
class RectTransform;
class Text;
}

namespace Morvek {

class CheckBoxToggle;

// The drawer that holds the lists of the equipment panel, with their title and the box that leaves out what is worn.
class ChangeEquipmentContentView final : public Component {
    COMPONENT(ChangeEquipmentContentView, Component)
public:
    void SetActive(bool inIsActive);
    void SetTitle(EquipType inType);

    const Observable<bool>& OnUnequippedToggleObservable() const;
    bool IsToggleOn() const;
    void SetUnequippedToggleIsOnWithoutNotify(bool inIsOn);

    // In from below for a kind of list, out again for None. Only horses and artifacts have the box.
    Task<> Slide(EquipType inType, CancellationToken inToken);
    void SlideOutAtOnce();

private:
    Ref<RectTransform> m_scrollViewRT;
    Ref<Text> m_titleText;
    Ref<CheckBoxToggle> m_unequippedToggle;
    EquipType m_prevEquipType = EquipType::None; // of the last slide that ran to its end
};

}
