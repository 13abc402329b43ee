/*
 * Carries one HTTP request over a wire that all transfers share and turns its end into a result
 * and an error text. Send either starts the request at once or first waits for a network; both
 * ways lead to finish, which releases whoever awaits Send. Starting moves the request and the
 * writer away, so headers, time limit and writer must be set before Send.
 */
#include "Engine/Net/WebTransfer.h"

#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"

namespace Engine {

namespace {

constexpr int FIRST_ERROR_STATUS = 400;
constexpr int BUFFER_SIZE = 256 * 1024;
constexpr int LONGEST_WAIT_FOR_NETWORK = 60; // in seconds: a large file may take an hour, but nobody waits so long

Wire& transferWire()
{
    static Wire s_wire(BUFFER_SIZE);
    return s_wire;
}

std::string textOf(const WireEnd& inEnd)
{
    switch (inEnd.error) {
    case WireEnd::Error::Resolve:
        return WebTransfer::ERROR_RESOLVE;
    case WireEnd::Error::Unreachable:
        return WebTransfer::ERROR_OFFLINE;
    case WireEnd::Error::Connect:
        return WebTransfer::ERROR_CONNECT;
    case WireEnd::Error::TimeOut:
        return WebTransfer::ERROR_TIMEOUT;
    case WireEnd::Error::Aborted:
        return WebTransfer::ERROR_ABORTED;
    // Broken and Writer ends bring their own text; that of a success is empty.
    default:
        return inEnd.text;
    }
}

}

Shared<WebTransfer> WebTransfer::Get(std::string inUrl)
{
    return Shared<WebTransfer>(new WebTransfer({.url = std::move(inUrl)}));
}

Shared<WebTransfer> WebTransfer::Post(std::string inUrl, const Headers& inForm)
{
    // No Content-Type is set here, since libcurl declares a POST body to be a form by itself.
    return Shared<WebTransfer>(
        new WebTransfer({.method = "POST", .url = std::move(inUrl), .body = EncodeForm(inForm)}));
}

Shared<WebTransfer> WebTransfer::Post(std::string inUrl, std::string inText)
{
    return Shared<WebTransfer>(new WebTransfer({.method = "POST",
                                                .url = std::move(inUrl),
                                                .headers = {{"Content-Type", "text/plain; charset=utf-8"}},
                                                .body = std::move(inText)}));
}

void WebTransfer::SetHeader(std::string inName, std::string inValue)
{
    m_request.headers.emplace_back(std::move(inName), std::move(inValue));
}

Task<> WebTransfer::Send()
{
    // Without a limit the wire gets the request even offline and reports Unreachable.
    if (m_request.timeLimit > 0 && !Phone::Current().IsOnline())
        sendWhenOnline().Forget();
    else
        start();
    return m_done.Get();
}

Task<> WebTransfer::sendWhenOnline()
{
    const double begin = Time::Now();
    const int patience = std::min(m_request.timeLimit, LONGEST_WAIT_FOR_NETWORK);
    m_isWaiting = true;
    co_await WaitUntil([&] { return !m_isWaiting || Phone::Current().IsOnline() || Time::Now() >= begin + patience; });
    // The wait counts against the limit. With a limit of 10 and a network after 10.2 seconds, 0 is
    // left, which the wire would take for no limit at all; so that ends as a timeout below.
    m_request.timeLimit -= int(Time::Now() - begin);
    if (!std::exchange(m_isWaiting, false))
        finish({.error = WireEnd::Error::Aborted});
    else if (!Phone::Current().IsOnline() || m_request.timeLimit <= 0)
        finish({.error = WireEnd::Error::TimeOut});
    else
        start();
}

void WebTransfer::start()
{
    // Keeps this object alive until the wire drops its listener at the end.
    const Shared<WebTransfer> self(this);
    // Runs on the wire's thread, so it holds the shared buffers and not this object.
    const auto take = [body = m_body, received = m_receivedBytes, write = std::move(m_writer)](BytesView piece) {
        *received += piece.size();
        if (write)
            write(piece);
        else
            AppendToBody(*body, piece);
    };
    m_transfer = transferWire().Start(std::move(m_request),
                                      {.onHead = [self](WireHead head) { self->m_head = std::move(head); },
                                       .onEnd = [self](const WireEnd& end) { self->finish(end); }},
                                      take);
}

void WebTransfer::Abort()
{
    m_isWaiting = false;
    if (m_transfer)
        transferWire().Abort(m_transfer);
}

void WebTransfer::finish(const WireEnd& inEnd)
{
    m_transfer = {};
    m_error = textOf(inEnd);
    m_writerFailure = inEnd.writerFailure;
    // Comes first, because a writer's failure also carries an error and would pass for a
    // ConnectionError.
    if (m_writerFailure) {
        m_result = Result::DataError;
    } else if (inEnd.error != WireEnd::Error::None) {
        m_result = Result::ConnectionError;
    } else if (m_head.status >= FIRST_ERROR_STATUS) {
        m_result = Result::ProtocolError;
        m_error = Format("HTTP/1.1 {} {}", m_head.status, m_head.reason);
    } else {
        m_result = Result::Success;
    }
    m_done.Set();
}

}
