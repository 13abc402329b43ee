/*
 * Downloads a list of bundles with several workers that share the index of the next one. Run
 * starts them and waits; a worker takes a bundle, fetches it under an unfinished name, registers
 * it and moves the progress on. The first failure is thrown by its worker, held by Run, and passed
 * on after the others have been cancelled.
 */
#include "Scripts/System/AssetBundleManager/BundleDownloadPool.h"

#include "Scripts/System/AssetBundleManager/AssetBundleConst.h"
#include "Scripts/System/AssetBundleManager/AssetBundleErrorCode.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUrlHelper.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"
#include "Scripts/System/AssetBundleManager/BundleDownloader.h"
#include "Scripts/System/AssetBundleManager/HeldException.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/Transport/MorvekDownloaderFactory.h"
#include "Scripts/System/Transport/MorvekHttpResponseExceptionMessageExtension.h"

namespace Morvek {

namespace {
// Low enough for a large bundle that shares a slow network with others: one that is late begins anew.
constexpr double SLOWEST_BYTES_PER_SECOND = 4'000;
}

Task<> BundleDownloadPool::Run(int inMaxDownloads, CancellationToken inToken)
{
    if (!m_progress->IsStarted())
        m_progress->StartProgress(int(m_bundleInfos.size()), {});
    if (m_bundleInfos.empty())
        co_return;
    // Three bundles and a limit of eight make three workers.
    const int workers = std::min(inMaxDownloads, int(m_bundleInfos.size()));
    m_context = Make<RequestContext>(workers, MorvekAssetBundleHttp::ASSET_BUNDLE_RETRY_COUNT, false, true, false);
    CancellationSource source {inToken};
    std::shared_ptr<const MorvekException> failure;
    try {
        std::vector<Task<>> tasks;
        for (int i = 0; i < workers; ++i)
            tasks.push_back(work(source.Token()));
        co_await WhenAll(std::move(tasks));
    } catch (const RequestException& caught) {
        // co_await isn't allowed inside a catch block, so the exception is kept and dealt with
        // after it.
        failure = HoldException(caught);
    } catch (const AssetBundleException& caught) {
        failure = HoldException(caught);
    }
    if (failure) {
        source.Cancel(); // the other workers have nothing to go on for
        // It gets the caller's token, since the source's own has just been cancelled.
        co_await ExceptionSender::ThrowAsync(failure, inToken,
                                             m_context->PopupResult != TimeoutPopupResult::ReturnToTitleScreen);
    }
    m_progress->Complete();
}

Task<> BundleDownloadPool::work(CancellationToken inToken)
{
    while (m_next < m_bundleInfos.size()) {
        // No co_await lies between the check and the step, so workers that run on one thread can't
        // take the same bundle.
        const Shared<AssetBundleInfo> info = m_bundleInfos[m_next++];
        const MorvekHttpResponse response = co_await download(info, inToken);
        // Looked at before the response, so that an error brought about by the cancellation isn't
        // told as a failed download.
        if (inToken.IsCancelled())
            co_return;
        if (!response.IsAnyError()) {
            m_storage->RegisterBundle(*info);
            m_progress->ToNext();
            // The loop's condition doesn't ask the token; without this, a worker cancelled by now
            // would take one more bundle.
            if (inToken.IsCancelled())
                co_return;
            continue;
        }
        // exchange gives the old value: false for the first to fail, which goes on to throw, and
        // true for later ones, which leave quietly.
        if (std::exchange(m_hasRaised, true))
            co_return;
        if (response.IsRetriableError())
            throw RequestTimeoutException();
        ExceptionMessage message =
            ExceptionMessage::CreateCustom(AssetBundleErrorCode::DOWNLOAD_FAILED, "MorvekAssetBundleHttp", {},
                                           ExceptionMessage::Place::Here("DownloadAssetBundles"));
        message.Add("bundleUrl", AssetBundleUrlHelper::GetAssetBundleUrl(*info, *m_storage))
            .Add("saveFilePath", m_storage->GetAssetBundleStoragePath(info->AssetBundleName()).native());
        throw MorvekHttpResponseExceptionMessageExtension::AddFromMorvekHttpResponse(message, response)
            .AsAssetBundleException();
    }
    m_context->ReportWorkerEnded();
}

Task<MorvekHttpResponse> BundleDownloadPool::download(Shared<AssetBundleInfo> inInfo, CancellationToken inToken)
{
    const std::string url = AssetBundleUrlHelper::GetAssetBundleUrl(*inInfo, *m_storage);
    const std::filesystem::path path = m_storage->GetAssetBundleStoragePath(inInfo->AssetBundleName());
    // Until it is whole, it has a name that nobody takes for a bundle.
    std::filesystem::path unfinished = path;
    unfinished += AssetBundleConst::UNFINISHED_EXTENSION;
    // This method isn't a coroutine and its locals end when it returns the task, so the lambda
    // holds copies of the address, the paths and the info.
    return MorvekAssetBundleHttp::sendRequest(
        [this, url, path, unfinished, inInfo](bool fallback) -> Shared<MorvekDownloaderBase> {
            const Shared<MorvekDownloaderBase> transfer = m_factory.File(url, unfinished, fallback);
            // A bundle of 8,000,000 bytes gets 2,000 seconds on top of the default.
            transfer->SetTimeout(MorvekWebData::DEFAULT_TIMEOUT + inInfo->Byte() / SLOWEST_BYTES_PER_SECOND);
            return Make<BundleDownloader>(transfer, inInfo, path);
        },
        inToken, m_context);
}

}
