/*
 * Runs a small HTTPS server on a loopback port and points all hosts at it through HostMap. One
 * thread accepts connections, and each connection has a thread of its own that reads a request,
 * records it, asks the handler for a reply and sends that in the manner the reply names. One mutex
 * guards the handler, the recorded requests, the open connections and the count of speeches.
 * Replies that wait are released by Speak or by the end of the server.
 */
#include "Tests/Support/TestServer.h"

#include "Engine/Net/HostMap.h"
#include "Engine/Net/Uri.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Server/Certificate.h"

#include <arpa/inet.h>
#include <openssl/ssl.h>
#include <sys/socket.h>

#include <condition_variable>
#include <csignal>

using namespace Engine;

namespace {

// One for all servers of the run.
const LocalServer::Certificate& identity()
{
    static const auto s_identity = LocalServer::Certificate::Make("DNS:*.morvek.test,DNS:*.game.test");
    return s_identity;
}

}

std::string TestServer::Request::Field(std::string_view inName) const
{
    // Takes one pair after another: of "a=1&b=2" the first is "a=1", and four characters go, the &
    // included. The last pair has no & behind it, hence the min. The first pair with the name
    // wins; a name without "=" and a missing name both give an empty string.
    std::string_view rest = body;
    while (!rest.empty()) {
        const std::string_view pair = rest.substr(0, rest.find('&'));
        rest.remove_prefix(std::min(pair.size() + 1, rest.size()));
        const size_t equals = std::min(pair.find('='), pair.size());
        if (Uri::Unescape(pair.substr(0, equals)) == inName)
            return Uri::Unescape(pair.substr(std::min(equals + 1, pair.size())));
    }
    return {};
}

struct TestServer::Private {
    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    int listener = socket(AF_INET, SOCK_STREAM, 0);
    int port = 0;
    std::mutex mutex;
    std::condition_variable change;
    Handler handler;
    std::vector<Request> requests;
    int speeches = 0;
    std::atomic<int> halves = 0;
    bool isEnding = false;
    std::set<int> open;
    std::vector<std::thread> threads;
    std::thread accepting;

    explicit Private(Handler inHandler) : handler(std::move(inHandler))
    {
        // Writing to a connection that the client has closed would otherwise end the whole test
        // process.
        std::signal(SIGPIPE, SIG_IGN);
        const auto authority = PersistentFolder::Path() / "TestAuthority.pem";
        const auto key = PersistentFolder::Path() / "TestKey.pem";
        // OpenSSL loads both from files here, and the client side is given the same certificate
        // file as its authority.
        Files::Write(authority, identity().certificate);
        Files::Write(key, identity().key);
        SSL_CTX_use_certificate_file(context, authority.c_str(), SSL_FILETYPE_PEM);
        SSL_CTX_use_PrivateKey_file(context, key.c_str(), SSL_FILETYPE_PEM);
        HostMap::SetAuthorityFile(authority);
        sockaddr_in place {.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof place;
        // The port is left at zero, so the system picks a free one, and getsockname tells which.
        if (bind(listener, reinterpret_cast<sockaddr*>(&place), size) != 0 || listen(listener, 64) != 0
            || getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size) != 0)
            throw std::runtime_error("The test server has no port");
        port = ntohs(place.sin_port);
        // Starts last, when the context and the listener are ready for a connection.
        accepting = std::thread([this] { accept(); });
    }

    ~Private()
    {
        {
            // Setting the flag and shutting the connections down under one lock leaves no gap for
            // accept to add another unseen. The shutdown wakes threads that are blocked in a read.
            const std::scoped_lock lock(mutex);
            isEnding = true;
            for (const int one : open)
                shutdown(one, SHUT_RDWR);
        }
        change.notify_all();
        shutdown(listener, SHUT_RDWR);
        // The accepting thread goes first, since it alone adds to threads. The mutex is free by
        // now, because each connection's thread needs it to finish.
        accepting.join();
        for (std::thread& thread : threads)
            thread.join();
        close(listener);
        SSL_CTX_free(context);
    }

    void accept()
    {
        while (true) {
            const int connection = ::accept(listener, nullptr, nullptr);
            // Held from the check of isEnding until the thread is stored, so a new connection is
            // either closed here or found in open by the destructor.
            const std::scoped_lock lock(mutex);
            if (connection < 0 || isEnding) {
                close(connection);
                return;
            }
            open.insert(connection);
            threads.emplace_back([this, connection] {
                SSL* const tls = SSL_new(context);
                SSL_set_fd(tls, connection);
                if (SSL_accept(tls) == 1) {
                    while (serve(tls)) { }
                }
                SSL_free(tls);
                // Erased and closed under one lock: otherwise the destructor could shut down a
                // number that the system has already given to something else.
                const std::scoped_lock closing(mutex);
                open.erase(connection);
                close(connection);
            });
        }
    }

    static bool readMore(SSL* inTls, std::string& ioText)
    {
        std::array<char, 16384> piece;
        const int count = SSL_read(inTls, piece.data(), int(piece.size()));
        if (count > 0)
            ioText.append(piece.data(), size_t(count));
        return count > 0;
    }

    static bool readLine(SSL* inTls, std::string& ioText, std::string& outLine)
    {
        // What was read beyond the line stays in ioText for the next call. From "GET /
        // HTTP/1.1\r\nHost" the line takes 14 characters, 16 are erased, and "Host" remains.
        size_t end = 0;
        while ((end = ioText.find("\r\n")) == std::string::npos) {
            if (!readMore(inTls, ioText))
                return false;
        }
        outLine = ioText.substr(0, end);
        ioText.erase(0, end + 2);
        return true;
    }

