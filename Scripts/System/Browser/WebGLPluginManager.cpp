/*
 * Carries logins and posts between the game and the hosting page, whose answers arrive through
 * callbacks. These write into static state or the running Post, which coroutines poll frame by
 * frame until an answer or the time limit comes. GetLoginResult and PostRequestAsync clear the
 * response text, ask the page, wait, store the reply and have it checked; after that
 * GetResponseData can read it. PostRequest goes its own way without waiting: its reply leads to a
 * callback with true, or to one error report and then false.
 */
#include "Scripts/System/Browser/WebGLPluginManager.h"

#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Tasks/AsyncAwaiter.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Errors/ErrorPopupMessage.h"
#include "Scripts/System/Errors/ExceptionMessage.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Requests/UrlUtil.h"

namespace Morvek {

VIEW(WebGLPluginManager)

namespace {

// The first send counts too, so retryCount runs from 0 to 4 while sending.
constexpr int MAX_SENDS = 5;
constexpr double SECONDS_A_RETRY = 0.7;
constexpr int CODE_POST_FAILED = 1000;
constexpr int CODE_REPORT_FAILED = 401000;
constexpr int CODE_INVALID_JSON = 400001;

// A post through the page, for as long as somebody waits for it.
struct Post {
    std::string url;
    std::string reply;
    bool isSuccessMakeRequest = false;
    int retryCount = 0;
    // Set by the error callback to end the wait while reply is still empty; cleared before each
    // send.
    bool isRetry = false;

