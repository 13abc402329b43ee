/*
 * Adds the code's name, the status, whether a retry makes sense and the error text of a response
 * to an ExceptionMessage, and returns that same message for chaining.
 */
#include "Scripts/System/Transport/MorvekHttpResponseExceptionMessageExtension.h"

#include "Scripts/System/Transport/MorvekHttpResponse.h"

namespace Morvek {

ExceptionMessage&
MorvekHttpResponseExceptionMessageExtension::AddFromMorvekHttpResponse(ExceptionMessage& ioMessage,
                                                                       const MorvekHttpResponse& inResponse)
{
    ioMessage.Add("HttpStatusCode", HttpStatusName(inResponse.StatusCode))
        .Add("Status", EnumName(inResponse.Status))
        .Add("IsRetriableError", inResponse.IsRetriableError())
        .Add("ErrorMessage", inResponse.ErrorMessage, true);
    // A title entry that is there already wins, so the response's exception does not replace it.
    if (!ioMessage.Contains(ExceptionMessage::EXCEPTION_MSG_TITLE))
        ioMessage.Add(ExceptionMessage::EXCEPTION_MSG_TITLE,
                      inResponse.Exception ? ExceptionMessage::Value(inResponse.Exception) : "Null");
    return ioMessage;
}

}
