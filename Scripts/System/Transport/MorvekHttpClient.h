#pragma once

#include "Engine/Net/HttpClient.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/System/Transport/MorvekDownloaderBase.h"

namespace Morvek {

// Runs requests on the platform's HTTP client and makes responses of what comes of them. Its requests end with it.
class MorvekHttpClient final : public Component {
    COMPONENT(MorvekHttpClient, Component)
public:
    // The one of that object, made when there is none.
    static MorvekHttpClient& GetOrCreate(GameObject& inHolder);

    // For each whole transfer, besides the limits of its steps; 0: none.
    void SetTimeout(int inSeconds) { m_timeout = inSeconds; }
    // The body in memory, or as a picture.
    Task<MorvekHttpResponse> SendAndReadResponseAsync(HttpRequest inRequest, CancellationToken inToken,
                                                      RequestType inRequestType);
    // The body in a file, which is emptied before the request is sent. It may take so many seconds.
    Task<MorvekHttpResponse> ReadResponseToFileAsync(HttpRequest inRequest, std::filesystem::path inPath,
                                                     double inTimeout, CancellationToken inToken);

protected:
    void awake() override;

private:
    Task<Shared<HttpAnswer>> sendRequest(HttpRequest inRequest, CancellationToken inToken);
    static MorvekHttpResponse responseStatusFromException(const std::exception_ptr& inFailure);

    int m_timeout = 0;
};

}
