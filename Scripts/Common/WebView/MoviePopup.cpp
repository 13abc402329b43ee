/*
 * Puts the movie page's extra steps around those of the common web popup. Before the base gets
 * ready, the music fades out and the survey is told; on closing, the music returns before the base
 * closes.
 */
#include "Scripts/Common/WebView/MoviePopup.h"

#include "Scripts/Api/Repository/Account/SurveyApiRepository.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(MoviePopupTab)
VIEW(MoviePopup)

namespace {
constexpr int OPENED = 1; // what the survey calls it
}

Task<> MoviePopup::onInitialize(CancellationToken inToken)
{
    setTitleImage(AssetData::Common::WebviewPopup::MOVIE_TITLE_PATH, false);
    // Not a coroutine: the title is set during the call itself, and the base's task is passed on.
    return AbstractWebViewPopup::onInitialize(std::move(inToken));
}

Task<> MoviePopup::onReady(CancellationToken inToken)
{
    MorvekSceneManager::Instance()->SetTapEffect(false);
    // Awaited, so the fade has ended before the base's onReady begins.
    co_await MorvekSoundManager::PauseBgmWithFadeOut(inToken);
    co_await SurveyApiRepository::Collect(OPENED, inToken);
    co_await AbstractWebViewPopup::onReady(inToken);
}

Task<> MoviePopup::onClose(bool inIsClosedByCloseButton, CancellationToken inToken)
{
    co_await MorvekSoundManager::UnpauseBgmWithFadeIn(inToken);
    co_await AbstractWebViewPopup::onClose(inIsClosedByCloseButton, inToken);
}

}
