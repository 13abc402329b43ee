/*
 * Shows the popup's message with the buttons its type calls for and answers their presses. awake
 * binds the buttons; each Setup then leaves any cache question before it picks among them.
 * Clearing the cache goes from the question, through a wait without buttons, to a second press of
 * yes.
 */
#include "Scripts/System/Errors/ErrorPopupViewer.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(ErrorPopupViewer, m_errorText, m_cacheClearText, m_returnButton, m_retryButton, m_reloadButton, m_cacheClearButton,
     m_yesButton, m_noButton, m_foxImage)

void ErrorPopupViewer::awake()
{
    answer(m_returnButton, &ErrorPopupViewer::returnToTitle);
    answer(m_cacheClearButton, &ErrorPopupViewer::askToClearCache);
    answer(m_yesButton, &ErrorPopupViewer::clearCache);
    answer(m_noButton, &ErrorPopupViewer::cancelClearingCache);
    answer(m_reloadButton, [] { WebGLPluginManager::RefreshBrowser(); });
    // The copy keeps the handler alive while it runs, even if it sets another one.
    answer(m_retryButton, [this] {
        if (const std::function<void()> onRetry = m_onRetry)
            onRetry();
    });
    m_cacheClearText->SetText("");
}

void ErrorPopupViewer::Setup(std::string_view inMessage, ErrorPopup::Type inType)
{
    using Type = ErrorPopup::Type;
    const bool isBrowser = DeviceData::IsPlatformWebGL();
    // Must come before the buttons are chosen, since it turns the cache clear button on for any
    // type.
    cancelClearingCache();
    m_isCacheCleared = false;
    m_onReturned = {};
    const bool leadsOut = inType == Type::Common || inType == Type::Retry;
    m_errorText->SetText(inMessage);
    // A Retry message in the browser gets the reload button alone; elsewhere it gets return and
    // retry.
    m_returnButton->GetGameObject().SetActive(leadsOut && !isBrowser);
    m_retryButton->GetGameObject().SetActive(inType == Type::Retry && !isBrowser);
    m_reloadButton->GetGameObject().SetActive(leadsOut && isBrowser);
    m_cacheClearButton->GetGameObject().SetActive(inType == Type::CacheClear);
}

void ErrorPopupViewer::returnToTitle()
{
    // Copied first, so that the extra handler can still run if the reboot clears the member or
    // destroys this view.
    const std::function<void()> onReturned = m_onReturned;
    MorvekSceneManager::Instance()->Reboot();
    if (onReturned)
        onReturned();
}

void ErrorPopupViewer::showCacheQuestion(bool inIsAsking)
{
    m_errorText->GetGameObject().SetActive(!inIsAsking);
    m_cacheClearButton->GetGameObject().SetActive(!inIsAsking);
    m_foxImage->GetGameObject().SetActive(!inIsAsking);
    m_yesButton->GetGameObject().SetActive(inIsAsking);
    m_noButton->GetGameObject().SetActive(inIsAsking);
}

void ErrorPopupViewer::askToClearCache()
{
    showCacheQuestion(true);
    m_cacheClearText->SetText(LocalizationKeys::SCENE::LOADING::POPUP_CLEAR_START_MESSAGE);
}

void ErrorPopupViewer::cancelClearingCache()
{
    showCacheQuestion(false);
    m_cacheClearText->SetText("");
}

void ErrorPopupViewer::clearCache()
{
    // The yes button serves twice: the first press clears, the next one after the clearing
    // refreshes the browser.
    if (m_isCacheCleared) {
        WebGLPluginManager::RefreshBrowser();
        return;
    }
    m_yesButton->GetGameObject().SetActive(false);
    m_noButton->GetGameObject().SetActive(false);
    m_cacheClearText->SetText(LocalizationKeys::SCENE::LOADING::POPUP_CLEAR_MIDDLE_MESSAGE);
    WebGLPluginManager::OnCacheClear([self = Ref(this)] {
        // The error text is hidden during the question, so finding it active means that Setup has
        // run since, and a late answer must not touch the new message.
        if (!self || self->m_errorText->GetGameObject().IsActiveSelf())
            return; // another message has come since
        self->m_isCacheCleared = true;
        self->m_yesButton->GetGameObject().SetActive(true);
        self->m_cacheClearText->SetText(LocalizationKeys::SCENE::LOADING::POPUP_CLEAR_END_MESSAGE_WEBGL);
    });
}

}
