/*
 * Runs a transfer once and turns a std::exception thrown by sendRequest into a SystemError
 * response.
 */
#include "Scripts/System/Transport/MorvekDownloaderBase.h"

#include "Engine/Core/Time.h"

namespace Morvek {

Task<MorvekHttpResponse> MorvekDownloaderBase::Send(CancellationToken inToken)
{
    m_sendTime = Time::Now();
    try {
        m_response = co_await sendRequest(inToken);
    } catch (const std::exception& failure) {
        m_response = MorvekHttpResponse::SystemError(failure.what(), std::current_exception());
    }
    // Set after m_response, so whoever sees IsDone finds the final response.
    m_isDone = true;
    co_return m_response;
}

double MorvekDownloaderBase::TimeSinceSend() const { return Time::Now() - m_sendTime; }

}
