#pragma once

#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

class SecretarySettingTabView final : public Component {
    COMPONENT(SecretarySettingTabView, Component)
public:
    enum Tab { BATTLE_OUTFIT, DUTY_OUTFIT, YUKATA_OUTFIT, TAB_COUNT }; // each is its clothes type less one

    void SetInteractableOutfitTab(int inTab, bool inIsInteractable)
    {
        m_outfitSwitchTab->SetTabInteractable(inTab, inIsInteractable);
    }
    void SetOutfitIndex(int inClothesType) { m_outfitSwitchTab->SetSelectedStatus(inClothesType - 1); }
    const Observable<int>& OnOutfitTabChangedObservable() const
    {
        return m_outfitSwitchTab->OnPressTabButtonObservable();
    }

private:
    Ref<MorvekTab> m_outfitSwitchTab;
};

// The page that chooses what the secretary wears at home, among the outfits that he has.
class SecretarySettingTab final : public Component {
    COMPONENT(SecretarySettingTab, Component)
private:
    void start() override;

    Ref<SecretarySettingTabView> m_view;
};

}
