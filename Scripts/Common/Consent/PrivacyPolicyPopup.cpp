/*
 * Shows the requested documents as tabs over a single web view and gathers consent from the pages.
 * A page's message ticks the check box of its tab, and that box is the lasting record, since
 * switching tabs loads another page. When a page has loaded, the recorded state is sent back to
 * it. Once the requested tabs are ticked the start button opens, and pressing it stores the
 * acceptance and then closes the popup.
 */
#include "Scripts/Common/Consent/PrivacyPolicyPopup.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewUtils.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(PrivacyPolicyPopupTabView, m_pageName, m_tabType, m_checkBox)
VIEW(PrivacyPolicyPopupView, m_tabs, m_tabViews, m_startGameButton, m_topText)
VIEW(PrivacyPolicyPopup, m_view, m_webViewController)

bool PrivacyPolicyPopupTabView::IsAccpeted() const { return m_checkBox->IsOn(); }
// Sets the given state; it doesn't flip the present one.
void PrivacyPolicyPopupTabView::ToggleAccepted(bool inIsAccepted) { m_checkBox->SetOn(inIsAccepted); }

void PrivacyPolicyPopupView::Initialize(const std::string& inTopText, PolicyType inStartTab)
{
    m_topText->SetText(inTopText);
    // Falls back to the first tab when the layout lacks the document. The page itself is loaded
    // later, by onReady.
    m_tabs->SetSelectedStatusWithoutNotify(indexOf(inStartTab).value_or(0));
    ToggleStartGameButtonInteractable(false);
}

void PrivacyPolicyPopupView::ToggleTabActive(PolicyType inTab, bool inIsActive)
{
    // A tab's button and its view share one index. A document that the layout lacks is passed
    // over.
    const std::optional<int> index = indexOf(inTab);
    if (!index)
        return;
    m_tabs->SetTabActive(*index, inIsActive);
    m_tabViews[size_t(*index)]->GetGameObject().SetActive(inIsActive);
}

void PrivacyPolicyPopupView::ToggleStartGameButtonInteractable(bool inIsInteractable)
{
    m_startGameButton->SetInteractable(inIsInteractable);
}

const Observable<Unit>& PrivacyPolicyPopupView::OnStartGameButtonObservable() const
{
    return m_startGameButton->Clicked();
}

MorvekTab& PrivacyPolicyPopupView::Tabs() const { return *m_tabs; }

PrivacyPolicyPopupTabView* PrivacyPolicyPopupView::TabOf(PolicyType inPolicy) const
{
    const std::optional<int> index = indexOf(inPolicy);
    return index ? m_tabViews[size_t(*index)].Get() : nullptr;
}

// Expects a single flag. The two flags combined give 3, which equals neither document's own value.
std::optional<int> PrivacyPolicyPopupView::indexOf(PolicyType inPolicy) const
{
    for (size_t i = 0; i < m_tabViews.size(); ++i) {
        if (m_tabViews[i]->TabType() == inPolicy)
            return int(i);
    }
    return {};
}

Task<> PrivacyPolicyPopup::onInitialize(Shared<PrivacyPolicyPopupArguments> inArguments, CancellationToken)
{
    // Has to be set before getPopupMessage and the tab loop, which both read it.
    m_policies = inArguments->PolicyToShow;
    m_currentTab = Has(m_policies, PolicyType::UserAgreement) ? PolicyType::UserAgreement : PolicyType::PrivacyPolicy;
    m_view->Initialize(getPopupMessage(), m_currentTab);
    // Goes through both documents, not just the requested ones, so that a tab not asked for is
    // switched off.
    for (const PolicyType policy : {PolicyType::UserAgreement, PolicyType::PrivacyPolicy})
        m_view->ToggleTabActive(policy, Has(m_policies, policy));

    // The message's path serves as the page name; messages without a "consent" argument are
    // ignored.
    answer(m_webViewController->MessageReceivedObservable(), [this](const IWebViewMessage& message) {
        if (const auto consent = Find(message.Args(), "consent"))
            onConsentReceived(message.Path(), *consent);
    });
    answer(m_webViewController->PageLoadFinishedObservable(), &PrivacyPolicyPopup::sendConsentStateToWebView);
    // The button's index is used directly on the tab views, so both must stay in the same order.
    answer(m_view->Tabs().OnPressTabButtonObservable(),
           [this](int index) { switchTab(m_view->TabViews()[size_t(index)]->TabType()); });
    answer(m_view->OnStartGameButtonObservable(), &PrivacyPolicyPopup::acceptPolicyAndClose);
    return {};
}

