/*
 * Sends the game's requests and leads their replies to the callers, one at a time apart from error
 * reports and polls that don't wait. The public calls make a DownloaderMaker with createPost or
 * createGet and pass it to request, which waits for the turn, runs a RequestCycle and gives the
 * text to the caller's reader. The turn is a number in m_sendingTicket, and 0 means that it is
 * free. Replies that a cycle or a poll has read pass through checkResponseStatus, which takes over
 * the token, the clock and the cache version for what comes later.
 */
#include "Scripts/System/Requests/RequestManager.h"

#include "Engine/Core/Strings.h"
#include "Engine/Net/Uri.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Base/Tasks/AsyncAwaiter.h"
#include "Scripts/Base/Tasks/TaskExtensions.h"
#include "Scripts/Base/Utility/JsonUtil.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"
#include "Scripts/System/CacheManager/CacheManager.h"
#include "Scripts/System/Errors/ExceptionMessage.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestCycle.h"
#include "Scripts/System/Requests/RequestSpinner.h"
#include "Scripts/System/Requests/ResponseStatusRouter.h"
#include "Scripts/System/Requests/UrlUtil.h"
#include "Scripts/System/Transport/MorvekDownloaderFactory.h"

namespace Morvek {

VIEW(RequestManager)

namespace {

std::string makeUserAgent()
{
    const char* const pattern =
        DeviceData::IsPlatformIOS() ? "{0}/{1} ({2}; CPU iPhone OS {3})" : "{0}/{1} (Linux; U; {3}; {2} -)";
    return Format(pattern, MorvekConf::ApplicationId(), DeviceData::GetClientVersion(), DeviceData::GetDeviceInfo(),
                  DeviceData::GetOperationSystem());
}

void setServerTime(const std::string& inText)
{
    const DateTime now = ReadDateTime(inText);
    PlayerData::Current().ServerTime = now;
    if (const Ref<ApptimeManager> clock = ApptimeManager::Instance())
        clock->SetNow(now);
}

}

// The turn to send. It ends with this object, however a request ends, unless a later request has it by then.
class RequestManager::Ticket {
public:
    // Taking the turn doesn't wait: waitForTurn has to come first, with no suspension between the
    // two, or two requests could pass.
    explicit Ticket(RequestManager& inManager) : m_manager(&inManager), m_number(++inManager.m_lastTicket)
    {
        inManager.m_sendingTicket = m_number;
    }
    Ticket(const Ticket&) = delete;
    ~Ticket()
    {
        // A request doesn't wait for a report, so the turn can change hands while its first holder
        // is still busy. If a report has 7 and a request takes 8, the end of the report finds 8
        // and leaves it; the end of the request sets 0.
        if (m_manager && m_manager->m_sendingTicket == m_number)
            m_manager->m_sendingTicket = 0;
    }

private:
    Ref<RequestManager> m_manager;
    int m_number;
};

RequestManager::RequestManager() = default;
RequestManager::~RequestManager() = default;

void RequestManager::awake()
{
    GetGameObject().Root().KeepAcrossScenes();
    m_downloaderFactory = std::make_unique<MorvekDownloaderFactory>(MorvekDownloaderFactory::CreateDefault());
    if (!DeviceData::IsPlatformWebGL())
        m_userAgentText = makeUserAgent();
}

Task<> RequestManager::waitForTurn(CancellationToken inToken, bool inIsReport) const
{
    // A report waits for whoever has the turn; an ordinary request goes ahead if the holder is a
    // report.
    const auto isTaken = [this, inIsReport] {
        return m_sendingTicket != 0 && (inIsReport || m_sendingTicket != m_reportTicket);
    };
    // Free for a whole frame: after the routine PostRequest, the last reply is read in the frame in which it came.
    const auto isFree = [isTaken, wasFree = false]() mutable {
        // The first look that finds the turn free only remembers it and answers false; the second
        // in a row answers true. If a look in between finds it taken, the counting starts over.
        return std::exchange(wasFree, !isTaken()) && !isTaken();
    };
    // Several may wait for the same turn, and one resumed earlier may have taken it, so it is
    // checked once more.
    while (isTaken())
        co_await WaitUntil(isFree, inToken);
}

Task<> RequestManager::request(DownloaderMaker inMaker, Reader inReader, CancellationToken inToken,
                               RequestFlags inFlags)
{
    const CancellationSource end {inToken, DestroyToken()};
    std::exception_ptr misfit;
    // Keeps what the reader throws away from the cycle, which would otherwise give the request up
    // over it. The caller gets it at the end, when the turn is free again. For a long reply this
    // runs on a worker.
    const auto read = [&](std::string_view reply) {
        try {
            inReader(reply);
        } catch (...) {
            misfit = std::current_exception();
        }
    };
    {
        const bool isReport = Has(inFlags, RequestFlags::ErrorReport);
        std::optional<RequestSpinner> spinner;
        // Made before the wait, so it also covers the time spent waiting for the turn.
        if (!isReport)
            spinner.emplace();
        co_await waitForTurn(end.Token(), isReport);
        const Ticket ticket(*this);
        if (isReport)
            m_reportTicket = m_sendingTicket;
        else
            m_status = -1;
        co_await Make<RequestCycle>(*this, std::move(inMaker), read, end.Token(), inFlags)->Run();
    }
    // The block above has given the turn back by now, which a report would otherwise wait for.
    if (!AppUrl.empty())
        ExceptionSender::SendAccumulateReport(false);
    if (misfit)
        std::rethrow_exception(misfit);
}

Task<JsonValue> RequestManager::requestTree(DownloaderMaker inMaker, CancellationToken inToken, RequestFlags inFlags)
{
    JsonValue tree;
    co_await request(
        std::move(inMaker), [&](std::string_view reply) { tree = JsonValue::Parse(reply); }, inToken, inFlags);
    co_return tree;
}

std::string RequestManager::ConvertUri(std::string_view inAddress)
{
    Uri uri(inAddress);
    uri.scheme = "https";
    uri.path = Strings::Replace(uri.path, "//", "/");
    UrlUtil::Query query = UrlUtil::ParseQueryString(uri.query);
    // Unescaped first because encoding the query escapes it again: %20 would otherwise become
    // %2520.
    for (QueryParam& field : query)
        field.Value = Uri::Unescape(field.Value);
    UrlUtil::SetQueryValue(query, "uid", PlayerData::Current().UID);
    uri.query = UrlUtil::EncodeQueryString(query);
    return uri.TextWithoutPort();
}

void RequestManager::SetupParam(FormFields& ioFields) const
{
    // A field that the caller has set stays, and a second call adds nothing twice.
    const auto addMissing = [&ioFields](const std::string& name, const std::string& value) {
        if (!std::ranges::any_of(ioFields, [&name](const auto& field) { return field.first == name; }))
            ioFields.emplace_back(name, value);
    };
    if (!CookieName.empty())
        addMissing(CookieName, CookieValue);
    if (!m_token.empty())
        addMissing("t", m_token);
}

RequestManager::DownloaderMaker RequestManager::createPost(std::string inPath, std::optional<FormFields> inFields,
                                                           bool inIsFullAddress) const
{
    // Every attempt sends the token of the first one: the server knows a repeated request by it.
    return [=, this, fields = std::move(inFields)](bool useHttpClient) mutable {
        // The token is taken at the first attempt and not when the maker is made, for the request
        // may still have to wait while another reply changes the token. It then stays in the
        // maker's own fields, where later attempts find it.
        if (fields)
            SetupParam(*fields);
        return m_downloaderFactory->Post(ConvertUri(inIsFullAddress ? inPath : AppUrl + inPath),
                                         fields.value_or(FormFields()), useHttpClient);
    };
}

RequestManager::DownloaderMaker RequestManager::createGet(std::string inPath, bool inIsFullAddress) const
{
    return [=, this](bool useHttpClient) {
        const auto downloader =
            m_downloaderFactory->Get(ConvertUri(inIsFullAddress ? inPath : AppUrl + inPath), useHttpClient);
        // setCommonHeaders sets this on the fallback transport only, so a get on the usual one has
        // it from here.
        if (!useHttpClient)
            downloader->SetHeaders("Accept-Language", Localization::CurrentLanguageCode());
        return downloader;
    };
}

void RequestManager::setCommonHeaders(MorvekDownloaderBase& ioDownloader, bool inUseHttpClient) const
{
    if (inUseHttpClient)
        ioDownloader.SetHeaders("Accept-Language", Localization::CurrentLanguageCode());
    if (!DeviceData::IsPlatformWebGL())
        ioDownloader.SetHeaders("User-Agent", m_userAgentText);
}

// The fields are never absent here, so the token goes along even with an empty list.
// PostRequestSimpleAsync can be given none at all and then adds no token.
Task<JsonValue> RequestManager::PostRequestAsync(std::string inPath, CancellationToken inToken, FormFields inFields,
                                                 bool inIsFullAddress, RequestFlags inFlags)
{
    return PostRequestSimpleAsync(std::move(inPath), std::move(inToken), std::move(inFields), inIsFullAddress, inFlags);
}

Task<JsonValue> RequestManager::PostRequestSimpleAsync(std::string inPath, CancellationToken inToken,
                                                       std::optional<FormFields> inFields, bool inIsFullAddress,
                                                       RequestFlags inFlags)
{
    return requestTree(createPost(std::move(inPath), std::move(inFields), inIsFullAddress), std::move(inToken),
                       inFlags);
}

Task<JsonValue> RequestManager::PostRequestWithHeader(std::string inPath, FormFields inHeaders,
                                                      CancellationToken inToken, FormFields inFields,
                                                      bool inIsFullAddress)
{
    const auto post = createPost(std::move(inPath), std::move(inFields), inIsFullAddress);
    auto maker = [post, headers = std::move(inHeaders)](bool useHttpClient) {
        const auto downloader = post(useHttpClient);
        for (const auto& [name, value] : headers)
            downloader->SetHeaders(name, Uri::Escape(value));
        return downloader;
    };
    return requestTree(std::move(maker), std::move(inToken), RequestFlags::None);
}

Task<JsonValue> RequestManager::GetRequestAsync(std::string inPath, CancellationToken inToken, bool inIsFullAddress)
{
    return requestTree(createGet(std::move(inPath), inIsFullAddress), std::move(inToken), RequestFlags::None);
}

Task<> RequestManager::postInto(std::string inPath, CancellationToken inToken, FormFields inFields,
                                bool inIsFullAddress, RequestFlags inFlags, std::vector<const char*> inRequired,
                                Borrowed<const Type> inType, void* outReply)
{
    const auto maker = createPost(std::move(inPath), std::move(inFields), inIsFullAddress);
    const auto read = [&](std::string_view reply) {
        // Checked before ReadInto, so a reply that lacks a key leaves outReply untouched. What is
        // thrown here reaches the caller through request and doesn't cause another attempt.
        if (!inRequired.empty())
            CheckRequired(Json::ReadTop(reply), inRequired);
        Json::ReadInto(reply, inType, outReply);
    };
    co_await request(maker, read, inToken, inFlags);
}

void RequestManager::CheckRequired(const JsonValue& inReply, std::span<const char* const> inRequired)
{
    // Null, a number or a text under the key counts as lacking; an empty object or list is enough.
    for (const char* const key : inRequired) {
        if (!inReply[key].IsObject() && !inReply[key].IsList())
            throw JsonException(Format("The reply lacks \"{}\"", key));
    }
}

// Makes a single attempt without a cycle, so a failed one isn't repeated and leaves outReply as it
// was. Only when inWaitsForRequest is set does it take the turn and hold it to the end; otherwise
// it runs beside whatever is being sent.
Task<> RequestManager::pollInto(std::string inPath, FormFields inFields, bool inWaitsForRequest,
                                CancellationToken inToken, Borrowed<const Type> inType, void* outReply)
{
    const CancellationSource end {inToken, DestroyToken()};
    std::optional<Ticket> ticket;
    if (inWaitsForRequest) {
        co_await waitForTurn(end.Token());
        ticket.emplace(*this);
    }
    const bool usesHttpClient = AlwaysUseHttpClient || UseHttpClientForRequest;
    const auto downloader = createPost(std::move(inPath), std::move(inFields), false)(usesHttpClient);
    setCommonHeaders(*downloader, usesHttpClient);
    if (ticket)
        downloader->SetTimeout(TAKE_TIME_SECOND); // what the player does waits for it
    const MorvekHttpResponse response = co_await downloader->Send(end.Token());
    end.Token().ThrowIfCancelled();
    if (!response.IsAnyError()) {
        const auto body = response.GetContentAs<ResponseContentBuffer>();
        co_await checkResponseStatus(Json::ReadTop(body->Text()), end.Token());
        Json::ReadInto(body->Text(), inType, outReply);
    }
}

Routine RequestManager::PostRequest(std::string inPath, FormFields inFields, bool inIsFullAddress, RequestFlags inFlags)
{
    return PostRequestSimple(std::move(inPath), std::move(inFields), inIsFullAddress, inFlags);
}

Routine RequestManager::PostRequestSimple(std::string inPath, std::optional<FormFields> inFields, bool inIsFullAddress,
                                          RequestFlags inFlags)
{
    // A routine hands back no reply: it is read afterwards with GetResponseData, from m_lastReply,
    // which the next request may drop.
    return ToMorvekCoroutine(Untyped(
        PostRequestSimpleAsync(std::move(inPath), DestroyToken(), std::move(inFields), inIsFullAddress, inFlags)));
}

Routine RequestManager::GetRequest(std::string inPath, bool inIsFullAddress)
{
    return ToMorvekCoroutine(Untyped(GetRequestAsync(std::move(inPath), DestroyToken(), inIsFullAddress)));
}

JsonValue RequestManager::GetResponseData() { return JsonValue::TryParse(GetRawResponseData()).value_or(JsonValue()); }

std::string RequestManager::GetRawResponseData()
{
    const std::string text(m_lastReply ? m_lastReply->Text() : "");
    if (text.empty())
        ExceptionSender::Throw(ServerException(99999));
    return text;
}

void RequestManager::AddEndOfReply(ExceptionMessage& ioMessage, std::string_view inText)
{
    const std::u32string characters = Strings::ToCharacters(inText);
    // At most the whole length is taken off, so a short text starts at 0 instead of wrapping below
    // it. Counted in characters, so that none is cut in its middle.
    const size_t start = characters.size() - std::min(characters.size(), EXCEPTION_RESPONSE_LEN);
    ioMessage.Add(Format("Json (last {} letters)", EXCEPTION_RESPONSE_LEN),
                  Strings::FromCharacters(std::u32string_view(characters).substr(start)));
}

void RequestManager::InitializeSending(bool inStopsRoutines)
{
    // A request still under way isn't cancelled by this. Its number no longer matches, so when it
    // ends it leaves alone a turn taken since.
    m_sendingTicket = 0;
    if (inStopsRoutines)
        StopRoutines();
}

void RequestManager::PostErrorReport(FormFields inFields, bool inIsFullAddress, RequestFlags inFlags)
{
    constexpr const char* PATH = "/error/client_report";
    if (!DeviceData::IsPlatformWebGL()) {
        PostRequestAsync(PATH, DestroyToken(), std::move(inFields), inIsFullAddress,
                         inFlags | RequestFlags::ErrorReport)
            .Forget();
        return;
    }
    // The plugin sends without createPost and ConvertUri, so the token and the uid are added here.
    SetupParam(inFields);
    m_sendingTicket = m_reportTicket = ++m_lastTicket;
    // May be called when this object is gone or a later request has the turn; then nothing is
    // changed. Until then ordinary requests still pass, since the number is a report's.
    const auto endTurn = [self = Ref(this), ticket = m_sendingTicket](bool) {
        if (self && self->m_sendingTicket == ticket)
            self->m_sendingTicket = 0;
    };
    WebGLPluginManager::PostRequest(AppUrl + PATH + "?uid=" + PlayerData::Current().UID, std::move(inFields), endTurn);
}

Shared<IAsyncAwaiter> RequestManager::CheckResponseStatus(JsonValue inReply)
{
    const auto awaiter = Make<AsyncAwaiter>();
    checkAndTell(std::move(inReply), awaiter).Forget();
    return awaiter;
}

Task<> RequestManager::checkAndTell(JsonValue inReply, Shared<AsyncAwaiter> inAwaiter)
{
    std::exception_ptr failure;
    try {
        co_await checkResponseStatus(std::move(inReply), DestroyToken());
    } catch (const Cancelled&) {
        throw; // it never ended
    } catch (...) {
        // Kept until SetDone has run, so that whoever waits for the awaiter goes on even after a
        // failure.
        failure = std::current_exception();
    }
    inAwaiter->SetDone();
    if (failure)
        std::rethrow_exception(failure);
}

Task<> RequestManager::checkResponseStatus(JsonValue inReply, CancellationToken inToken)
{
    // Token, time and cache version are taken before the status is looked at, so they hold even
    // from a reply that tells of an error.
    if (inReply.Contains("t"))
        m_token = inReply["t"].ToText();
    if (inReply.Contains("now"))
        setServerTime(inReply["now"].ToText());
    if (const Ref<CacheManager> cache = CacheManager::Instance(); cache && inReply.Contains("ev"))
        cache->SetCacheVer(inReply["ev"].ToText());
    // m_status stays as it was; for a cycle, takeReply has set it to STATUS_NONE beforehand.
    if (!inReply.Contains("status"))
        co_return;
    m_status = JsonUtil::toInt(inReply["status"]);
    if (m_status == STATUS_NONE)
        co_return;
    MorvekSceneManager::Instance()->StopLoadingIcon(LoadingCallPlace::Request);
    // Routines that wait for this reply must not go on as if it had succeeded.
    StopRoutines();
    co_await ResponseStatusRouter::LeadOut(m_status, inToken);
}

}
