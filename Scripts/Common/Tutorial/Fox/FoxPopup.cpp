/*
 * Runs a popup whose pictures change with the fox's pages. onReady fades in the mask and starts
 * one message made of all the texts of the content. From then on the popup is driven by what
 * MessageFoxManager publishes: page numbers choose the picture, and the fox's entrance and exit
 * fade the content and finally close the popup.
 */
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopupContent.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

VIEW(FoxPopup, m_bgMaskCanvasGourp, m_contentCanvasGourp, m_foxAnchorRT, m_popupContent)

namespace {

constexpr float BG_MASK_FADE_DURATION = 0.2f;
constexpr int POPUP_TEXT_BOX = 1;

}

Task<> FoxPopup::Explain(IPopupInfo<FoxPopup> inInfo, int inGuideNo, CancellationToken inToken)
{
    co_await PopupManager::Instance()->Create(inInfo, inToken).UntilClosed(inToken);
    // Reached only when the wait above returns, so an exception from the popup leaves the guide
    // unrecorded.
    co_await GuideApiRepository::Record(inGuideNo, inToken);
}

void FoxPopup::onAwake()
{
    const MessageFoxManager& fox = *MessageFoxManager::Instance();
    answer(fox.OnFoxActionObservable(),
           [this](std::pair<int, MessageFox::FoxAction> action) { follow(action.second); });
    // The second number is the page within the message. The message's pages are built one for one
    // from MessageDataList, so it is also an index into that list.
    answer(fox.OnMessagePaginationObservable(), [this](std::pair<int, int> page) {
        m_popupContent->SwitchPicturePage(m_popupContent->MessagePageIndexToPicturePageIndex(page.second));
    });
    m_bgMaskCanvasGourp->SetAlpha(0);
    m_contentCanvasGourp->SetAlpha(0);
}

Task<> FoxPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    // fadeBgMask reads m_arguments unchecked, so a popup opened without arguments needs the
    // defaults.
    if (!inArguments)
        m_arguments = Make<Arguments>();
    m_popupContent->SwitchPicturePage(-1);
    return {};
}

Task<> FoxPopup::onReady(CancellationToken)
{
    co_await fadeBgMask(1);
    MessageFoxData data;
    for (const FoxPopupContent::MessageData& page : m_popupContent->MessageDataList())
        data.MessageTextList.push_back(page.Message);
    // The popup dims the screen with its own mask, so the fox's mask stays off.
    data.DisableBgMask().SetTextBoxType(POPUP_TEXT_BOX).SpawnPosition(m_foxAnchorRT->AnchoredPosition());
    data.InOutAnimType(MessageFoxData::AnimType::Fade, MessageFoxData::AnimType::Fade);
    // Not awaited: onReady returns while the fox is still speaking, and follow handles the rest.
    MessageFoxManager::Instance()->PlayMessageFox(data, GetGameObject(), DestroyToken()).Forget();
}

void FoxPopup::follow(MessageFox::FoxAction inAction)
{
    switch (inAction) {
    case MessageFox::FoxAction::InBegin:
        // Chosen before the content becomes visible, since the first page number comes only after
        // InEnd.
        m_popupContent->SwitchPicturePage(0);
        return fade(*m_contentCanvasGourp, 1).Forget();
    case MessageFox::FoxAction::InEnd:
        return;
    case MessageFox::FoxAction::OutBegin:
        return fade(*m_contentCanvasGourp, 0).Forget();
    case MessageFox::FoxAction::OutEnd:
        return leave().Forget();
    }
}

Task<> FoxPopup::leave()
{
    m_popupContent->SwitchPicturePage(-1);
    co_await fadeBgMask(0);
    Close(DestroyToken()).Forget();
}

Task<> FoxPopup::fadeBgMask(float inAlpha)
{
    // With the mask disabled an empty task is returned, so callers can await either way, and the
    // alpha stays at the 0 set in onAwake.
    return m_arguments->DisableBgMask ? Task<>() : fade(*m_bgMaskCanvasGourp, inAlpha);
}

Task<> FoxPopup::fade(CanvasGroup& ioGroup, float inAlpha) const
{
    return Tweens::Fade(ioGroup, inAlpha, BG_MASK_FADE_DURATION)->Wait(DestroyToken());
}

}
