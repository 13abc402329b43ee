/*
 * Builds the responses for the ways a transfer can end and judges which of them deserve another
 * try. Each maker sets the status together with the flags and fields that belong to it and leaves
 * the rest at their defaults, so using the makers keeps a response consistent. HttpStatusName
 * turns a code into text for reports.
 */
#include "Scripts/System/Transport/MorvekHttpResponse.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

// The code is 200 whatever the server sent, so a 204 is not told apart from it here.
MorvekHttpResponse MorvekHttpResponse::Success(std::shared_ptr<const AbstractResponseContent> inContent)
{
    return {.Status = HttpResponseStatus::Success,
            .StatusCode = 200,
            .IsSuccessStatusCode = true,
            .Content = std::move(inContent)};
}

MorvekHttpResponse MorvekHttpResponse::RequestError(std::string inMessage, int inStatusCode)
{
    return {.Status = HttpResponseStatus::HttpError, .StatusCode = inStatusCode, .ErrorMessage = std::move(inMessage)};
}

// Status and the flag go together: IsRetriableError reads the one, IsAnyError the other.
MorvekHttpResponse MorvekHttpResponse::ClientTimeout(std::string inMessage, int inStatusCode)
{
    return {.Status = HttpResponseStatus::ClientTimeout,
            .StatusCode = inStatusCode,
            .ErrorMessage = std::move(inMessage),
            .IsClientTimeout = true};
}

MorvekHttpResponse MorvekHttpResponse::SystemError(std::string inMessage, std::exception_ptr inException)
{
    // StatusCode stays 0 here, and yet IsRetriableError is false, because it looks at codes only
    // under HttpError.
    return {.Status = HttpResponseStatus::SystemError,
            .ErrorMessage = std::move(inMessage),
            .Exception = std::move(inException)};
}

MorvekHttpResponse MorvekHttpResponse::Cancelled(std::string inMessage)
{
    return {.Status = HttpResponseStatus::Cancelled, .ErrorMessage = std::move(inMessage)};
}

bool MorvekHttpResponse::IsRetriableError() const
{
    if (Status == HttpResponseStatus::ClientTimeout || Status == HttpResponseStatus::Cancelled)
        return true;
    // Code 0 means that no whole answer came. So 0 and 503 are worth another try, while 404, 500
    // and 504 are final.
    return Status == HttpResponseStatus::HttpError
        && (StatusCode == 0 || StatusCode == 408 || StatusCode == 502 || StatusCode == 503);
}

std::string HttpStatusName(int inStatusCode)
{
    static const std::map<int, std::string> s_names = {
        {100, "Continue"},
        {101, "SwitchingProtocols"},
        {200, "OK"},
        {201, "Created"},
        {202, "Accepted"},
        {203, "NonAuthoritativeInformation"},
        {204, "NoContent"},
        {205, "ResetContent"},
        {206, "PartialContent"},
        {300, "MultipleChoices"},
        {301, "MovedPermanently"},
        {302, "Found"},
        {303, "SeeOther"},
        {304, "NotModified"},
        {305, "UseProxy"},
        {307, "TemporaryRedirect"},
        {400, "BadRequest"},
        {401, "Unauthorized"},
        {402, "PaymentRequired"},
        {403, "Forbidden"},
        {404, "NotFound"},
        {405, "MethodNotAllowed"},
        {406, "NotAcceptable"},
        {407, "ProxyAuthenticationRequired"},
        {408, "RequestTimeout"},
        {409, "Conflict"},
        {410, "Gone"},
        {411, "LengthRequired"},
        {412, "PreconditionFailed"},
        {413, "RequestEntityTooLarge"},
        {414, "RequestUriTooLong"},
        {415, "UnsupportedMediaType"},
        {416, "RequestedRangeNotSatisfiable"},
        {417, "ExpectationFailed"},
        {426, "UpgradeRequired"},
        {500, "InternalServerError"},
        {501, "NotImplemented"},
        {502, "BadGateway"},
        {503, "ServiceUnavailable"},
        {504, "GatewayTimeout"},
        {505, "HttpVersionNotSupported"},
    };
    const auto found = Find(s_names, inStatusCode);
    // 306 and 0 are not in the table and come out as "306" and "0".
    return found ? *found : std::to_string(inStatusCode);
}

}
