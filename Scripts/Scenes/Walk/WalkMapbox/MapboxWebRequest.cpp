#include "Scripts/Scenes/Walk/WalkMapbox/MapboxWebRequest.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Device/Phone.h"
#include "Engine/Net/WebTransfer.h"
#include "Scripts/Common/System/Errors/ExceptionSender.h"
#include "Scripts/Scenes/Walk/Common/MapboxSdkException.h"

namespace Morvek {

namespace {

constexpr double RETRY_SECONDS_CONNECTION = 0.5;
constexpr int RETRY_SECONDS_BUSY = 5;
constexpr int BUSY_CODES[] {0, 408, 429, 502, 503, 504};

// After how long to ask again; none when the answer stands.
std::optional<double> retryAfter(const WebTransfer& inTransfer)
{
    if (inTransfer.GetResult() == WebTransfer::Result::ConnectionError)
        return RETRY_SECONDS_CONNECTION;
    if (inTransfer.GetResult() != WebTransfer::Result::ProtocolError
        || !Contains(BUSY_CODES, inTransfer.ResponseCode()))
        return {};
    const int64_t seconds = Strings::ToInteger(inTransfer.ResponseHeader("Retry-After")).value_or(RETRY_SECONDS_BUSY);
    return double(std::max<int64_t>(seconds, 0));
}

void report(const std::string& inUrl, const WebTransfer& inTransfer)
{
    const int code = inTransfer.ResponseCode();
    ExceptionSender::Throw(MapboxSdkException(MapboxSdkException::ErrorType::HttpRequest, code,
                                              MapboxSdkException::MakeErrorMessage(inUrl, code, inTransfer.Error())));
}

}

Task<TileResponse> MapboxWebRequest::Send(std::string inUrl, int inTimeLimit, CancellationToken inToken)
{
    while (true) {
        if (Phone::Current().network == Reachability::None)
            co_await WaitUntil([] { return Phone::Current().network != Reachability::None; }, inToken);
        const Shared<WebTransfer> transfer = WebTransfer::Get(inUrl);
        transfer->SetTimeLimit(inTimeLimit);
        const CancellationRegistration abort = inToken.OnCancel([transfer] { transfer->Abort(); });
        co_await transfer->Send();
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
