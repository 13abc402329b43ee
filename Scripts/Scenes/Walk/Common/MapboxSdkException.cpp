/*
 * Turns a failure of the map service into a WalkException whose code holds both the kind of
 * failure and the service's own value. Report logs the message and passes the exception to
 * ExceptionSender; MakeErrorMessage packs a request's details into the JSON text that can serve as
 * that message.
 */
#include "Scripts/Scenes/Walk/Common/MapboxSdkException.h"

#include "Engine/Data/Json.h"
#include "Scripts/Base/Logger/JovLogger.h"
#include "Scripts/System/Errors/ExceptionSender.h"

namespace Morvek {

namespace {

constexpr int BASE_OTHER = 20000;
constexpr int BASE_TOKEN = 21000;
constexpr int BASE_HTTP_REQUEST = 22000;

struct ErrorContent {
    std::string Url;
    int ResponseCode = 0;
    std::string Message;

    RECORD(ErrorContent, Url, ResponseCode, Message)
};

}

MapboxSdkException::MapboxSdkException(ErrorType inType, int inErrorValue, std::string inErrorMessage)
    : WalkException(makeErrorCode(inType, inErrorValue), std::move(inErrorMessage), {})
{
}

void MapboxSdkException::Report(ErrorType inType, int inErrorValue, std::string inErrorMessage)
{
    // Logged first, because the next statement moves the message away.
    Logging::Logger().LogError(LogTag::WALK_MAP, inErrorMessage);
    ExceptionSender::Throw(MapboxSdkException(inType, inErrorValue, std::move(inErrorMessage)));
}

int MapboxSdkException::makeErrorCode(ErrorType inType, int inErrorValue)
{
    const int base = inType == ErrorType::Token ? BASE_TOKEN
        : inType == ErrorType::HttpRequest      ? BASE_HTTP_REQUEST
                                                : BASE_OTHER;
    // The remainder keeps a positive value within the thousand of its kind: HttpRequest with 404
    // gives 22404, and Token with 1401 gives 21401.
    return base + inErrorValue % 1000;
}

std::string MapboxSdkException::MakeErrorMessage(std::string inUrl, int inResponseCode, std::string inErrorMessage)
{
    return Json::Write(ErrorContent {std::move(inUrl), inResponseCode, std::move(inErrorMessage)});
}

}
