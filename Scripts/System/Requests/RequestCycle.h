#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class ClientException;
class ExceptionMessage;
class MorvekDownloaderBase;
class MorvekException;
class RequestManager;
enum class RequestFlags;
struct MorvekHttpResponse;

// One request, from its first attempt to its reply: when an attempt has failed, this decides whether, when and how
// the next one goes out. What can't be mended is shown and reported, and doesn't come back but by cancellation.
// A long reply is read on another thread: thousands of swords would take longer than a frame.
class RequestCycle final : public Counted {
public:
    // Makes the downloader of one attempt, on the fallback transport if so told.
    using InstantiateRequestAction = std::function<Shared<MorvekDownloaderBase>(bool inUseHttpClient)>;
    // Makes of the reply's text what the caller wants. It must neither fail nor touch any object of the game.
    using Reader = std::function<void(std::string_view inReply)>;

    RequestCycle(RequestManager& inManager, InstantiateRequestAction inInstantiate, Reader inReader,
                 CancellationToken inToken, RequestFlags inFlags);

    Task<> Run();

private:
    Task<> processingRequest(Shared<MorvekDownloaderBase> inDownloader);
    Task<> waitForEnd(Shared<MorvekDownloaderBase> inDownloader) const;
    Task<> handleTimeout();
    Task<> handleError(MorvekHttpResponse inResponse, std::string inUrl);
    Task<> takeReply(Shared<MorvekDownloaderBase> inDownloader);
    Task<> waitForRetryButtonOnClick() const;
    Task<> checkRetryable();
    Task<> waitBeforeRetry(std::string inErrorMessage) const;

    Task<> throwJsonParseException(Shared<MorvekDownloaderBase> inDownloader, std::exception_ptr inFailure);
    ClientException createSpecificException(std::string_view inCustom, const MorvekDownloaderBase* inDownloader,
                                            const std::exception_ptr& inFailure) const;
    // Shows and reports what ends the request. Comes back for error reports only: nobody waits for them, and others
    // must have their turn.
    Task<> giveUp(std::shared_ptr<const MorvekException> inException, std::string inStackTrace = {});
    void addCommonExceptionMessageInfo(ExceptionMessage& ioMessage, const MorvekDownloaderBase* inDownloader) const;
    bool isErrorReport() const;
    void setHttpClient(bool inIsUsed);

    Ref<RequestManager> m_manager;
    InstantiateRequestAction m_instantiate;
    Reader m_reader;
    CancellationToken m_token;
    RequestFlags m_flags;
    double m_startTime; // in game time, which a phone's sleep doesn't take on
    int m_numRetries = 0;
    bool m_usesHttpClient = false;
    bool m_isOver = false;
};

}
