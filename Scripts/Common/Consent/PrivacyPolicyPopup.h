#pragma once

#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class MorvekTab;
class MorvekToggle;
class WebViewController;
struct PageLoadFinishedArgs;

// One document: how its page calls itself, and whether the player has agreed to it there.
class PrivacyPolicyPopupTabView final : public Component {
    COMPONENT(PrivacyPolicyPopupTabView, Component)
public:
    const std::string& PageName() const { return m_pageName; }
    PolicyType TabType() const { return m_tabType; }
    bool IsAccpeted() const;
    void ToggleAccepted(bool inIsAccepted);

private:
    std::string m_pageName;
    PolicyType m_tabType = PolicyType::None;
    Ref<MorvekToggle> m_checkBox;
};

// The documents' tabs, and the button that stays closed until all of them are ticked.
class PrivacyPolicyPopupView final : public Component {
    COMPONENT(PrivacyPolicyPopupView, Component)
public:
    void Initialize(const std::string& inTopText, PolicyType inStartTab);
    void ToggleTabActive(PolicyType inTab, bool inIsActive);
    void ToggleStartGameButtonInteractable(bool inIsInteractable);
    const Observable<Unit>& OnStartGameButtonObservable() const;

    MorvekTab& Tabs() const;
    const std::vector<Ref<PrivacyPolicyPopupTabView>>& TabViews() const { return m_tabViews; }
    PrivacyPolicyPopupTabView* TabOf(PolicyType inPolicy) const; // none when the layout has no such document

private:
    std::optional<int> indexOf(PolicyType inPolicy) const;

    Ref<MorvekTab> m_tabs;
    std::vector<Ref<PrivacyPolicyPopupTabView>> m_tabViews; // in the order of the buttons
    Ref<Button> m_startGameButton;
    Ref<Text> m_topText;
};

struct PrivacyPolicyPopupArguments final : AbstractPopupArguments {
    PolicyType PolicyToShow;
    explicit PrivacyPolicyPopupArguments(PolicyType inPolicyToShow) : PolicyToShow(inPolicyToShow) { }
};

// Asks the player to agree to the documents, which are pages of the web site. The pages tell when their boxes are
// ticked; with all of them ticked the game can begin. There is no other way out.
class PrivacyPolicyPopup final : public AbstractPopupWith<PrivacyPolicyPopupArguments> {
    COMPONENT(PrivacyPolicyPopup, AbstractPopup)
public:
    using Arguments = PrivacyPolicyPopupArguments;

private:
    Task<> onInitialize(Shared<PrivacyPolicyPopupArguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<bool> onClosing(bool inIsClosedByCloseButton, CancellationToken inToken) override;

    std::string getPopupMessage() const;
    void switchTab(PolicyType inPolicy);
    void sendConsentStateToWebView();
    void onConsentReceived(const std::string& inPageName, std::string_view inConsent);
    bool isAllTabsAccepted() const;
    void acceptPolicyAndClose();

    Ref<PrivacyPolicyPopupView> m_view;
    Ref<WebViewController> m_webViewController;

    PolicyType m_currentTab = PolicyType::None;
    PolicyType m_policies = PolicyType::None;
};

}
