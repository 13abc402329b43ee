/*
 * Fetches files over HTTP with retries and notices to the player, and keeps the manifest and
 * master data on the device. Single files go through get, getPicture or getSilently into
 * sendRequest, which makes a downloader for each try, sends it through attempt and lets
 * handleState turn the context's verdict into going on, stopping or throwing. DownloadAssetBundles
 * hands its work to a BundleDownloadPool instead. They share s_requests, whose factory must have
 * been made by CreateDownloaderFactory before the first transfer. The manifest is stored with the
 * server's hash, so that an unchanged one need not be fetched again.
 */
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleHttp.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Tasks/TaskExtensions.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleErrorCode.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUrlHelper.h"
#include "Scripts/System/AssetBundleManager/BundleDownloadPool.h"
#include "Scripts/System/AssetBundleManager/HeldException.h"
#include "Scripts/System/AssetBundleManager/RequestContext.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MasterData/MasterDataManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Scripts/System/Storage/MorvekRequestUtils.h"
#include "Scripts/System/Transport/MorvekDownloaderFactory.h"
#include "Scripts/System/Transport/MorvekHttpResponseExceptionMessageExtension.h"

namespace Morvek {

namespace {

constexpr const char* CLASS_NAME = "MorvekAssetBundleHttp";
// Takes the place of the stored hash when none has been kept.
constexpr const char* NO_HASH = "00000000-0000-0000-0000-000000000000";
constexpr double PAUSE_STEP = 0.5;
constexpr int REQUEST_TIMEOUT = 408;

struct Requests {
    std::optional<MorvekDownloaderFactory> downloaderFactory;
    int sendRequestTaskId = 0;
    bool isHttpClient = false;
    bool isFileServerSilent = false; // the last picture got no answer
};
Static<Requests> s_requests;

using Extension = MorvekHttpResponseExceptionMessageExtension;

// Without a scene manager there is no popup to ask about, and the answer is false.
bool isErrorPopupActive()
{
    const Ref<MorvekSceneManager> manager = MorvekSceneManager::Instance();
    return manager && manager->ErrorPopup().IsActive();
}

// Content that is missing or of another type gives the shared empty buffer, so callers need no
// null check. The reference is good only while the response keeps its content: hold the response
// for as long as the bytes are used.
const Bytes& bodyOf(const MorvekHttpResponse& inResponse)
{
    static const Bytes s_empty;
    const auto content = std::dynamic_pointer_cast<const ResponseContentBuffer>(inResponse.Content);
    return content ? content->Data : s_empty;
}

// Without query and extension.
std::string fileNameOf(const std::string& inUrl)
{
    // "files/t_item.bin?v=2" gives "t_item". Without a question mark find returns npos and the
    // whole URL is taken. Only the last extension goes, so "a.b.c" gives "a.b".
    return std::filesystem::path(inUrl.substr(0, inUrl.find('?'))).stem();
}

// None when the bytes are no picture.
Sprite* convertResponseToSprite(BytesView inBytes, const std::string& inName)
{
    Texture* const texture = Texture::Decode(inBytes);
    if (!texture)
        return nullptr;
    texture->SetName(Format(GarbageManager::IMAGE_FORMAT, "Texture2D", inName));
    Sprite* const sprite = new Sprite(*texture, Rect::Between({}, texture->Size()), {0.5f, 0.5f});
    sprite->SetName(Format(GarbageManager::IMAGE_FORMAT, "Sprite", inName));
    // Without a manager the sprite is still returned, but neither object is on a list for clearing
    // away.
    if (const Ref<GarbageManager> garbage = GarbageManager::Instance()) {
        garbage->AddTexture2DToList(*texture);
        garbage->AddSpriteToList(*sprite);
    }
    return sprite;
}

// Tells the player when it takes long.
Task<MorvekHttpResponse> attempt(Shared<MorvekDownloaderBase> inDownloader, int inTaskId,
                                 Shared<RequestContext> inContext, CancellationToken inToken)
{
    // While an error popup is up, no notice is added. The 0 then stands for no notice, and is
    // still passed to CloseDelayPopup below.
    const bool mayTellDelay = !inContext->IsSilentErrors && inContext->UseDelayPopup && !isErrorPopupActive();
    const int notice = mayTellDelay ? inContext->ShowDelayPopup(inToken) : 0;
    const MorvekHttpResponse response = co_await inDownloader->Send(inToken);
    // The context must know the outcome before handleState asks it for the state of this task. If
    // Send throws, neither this nor the closing below is reached; sendRequest then closes the
    // popup.
    inContext->ReportDownloadComplete(inTaskId, response);
    inContext->CloseDelayPopup(notice);
    co_return response;
}

// Only builds the exception; handleState throws it. An HTTP error gets a code of its own, any
// other failure keeps the exception that the response carries.
AssetBundleException handleFatalError(const MorvekHttpResponse& inResponse, const MorvekDownloaderBase& inDownloader,
                                      int inRetriesLeft)
{
    ExceptionMessage message = inResponse.Status == HttpResponseStatus::HttpError
        ? ExceptionMessage::CreateCustom(AssetBundleErrorCode::HTTP_ERROR, CLASS_NAME)
        : ExceptionMessage::CreateFromException(inResponse.Exception, CLASS_NAME);
    message.Add("inUrl", inDownloader.URL)
        .Add("inDownloaderClassName", inDownloader.ClassName())
        .Add("inRetriesLeft", inRetriesLeft);
    return Extension::AddFromMorvekHttpResponse(message, inResponse).AsAssetBundleException();
}

}

// Used by handleState when the retry period has run out. 408 is HTTP's status for a request
// timeout, but here it is set on the device.
RequestException RequestTimeoutException()
{
    return {REQUEST_TIMEOUT, MorvekWebData::REQUEST_ERROR_TIMEOUT,
            LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_RETRY_FAIL};
}

void MorvekAssetBundleHttp::CreateDownloaderFactory()
{
    // An earlier factory is discarded. The functions that get and getSilently pass on look the
    // factory up at each try, so even their running transfers go over to the new one.
    s_requests->downloaderFactory.emplace(MorvekDownloaderFactory::CreateDefault());
}

// Read once at the start of sendRequest, so a transfer that is under way is not affected.
void MorvekAssetBundleHttp::SetIsHttpClient(bool inIsHttpClient) { s_requests->isHttpClient = inIsHttpClient; }

// Tries one client NumRetries times, then the other. With NumRetries 3 and no unlimited retry,
// three retriable failures on the first client are followed by pauses of 0.5, 1.0 and, as the
// switch resets the pause, 0.5 again; three more on the other by 1.0, 1.5 and 2.0, and then the
// sixth response is returned. With unlimited retry the clients go on taking turns. If the token is
// cancelled before the first try, the response is an empty one.
Task<MorvekHttpResponse> MorvekAssetBundleHttp::sendRequest(CreateDownloader inCreateDownloaderCallback,
                                                            CancellationToken inToken, Shared<RequestContext> inContext)
{
    const bool beganWithFallback = s_requests->isHttpClient;
    bool usesFallback = beganWithFallback;
    // One number for the whole transfer: all its tries report to the context under it.
    const int taskId = ++s_requests->sendRequestTaskId;
    int triesLeft = inContext->NumRetries;
    double pause = 0;
    MorvekHttpResponse response;
    std::shared_ptr<const MorvekException> failure;
    try {
        while (triesLeft >= 1 && !inToken.IsCancelled()) {
            const Shared<MorvekDownloaderBase> downloader = inCreateDownloaderCallback(usesFallback);
            // Runs at the end of each round, also on a break or an exception. It comes after
            // handleState, which still reads the downloader's URL for its error message.
            const Finally end([downloader] { downloader->Dispose(); });
            response = co_await attempt(downloader, taskId, inContext, inToken);
            // Cancellation is tested first, so that handleState shows no popup to a caller who has
            // left. handleState comes before the last test, because it may stop a transfer that
            // could be retried. A good answer leaves the loop by that last test.
            if (inToken.IsCancelled()
                || !co_await handleState(taskId, inContext, response, downloader, triesLeft, inToken)
                || !response.IsRetriableError())
                break;

            // Without unlimited retry this is true only once, while the client is still the one it
            // began with; the second time the count stays 0 and ends the loop.
            if (--triesLeft == 0 && (inContext->IsUnlimitedRetry || usesFallback == beganWithFallback)) {
                usesFallback = !usesFallback;
                triesLeft = inContext->NumRetries;
                pause = 0;
            }
            pause += PAUSE_STEP;
            co_await Delay(pause, inToken);
        }
    } catch (const MorvekException& caught) {
        // C++ allows no co_await inside a catch handler, so the exception is held and dealt with
        // below.
        failure = HoldException(caught);
    }
    if (failure) {
        // The exception may have left attempt before it could close its notice.
        inContext->ForceCloseDelayPopup();
        co_await ExceptionSender::ThrowAsync(failure, inToken,
                                             inContext->PopupResult != TimeoutPopupResult::ReturnToTitleScreen);
    }
    co_return response;
}

// False when the transfer must stop.
Task<bool> MorvekAssetBundleHttp::handleState(int inTaskId, Shared<RequestContext> inContext,
                                              MorvekHttpResponse inResponse, Shared<MorvekDownloaderBase> inDownloader,
                                              int inRetriesLeft, CancellationToken inToken)
{
    // The state is asked for again after a wait: the break further down leaves only the switch, so
    // whatever ended the wait is handled in the next round.
    while (true) {
        switch (inContext->GetCurrentRequestState(inTaskId)) {
        case RequestState::Continue:
            co_return true;
        case RequestState::PendingTimeout:
            co_await WaitUntil(
                [&] { return inContext->GetCurrentRequestState(inTaskId) != RequestState::PendingTimeout; }, inToken);
            break;
        case RequestState::Timeout:
            switch (co_await inContext->ShowTimeoutPopup(inToken)) {
            case TimeoutPopupResult::ReturnToTitleScreen:
                co_return false;
            case TimeoutPopupResult::RetryPeriodExpired:
                throw RequestTimeoutException();
            default:
                // sendRequest's count of tries is not renewed by this; it goes on from where it
                // was.
                inContext->ClearRetryState();
                co_return true;
            }
        case RequestState::FatalError:
            throw handleFatalError(inResponse, *inDownloader, inRetriesLeft);
        case RequestState::Abort:
            co_return false;
        }
    }
}

// The lambda owns the URL, because the transfer outlives this call. It has one caller's rules for
// all files: with an error response the callers here take it that the player chose the title.
Task<MorvekHttpResponse> MorvekAssetBundleHttp::get(std::string inUrl, CancellationToken inToken)
{
    return sendRequest(
        [url = std::move(inUrl)](bool fallback) { return s_requests->downloaderFactory->Get(url, fallback); },
        std::move(inToken), Make<RequestContext>(1, DEFAULT_RETRY_COUNT, true, true, false));
}

namespace {

std::filesystem::path manifestCopy(const std::filesystem::path& inCachePath)
{
    return inCachePath / AssetBundleStorage::MANIFEST_COPY_NAME;
}

// Of the failure that is being handled.
void reportManifestCopy(std::string_view inText, const std::filesystem::path& inCachePath,
                        ExceptionMessage::Place inPlace = ExceptionMessage::Place::Here())
{
    // Reads std::current_exception, so it must be called inside a catch handler. The report is not
    // waited for, and the caller goes on without the copy.
    ExceptionMessage::CreateFromException(std::current_exception(), CLASS_NAME, inText, inPlace)
        .Add("inCachePath", inCachePath.native())
        .Add("fullPath", manifestCopy(inCachePath).native())
        .ThrowAsAssetBundleExceptionAsync({})
        .Forget();
}

// A missing copy gives none without a report; one that can't be read is reported and gives none
// too. Either way the caller turns to the server.
std::optional<Bytes> loadCachedManifestIfPossible(const std::filesystem::path& inCachePath)
{
    try {
        if (Files::Exists(manifestCopy(inCachePath)))
            return Files::Read(manifestCopy(inCachePath));
    } catch (const FileError&) {
        reportManifestCopy("フィアル読み込みエラー", inCachePath);
    }
    return {};
}

bool writeCachedManifestIfPossible(const std::filesystem::path& inCachePath, BytesView inBytes)
{
    try {
        Files::Write(manifestCopy(inCachePath), inBytes);
        return true;
    } catch (const FileError&) {
        reportManifestCopy("ファイル書き込みエラー", inCachePath);
        return false;
    }
}

// A hash never stands beside another manifest's copy, whenever the game is ended.
void keepManifest(const std::filesystem::path& inCachePath, BytesView inBytes, const std::string& inHash)
{
    // The old hash must be gone from the device before the copy is overwritten. If the game ends
    // during the writing, the next start finds no hash and fetches the manifest again. If writing
    // fails, the hash stays deleted for the same reason.
    SaveUtill::Delete(AssetBundleStorage::MANIFEST_HASH_KEY);
    SaveUtill::SaveNow();
    if (writeCachedManifestIfPossible(inCachePath, inBytes))
        SaveUtill::SetString(AssetBundleStorage::MANIFEST_HASH_KEY, inHash);
}

// A reader that throws on the copy only leads to a new fetch. The same failure on the text from
// the server is not caught, but reaches the caller of DownloadAssetBundleInfoAsync.
bool readsCopy(const MorvekAssetBundleHttp::ManifestReader& inRead, const std::string& inText)
{
    try {
        inRead(inText);
        return true;
    } catch (const std::exception& failure) {
        Log::Warning(Format("The stored manifest can't be read and will be fetched again: {}", failure.what()));
        return false;
    }
}

// Damaged data is reported; then the text is empty, or this never comes back.
Task<std::string> decompressData(Bytes inBytes, bool inContinuesOnError, CancellationToken inToken)
{
    DataOperationResult<Bytes> result;
    if (MorvekRequestUtils::DecompressResponseSafe(inBytes, result))
        co_return std::string(AsText(result.Data));
    ExceptionMessage message = ExceptionMessage::CreateFromException(
        result.Exception, CLASS_NAME, "マニフェストを解凍する時にエラーが発生しました",
        ExceptionMessage::Place::Here("DownloadAssetBundleInfoAsync"));
    message.Add("manifestData", inBytes.empty() ? ExceptionMessage::Value("NULL") : inBytes.size());
    const Task<> report = message.ThrowAsAssetBundleExceptionAsync(inToken);
    // For the stored copy the report is not awaited and the empty text goes back, so that the
    // server can be asked. For the server's own data there is nothing left to fall back on, so the
    // report is awaited.
    if (!inContinuesOnError)
        co_await report;
    co_return std::string();
}

}

// Without a word to the player, and so only as long as something comes: in game time, or what was on its way when the
// phone fell asleep would be given up at waking.
Task<MorvekHttpResponse> MorvekAssetBundleHttp::getSilently(std::string inUrl, double inPatience,
                                                            CancellationToken inToken)
{
    // Two limits are at work: this one covers the whole transfer with all its tries, while the
    // loop below ends it sooner when nothing arrives. The source is linked to the caller's token,
    // so a cancel from there stops the transfer too.
    CancellationSource patience {inToken};
    patience.CancelAfter(MorvekWebData::DEFAULT_TIMEOUT);
    // Shared with the creating function, so that the loop below reads the downloader of the latest
    // try and not of the first.
    const auto transfer = std::make_shared<Shared<MorvekDownloaderBase>>();
    const auto create = [url = std::move(inUrl), transfer](bool fallback) {
        return *transfer = s_requests->downloaderFactory->Get(url, fallback);
    };
    const Task<MorvekHttpResponse> answer =
        sendRequest(create, patience.Token(), Make<RequestContext>(1, ASSET_BUNDLE_RETRY_COUNT, false, true, true));
    size_t received = 0;
    // Each round lasts inPatience. If 4000 bytes are there after the first round, before is 0 and
    // the wait goes on; if it is still 4000 after the second, the transfer is cancelled. Nothing
    // at all in the first round also cancels, since the count starts at 0. The loop then waits on
    // until the task has really ended.
    while (co_await TimeoutWithErrorExceptions(Untyped(answer), inPatience, {}) && !answer.IsDone()) {
        const size_t before = std::exchange(received, (*transfer)->ReceivedBytes());
        if (received == before)
            patience.Cancel();
    }
    try {
        co_return co_await answer;
    } catch (const Cancelled&) {
        // A cancel by the caller goes on as an exception. If it was only the patience that ran
        // out, the caller gets an empty response instead.
        inToken.ThrowIfCancelled();
    }
    co_return MorvekHttpResponse();
}

// A screen may wait for many, one after the other: behind one without an answer, the next is given less time.
Task<MorvekHttpResponse> MorvekAssetBundleHttp::getPicture(std::string inUrl, CancellationToken inToken)
{
    const double patience =
        s_requests->isFileServerSilent ? MorvekWebData::FILE_CHECK_TIMEOUT : MorvekWebData::PICTURE_TIMEOUT;
    const MorvekHttpResponse response = co_await getSilently(std::move(inUrl), patience, inToken);
    inToken.ThrowIfCancelled(); // or whoever has left would go on without the picture
    // An error with a status code, such as 404, shows that the server does answer, so the next
    // picture gets the full time again. Set after the check above, because a cancelled request
    // says nothing about the server.
    s_requests->isFileServerSilent = response.IsAnyError() && response.StatusCode == 0;
    co_return response;
}

// For no longer than other transfers take to tell the player that they are slow. Empty when no answer comes: asking for
// the manifest itself will tell.
Task<std::string> MorvekAssetBundleHttp::downloadManifestHash(CancellationToken inToken)
{
    const MorvekHttpResponse response =
        co_await getSilently(AssetBundleUrlHelper::GetManifestHashUrl(), MorvekWebData::WARNING_TIMEOUT, inToken);
    co_return std::string(response.IsAnyError() ? std::string_view() : AsText(bodyOf(response)));
}

// Takes the stored copy when its hash equals the server's, else the server's manifest. A copy that
// is missing, unreadable, damaged or refused by the reader does not end the call: control falls
// through to the fetch.
Task<> MorvekAssetBundleHttp::DownloadAssetBundleInfoAsync(std::filesystem::path inCachePath, ManifestReader inRead,
                                                           CancellationToken inToken)
{
    const std::string serverHash = co_await downloadManifestHash(inToken);
    if (serverHash == SaveUtill::GetString(AssetBundleStorage::MANIFEST_HASH_KEY, NO_HASH)) {
        if (std::optional<Bytes> copy = loadCachedManifestIfPossible(inCachePath)) {
            const std::string text = co_await decompressData(std::move(*copy), true, inToken);
            if (!text.empty() && readsCopy(inRead, text))
                co_return;
        }
    }

    const MorvekHttpResponse manifest = co_await get(AssetBundleUrlHelper::GetManifestFileUrl(), inToken);
    if (manifest.IsAnyError())
        throw Cancelled(); // the player went back to the title instead
    // Refers into the response, which stays in this coroutine until the bytes have been stored
    // below.
    const Bytes& bytes = bodyOf(manifest);
    const std::string text = co_await decompressData(bytes, false, inToken);
    inToken.ThrowIfCancelled(); // or the empty text would count as a failure
    inRead(text);
    // The reader has accepted the text by now; had it thrown, the stored copy and hash would be
    // untouched. Without a hash from the server there is nothing to store beside the copy, so the
    // old pair is left alone.
    if (!serverHash.empty())
        keepManifest(inCachePath, bytes, serverHash);
}

Task<std::string> MorvekAssetBundleHttp::DownloadMasterDataAsync(std::string inUrl, CancellationToken inToken)
{
    const MorvekHttpResponse response = co_await get(inUrl, inToken);
    if (response.IsAnyError())
        throw Cancelled(); // the player went back to the title instead
    // A frame has no time for files of this size.
    const auto result = std::make_shared<DataOperationResult<std::string>>();
    // The worker gets its own copy of the body and a share of the result, so neither depends on
    // this coroutine's frame while it runs.
    co_await RunOnWorker(
        [result, body = bodyOf(response)] { MorvekRequestUtils::DecompressAndDecryptResponseSafe(body, *result); });
    // Leaves before anything is stored, so data that can't be decoded does not replace what the
    // device already has.
    if (!result->IsSuccess())
        co_return std::string();
    // The file's name picks the key: "t_item" goes under the one for text master data, "item"
    // under the other.
    const std::string key = MasterDataManager::GetMasterDataKeyName(fileNameOf(inUrl).starts_with("t_")
                                                                        ? GameDataManager::SAVE_KEY_NAME_TEXT_MASTERDATA
                                                                        : GameDataManager::SAVE_KEY_NAME_MASTERDATA);
    MasterDataManager::DeleteMasterData(key);
    // The body is stored as it came, still compressed and encrypted; only the returned text is
    // decoded. Whoever loads it must decode it again.
    MasterDataManager::SaveMasterData(key, bodyOf(response));
    co_return std::move(result->Data);
}

// The bytes are not checked to be a picture; DownloadSpriteAsync finds that out by decoding them.
Task<std::optional<Bytes>> MorvekAssetBundleHttp::DownloadSpriteBytes(std::string inUrl, CancellationToken inToken)
{
    const MorvekHttpResponse response = co_await getPicture(std::move(inUrl), std::move(inToken));
    co_return response.IsAnyError() ? std::nullopt : std::optional(bodyOf(response));
}

Task<Ref<Sprite>> MorvekAssetBundleHttp::DownloadSpriteAsync(std::string inUrl, CancellationToken inToken)
{
    // The URL is copied here, not moved, because its file name is needed below to name the sprite.
    const MorvekHttpResponse response = co_await getPicture(inUrl, inToken);
    if (response.IsAnyError())
        co_return Ref<Sprite>();
    const Ref<Sprite> sprite = convertResponseToSprite(bodyOf(response), fileNameOf(inUrl));
    // An answer came, but its bytes are no picture. The response's details go into the message,
    // and if the report comes back, the caller gets an empty reference.
    if (!sprite) {
        ExceptionMessage message = ExceptionMessage::CreateCustom(1, CLASS_NAME, "texture2D.LoadImage failed");
        co_await Extension::AddFromMorvekHttpResponse(message, response).ThrowAsClientExceptionAsync(inToken);
    }
    co_return sprite;
}

Task<> MorvekAssetBundleHttp::DownloadAssetBundles(BundleInfos inBundleInfos, Shared<AssetBundleStorage> inStorage,
                                                   int inMaxDownloads,
                                                   std::shared_ptr<AssetBundleManagerProgress> inProgress,
                                                   CancellationToken inToken)
{
    // The factory is dereferenced here, so it must exist even when the list of bundles is empty.
    // The pool is held by this coroutine until Run has ended.
    const auto pool = Make<BundleDownloadPool>(std::move(inBundleInfos), std::move(inStorage), std::move(inProgress),
                                               *s_requests->downloaderFactory);
    co_await pool->Run(inMaxDownloads, std::move(inToken));
}

}
