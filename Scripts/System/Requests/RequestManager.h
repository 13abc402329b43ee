#pragma once

#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Morvek {

class AsyncAwaiter;
class ExceptionMessage;
class IAsyncAwaiter;
class MorvekDownloaderBase;
class MorvekDownloaderFactory;
class ResponseContentBuffer;

enum class RequestFlags {
    None = 0,
    FallbackIsPermanent = 1,     // a switch to the other transport holds for all later requests
    IgnoreResponse = 2,          // the last stored reply stays readable
    DontStoreFallbackReport = 4, // the report of a switch goes out at once
    ErrorReport = 8,             // nobody waits for it: no spinner, no notices, no reports and no failure of its own
};
constexpr RequestFlags operator|(RequestFlags inA, RequestFlags inB) { return RequestFlags(int(inA) | int(inB)); }
constexpr bool Has(RequestFlags inFlags, RequestFlags inOne) { return (int(inFlags) & int(inOne)) != 0; }

// The one way to the game server. One request at a time; each is repeated by fixed rules until it has its reply.
//     const auto reply = co_await RequestManager::Instance()->PostRequestAsync<ItemApi>(
//         "/item/use", inToken, {{"consumable_id", "13"}});
// A failure that the player must see never comes back to the caller: the error popup leads out of the game's flow.
class RequestManager final : public SingletonMonoBehaviour<RequestManager> {
    COMPONENT(RequestManager, Component)
public:
    static constexpr int TIMEOUT_SECOND = 60;
    static constexpr double TAKE_TIME_SECOND = 10;
    static constexpr double RETRIABLE_SECOND = 300;
    static constexpr int MAX_RETRIES = 5;
    static constexpr size_t EXCEPTION_RESPONSE_LEN = 50;

    static constexpr int STATUS_NONE = 0;
    static constexpr int STATUS_TOKEN_ERROR = 1;
    static constexpr int STAUTS_DATA_ERROR = 2;
    static constexpr int STATUS_RESOURCE_UPDATE = 96;
    static constexpr int STATUS_MAINTENANCE = 97;

    // Addresses of the servers, and the cookie: filled while the game starts, empty before.
    std::string WwwUrl;
    std::string AppUrl;
    std::string StaticUrl;
    std::string CookieName;
    std::string CookieValue;
    bool AlwaysUseHttpClient = false;
    bool UseHttpClientForRequest = false; // by the request in progress

    // The path stands behind AppUrl, unless it is a full address. A reply fails that lacks one of the maps and lists
    // which its record lists as REQUIRED.
    template<class T>
    Task<T> PostRequestAsync(std::string inPath, CancellationToken inToken, FormFields inFields = {},
                             bool inIsFullAddress = false, RequestFlags inFlags = RequestFlags::None)
    {
        const auto reply = Make<ResultState<T>>();
        reply->result.emplace();
        std::vector<const char*> required;
        if constexpr (requires { T::REQUIRED; })
            required.assign(T::REQUIRED.begin(), T::REQUIRED.end());
        const Task<> request = postInto(std::move(inPath), std::move(inToken), std::move(inFields), inIsFullAddress,
                                        inFlags, std::move(required), TypeOf<T>(), &*reply->result);
        FinishAfter(request, [] { }, reply).Forget();
        return Task<T>(reply);
    }
    Task<JsonValue> PostRequestAsync(std::string inPath, CancellationToken inToken, FormFields inFields = {},
                                     bool inIsFullAddress = false, RequestFlags inFlags = RequestFlags::None);
    // Without fields, neither cookie nor token goes along.
    Task<JsonValue> PostRequestSimpleAsync(std::string inPath, CancellationToken inToken,
                                           std::optional<FormFields> inFields = {}, bool inIsFullAddress = false,
                                           RequestFlags inFlags = RequestFlags::None);
    Task<JsonValue> PostRequestWithHeader(std::string inPath, FormFields inHeaders, CancellationToken inToken,
                                          FormFields inFields = {}, bool inIsFullAddress = false);
    Task<JsonValue> GetRequestAsync(std::string inPath, CancellationToken inToken, bool inIsFullAddress = false);

    // One attempt without notices; none when it failed. Runs beside a request, unless it is to wait for it.
    template<class T>
    Task<std::optional<T>> PostPollingRequest(std::string inPath, FormFields inFields, bool inWaitsForRequest,
                                              CancellationToken inToken)
    {
        const auto reply = Make<ResultState<std::optional<T>>>();
        reply->result.emplace();
        const Task<> request = pollInto(std::move(inPath), std::move(inFields), inWaitsForRequest, std::move(inToken),
                                        TypeOf<std::optional<T>>(), &*reply->result);
        FinishAfter(request, [] { }, reply).Forget();
        return Task<std::optional<T>>(reply);
    }

