#include "Scripts/Scenes/Walk/WalkMapbox/MapboxWebRequest.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Device/Phone.h"
#include "Engine/Net/WebTransfer.h"
#include "Scripts/Scenes/Walk/Common/MapboxSdkException.h"

namespace Morvek {

namespace {

constexpr double RETRY_SECONDS_CONNECTION = 0.5;
constexpr int RETRY_SECONDS_BUSY = 5;
constexpr int BUSY_CODES[] {0, 408, 429, 502, 503, 504};
// At once. All of a map's tiles would share a slow network until the time of each is up, and begin anew without end.
constexpr int MOST_TRANSFERS = 3;

struct Line {
    std::shared_ptr<int> busy = std::make_shared<int>(0);
};
Static<Line> s_line;

// Waits for its turn first.
Task<> send(Shared<WebTransfer> inTransfer, CancellationToken inToken)
{
    const std::shared_ptr<int> busy = s_line->busy;
    while (*busy >= MOST_TRANSFERS)
        co_await WaitUntil([busy] { return *busy < MOST_TRANSFERS; }, inToken);
    ++*busy;
    const Finally end([busy] { --*busy; });
    const CancellationRegistration abort = inToken.OnCancel([inTransfer] { inTransfer->Abort(); });
    co_await inTransfer->Send();
}

// The service has pictures and JSON. A hotspot answers with a page of its own, as a success.
bool isForeignPage(const WebTransfer& inTransfer)
{
    return inTransfer.GetResult() == WebTransfer::Result::Success
        && inTransfer.ResponseHeader("Content-Type").starts_with("text/html");
}

// After how long to ask again; none when the answer stands.
std::optional<double> retryAfter(const WebTransfer& inTransfer)
{
    if (inTransfer.GetResult() == WebTransfer::Result::ConnectionError)
        return RETRY_SECONDS_CONNECTION;
    if (isForeignPage(inTransfer))
        return RETRY_SECONDS_BUSY;
    if (inTransfer.GetResult() != WebTransfer::Result::ProtocolError
        || !Contains(BUSY_CODES, inTransfer.ResponseCode()))
        return {};
    const int64_t seconds = Strings::ToInteger(inTransfer.ResponseHeader("Retry-After")).value_or(RETRY_SECONDS_BUSY);
    return double(std::max<int64_t>(seconds, 0));
}

void report(const std::string& inUrl, const WebTransfer& inTransfer)
{
    const int code = inTransfer.ResponseCode();
    std::string address = inUrl.substr(0, inUrl.find('?')); // the token follows
    MapboxSdkException::Report(MapboxSdkException::ErrorType::HttpRequest, code,
                               MapboxSdkException::MakeErrorMessage(std::move(address), code, inTransfer.Error()));
}

}

Task<TileResponse> MapboxWebRequest::Send(std::string inUrl, int inTimeLimit, CancellationToken inToken)
{
    while (true) {
        if (!Phone::Current().IsOnline())
            co_await WaitUntil([] { return Phone::Current().IsOnline(); }, inToken);
        const Shared<WebTransfer> transfer = WebTransfer::Get(inUrl);
        transfer->SetTimeLimit(inTimeLimit);
        co_await send(transfer, inToken);
        inToken.ThrowIfCancelled();
        const std::optional<double> pause = retryAfter(*transfer);
        if (!pause) {
            if (transfer->GetResult() == WebTransfer::Result::ProtocolError)
                report(inUrl, *transfer);
            co_return TileResponse::Of(*transfer);
        }
        co_await Delay(*pause, inToken, {.isScaled = false});
    }
}

}
