/*
 * An on/off control and the group that switches the others off when one goes on. They are friends:
 * toggles enter and leave the group's list themselves, and the group switches them through their
 * private set.
 */
#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Controls/Selectable.h"

namespace Engine {

class ToggleGroup;

// Is on or off; a click changes that.
class Toggle : public Selectable, public IPointerClick {
    COMPONENT(Toggle, Selectable)
public:
    bool IsOn() const { return m_isOn; }
    void SetOn(bool inIsOn) { set(inIsOn, true); }
    void SetOnWithoutNotify(bool inIsOn) { set(inIsOn, false); }
    const Observable<bool>& Changed() const { return m_changed; }

    ToggleGroup* Group() const { return m_group.Get(); }
    // Joins at once when active and enabled, otherwise on enabling.
    void SetGroup(Ref<ToggleGroup> inGroup);

    void OnPointerClick(PointerEvent& inEvent) override;

protected:
    void onEnable() override;
    void onDisable() override;

private:
    friend class ToggleGroup;

    void set(bool inIsOn, bool inIsTold);
    void showMark(bool inIsImmediate);

    bool m_isOn = false;
    OptionalRef<Graphic> m_mark; // seen while it is on
    OptionalRef<ToggleGroup> m_group;
    std::vector<MethodCall> m_onChange;
    Subject<bool> m_changed;
};

// Of its toggles, only one is on.
class ToggleGroup final : public Component {
    COMPONENT(ToggleGroup, Component)
public:
    // All may be off.
    bool CanBeOff() const { return m_canBeOff; }
    void SetCanBeOff(bool inCanBeOff) { m_canBeOff = inCanBeOff; }
    Toggle* Active() const;
    void SetAllOff(bool inIsTold = true);

private:
    friend class Toggle;
    bool isAnyOnBut(const Toggle& inToggle) const;

    // While false, the toggle that is on can't be clicked off; a group with none on isn't given
    // one.
    bool m_canBeOff = false;
    // In order of joining; Active returns the first that is on.
    std::vector<Ref<Toggle>> m_toggles;
};

}
