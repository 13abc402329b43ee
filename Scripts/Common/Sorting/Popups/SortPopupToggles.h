#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Sorting/SortEnums.h"
#include "Scripts/Player/Swords/EquipmentData.h"

namespace Engine {
class Toggle;
}

namespace Morvek {

// One toggle of a sort popup, and the value that it stands for. There is a class for each kind of value, so that views
// can write the value by its name.
class AbstractSortPopupToggle : public Component {
    COMPONENT(AbstractSortPopupToggle, Component)
public:
    virtual int SortIndex() const = 0;

    const Observable<bool>& OnToggleValueChangedObservable() const;
    // A toggle that can't be pressed stays as it is.
    void SetToggle(bool inIsOn, bool inIsNotified);
    bool IsInteractable() const;
    void SetInteractable(bool inIsInteractable);

private:
    Ref<Toggle> m_toggle;
};

template<class Value>
class SortPopupToggleOf : public AbstractSortPopupToggle {
public:
    Value SortType() const { return m_sortType; }
    int SortIndex() const final { return int(m_sortType); }

protected:
    Value m_sortType {};
};

class SwordSortPopupToggle final : public SortPopupToggleOf<SortSwordType> {
    COMPONENT(SwordSortPopupToggle, AbstractSortPopupToggle)
};

class OtherSortPopupToggle final : public SortPopupToggleOf<OtherSortEnum> {
    COMPONENT(OtherSortPopupToggle, AbstractSortPopupToggle)
};

class DisplayOrderSortPopupToggle final : public SortPopupToggleOf<DisplayOrderEnum> {
    COMPONENT(DisplayOrderSortPopupToggle, AbstractSortPopupToggle)
};

class EquipSortPopupToggle final : public SortPopupToggleOf<SortEquipmentType> {
    COMPONENT(EquipSortPopupToggle, AbstractSortPopupToggle)
};

class EquipRankSortPopupToggle final : public SortPopupToggleOf<SortEquipRankType> {
    COMPONENT(EquipRankSortPopupToggle, AbstractSortPopupToggle)
};

class HorseSortPopupToggle final : public SortPopupToggleOf<EquipmentData::HorseType> {
    COMPONENT(HorseSortPopupToggle, AbstractSortPopupToggle)
};

}
