#pragma once

#include "Engine/Data/JsonValue.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

class ExceptionMessage;
class MorvekDownloaderBase;
class RequestManager;
enum class RequestFlags;
struct MorvekHttpResponse;

// What a request brought. It belongs to that request alone.
struct RequestReply {
    std::string text;
    JsonValue json;
};

// One request, from its first attempt to its reply: when an attempt has failed, this decides whether, when and how
// the next one goes out. What can't be mended is shown and reported, and doesn't come back but by cancellation.
class RequestCycle final : public Counted {
public:
    // Makes the downloader of one attempt, on the fallback transport if so told.
    using InstantiateRequestAction = std::function<Shared<MorvekDownloaderBase>(bool inUseHttpClient)>;

    RequestCycle(RequestManager& inManager, InstantiateRequestAction inInstantiate, CancellationToken inToken,
                 RequestFlags inFlags);

    Task<RequestReply> Run();

private:
    Task<> processingRequest(Shared<MorvekDownloaderBase> inDownloader);
    Task<> waitForEnd(Shared<MorvekDownloaderBase> inDownloader) const;
    Task<> handleTimeout() const;
    Task<> handleError(MorvekHttpResponse inResponse, std::string inUrl);
    Task<> takeReply(Shared<MorvekDownloaderBase> inDownloader);
    Task<> waitForRetryButtonOnClick() const;
    Task<> checkRetryable() const;
    Task<> waitBeforeRetry(std::string inErrorMessage) const;

    Task<> throwJsonParseException(Shared<MorvekDownloaderBase> inDownloader, std::exception_ptr inFailure) const;
    Task<> throwSpecificException(Shared<MorvekDownloaderBase> inDownloader, std::exception_ptr inFailure) const;
    void addCommonExceptionMessageInfo(ExceptionMessage& ioMessage, const MorvekDownloaderBase* inDownloader) const;
    bool isErrorReport() const;
    void setHttpClient(bool inIsUsed);

    Ref<RequestManager> m_manager;
    InstantiateRequestAction m_instantiate;
    CancellationToken m_token;
    RequestFlags m_flags;
    double m_startTime;
    int m_numRetries = 0;
    bool m_usesHttpClient = false;
    bool m_isOver = false;
    RequestReply m_reply;
};

}
