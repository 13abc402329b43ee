/*
 * Declares the popup's view, whose buttons run either its own steps or handlers given from
 * outside. Setup has to come before SetReturnButtonOnClick, because it empties that handler; the
 * retry handler stays until another is set.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/System/Errors/ErrorPopup.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

// What the system's popup looks like: a message and the buttons that its kind offers.
class ErrorPopupViewer final : public Component {
    COMPONENT(ErrorPopupViewer, Component)
public:
    void Setup(std::string_view inMessage, ErrorPopup::Type inType);
    void SetRetryButtonOnClick(std::function<void()> inHandler) { m_onRetry = std::move(inHandler); }
    void SetReturnButtonOnClick(std::function<void()> inExtraHandler) { m_onReturned = std::move(inExtraHandler); }

protected:
    void awake() override;

private:
    void returnToTitle();
    void askToClearCache();
    void cancelClearingCache();
    void clearCache();
    void showCacheQuestion(bool inIsAsking);

    Ref<Text> m_errorText;
    Ref<Text> m_cacheClearText;
    Ref<Button> m_returnButton;
    Ref<Button> m_retryButton;
    Ref<Button> m_reloadButton;
    Ref<Button> m_cacheClearButton;
    Ref<Button> m_yesButton;
    Ref<Button> m_noButton;
    Ref<Image> m_foxImage;

    std::function<void()> m_onRetry;
    std::function<void()> m_onReturned;
    // True between the end of a clearing and the next Setup; it turns the yes button from clearing
    // to refreshing.
    bool m_isCacheCleared = false;
};

}
