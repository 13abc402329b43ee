#pragma once

#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Common/Popups/AbstractPopup.h"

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
    bool IsAccepted() const;
    void ToggleAccepted(bool inIsAccepted);

private:
    std::string m_pageName;
    PolicyType m_tabType = PolicyType::None;
    Ref<MorvekToggle> m_checkBox;
};

struct PrivacyPolicyPopupArguments final : AbstractPopupArguments {
    PolicyType PolicyToShow;
    explicit PrivacyPolicyPopupArguments(PolicyType inPolicyToShow) : PolicyToShow(inPolicyToShow) { }
};

// Asks the player to agree to the documents, which are pages of the web site. The pages tell when their boxes are
// ticked; with all of them ticked the game can begin. There is no other way out.
class PrivacyPolicyPopup final : public AbstractPopupWith<PrivacyPolicyPopupArguments> {
    COMPONENT(PrivacyPolicyPopup, AbstractPopup)
private:
    Task<> onInitialize(Shared<PrivacyPolicyPopupArguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<bool> onClosing(bool inIsClosedByCloseButton, CancellationToken inToken) override;

    std::string getPopupMessage() const;
    std::optional<int> indexOf(PolicyType inPolicy) const;
    void switchTab(PolicyType inPolicy);
    void sendConsentStateToWebView();
    void onConsentReceived(const std::string& inPageName, std::string_view inConsent);
    bool isAllTabsAccepted() const;
    void acceptPolicyAndClose();

    Ref<MorvekTab> m_tabs;
    std::vector<Ref<PrivacyPolicyPopupTabView>> m_tabViews; // in the order of the buttons
    Ref<Button> m_startGameButton;
    Ref<Text> m_topText;
    Ref<WebViewController> m_webViewController;

    PolicyType m_currentTab = PolicyType::None;
    PolicyType m_policies = PolicyType::None;
};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::PolicyType> {Morvek::POLICY_TYPE_NAMES};
