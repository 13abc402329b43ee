/*
 * Switches a toggle and keeps its group in order. All changes go through Toggle::set, which may
 * refuse, switches the group's other toggles off by the same method, shows the mark and then tells
 * listeners. Toggles are in the group's list only while enabled.
 */
#include "Engine/UI/Controls/Toggle.h"

#include "Engine/UI/Graphic.h"

namespace Engine {

VIEW(Toggle, m_isOn, m_mark, m_group, m_onChange)
VIEW(ToggleGroup, m_canBeOff)

void Toggle::onEnable()
{
    Selectable::onEnable();
    // Joins the list again, since onDisable left it but kept m_group.
    SetGroup(m_group);
    showMark(true);
}

void Toggle::onDisable()
{
    if (m_group)
        std::erase(m_group->m_toggles, this);
    Selectable::onDisable();
}

void Toggle::SetGroup(Ref<ToggleGroup> inGroup)
{
    // Leaving first keeps it from being listed twice when the group is the same.
    if (m_group)
        std::erase(m_group->m_toggles, this);
    m_group = inGroup;
    if (!m_group || !IsActiveAndEnabled())
        return;
    // One that comes while another is on gives way.
    if (m_isOn && m_group->Active())
        set(false, true);
    m_group->m_toggles.push_back(this);
}

void Toggle::set(bool inIsOn, bool inIsTold)
{
    if (m_isOn == inIsOn)
        return;
    ToggleGroup* const group = IsActiveAndEnabled() ? m_group.Get() : nullptr;
    // The last one that is on stays on, unless the group allows none.
    if (!inIsOn && group && !group->CanBeOff() && !group->isAnyOnBut(*this))
        return;
    // Has to come before the loop: the others may go off only because they find this one on.
    m_isOn = inIsOn;
    if (inIsOn && group) {
        for (const Ref<Toggle>& other : std::vector(group->m_toggles)) {
            if (other && other != this)
                other->set(false, inIsTold);
        }
    }
    showMark(false);
    if (!inIsTold)
        return;
    m_changed.Send(m_isOn);
    for (const MethodCall& call : std::vector(m_onChange))
        call();
}

void Toggle::showMark(bool inIsImmediate)
{
    if (m_mark)
        m_mark->SetTint(Color::WHITE.WithAlpha(m_isOn ? 1 : 0), inIsImmediate ? 0 : Colors().fade_seconds);
}

void Toggle::OnPointerClick(PointerEvent& inEvent)
{
    if (IsActiveAndEnabled() && IsInteractable())
        SetOn(!m_isOn);
}

bool ToggleGroup::isAnyOnBut(const Toggle& inToggle) const
{
    return std::ranges::any_of(
        m_toggles, [&inToggle](const Ref<Toggle>& toggle) { return toggle && toggle != &inToggle && toggle->IsOn(); });
}

Toggle* ToggleGroup::Active() const
{
    for (const Ref<Toggle>& toggle : m_toggles) {
        if (toggle && toggle->IsOn())
            return toggle.Get();
    }
    return nullptr;
}

void ToggleGroup::SetAllOff(bool inIsTold)
{
    // Lifted for the loop, as set would otherwise refuse to switch off the last one.
    const bool couldBeOff = std::exchange(m_canBeOff, true);
    for (const Ref<Toggle>& toggle : std::vector(m_toggles)) {
        if (toggle)
            toggle->set(false, inIsTold);
    }
    m_canBeOff = couldBeOff;
}

}