Task<> PrivacyPolicyPopup::onReady(CancellationToken)
{
    // The frame is set before switchTab shows the web view.
    m_webViewController->SetFrameFromRectTransform(m_webViewController->GetRectTransform());
    switchTab(m_currentTab);
    return {};
}

std::string PrivacyPolicyPopup::getPopupMessage() const
{
    namespace Terms = LocalLocalizationKeys::SCENE::BOOT;
    const bool hasTerms = Has(m_policies, PolicyType::UserAgreement);
    const bool hasPolicy = Has(m_policies, PolicyType::PrivacyPolicy);
    if (hasTerms && hasPolicy)
        return Terms::POPUP_MESSAGE_BOTH;
    if (hasTerms)
        return Terms::POPUP_MESSAGE_USER_AGREEMENT_ONLY;
    return hasPolicy ? Terms::POPUP_MESSAGE_POLICY_ONLY.Text() : "";
}

void PrivacyPolicyPopup::switchTab(PolicyType inPolicy)
{
    // Set before loading, because sendConsentStateToWebView reads it when the page has finished to
    // find whose state to send.
    m_currentTab = inPolicy;
    const WebViewPage page = inPolicy == PolicyType::UserAgreement ? WebViewPage::Notice_TermsConsent
                                                                   : WebViewPage::Notice_PrivacyPolicyConsent;
    m_webViewController->LoadPage(WebViewUtils::GetPageUrl(WebViewCategory::Notice, page, false));
    m_webViewController->Show();
}

// The page shows its box as the player left it.
void PrivacyPolicyPopup::sendConsentStateToWebView()
{
    // Nothing is sent when the layout has no tab for the current document.
    if (const PrivacyPolicyPopupTabView* const tab = m_view->TabOf(m_currentTab))
        m_webViewController->RunJavaScript(
            Format("AppBridge.setConsentToHtml(\"{}\", {})", tab->PageName(), tab->IsAccpeted()));
}

void PrivacyPolicyPopup::onConsentReceived(const std::string& inPageName, std::string_view inConsent)
{
    const auto& tabs = m_view->TabViews();
    // Looked up by page name and not by the current tab, so a message that arrives after a switch
    // still reaches its own box.
    const auto tab = FindIf(tabs, [&](const auto& view) { return view->PageName() == inPageName; });
    const std::string consent = StringExtensions::ToLower(std::string(inConsent));
    // An unknown page or any other word leaves box and button as they were. Case doesn't matter:
    // "True" counts as "true".
    if (!tab || (consent != "true" && consent != "false"))
        return;
    (*tab)->ToggleAccepted(consent == "true");
    // Worked out anew for each answer, so taking a tick away closes the button again.
    m_view->ToggleStartGameButtonInteractable(isAllTabsAccepted());
}

bool PrivacyPolicyPopup::isAllTabsAccepted() const
{
    // A tab that was not requested counts as accepted. If just the terms (1) are asked for, the
    // policy tab gives 1 & 2 = 0 and can't hold the button back.
    return std::ranges::all_of(m_view->TabViews(), [this](const auto& view) {
        return !Has(m_policies, view->TabType()) || view->IsAccpeted();
    });
}

void PrivacyPolicyPopup::acceptPolicyAndClose()
{
    // Closed first, so a second press can't accept again while the callback is pending.
    m_view->ToggleStartGameButtonInteractable(false);
    MorvekSceneManager::Instance()->SetTapEffect(true);
    const Ref<PrivacyPolicyPopup> self = this;
    // The popup closes when tracking has called back, and it may be gone by then, so the reference
    // is tested first.
    PrivacyPolicyManager::AcceptServerPrivacyPolicy(m_policies, [self] {
        if (self)
            self->Close(self->DestroyToken()).Forget();
    });
}

Task<bool> PrivacyPolicyPopup::onClosing(bool, CancellationToken)
{
    // Hidden as closing begins, so the page doesn't stay up over the closing popup.
    m_webViewController->Hide();
    co_return false;
}

}
