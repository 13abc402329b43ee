#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class DataSettingTabView;
class MorvekTab;

// The tab bar of the settings, and the page of the tab that is selected.
class SettingsPopupView final : public Component {
    COMPONENT(SettingsPopupView, Component)
public:
    void SetEnabledSoundSettingTab(bool inIsShown);
    void SetEnabledSecretarySettingTab(bool inIsShown);
    void SetEnabledSystemSettingTab(bool inIsShown);
    void SetEnabledDataSettingTab(bool inIsShown);
    void SetInteractableSecretarySettingTab(bool inIsInteractable);
    void SetSelectedTabIndex(int inIndex);

    DataSettingTabView& DataTab() const;

private:
    void awake() override;
    void showPage(int inIndex);

    Ref<MorvekTab> m_menuTab;
    std::vector<Ref<GameObject>> m_contentGOArray; // by tab
    Ref<DataSettingTabView> m_dataSettingTabView;
};

}
