#pragma once

#include "Engine/Net/Wire.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

// Why a request of the client brought no whole answer.
class HttpFailure final : public std::runtime_error {
public:
    explicit HttpFailure(const std::string& inText, bool inIsTimeout = false)
        : std::runtime_error(inText), m_isTimeout(inIsTimeout)
    {
    }
    bool IsTimeout() const { return m_isTimeout; }

private:
    bool m_isTimeout;
};

struct HttpRequest {
    std::string method = "GET";
    std::string url;
    Headers headers;
    std::string body;
    bool isChunked = false;
    int timeLimit = 0; // for the whole transfer, as in WireRequest
};

// An answer whose head is there. Its body comes to whoever takes it, once; an answer that nobody wants is let go.
class HttpAnswer final : public Counted {
public:
    ~HttpAnswer() override;

    int Status() const { return m_exchange->head.status; }
    bool IsSuccess() const { return Status() / 100 == 2; }
    const std::string& Reason() const { return m_exchange->head.reason; }
    std::string Header(std::string_view inName) const { return FindHeader(m_exchange->head.headers, inName); }

    Task<Bytes> ReadBody(CancellationToken inToken = {});
    // The writer runs on another thread, with each piece; a failure in it ends the transfer and comes out here.
    Task<> PassBody(Wire::Writer inWriter, CancellationToken inToken = {});

private:
    friend class HttpClient;

    // What the transfer fills, whether or not the answer is still wanted.
    struct Exchange {
        std::shared_ptr<Wire::Transfer> transfer;
        WireHead head;
        std::exception_ptr failure;
        TaskSource<> hasHead;
        TaskSource<> hasEnded;
    };
    explicit HttpAnswer(std::shared_ptr<Exchange> inExchange) : m_exchange(std::move(inExchange)) { }

    std::shared_ptr<Exchange> m_exchange;
};

// The second way to the network, apart from WebTransfer: with its own thread and connections.
// The connections to one server are limited for all clients together; each closes after its answer.
class HttpClient {
public:
    static constexpr int CONNECTIONS_PER_SERVER = 12;
    static constexpr int BUFFER_SIZE = 16384; // the largest piece of a body

    // Done with the head of the answer. Failures are HttpFailures; cancelling ends the transfer.
    static Task<Shared<HttpAnswer>> Send(HttpRequest inRequest, CancellationToken inToken = {});
};

}