    int GetResponseStatus() const { return m_status; }

    // Lets the next request go out, although one may be stuck.
    void InitializeSending(bool inStopsRoutines);
    void PostErrorReport(FormFields inFields, bool inIsFullAddress, RequestFlags inFlags);
    // For replies that came another way: done when their status lets the game go on.
    Shared<IAsyncAwaiter> CheckResponseStatus(JsonValue inReply);

    // The address as it goes out: https, without a port, and with the user's id.
    static std::string ConvertUri(std::string_view inAddress);
    // Adds the cookie and the token, unless fields of their names are there.
    void SetupParam(FormFields& ioFields) const;

    // For whoever reads a record out of a reply by himself: fails when one of its REQUIRED is missing.
    static void CheckRequired(const JsonValue& inReply, std::span<const char* const> inRequired);

    // What stands in a report of an unreadable reply.
    static void AddEndOfReply(ExceptionMessage& ioMessage, std::string_view inText);

    RequestManager();
    ~RequestManager() override;

    // ---- Names that stay. Nothing here calls them.
    template<class T>
    Task<std::optional<T>> PostPollingRequest(std::string inPath, FormFields inFields, CancellationToken inToken)
    {
        return PostPollingRequest<T>(std::move(inPath), std::move(inFields), false, std::move(inToken));
    }
    // After each of these routines the last reply can be read.
    Routine PostRequest(std::string inPath, FormFields inFields = {}, bool inIsFullAddress = false,
                        RequestFlags inFlags = RequestFlags::None);
    Routine PostRequestSimple(std::string inPath, std::optional<FormFields> inFields = {}, bool inIsFullAddress = false,
                              RequestFlags inFlags = RequestFlags::None);
    Routine GetRequest(std::string inPath, bool inIsFullAddress = false);
    template<class T>
    T GetResponseData()
    {
        const std::string text = GetRawResponseData();
        return text.empty() ? T() : Json::Read<T>(text);
    }
    JsonValue GetResponseData();
    std::string GetRawResponseData(); // reports a failure when there is no reply

protected:
    void awake() override;

private:
    friend class RequestCycle;
    class Ticket;
    using DownloaderMaker = std::function<Shared<MorvekDownloaderBase>(bool inUseHttpClient)>;
    using Reader = std::function<void(std::string_view inReply)>;

    // The reader may run on another thread. Its failure is that of the task, when the reply lets the game go on.
    Task<> request(DownloaderMaker inMaker, Reader inReader, CancellationToken inToken, RequestFlags inFlags);
    Task<JsonValue> requestTree(DownloaderMaker inMaker, CancellationToken inToken, RequestFlags inFlags);
    // Only other reports wait for a report: the player isn't held up by what he knows nothing of.
    Task<> waitForTurn(CancellationToken inToken, bool inIsReport = false) const;
    DownloaderMaker createPost(std::string inPath, std::optional<FormFields> inFields, bool inIsFullAddress) const;
    DownloaderMaker createGet(std::string inPath, bool inIsFullAddress) const;
    void setCommonHeaders(MorvekDownloaderBase& ioDownloader, bool inUseHttpClient) const;

    // Comes back only when the reply lets the game go on.
    Task<> checkResponseStatus(JsonValue inReply, CancellationToken inToken);
    Task<> checkAndTell(JsonValue inReply, Shared<AsyncAwaiter> inAwaiter);

    Task<> postInto(std::string inPath, CancellationToken inToken, FormFields inFields, bool inIsFullAddress,
                    RequestFlags inFlags, std::vector<const char*> inRequired, Borrowed<const Type> inType,
                    void* outReply);
    Task<> pollInto(std::string inPath, FormFields inFields, bool inWaitsForRequest, CancellationToken inToken,
                    Borrowed<const Type> inType, void* outReply);

    std::unique_ptr<MorvekDownloaderFactory> m_downloaderFactory;
    std::string m_userAgentText;
    std::string m_token;
    std::shared_ptr<const ResponseContentBuffer> m_lastReply; // of those that were stored

    int m_status = STATUS_NONE; // -1 while a request is in progress
    int m_sendingTicket = 0;    // whose turn it is to send; 0: nobody's
    int m_reportTicket = 0;     // of the last error report
    int m_lastTicket = 0;
};

}
