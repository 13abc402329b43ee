#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

using Headers = std::vector<std::pair<std::string, std::string>>;

// The value of the last header of that name, in any letter case.
std::string FindHeader(const Headers& inHeaders, std::string_view inName);
// Form fields as an "application/x-www-form-urlencoded" body.
std::string EncodeForm(const Headers& inFields);

// Adds a piece to a body that is kept in memory. One that grows beyond the limit throws, which ends its transfer.
constexpr size_t LARGEST_BODY = 32 << 20;
void AppendToBody(Bytes& ioBody, BytesView inPiece);

struct WireRequest {
    std::string method = "GET";
    std::string url;
    Headers headers;
    std::string body;
    bool isChunked = false;      // the body's length is not announced
    bool keepsConnection = true; // for a later request
    int timeLimit = 0;           // in real seconds, without those that the phone sleeps; 0: none
};

// What comes before the body of an answer.
struct WireHead {
    int status = 0;
    std::string reason;
    Headers headers;
};

// How a transfer ended. An answer that came whole is no error, whatever its status.
struct WireEnd {
    enum class Error { None, Resolve, Unreachable, Connect, TimeOut, Aborted, Broken, Writer };
    Error error = Error::None;
    std::string text;
    std::exception_ptr writerFailure;
};

// Transfers over HTTP on a thread of their own, and the connections that they share. The end of the game aborts them.
// A request that meets a kept connection which breaks is sent again, even an action: whoever sends one does so anyway
// when it has failed, and servers answer an action that comes again with the reply that they kept.
class Wire {
public:
    // Runs on the wire's thread, with each piece of the body.
    using Writer = std::function<void(BytesView)>;
    // Both run on the main thread; the end comes always, and last.
    struct Listener {
        std::function<void(WireHead)> onHead;
        std::function<void(WireEnd)> onEnd;
    };
    class Transfer;

    explicit Wire(int inBufferSize, int inConnectionsPerHost = 0);
    ~Wire();
    Wire(const Wire&) = delete;

    std::shared_ptr<Transfer> Start(WireRequest inRequest, Listener inListener, Writer inWriter = {});
    // An answer rests after its head until somebody takes the body.
    void SetWriter(const std::shared_ptr<Transfer>& inTransfer, Writer inWriter);
    void Abort(const std::shared_ptr<Transfer>& inTransfer);
    void AbortAll();

private:
    struct Private;
    std::unique_ptr<Private> m_private;
    int m_bufferSize;
};

}