    // Also when the page has called an empty reply a success.
    void GiveUp()
    {
        reply = WebGLPluginManager::TIMEOUT;
        // An empty success leaves reply empty, so the wait goes on to its limit with this flag
        // true. Left so, PostRequestAsync would take "timeout" for a reply and parse it.
        isSuccessMakeRequest = false;
    }
};

struct PageReplies {
    std::string responseText;
    std::optional<std::string> loginResponse;
    // Weak, so that the slot frees itself when the PostRequestAsync that owns the post ends, also
    // by an exception.
    std::weak_ptr<Post> post; // one at a time
    std::function<void(bool)> requestCallback;
    std::string vyrGamesId;
};
Static<PageReplies> s_pageReplies;

std::string toJson(const FormFields& inFields)
{
    JsonValue object;
    for (const auto& [name, value] : inFields)
        object.Set(name, value);
    // The object stays null until the first Set, so no fields at all must be turned into "{}" by
    // hand.
    return object.IsNull() ? "{}" : object.Write();
}

// The page hands texts on as they stand in its own script.
std::string unescapeMakeRequestResponse(std::string_view inText)
{
    const size_t first = std::min(inText.find_first_not_of('"'), inText.size());
    // For "{\"a\":1}" with its outer quotes, first is 1 and the last other character is at 9, so 9
    // characters remain, and the replacements below make {"a":1} of them. In a text of nothing but
    // quotes, first is the size and the result is empty.
    const std::string_view inner = inText.substr(first, inText.find_last_not_of('"') + 1 - first);
    return Strings::Replace(Strings::Replace(inner, "\\\"", "\""), "\\\\/", "/");
}

// Returns nothing to tell an answer from a timeout, so inGiveUp must leave a mark that the caller
// recognises. The answer is looked for before the first frame passes, so a page that replies
// inside the call costs no wait.
Task<> waitForPage(std::function<bool()> inIsAnswered, std::function<void()> inGiveUp, CancellationToken inToken)
{
    const double start = Time::Now();
    TakeTimeNotice notice;
    while (!inIsAnswered()) {
        const double passed = Time::Now() - start;
        notice.ShowAfter(RequestManager::TAKE_TIME_SECOND, passed);
        if (passed >= RequestManager::TIMEOUT_SECOND) {
            inGiveUp();
            co_return;
        }
        co_await NextFrame(inToken);
    }
}

Task<> checkReply(JsonValue inReply, CancellationToken inToken)
{
    return RequestManager::Instance()->CheckResponseStatus(std::move(inReply))->WaitForDone(inToken);
}

void LoginCompleteCallback(std::string inReply) { s_pageReplies->loginResponse = std::move(inReply); }
void GetVyrGamesIdCallback(std::string inId) { s_pageReplies->vyrGamesId = std::move(inId); }

void onRequestSuccessCallback(Post& ioPost, const std::string& inText)
{
    ioPost.reply = unescapeMakeRequestResponse(inText);
    ioPost.isSuccessMakeRequest = true;
}

void onRequestErrorCallback(Post& ioPost, const std::string& inText)
{
    const std::string text = unescapeMakeRequestResponse(inText);
    // Up to the fourth send, an error asks for another try. An empty text does so on the fifth as
    // well: stored as the reply, it would look like no answer and keep waitForPage running to its
    // limit. The count then reaches 5 and ends the loop.
    if (ioPost.reply.empty() && (text.empty() || ioPost.retryCount < MAX_SENDS - 1))
        ioPost.isRetry = true;
    else
        ioPost.reply = text;
}

// An answer that comes when nobody waits for it any more is left out.
IHostingPage::TextCallback listen(std::weak_ptr<Post> inPost, void (*inCallback)(Post&, const std::string&))
{
    // The page may hold this callback for long. A shared pointer in it would keep the post alive
    // and make PostRequestAsync turn away later posts.
    return [post = std::move(inPost), inCallback](const std::string& text) {
        if (const auto running = post.lock(); running && running->reply != WebGLPluginManager::TIMEOUT)
            inCallback(*running, text);
    };
}

FormFields makeReport(int inCode, const std::string& inMessage)
{
    FormFields report = ExceptionSender::CreateErrorReportParameter(inCode, inMessage, {});
    RequestManager::Instance()->SetupParam(report);
    return report;
}

FormFields makeInvalidJsonReport(const std::string& inReply, const std::exception_ptr& inFailure,
                                 ExceptionMessage::Place inPlace = ExceptionMessage::Place::Here())
{
    ExceptionMessage message = ExceptionMessage::Create(1, inFailure, "RequestManager", {}, inPlace);
    RequestManager::AddEndOfReply(message, inReply);
    message.Add("ResponseLength (Text", Strings::ToCharacters(inReply).size());
    return makeReport(CODE_INVALID_JSON,
                      "Invalid Json at WebGL PostRequest.\n" + message.AsRequestException().ErrorMessage());
}

// The report that a reply calls for, if any.
Task<std::optional<FormFields>> processReceivedInfo(std::string inReply, bool inIsSuccess)
{
    if (!inIsSuccess)
        co_return makeReport(CODE_REPORT_FAILED, "Error at WebGL PostRequest.");
    // A success without content has nothing to parse or check, and counts as sent.
    if (inReply.empty())
        co_return std::nullopt;
    JsonValue json;
    try {
        json = JsonValue::Parse(inReply);
    } catch (const JsonException&) {
        co_return makeInvalidJsonReport(inReply, std::current_exception());
    }
    // PostRequest is static, so its reply may come when there is no manager; the check then runs
    // with an empty token.
    const Ref<WebGLPluginManager> bridge = WebGLPluginManager::Instance();
    if (!json.IsNull())
        co_await checkReply(std::move(json), bridge ? bridge->DestroyToken() : CancellationToken());
    co_return std::nullopt;
}

void completeRequest(bool inIsSent)
{
    // Taken out before the call, so it runs once, and a callback that starts a new PostRequest
    // doesn't lose the one it has just stored.
    if (const auto callback = std::exchange(s_pageReplies->requestCallback, {}))
        callback(inIsSent);
}

Task<> SendErrorReportCompleteCallback(std::string inReply, bool inIsSuccess)
{
    // The returned report is dropped on purpose: sending it would let a failing report address
    // cause report after report.
    co_await processReceivedInfo(std::move(inReply), inIsSuccess);
    completeRequest(false);
}

Task<> PostRequestCompleteCallback(std::string inReply, bool inIsSuccess)
{
    const std::optional<FormFields> report = co_await processReceivedInfo(std::move(inReply), inIsSuccess);
    if (!report) {
        completeRequest(true);
        co_return;
    }
    const std::string url =
        RequestManager::Instance()->AppUrl + "/error/client_report?uid=" + PlayerData::Current().UID;
    IHostingPage::Current().JSPostRequestAjax(url, toJson(*report), [](std::string reply, bool isSuccess) {
        SendErrorReportCompleteCallback(std::move(reply), isSuccess).Forget();
    });
}

void CacheClearCallbackComplete(const std::function<void()>& inOnCleared, bool inIsCleared, const std::string& inError)
{
    // On failure the handler is not called; the error goes to ExceptionSender instead.
    if (inIsCleared)
        inOnCleared();
    else
        ExceptionSender::Throw(ClientException("WebGLのキャッシュクリア：" + inError));
}

void privateModeCallbackComplete(const std::function<void()>& inOnCleared, bool inIsPrivate)
{
    if (inIsPrivate)
        inOnCleared();
    else
        IHostingPage::Current().JSCacheClear(std::bind_front(CacheClearCallbackComplete, inOnCleared));
}

}

void WebGLPluginManager::awake()
{
    // The first instance keeps its whole tree through the root. A later one removes just this
    // component and leaves its object in place.
    if (Instance() == this)
        GetGameObject().Root().KeepAcrossScenes();
    else
        Destroy(this);
}

const std::string& WebGLPluginManager::VyrGamesId() { return s_pageReplies->vyrGamesId; }
const std::string& WebGLPluginManager::responseText() { return s_pageReplies->responseText; }

void WebGLPluginManager::TakeVyrGamesIdFromBrowser() { IHostingPage::Current().JSGetVyrGamesId(GetVyrGamesIdCallback); }

Task<> WebGLPluginManager::GetLoginResult(CancellationToken inToken)
{
    const CancellationSource end {inToken, DestroyToken()};
    s_pageReplies->responseText.clear();
    s_pageReplies->loginResponse.reset();
    IHostingPage::Current().JSWebLogin(LoginCompleteCallback);
    co_await waitForPage([] { return s_pageReplies->loginResponse.has_value(); },
                         [] { s_pageReplies->loginResponse = TIMEOUT; }, end.Token());

    const std::string reply = *s_pageReplies->loginResponse;
    if (reply.empty() || reply == "{}" || reply == TIMEOUT) {
        ErrorPopup& popup = MorvekSceneManager::Instance()->ErrorPopup();
        popup.Setup(LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_RETRY_FAIL, ErrorPopup::Type::Notice);
        popup.Enable();
        // This wait may end by cancellation alone. If it returned, the unusable reply would be
        // stored and parsed below.
        co_await Forever(end.Token());
    }
    s_pageReplies->responseText = reply;
    co_await checkReply(JsonValue::Parse(reply), end.Token());
}

Task<> WebGLPluginManager::PostRequestAsync(std::string inUrl, FormFields inFields, CancellationToken inToken)
{
    // A call made while another post is running returns at once and sends nothing.
    if (!s_pageReplies->post.expired())
        co_return;
    const CancellationSource end {inToken, DestroyToken()};
    // Owned by this coroutine. The callbacks hold it weakly, so answers after its end find nothing
    // to write to.
    const auto post = std::make_shared<Post>();
    s_pageReplies->post = post;
    s_pageReplies->responseText.clear();
    post->url = RequestManager::ConvertUri(inUrl);

    const std::string json = toJson(inFields);
    while (post->retryCount < MAX_SENDS) {
        post->isRetry = false;
        IHostingPage::Current().JSPostRequest(post->url, json, listen(post, onRequestSuccessCallback),
                                              listen(post, onRequestErrorCallback));
        co_await waitForPage([post] { return !post->reply.empty() || post->isRetry; }, [post] { post->GiveUp(); },
                             end.Token());
        if (!post->isRetry)
            break;
        ++post->retryCount;
        // The pause grows with each failure: the count is 1 after the first, which gives 2 * 0.7 =
        // 1.4 seconds, then 2.1, 2.8 and 3.5.
        co_await Delay((post->retryCount + 1) * SECONDS_A_RETRY, end.Token());
    }

    if (!post->isSuccessMakeRequest) {
        // For an account address, the reply is kept out of the error text.
        const std::string reply = UrlUtil::IsAccountAddress(post->url) ? "" : post->reply;
        co_await ExceptionSender::ThrowAsync(
            RequestException(CODE_POST_FAILED,
                             Format("[PostRequestAsync]通信が失敗しました - URL:{} - json:{}",
                                    UrlUtil::WithoutSecrets(post->url), reply)),
            end.Token());
    }
    s_pageReplies->responseText = post->reply;
    co_await checkReply(JsonValue::Parse(post->reply), end.Token());
}

void WebGLPluginManager::PostRequest(std::string inUrl, FormFields inFields, std::function<void(bool)> inOnComplete)
{
    // Stored before the post, because the page may answer inside the call and completeRequest
    // takes the callback from here.
    s_pageReplies->requestCallback = std::move(inOnComplete);
    IHostingPage::Current().JSPostRequestAjax(
        std::move(inUrl), toJson(inFields),
        [](std::string reply, bool isSuccess) { PostRequestCompleteCallback(std::move(reply), isSuccess).Forget(); });
}

void WebGLPluginManager::InitializeWebGLAudioContext() { IHostingPage::Current().JSSoundInitialize(); }
void WebGLPluginManager::RefreshBrowser() { IHostingPage::Current().JSRefreshWindow(); }

void WebGLPluginManager::OnCacheClear(std::function<void()> inOnCleared)
{
    IHostingPage::Current().JSIsBrowserPrivateMode(
        std::bind_front(privateModeCallbackComplete, std::move(inOnCleared)));
}

}