    static bool readExactly(SSL* inTls, std::string& ioText, size_t inCount, std::string& outBody)
    {
        while (ioText.size() < inCount) {
            if (!readMore(inTls, ioText))
                return false;
        }
        outBody += ioText.substr(0, inCount);
        ioText.erase(0, inCount);
        return true;
    }

    static bool read(SSL* inTls, Request& outRequest)
    {
        std::string text;
        std::string line;
        if (!readLine(inTls, text, line))
            return false;
        outRequest.method = line.substr(0, line.find(' '));
        // The path lies between the first and the last space: in "GET /a?b HTTP/1.1" it starts at
        // 4 and has 8 - 3 - 1 = 4 characters.
        outRequest.path = line.substr(outRequest.method.size() + 1, line.rfind(' ') - outRequest.method.size() - 1);
        while (readLine(inTls, text, line) && !line.empty()) {
            const size_t colon = line.find(": ");
            outRequest.headers.emplace_back(line.substr(0, colon), line.substr(std::min(colon + 2, line.size())));
        }
        if (outRequest.Header("Transfer-Encoding") != "chunked")
            return readExactly(inTls, text, size_t(std::atol(outRequest.Header("Content-Length").c_str())),
                               outRequest.body);
        // Each chunk is a line with its size in hexadecimal, that many bytes, and a line end: "1a"
        // announces 26 bytes. The chunk of size 0 ends the body.
        while (readLine(inTls, text, line)) {
            const size_t size = std::stoul(line, nullptr, 16);
            if (!readExactly(inTls, text, size, outRequest.body) || !readLine(inTls, text, line))
                return false;
            if (size == 0)
                return true;
        }
        return false;
    }

    static bool write(SSL* inTls, const std::string& inText)
    {
        return SSL_write(inTls, inText.data(), int(inText.size())) > 0;
    }

    // False when the connection is to close.
    bool serve(SSL* inTls)
    {
        Request request;
        if (!read(inTls, request))
            return false;
        // The handler runs under the mutex, so it must not call SetHandler, Requests, Count or
        // Speak of this server, which would wait for the same mutex forever.
        std::unique_lock lock(mutex);
        // Taken under the same lock that records the request. A test that sees the request and
        // then speaks is therefore heard, even if the reply has not begun to wait.
        const int before = speeches;
        requests.push_back(request);
        const Reply reply = handler(request);
        // The waiting in send locks the mutex again, and Speak needs it too.
        lock.unlock();
        return send(inTls, reply, before) && request.Header("Connection") != "close";
    }

    // False when the connection can't be used again.
    bool send(SSL* inTls, const Reply& inReply, int inSpeechesBefore)
    {
        using enum Reply::Manner;
        if (inReply.manner == Silent)
            waitForSpeech(inSpeechesBefore);
        if (inReply.manner == Hangup)
            return false;
        const bool isHalf = inReply.manner == Cut || inReply.manner == Stalled;
        // A body of 5 bytes is split into 2 and 3, while the head still announces all 5, so the
        // client knows that something is missing.
        const size_t half = isHalf ? inReply.body.size() / 2 : inReply.body.size();
        if (!write(inTls, headOf(inReply) + inReply.body.substr(0, half)) || inReply.manner == Cut)
            return false;
        if (inReply.manner == Stalled) {
            // Counted only after the first half is written, so a test can wait for Halves to grow
            // before it speaks.
            ++halves;
            waitForSpeech(inSpeechesBefore);
            if (!write(inTls, inReply.body.substr(half)))
                return false;
        }
        if (inReply.manner == Last)
            SSL_shutdown(inTls);
        // With a length announced that is not the body's, the client could not tell where the next
        // answer begins, so the connection ends.
        return inReply.manner != Last && inReply.announcedLength.value_or(inReply.body.size()) == inReply.body.size();
    }

    static std::string headOf(const Reply& inReply)
    {
        std::string head = Format("HTTP/1.1 {} {}\r\n", inReply.status, inReply.status == 200 ? "OK" : "Not so");
        // A Content-Length among the reply's own headers takes precedence and is not sent twice.
        if (FindHeader(inReply.headers, "Content-Length").empty())
            head += Format("Content-Length: {}\r\n", inReply.announcedLength.value_or(inReply.body.size()));
        for (const auto& [name, value] : inReply.headers)
            head += name + ": " + value + "\r\n";
        return head + "\r\n";
    }

    void waitForSpeech(int inSpeechesBefore)
    {
        std::unique_lock lock(mutex);
        // Compares with the count at the time of the request, so one Speak releases all replies to
        // earlier requests and none to later ones.
        change.wait(lock, [&] { return isEnding || speeches > inSpeechesBefore; });
    }
};

TestServer::TestServer(Handler inHandler) : m_private(std::make_unique<Private>(std::move(inHandler)))
{
    HostMap::Set("*", {"127.0.0.1", m_private->port});
}

// Defined here because unique_ptr needs the complete Private to destroy it.
TestServer::~TestServer() = default;

void TestServer::SetHandler(Handler inHandler)
{
    const std::scoped_lock lock(m_private->mutex);
    m_private->handler = std::move(inHandler);
}

std::vector<TestServer::Request> TestServer::Requests() const
{
    const std::scoped_lock lock(m_private->mutex);
    return m_private->requests;
}

size_t TestServer::Count(std::string_view inPathStart) const
{
    // Counts in a copy, without holding the mutex. Paths include their query, so "/a" also counts
    // "/a?b=1" and "/ab".
    return size_t(
        std::ranges::count_if(Requests(), [&](const Request& one) { return one.path.starts_with(inPathStart); }));
}

void TestServer::Speak()
{
    {
        const std::scoped_lock lock(m_private->mutex);
        ++m_private->speeches;
    }
    m_private->change.notify_all();
}

int TestServer::Halves() const { return m_private->halves; }
