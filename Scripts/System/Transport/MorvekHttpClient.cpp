/*
 * Runs a request in two steps, first until the answer begins, then its body, and makes a response
 * of the outcome. Both public methods go through sendRequest, catch what the steps throw and sort
 * it with responseStatusFromException, except that a cancelled caller gets an exception. Each step
 * listens to the caller's token and to the component's destruction. The limits of endInTime run in
 * scaled game time; m_timeout is handed to the HttpClient instead.
 */
#include "Scripts/System/Transport/MorvekHttpClient.h"

#include "Engine/Core/Time.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/Transport/ReceivedFile.h"

namespace Morvek {

VIEW(MorvekHttpClient)

namespace {

// A type of its own, so that responseStatusFromException can tell a limit kept here from other
// failures.
struct TimedOut final : std::exception { };

// Waits for so many seconds of game time. Who is too late is cancelled, and has ended when this comes back.
Task<> endInTime(Task<> inTask, CancellationSource inSource, double inSeconds = MorvekWebData::DEFAULT_TIMEOUT)
{
    const double end = Time::Scaled() + inSeconds;
    co_await EndsCancelled(WaitUntil([&] { return inTask.IsDone() || Time::Scaled() >= end; }, inSource.Token()));
    // With 10 seconds from time 100, a task still running at 110 is late; one that is done at that
    // moment counts as in time.
    const bool isLate = !inTask.IsDone() && !inSource.IsCancelled();
    if (isLate) {
        // Cancelling and then waiting makes sure the task no longer runs when TimedOut is thrown,
        // so a late piece cannot be written to a file the caller deletes.
        inSource.Cancel();
        co_await EndsCancelled(inTask);
        throw TimedOut();
    }
    // Passes on the task's own failure, and after a cancellation waits until the task has ended.
    co_await inTask;
}

MorvekHttpResponse errorOf(const HttpAnswer& inAnswer)
{
    return MorvekHttpResponse::RequestError(inAnswer.Reason(), inAnswer.Status());
}

}

MorvekHttpClient& MorvekHttpClient::GetOrCreate(GameObject& inHolder)
{
    const auto client = inHolder.GetComponent<MorvekHttpClient>();
    return client ? *client : inHolder.AddComponent<MorvekHttpClient>();
}

void MorvekHttpClient::awake() { GetGameObject().KeepAcrossScenes(); }

Task<Shared<HttpAnswer>> MorvekHttpClient::sendRequest(HttpRequest inRequest, CancellationToken inToken)
{
    CancellationSource source {inToken, DestroyToken()};
    inRequest.timeLimit = m_timeout;
    const Task<Shared<HttpAnswer>> sending = HttpClient::Send(std::move(inRequest), source.Token());
    co_await endInTime(Untyped(sending), std::move(source));
    co_return co_await sending;
}

Task<MorvekHttpResponse> MorvekHttpClient::SendAndReadResponseAsync(HttpRequest inRequest, CancellationToken inToken,
                                                                    RequestType inRequestType)
{
    inRequest.isChunked = inRequest.method == "POST";
    Bytes body;
    std::exception_ptr failure;
    try {
        const Shared<HttpAnswer> answer = co_await sendRequest(std::move(inRequest), inToken);
        if (!answer->IsSuccess())
            co_return errorOf(*answer);
        const CancellationSource source {inToken, DestroyToken()};
        body = co_await answer->ReadBody(source.Token());
    } catch (...) {
        failure = std::current_exception();
    }
    // Comes before the mapping: a cancelled caller gets the exception, while a failure caused by
    // the end of this component is mapped like the others.
    inToken.ThrowIfCancelled();
    if (failure)
        co_return responseStatusFromException(failure);
    if (inRequestType != RequestType::TEXTURE)
        co_return MorvekHttpResponse::Success(std::make_shared<ResponseContentBuffer>(std::move(body)));
    Engine::Texture* const texture = Texture::Decode(body);
    co_return MorvekHttpResponse::Success(std::make_shared<ResponseContentTexture>(texture, std::move(body)));
}

Task<MorvekHttpResponse> MorvekHttpClient::ReadResponseToFileAsync(HttpRequest inRequest, std::filesystem::path inPath,
                                                                   double inTimeout, CancellationToken inToken)
{
    const auto file = std::make_shared<ReceivedFile>(inPath);
    std::exception_ptr failure;
    try {
        const Shared<HttpAnswer> answer = co_await sendRequest(std::move(inRequest), inToken);
        if (!answer->IsSuccess())
            co_return errorOf(*answer);
        CancellationSource source {inToken, DestroyToken()};
        const Task<> copying = answer->PassBody([file](BytesView piece) { file->Write(piece); }, source.Token());
        // The limit starts afresh once the answer has begun: after 3 seconds of waiting, an
        // inTimeout of 60 lets the copy run until second 63.
        co_await endInTime(copying, std::move(source), inTimeout);
    } catch (...) {
        failure = std::current_exception();
    }
    inToken.ThrowIfCancelled();
    co_return failure ? responseStatusFromException(failure)
                      : MorvekHttpResponse::Success(std::make_shared<ResponseContentFile>(std::move(inPath)));
}

MorvekHttpResponse MorvekHttpClient::responseStatusFromException(const std::exception_ptr& inFailure)
{
    try {
        std::rethrow_exception(inFailure);
    } catch (const TimedOut&) {
        // Must stand before std::exception, its base, which would otherwise take it and make a
        // SystemError, which is not retriable.
        return MorvekHttpResponse::ClientTimeout(MorvekWebData::REQUEST_ERROR_TIMEOUT, 0);
    } catch (const HttpFailure& failure) {
        return failure.IsTimeout() ? MorvekHttpResponse::ClientTimeout(MorvekWebData::REQUEST_ERROR_TIMEOUT, 0)
                                   : MorvekHttpResponse::RequestError(failure.what(), 0);
    } catch (const std::exception& failure) {
        return MorvekHttpResponse::SystemError(failure.what(), inFailure);
    }
}

}
