/*
 * Sends one request again and again until its reply has been read, it is cancelled or it is given
 * up. Run makes a new downloader for each attempt, and processingRequest waits for it and passes
 * the outcome to takeReply, handleTimeout or handleError. These either return, whereupon Run goes
 * round again, or set m_isOver. The count of retries and the choice of transport live in the
 * object, so what one attempt meets steers the next.
 */
#include "Scripts/System/Requests/RequestCycle.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/System/Errors/ErrorPopupMessage.h"
#include "Scripts/System/Errors/ExceptionMessage.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Requests/UrlUtil.h"
#include "Scripts/System/Transport/MorvekDownloaderBase.h"

namespace Morvek {

namespace {

// Seconds before the next attempt, by the number of failures in a row.
constexpr std::array m_retryInternetConnectionList {0.0, 5.0, 5.0, 5.0, 5.0};
// Both lists are indexed by m_numRetries, so each needs at least MAX_RETRIES entries. The first
// entry serves the first attempt after a change of transport, when the count is back at 0.
constexpr std::array m_retryNormalErrorList {0.0, 0.5, 1.0, 1.5, 2.0};
constexpr double QUEST_MAP_FACTOR = 1.5;

// What the messages of connection failures hold.
constexpr std::string_view INTERNET_NOT_AVAILABLE = "No Internet Connection";
constexpr std::string_view INTERNET_RESOLVE_HOST = "Cannot resolve destination host";
constexpr std::string_view INTERNET_CONNECT_HOST = "Cannot connect to destination host";
constexpr std::string_view INTERNET_NAME_RESOLUTION_FAIL = "NameResolutionFailure";
constexpr std::string_view INTERNET_CONNECTION_FAILURE_UNREACHABLE = "ConnectFailure (Network is unreachable)";

constexpr int HTTP_REQUEST_TIMEOUT = 408;

// Shorter ones are read at once: that takes less time than to wait for a thread.
constexpr int64_t LONG_REPLY = 64 * 1024;

bool isConnectionFailure(std::string_view inMessage)
{
    for (const std::string_view marker : {INTERNET_NOT_AVAILABLE, INTERNET_RESOLVE_HOST, INTERNET_CONNECT_HOST,
                                          INTERNET_NAME_RESOLUTION_FAIL, INTERNET_CONNECTION_FAILURE_UNREACHABLE}) {
        if (inMessage.contains(marker))
            return true;
    }
    return false;
}

}

RequestCycle::RequestCycle(RequestManager& inManager, InstantiateRequestAction inInstantiate, Reader inReader,
                           CancellationToken inToken, RequestFlags inFlags)
    : m_manager(&inManager), m_instantiate(std::move(inInstantiate)), m_reader(std::move(inReader)),
      m_token(std::move(inToken)), m_flags(inFlags), m_startTime(Time::Scaled())
{
    // Each request starts on the usual transport again unless the fallback has become permanent.
    // What the request before it had switched to is forgotten here.
    setHttpClient(inManager.AlwaysUseHttpClient);
}

bool RequestCycle::isErrorReport() const { return Has(m_flags, RequestFlags::ErrorReport); }

void RequestCycle::setHttpClient(bool inIsUsed)
{
    m_usesHttpClient = inIsUsed;
    // The manager's copy is for pollInto, which sends without a cycle and follows the transport of
    // the latest request.
    m_manager->UseHttpClientForRequest = inIsUsed;
}

Task<> RequestCycle::Run()
{
    while (!m_isOver) {
        Shared<MorvekDownloaderBase> downloader;
        std::exception_ptr failure;
        try {
            // AlwaysUseHttpClient is read anew for each attempt, as another request may have set
            // it since this one was made.
            const bool usesHttpClient = m_usesHttpClient || m_manager->AlwaysUseHttpClient;
            downloader = m_instantiate(usesHttpClient);
            m_manager->setCommonHeaders(*downloader, usesHttpClient);
            co_await processingRequest(downloader);
        } catch (const Cancelled&) {
            throw;
        } catch (...) {
            failure = std::current_exception();
        }
        // Whatever the attempt threw, other than a cancellation, ends the request without another
        // try. It is handled here because a catch block can't contain co_await.
        if (failure)
            co_await giveUp(
                std::make_shared<ClientException>(createSpecificException("requestのcatch", downloader.Get(), failure)),
                PlacesOfFailure(failure));
        if (downloader)
            downloader->Dispose();
    }
}

Task<> RequestCycle::processingRequest(Shared<MorvekDownloaderBase> inDownloader)
{
    // The last reply is dropped before sending, so that GetRawResponseData can't hand out an older
    // one if this request fails. With IgnoreResponse the older one stays.
    if (!Has(m_flags, RequestFlags::IgnoreResponse))
        m_manager->m_lastReply.reset();
    inDownloader->SetTimeout(RequestManager::TIMEOUT_SECOND);
    // Not awaited, since waitForEnd has to look every frame whether the notice about the long wait
    // is due.
    inDownloader->Send(m_token).Forget();
    co_await waitForEnd(inDownloader);

    const MorvekHttpResponse& response = inDownloader->Response();
    // An error report has no player to ask, so its own timeout counts as an ordinary failure and
    // goes to handleError.
    const bool isLate = response.ErrorMessage == MorvekWebData::REQUEST_ERROR_TIMEOUT && !isErrorReport();
    if (!response.IsAnyError()) {
        co_await takeReply(inDownloader);
    } else if (isLate || response.StatusCode == HTTP_REQUEST_TIMEOUT) {
        co_await handleTimeout();
        inDownloader->Abort();
    } else {
        co_await handleError(response, inDownloader->URL);
    }
}

Task<> RequestCycle::waitForEnd(Shared<MorvekDownloaderBase> inDownloader) const
{
    TakeTimeNotice notice;
    while (!inDownloader->IsDone()) {
        if (!isErrorReport())
            notice.ShowAfter(RequestManager::TAKE_TIME_SECOND, inDownloader->TimeSinceSend());
        co_await NextFrame(m_token);
    }
}

Task<> RequestCycle::handleTimeout()
{
    co_await checkRetryable();
    // giveUp comes back for an error report, which must not go on to the question.
    if (m_isOver)
        co_return;
    co_await waitForRetryButtonOnClick();
    co_await checkRetryable(); // the player may have thought it over for long
}

Task<> RequestCycle::checkRetryable()
{
    // Counted from the constructor, so the attempts, the waits between them and the player's
    // thinking share one limit. Below it nothing happens and the next attempt may go out.
    if (Time::Scaled() - m_startTime < RequestManager::RETRIABLE_SECOND)
        co_return;
    co_await giveUp(std::make_shared<RequestException>(HTTP_REQUEST_TIMEOUT, MorvekWebData::REQUEST_ERROR_TIMEOUT,
                                                       LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_RETRY_FAIL));
}

Task<> RequestCycle::waitForRetryButtonOnClick() const
{
    // A failure that shows holds the only way out: the question must not take its place.
    if (ErrorPopupMessage::IsPopupActive())
        co_await WaitUntil([] { return !ErrorPopupMessage::IsPopupActive(); }, m_token);
    const ErrorPopupMessage question(LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_RETRY, ErrorPopup::Type::Retry);
    // Shared, because the button may keep its handler after a cancellation has ended this task and
    // its locals.
    const auto isPressed = std::make_shared<bool>(false);
    MorvekSceneManager::Instance()->ErrorPopup().SetRetryButtonOnClick([isPressed] { *isPressed = true; });
    co_await WaitUntil([isPressed] { return *isPressed; }, m_token);
}

// Failures are met in stages. First the same transport is tried until the count reaches
// MAX_RETRIES; then the usual transport gives way to the fallback with a fresh count. When the
// fallback has used up its count as well, a lost connection leads to the question to the player,
// and anything else is given up.
Task<> RequestCycle::handleError(MorvekHttpResponse inResponse, std::string inUrl)
{
    if (++m_numRetries < RequestManager::MAX_RETRIES) {
        co_await waitBeforeRetry(inResponse.ErrorMessage);
        co_return;
    }
    if (m_usesHttpClient && isErrorReport()) {
        m_isOver = true; // nobody waits for it
        co_return;
    }
    if (m_usesHttpClient && isConnectionFailure(inResponse.ErrorMessage)) { // a network may come back
        // The count starts anew, so that after the player's press the fallback gets all its
        // attempts again.
        m_numRetries = 0;
        co_await handleTimeout();
        co_return;
    }

    const std::string text =
        Format("[ErrorMessage]{}[URL]{}[ErrorType]{}[HttpStatusCode]{}",
               inResponse.ErrorMessage.empty() ? "Null" : inResponse.ErrorMessage, UrlUtil::WithoutSecrets(inUrl),
               EnumName(inResponse.Status), HttpStatusName(inResponse.StatusCode));
    // Error reports on the fallback have left above, so giveUp doesn't come back here, and what
    // follows runs on the usual transport only.
    if (m_usesHttpClient)
        co_await giveUp(std::make_shared<RequestException>(inResponse.StatusCode, text));

    // A report that fails must not bring forth another report.
    if (!isErrorReport())
        ExceptionSender::Throw(ClientException(4, text), false, !Has(m_flags, RequestFlags::DontStoreFallbackReport));
    setHttpClient(true);
    if (Has(m_flags, RequestFlags::FallbackIsPermanent))
        m_manager->AlwaysUseHttpClient = true;
    m_numRetries = 0;
    co_await waitBeforeRetry(inResponse.ErrorMessage);
}

Task<> RequestCycle::waitBeforeRetry(std::string inErrorMessage) const
{
    const bool isConnection = isConnectionFailure(inErrorMessage);
    double seconds = (isConnection ? m_retryInternetConnectionList : m_retryNormalErrorList)[size_t(m_numRetries)];
    if (isConnection && MorvekSceneManager::Instance()->CurrentSceneName == SceneData::SCENE_QUESTMAP)
        seconds *= QUEST_MAP_FACTOR;
    if (seconds > 0)
        co_await Delay(seconds, m_token);
}

Task<> RequestCycle::takeReply(Shared<MorvekDownloaderBase> inDownloader)
{
    const auto reply = inDownloader->Response().GetContentAs<ResponseContentBuffer>();
    JsonValue top;
    std::exception_ptr failure;
    // May run on a worker, so it works only on the reply and on locals, which stay alive while
    // this task is suspended.
    const auto read = [&] {
        try {
            // Read before m_reader, so that a reply that isn't JSON fails here. The reader that
            // RequestManager::request passes keeps its own exceptions back, and so a reply of the
            // wrong shape isn't reported as broken.
            top = Json::ReadTop(reply->Text());
            m_reader(reply->Text());
        } catch (const JsonException&) {
            failure = std::current_exception();
        }
    };
    if (reply->Length() < LONG_REPLY) {
        read();
    } else {
        co_await RunOnWorker(read);
        if (!m_manager || (failure && m_token.IsCancelled())) // the game has started over, or nobody waits
            throw Cancelled();
    }
    // Set before checkResponseStatus, which leaves the status alone when the reply has none.
    m_manager->m_status = RequestManager::STATUS_NONE;
    // The server has answered, so whatever follows doesn't send the request again.
    m_isOver = true;
    if (failure) {
        co_await throwJsonParseException(inDownloader, failure);
        co_return;
    }
    co_await m_manager->checkResponseStatus(std::move(top), m_token);
    m_token.ThrowIfCancelled(); // its token and clock hold for the next request all the same
    if (!Has(m_flags, RequestFlags::IgnoreResponse))
        m_manager->m_lastReply = reply;
}

Task<> RequestCycle::throwJsonParseException(Shared<MorvekDownloaderBase> inDownloader, std::exception_ptr inFailure)
{
    ExceptionMessage message = ExceptionMessage::Create(1, inFailure, "RequestManager");
    if (!UrlUtil::IsAccountAddress(inDownloader->URL))
        RequestManager::AddEndOfReply(message, inDownloader->Response().GetContentAs<ResponseContentBuffer>()->Text());
    addCommonExceptionMessageInfo(message, inDownloader.Get());
    co_await giveUp(std::make_shared<RequestException>(message.AsRequestException()));
}

ClientException RequestCycle::createSpecificException(std::string_view inCustom,
                                                      const MorvekDownloaderBase* inDownloader,
                                                      const std::exception_ptr& inFailure) const
{
    ExceptionMessage message = ExceptionMessage::Create(
        0, inFailure, "RequestManager", Format("createSpecificExceptionのエラーが発生しました。{}", inCustom));
    addCommonExceptionMessageInfo(message, inDownloader);
    return message.AsClientException();
}

Task<> RequestCycle::giveUp(std::shared_ptr<const MorvekException> inException, std::string inStackTrace)
{
    // Set first, as this returns for an error report and Run must then stop.
    m_isOver = true;
    if (isErrorReport()) {
        ExceptionSender::Throw(*inException, true, false, std::move(inStackTrace));
        co_return;
    }
    MorvekSceneManager::Instance()->StopLoadingIcon(LoadingCallPlace::Request);
    co_await ExceptionSender::ThrowAsync(inException, m_token, true, false, std::move(inStackTrace));
}

void RequestCycle::addCommonExceptionMessageInfo(ExceptionMessage& ioMessage,
                                                 const MorvekDownloaderBase* inDownloader) const
{
    ioMessage.AddRange({{"WebRequest あり", inDownloader != nullptr},
                        {"isHttpClient", m_manager->AlwaysUseHttpClient},
                        {"Retries", m_numRetries}});
    // None when m_instantiate failed before it returned one.
    if (!inDownloader)
        return;
    const MorvekHttpResponse& response = inDownloader->Response();
    const auto body = response.GetContentAs<ResponseContentBuffer>();
    ioMessage.AddRange({
        {"WebRequestType", inDownloader->ClassName()},
        {"IsError (WebRequest)", response.IsAnyError()},
        {"ErrorString (WebRequest)", response.ErrorMessage},
        {"ErrorType (WebRequest)", EnumName(response.Status)},
        {"StatusCode", HttpStatusName(response.StatusCode)},
        {"ResponseLength (Data)",
         response.Content ? std::optional(std::to_string(response.Content->Length())) : std::nullopt},
        {"ResponseLength (Text", Strings::ToCharacters(body ? body->Text() : "").size()},
        {"URL", UrlUtil::WithoutSecrets(inDownloader->URL)},
        {"Internal Error", response.Exception ? std::optional(response.ErrorMessage) : std::nullopt},
    });
}

}
