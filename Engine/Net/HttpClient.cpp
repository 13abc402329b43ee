/*
 * Sends requests over one wire that all clients share, and turns its callbacks into tasks. Send
 * returns as soon as the head is there; the body follows through PassBody, or through ReadBody,
 * which collects it. Callbacks and answer meet in a shared Exchange, whose two task sources mark
 * the head and the end. Letting go of an answer before its end aborts the transfer.
 */
#include "Engine/Net/HttpClient.h"

namespace Engine {

namespace {

// Made at the first request; a single wire is what makes the limit for each server hold across all
// callers.
Wire& clientWire()
{
    static Wire s_wire(HttpClient::BUFFER_SIZE, HttpClient::CONNECTIONS_PER_SERVER);
    return s_wire;
}

std::exception_ptr failureOf(const WireEnd& inEnd)
{
    switch (inEnd.error) {
    case WireEnd::Error::None:
        return {};
    case WireEnd::Error::Aborted:
        return std::make_exception_ptr(Cancelled());
    // The writer's own exception is passed on as it was thrown.
    case WireEnd::Error::Writer:
        return inEnd.writerFailure;
    case WireEnd::Error::Resolve:
        return std::make_exception_ptr(HttpFailure("NameResolutionFailure"));
    case WireEnd::Error::Unreachable:
        return std::make_exception_ptr(HttpFailure("ConnectFailure (Network is unreachable)"));
    case WireEnd::Error::Connect:
        return std::make_exception_ptr(HttpFailure("ConnectFailure"));
    default:
        return std::make_exception_ptr(HttpFailure(inEnd.text, inEnd.error == WireEnd::Error::TimeOut));
    }
}

}

Task<Shared<HttpAnswer>> HttpClient::Send(HttpRequest inRequest, CancellationToken inToken)
{
    inToken.ThrowIfCancelled();
    inRequest.headers.emplace_back("Connection", "close");
    const auto exchange = std::make_shared<HttpAnswer::Exchange>();
    const Shared<HttpAnswer> answer(new HttpAnswer(exchange));
    // The callbacks hold the exchange and not the answer, so the answer can be let go while the
    // transfer still runs.
    const auto onHead = [exchange](WireHead head) {
        exchange->head = std::move(head);
        exchange->hasHead.Set();
    };
    const auto onEnd = [exchange](const WireEnd& end) {
        // The failure has to be in place before either source is set, because those who wait look
        // at it next. The head is set here too: a transfer that fails before its head would
        // otherwise leave Send waiting.
        exchange->failure = failureOf(end);
        exchange->hasHead.Set();
        exchange->hasEnded.Set();
    };
    exchange->transfer = clientWire().Start({.method = std::move(inRequest.method),
                                             .url = std::move(inRequest.url),
                                             .headers = std::move(inRequest.headers),
                                             .body = std::move(inRequest.body),
                                             .isChunked = inRequest.isChunked,
                                             .keepsConnection = false,
                                             .timeLimit = inRequest.timeLimit},
                                            {.onHead = onHead, .onEnd = onEnd});
    const auto registration = inToken.OnCancel([exchange] { clientWire().Abort(exchange->transfer); });
    co_await exchange->hasHead.Get();
    // Asked before the failure, so that a cancelled caller sees the cancelling and not some error
    // that came with it.
    inToken.ThrowIfCancelled();
    // Status 0 means that no head came. A failure after the head stays in the exchange and comes
    // out of PassBody.
    if (exchange->failure && exchange->head.status == 0)
        std::rethrow_exception(exchange->failure);
    co_return answer;
}

HttpAnswer::~HttpAnswer()
{
    if (!m_exchange->hasEnded.IsDone())
        clientWire().Abort(m_exchange->transfer);
}

Task<> HttpAnswer::PassBody(Wire::Writer inWriter, CancellationToken inToken)
{
    clientWire().SetWriter(m_exchange->transfer, std::move(inWriter));
    const auto registration = inToken.OnCancel([exchange = m_exchange] { clientWire().Abort(exchange->transfer); });
    co_await m_exchange->hasEnded.Get();
    inToken.ThrowIfCancelled();
    if (m_exchange->failure)
        std::rethrow_exception(m_exchange->failure);
}

Task<Bytes> HttpAnswer::ReadBody(CancellationToken inToken)
{
    // Shared with the writer, which runs on another thread and may still hold it when this task
    // has ended early.
    const auto body = std::make_shared<Bytes>();
    co_await PassBody([body](BytesView piece) { AppendToBody(*body, piece); }, inToken);
    co_return std::move(*body);
}

}
