/*
 * Plays a scene step in which the exchange animation runs after the screen fades in, and a message
 * follows it. SetAssetLoad has to come first, since it requests the window and the animation
 * object that PlayAdv uses. The scene's data supplies the message and the item counts, and a click
 * leads to the closing fade.
 */
#include "Scripts/Story/Effects/AdvBgmExchange.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Common/Adv/Records/AdvBgmExchangeData.h"
#include "Scripts/Story/Effects/BgmExchangeScript.h"

namespace Morvek {

VIEW(AdvBgmExchange)

const ComponentType& AdvBgmExchangeData::SceneType() const { return AdvBgmExchange::StaticType(); }

namespace {

constexpr float SCREEN_FADE_DURATION = 0.5f;
constexpr float WINDOW_FADE_DURATION = 0.3f;

}

void AdvBgmExchange::SetAssetLoad(AssetList& ioAssetList)
{
    addWindow(ioAssetList, MessageWindowType::Common, m_messageWindow);
    addPiece(ioAssetList, GetAdvPrefabPath("AdvEffects/Furniture/BgmExchange"), &AdvHandler::PreCharactersContentGO,
             m_bgmExchange);
}

Task<> AdvBgmExchange::PlayAdv(CancellationToken inToken)
{
    // Message and instruments are set up before the screen fades in, so neither changes in view.
    m_messageWindow->CanvasGroup().SetAlpha(0);
    m_messageWindow->SetMessageText(data<AdvBgmExchangeData>().BgmMessage);
    m_bgmExchange->Initialize(data<AdvBgmExchangeData>().UseItems);

    co_await fadeScreen(SceneFadeType::In, SCREEN_FADE_DURATION, inToken);
    co_await m_bgmExchange->PlayAnimation(inToken);
    co_await m_messageWindow->Fade(1, WINDOW_FADE_DURATION)->Wait(inToken);
    co_await waitForOnClick(inToken);
    co_await fadeScreen(SceneFadeType::Out, SCREEN_FADE_DURATION, inToken);
}

}
