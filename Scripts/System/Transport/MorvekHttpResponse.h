#pragma once

#include "Scripts/System/Transport/ResponseContent.h"

namespace Morvek {

enum class HttpResponseStatus {
    None,
    Success,
    SystemError,   // a failure inside the client
    HttpError,     // an error from the server or the network, or no usable answer
    ClientTimeout, // the client's own time limit
    Cancelled,
};

// How one transfer ended, whatever carried it.
struct MorvekHttpResponse {
    HttpResponseStatus Status = HttpResponseStatus::None;
    int StatusCode = 0;
    bool IsSuccessStatusCode = false;
    std::string ErrorMessage;
    bool IsClientTimeout = false;
    std::shared_ptr<const AbstractResponseContent> Content;
    std::exception_ptr Exception;

    static MorvekHttpResponse Success(std::shared_ptr<const AbstractResponseContent> inContent);
    static MorvekHttpResponse RequestError(std::string inMessage, int inStatusCode);
    static MorvekHttpResponse ClientTimeout(std::string inMessage, int inStatusCode);
    static MorvekHttpResponse SystemError(std::string inMessage, std::exception_ptr inException);
    static MorvekHttpResponse Cancelled(std::string inMessage);

    bool IsAnyError() const { return !IsSuccessStatusCode || IsClientTimeout; }
    bool IsRetriableError() const;

    // Empty content when there is none, and none when it is of another kind.
    template<std::derived_from<AbstractResponseContent> T>
    std::shared_ptr<const T> GetContentAs() const
    {
        return Content ? std::dynamic_pointer_cast<const T>(Content) : std::make_shared<const T>();
    }
};

// "NotFound", or the number when it has no name.
std::string HttpStatusName(int inStatusCode);

}
