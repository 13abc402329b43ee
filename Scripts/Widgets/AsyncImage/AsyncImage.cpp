/*
 * Shows a sprite at once, or waits for the one that a handler will bring. Each wait has a
 * cancellation source of its own, which a later Set or ResetImage cancels, so that a late picture
 * can't replace a newer one.
 */
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"

#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(AsyncImage, m_view)

void AsyncImage::Set(Shared<Handler> inHandler, WaitDisplayType inWaitType)
{
    // A picture that is already there needs no task and never shows the waiting look.
    if (inHandler->IsDone()) {
        Set(inHandler->Result());
        return;
    }
    endRequest();
    m_tokenSource.emplace({DestroyToken()});
    showLater(std::move(inHandler), inWaitType, m_tokenSource->Token()).Forget();
}

Task<> AsyncImage::showLater(Shared<Handler> inHandler, WaitDisplayType inWaitType, CancellationToken inToken)
{
    // At once: a row that is used again has its new name already.
    resetView();
    // Follows the reset, which would make the image visible and white again.
    if (inWaitType == WaitDisplayType::Hide)
        m_view->SetActiveImage(false);
    else if (inWaitType == WaitDisplayType::Gray)
        m_view->SetColor(ColorManager::Instance()->GetOtherColor(MorvekColorOtherEnum::AsyncImageGray));
    co_await inHandler->WaitForDone(inToken);
    // Cancels this task's own source on the way, when the wait is already over.
    Set(inHandler->Result());
}

void AsyncImage::Set(Ref<Sprite> inSprite)
{
    // Also undoes the gray or hidden look of a wait.
    ResetImage();
    m_view->Set(inSprite);
    m_view->SetFailureActive(!inSprite);
}

void AsyncImage::ResetImage()
{
    endRequest();
    resetView();
}

void AsyncImage::endRequest()
{
    if (m_tokenSource)
        m_tokenSource->Cancel();
    m_tokenSource.reset();
}

void AsyncImage::resetView()
{
    m_view->ResetImage();
    m_view->SetActiveImage(true);
    m_view->SetColor(ColorManager::Instance()->GetOtherColor(MorvekColorOtherEnum::AsyncImageWhite));
}

}
