#pragma once

#include "Engine/Net/Wire.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

// One request, sent once. The whole answer is kept in memory, unless a writer takes it.
//     const auto transfer = WebTransfer::Get("https://game.example/news");
//     co_await transfer->Send();
//     if (transfer->GetResult() == WebTransfer::Result::Success) show(AsText(transfer->Body()));
class WebTransfer final : public Counted {
public:
    // ConnectionError: no whole answer came. ProtocolError: its status is 400 or above. DataError: the writer
    // failed.
    enum class Result { InProgress, Success, ConnectionError, ProtocolError, DataError };

    static constexpr const char* ERROR_OFFLINE = "No Internet Connection";
    static constexpr const char* ERROR_RESOLVE = "Cannot resolve destination host";
    static constexpr const char* ERROR_CONNECT = "Cannot connect to destination host";
    static constexpr const char* ERROR_TIMEOUT = "Request timeout";
    static constexpr const char* ERROR_ABORTED = "Request aborted";

    static Shared<WebTransfer> Get(std::string inUrl);
    static Shared<WebTransfer> Post(std::string inUrl, const Headers& inForm);
    static Shared<WebTransfer> Post(std::string inUrl, std::string inText);

    void SetHeader(std::string inName, std::string inValue);
    // 0: none. With one, a phone without a network waits for it so long, a minute at most; else the transfer fails at
    // once.
    void SetTimeLimit(int inSeconds) { m_request.timeLimit = inSeconds; }

    // Takes the body piece by piece, on another thread. A failure in it ends the transfer.
    void SetWriter(Wire::Writer inWriter) { m_writer = std::move(inWriter); }

    // Done when the transfer has ended, however it ended; never fails.
    Task<> Send();
    void Abort();

    bool IsDone() const { return m_result != Result::InProgress; }
    Result GetResult() const { return m_result; }
    const std::string& Error() const { return m_error; } // empty after a success
    const std::exception_ptr& WriterFailure() const { return m_writerFailure; }
    int ResponseCode() const { return m_head.status; } // 0 when no answer began
    std::string ResponseHeader(std::string_view inName) const { return FindHeader(m_head.headers, inName); }
    const Bytes& Body() const { return *m_body; }
    Bytes TakeBody() { return std::move(*m_body); }
    size_t ReceivedBytes() const { return *m_receivedBytes; } // of the body, so far

private:
    explicit WebTransfer(WireRequest inRequest) : m_request(std::move(inRequest)) { }
    Task<> sendWhenOnline();
    void start();
    void finish(const WireEnd& inEnd);

    WireRequest m_request;
    bool m_isWaiting = false; // for a network
    std::shared_ptr<Wire::Transfer> m_transfer;
    WireHead m_head;
    Result m_result = Result::InProgress;
    std::string m_error;
    std::exception_ptr m_writerFailure;
    Wire::Writer m_writer;
    // Written by the wire until the end.
    std::shared_ptr<Bytes> m_body = std::make_shared<Bytes>();
    std::shared_ptr<std::atomic<size_t>> m_receivedBytes = std::make_shared<std::atomic<size_t>>(0);
    TaskSource<> m_done;
};

}
