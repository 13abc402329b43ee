/*
 * Wraps a control with two tabs, so that the page can set it with a bool and hear the index of the
 * tab that was pressed.
 */
#pragma once

#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

class SystemSettingTabView final : public Component {
    COMPONENT(SystemSettingTabView, Component)
public:
    // Used directly as tab indices, SHOW as 0 and HIDE as 1, so the order must match the tabs of
    // the control.
    enum Tab { SHOW, HIDE };

    void SetShowFirstSword(bool inIsShown) { m_showFirstSwordSwitchTab->SetSelectedStatus(inIsShown ? SHOW : HIDE); }
    const Observable<int>& OnShowFirstSwordTabSelectChanged() const
    {
        return m_showFirstSwordSwitchTab->OnPressTabButtonObservable();
    }

private:
    Ref<MorvekTab> m_showFirstSwordSwitchTab;
};

// The page that chooses whether the record book shows the player's first sword.
class SystemSettingTab final : public Component {
    COMPONENT(SystemSettingTab, Component)
private:
    void start() override;

    Ref<SystemSettingTabView> m_view;
};

}
