#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/System/Transport/MorvekHttpResponse.h"
#include "Scripts/System/Transport/MorvekWebData.h"

namespace Morvek {

enum class RequestType { GET, POST, FILE, TEXTURE };

// One transfer: made by a factory, sent once, and done when its response is there. A retry takes a new one.
//     const auto downloader = m_factory.File(url, path, false);
//     const MorvekHttpResponse response = co_await downloader->Send(inToken);
class MorvekDownloaderBase : public Counted {
public:
    // Never fails: every failure becomes a response.
    Task<MorvekHttpResponse> Send(CancellationToken inToken);
    virtual void Abort() { }
    virtual void Dispose() { }
    virtual void SetHeaders(std::string inName, std::string inValue) { }

    // The transport, as error reports name it.
    virtual std::string_view ClassName() const = 0;
    virtual float Progress() const { return 0; }
    virtual double Timeout() const { return m_timeout; } // in seconds
    virtual void SetTimeout(double inSeconds) { m_timeout = inSeconds; }
    virtual int ContentLength() const { return 0; }    // as the server announced it
    virtual size_t ReceivedBytes() const { return 0; } // of the answer, so far

    bool IsDone() const { return m_isDone; }
    const MorvekHttpResponse& Response() const { return m_response; } // of status None until it is done
    double TimeSinceSend() const;

    const Morvek::RequestType RequestType;
    const std::string URL;

protected:
    MorvekDownloaderBase(Morvek::RequestType inRequestType, std::string inUrl)
        : RequestType(inRequestType), URL(std::move(inUrl))
    {
    }
    virtual Task<MorvekHttpResponse> sendRequest(CancellationToken inToken) = 0;

private:
    double m_sendTime = 0;
    MorvekHttpResponse m_response;
    bool m_isDone = false;
    double m_timeout = MorvekWebData::DEFAULT_TIMEOUT;
};

}
