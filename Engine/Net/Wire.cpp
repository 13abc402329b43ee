#include "Engine/Net/Wire.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Strings.h"
#include "Engine/Device/Phone.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Net/Uri.h"

#include <curl/curl.h>
#include <netdb.h>
#include <unistd.h>

#include <csignal>
#include <latch>

namespace Engine {

namespace {

using End = WireEnd::Error;

constexpr long LONGEST_SILENCE = 60; // in seconds: a connection that brings nothing for so long is dead
constexpr long KEPT_CONNECTIONS = 16;

bool equalsIgnoringCase(std::string_view inA, std::string_view inB)
{
    return std::ranges::equal(inA, inB,
                              [](char a, char b) { return std::tolower(uint8_t(a)) == std::tolower(uint8_t(b)); });
}

End errorOf(CURLcode inCode, long inSystemError)
{
    switch (inCode) {
    case CURLE_OK:
        return End::None;
    case CURLE_COULDNT_RESOLVE_HOST:
    case CURLE_COULDNT_RESOLVE_PROXY:
        return End::Resolve;
    case CURLE_COULDNT_CONNECT:
        return inSystemError == ENETUNREACH ? End::Unreachable : End::Connect;
    case CURLE_OPERATION_TIMEDOUT:
        return End::TimeOut;
    default:
        return End::Broken;
    }
}

class List {
public:
    ~List() { curl_slist_free_all(m_first); }
    void Add(const std::string& inText) { m_first = curl_slist_append(m_first, inText.c_str()); }
    operator curl_slist*() const { return m_first; }

private:
    curl_slist* m_first = nullptr;
};

}

class Wire::Transfer {
public:
    explicit Transfer(WireRequest inRequest) : request(std::move(inRequest)) { }
    ~Transfer() { curl_easy_cleanup(easy); }

    const WireRequest request;
    CURL* easy = curl_easy_init(); // the wire's thread's once it runs; none when it has ended
    List headers;
    List places;

    // The main thread's.
    Listener listener;
    bool hasWriter = false;
    bool hasEnded = false;
    bool isBusy = false;

    // It counts as a busy worker until it ends, except while its body waits for the game to give it a writer.
    void SetBusy(bool inIsBusy)
    {
        if (std::exchange(isBusy, inIsBusy) != inIsBusy)
            NoteBusyWorkers(inIsBusy ? 1 : -1);
    }

    // Tells the listener, which hears nothing more.
    void Tell(const WireEnd& inEnd)
    {
        hasEnded = true;
        SetBusy(false);
        const Listener last = std::exchange(listener, {});
        if (last.onEnd)
            last.onEnd(inEnd);
    }

    // The wire's thread's.
    std::weak_ptr<Transfer> self;
    long slept = 0; // how many seconds of its way the phone has slept
    Writer writer;
    bool isResting = false;
    WireHead head;
    bool isHeadTold = false;
    std::exception_ptr writerFailure;
    std::array<char, CURL_ERROR_SIZE> errorText {};
};

namespace {

using Transfer = Wire::Transfer;

void sendHead(Transfer& ioTransfer)
{
    ioTransfer.isHeadTold = true;
    FrameLoop::Post([transfer = ioTransfer.self.lock(), head = ioTransfer.head] {
        transfer->SetBusy(transfer->hasWriter);
        if (transfer->listener.onHead)
            transfer->listener.onHead(head);
    });
}

// Takes one line; an empty one ends the head.
size_t takeHeader(const char* inData, size_t, size_t inSize, void* inTransfer)
{
    Transfer& transfer = *static_cast<Transfer*>(inTransfer);
    WireHead& head = transfer.head;
    const std::string_view line = Strings::Trim({inData, inSize});
    const size_t colon = line.find(':');
    if (line.starts_with("HTTP/")) {
        const std::string_view status = Strings::Trim(line.substr(std::min(line.find(' '), line.size())));
        head = {};
        std::from_chars(status.data(), status.data() + status.size(), head.status);
        head.reason = Strings::Trim(status.substr(std::min<size_t>(3, status.size())));
    } else if (colon != std::string_view::npos) {
        head.headers.emplace_back(Strings::Trim(line.substr(0, colon)), Strings::Trim(line.substr(colon + 1)));
    } else if (line.empty()) {
        const bool leadsOn = head.status / 100 == 3 && !FindHeader(head.headers, "Location").empty();
        if (head.status >= 200 && !leadsOn)
            sendHead(transfer);
    }
    return inSize;
}

size_t takeBody(const char* inData, size_t, size_t inSize, void* inTransfer)
{
    Transfer& transfer = *static_cast<Transfer*>(inTransfer);
    if (!transfer.isHeadTold) // its status is 101, or can't be read
        sendHead(transfer);
    if (!transfer.writer) {
        transfer.isResting = true;
        return CURL_WRITEFUNC_PAUSE;
    }
    try {
        transfer.writer(AsBytes({inData, inSize}));
        return inSize;
    } catch (...) {
        transfer.writerFailure = std::current_exception();
        return 0;
    }
}

// Nobody tells of a change of network, and a request on a connection from before would wait in vain. So before each one
// goes out, this asks whether the address from which it would go is still this machine's.
int refuseLostConnection(void*, char*, char* inOwnAddress, int, int)
{
    const addrinfo hints {.ai_flags = AI_NUMERICHOST, .ai_socktype = SOCK_DGRAM};
    addrinfo* place = nullptr;
    if (getaddrinfo(inOwnAddress, nullptr, &hints, &place) != 0)
        return CURL_PREREQFUNC_OK;
    const int trial = socket(place->ai_family, place->ai_socktype, 0);
    const bool isLost = bind(trial, place->ai_addr, place->ai_addrlen) != 0 && errno == EADDRNOTAVAIL;
    close(trial);
    freeaddrinfo(place);
    return isLost ? CURL_PREREQFUNC_ABORT : CURL_PREREQFUNC_OK;
}

void setHeaders(Transfer& ioTransfer)
{
    const WireRequest& request = ioTransfer.request;
    for (const auto& [name, value] : request.headers)
        ioTransfer.headers.Add(value.empty() ? name + ";" : name + ": " + value);
    if (request.isChunked)
        ioTransfer.headers.Add("Transfer-Encoding: chunked");
    ioTransfer.headers.Add("Expect:");
    curl_easy_setopt(ioTransfer.easy, CURLOPT_HTTPHEADER, static_cast<curl_slist*>(ioTransfer.headers));
}

// What the machine has in https_proxy and the like reaches neither this machine nor what HostMap places.
bool isOurOwn(const std::string& inUrl)
{
    const auto& places = HostMap::Places();
    if (places.contains("*"))
        return true;
    try {
        const std::string host = Uri(inUrl).host;
        return host == "127.0.0.1" || places.contains(host);
    } catch (const std::invalid_argument&) { // the library tells what is wrong with it
        return false;
    }
}

// Where the address really leads, and whom to trust there.
void setRoute(Transfer& ioTransfer)
{
    CURL* const easy = ioTransfer.easy;
    // The first that fits counts: "*", which stands before every name, comes last.
    const auto& places = HostMap::Places();
    for (auto entry = places.rbegin(); entry != places.rend(); ++entry) {
        const auto& [host, place] = *entry;
        ioTransfer.places.Add(Format("{}::{}:{}", host == "*" ? "" : host, place.address, place.port));
    }
    curl_easy_setopt(easy, CURLOPT_CONNECT_TO, static_cast<curl_slist*>(ioTransfer.places));
    if (!HostMap::Proxy().empty() || isOurOwn(ioTransfer.request.url)) // an empty one is none
        curl_easy_setopt(easy, CURLOPT_PROXY, HostMap::Proxy().c_str());
    // The system's own authorities stay trusted through their folder.
    if (!HostMap::AuthorityFile().empty())
        curl_easy_setopt(easy, CURLOPT_CAINFO, HostMap::AuthorityFile().c_str());
}

void prepare(Transfer& ioTransfer)
{
    CURL* const easy = ioTransfer.easy;
    const WireRequest& request = ioTransfer.request;
    curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "https,http");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, request.url.starts_with("http:") ? "https,http" : "https");
    curl_easy_setopt(easy, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 30L);
    curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "gzip, deflate");
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L); // else all transfers wait for the last name lookup of an ended one
    curl_easy_setopt(easy, CURLOPT_TIMEOUT, long(request.timeLimit));
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, LONGEST_SILENCE);
    curl_easy_setopt(easy, CURLOPT_PREREQFUNCTION, refuseLostConnection);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, ioTransfer.errorText.data());
    curl_easy_setopt(easy, CURLOPT_SUPPRESS_CONNECT_HEADERS, 1L);
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, takeHeader);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, &ioTransfer);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, takeBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &ioTransfer);

    if (request.method == "POST") {
        curl_easy_setopt(easy, CURLOPT_POST, 1L);
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, request.body.c_str());
    }
    if (!request.keepsConnection) {
        curl_easy_setopt(easy, CURLOPT_FRESH_CONNECT, 1L);
        curl_easy_setopt(easy, CURLOPT_FORBID_REUSE, 1L);
    }
    setHeaders(ioTransfer);
    setRoute(ioTransfer);
}

// A server closes whatever rests for long. After five such connections the library takes no other one by itself.
bool hasMetClosedConnectionsOnly(const Transfer& inTransfer, CURLcode inCode)
{
    if (inCode != CURLE_SEND_ERROR && inCode != CURLE_RECV_ERROR && inCode != CURLE_GOT_NOTHING)
        return false;
    long newConnections = 0;
    curl_easy_getinfo(inTransfer.easy, CURLINFO_NUM_CONNECTS, &newConnections);
    return newConnections == 0 && inTransfer.head.status == 0;
}

std::set<Wire*>& wires()
{
    static std::set<Wire*> s_wires;
    return s_wires;
}
[[maybe_unused]] const bool s_endsWithTheGame = FrameLoop::AddSystem(FrameLoop::Step::End, [] {
    for (Wire* wire : wires())
        wire->AbortAll();
});

}

struct Wire::Private {
    CURLM* const multi = curl_multi_init();
    std::mutex mutex;
    std::vector<std::function<void()>> commands;
    bool isEnding = false;
    std::map<CURL*, std::shared_ptr<Transfer>> running;
    std::thread thread {[this] { run(); }};

    ~Private()
    {
        command([this] { isEnding = true; });
        thread.join();
        curl_multi_cleanup(multi);
    }

    // Runs it on the wire's thread.
    void command(std::function<void()> inCommand)
    {
        {
            const std::scoped_lock lock(mutex);
            commands.push_back(std::move(inCommand));
        }
        curl_multi_wakeup(multi);
    }

    void run()
    {
        while (!isEnding) {
            const auto before = std::chrono::steady_clock::now();
            curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
            forgiveSleep(std::chrono::duration_cast<std::chrono::seconds>(std::chrono::steady_clock::now() - before));
            std::vector<std::function<void()>> taken;
            {
                const std::scoped_lock lock(mutex);
                taken.swap(commands);
            }
            for (const auto& one : taken)
                one();
            int count = 0;
            curl_multi_perform(multi, &count);
            finishDone();
        }
        abortAll();
    }

    // While the phone slept, nothing could come: that doesn't count against the limits of what is on its way.
    void forgiveSleep(std::chrono::seconds inPassed)
    {
        const bool hasSlept = inPassed.count() >= 5; // a poll takes one at most
        for (const auto& [easy, transfer] : running) {
            // For a limit of 0 nothing is too slow: the silence counts anew from here.
            curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, hasSlept ? 0L : 1L);
            if (!hasSlept || transfer->request.timeLimit == 0)
                continue;
            transfer->slept += long(inPassed.count());
            curl_easy_setopt(easy, CURLOPT_TIMEOUT, transfer->request.timeLimit + transfer->slept);
        }
    }

    void finishDone()
    {
        int rest = 0;
        while (const CURLMsg* const message = curl_multi_info_read(multi, &rest)) {
            const CURLcode code = message->data.result;
            const Transfer& transfer = *running.at(message->easy_handle);
            const bool isRefused = code == CURLE_ABORTED_BY_CALLBACK; // by refuseLostConnection
            if (isRefused || hasMetClosedConnectionsOnly(transfer, code)) {
                curl_multi_remove_handle(multi, transfer.easy);
                curl_easy_setopt(transfer.easy, CURLOPT_FRESH_CONNECT, 1L);
                curl_easy_setopt(transfer.easy, CURLOPT_PREREQFUNCTION, nullptr); // a new one isn't lost
                curl_multi_add_handle(multi, transfer.easy);
                continue;
            }
            long systemError = 0;
            curl_easy_getinfo(transfer.easy, CURLINFO_OS_ERRNO, &systemError);
            const char* const text = transfer.errorText[0] ? transfer.errorText.data() : curl_easy_strerror(code);
            if (transfer.writerFailure)
                finish(transfer.easy, {End::Writer, "The answer could not be kept", transfer.writerFailure});
            else
                finish(transfer.easy, {errorOf(code, systemError), code == CURLE_OK ? "" : text, {}});
        }
    }

    void abort(const std::shared_ptr<Transfer>& inTransfer)
    {
        if (running.contains(inTransfer->easy))
            finish(inTransfer->easy, {End::Aborted, "Request aborted", {}});
    }

    void abortAll()
    {
        while (!running.empty())
            abort(running.begin()->second);
    }

    void finish(CURL* inEasy, WireEnd inEnd)
    {
        curl_multi_remove_handle(multi, inEasy);
        auto transfer = std::move(running.extract(inEasy).mapped());
        transfer->writer = {};
        // On this thread, since it shares things with its connection that the library counts without a lock.
        curl_easy_cleanup(std::exchange(transfer->easy, nullptr));
        FrameLoop::Post([transfer = std::move(transfer), end = std::move(inEnd)] { transfer->Tell(end); });
    }
};

Wire::Wire(int inBufferSize, int inConnectionsPerHost) : m_bufferSize(inBufferSize)
{
    static const CURLcode s_library = curl_global_init(CURL_GLOBAL_DEFAULT);
    std::signal(SIGPIPE, SIG_IGN); // a broken connection is no reason to end the program
    if (s_library != CURLE_OK)
        throw std::runtime_error("Transfers could not be set up");
    m_private = std::make_unique<Private>();
    m_private->command([wire = m_private.get(), inConnectionsPerHost] {
        // By itself the library keeps four for each running transfer, and closes the others when downloads end.
        curl_multi_setopt(wire->multi, CURLMOPT_MAXCONNECTS, KEPT_CONNECTIONS);
        curl_multi_setopt(wire->multi, CURLMOPT_MAX_HOST_CONNECTIONS, long(inConnectionsPerHost));
    });
    wires().insert(this);
}

Wire::~Wire() { wires().erase(this); }

std::shared_ptr<Wire::Transfer> Wire::Start(WireRequest inRequest, Listener inListener, Writer inWriter)
{
    const auto transfer = std::make_shared<Transfer>(std::move(inRequest));
    transfer->self = transfer;
    transfer->listener = std::move(inListener);
    transfer->hasWriter = bool(inWriter);
    transfer->writer = std::move(inWriter);
    prepare(*transfer);
    curl_easy_setopt(transfer->easy, CURLOPT_BUFFERSIZE, long(m_bufferSize));
    if (!Phone::Current().IsOnline()) {
        FrameLoop::Post([transfer] { transfer->Tell({End::Unreachable, "The phone has no network", {}}); });
        return transfer;
    }
    transfer->SetBusy(true);
    m_private->command([wire = m_private.get(), transfer] {
        wire->running.emplace(transfer->easy, transfer);
        curl_multi_add_handle(wire->multi, transfer->easy);
    });
    return transfer;
}

void Wire::SetWriter(const std::shared_ptr<Transfer>& inTransfer, Writer inWriter)
{
    inTransfer->hasWriter = true;
    inTransfer->SetBusy(!inTransfer->hasEnded);
    m_private->command([wire = m_private.get(), transfer = inTransfer, writer = std::move(inWriter)] {
        if (!wire->running.contains(transfer->easy))
            return;
        transfer->writer = writer;
        if (std::exchange(transfer->isResting, false))
            curl_easy_pause(transfer->easy, CURLPAUSE_CONT);
    });
}

void Wire::Abort(const std::shared_ptr<Transfer>& inTransfer)
{
    m_private->command([wire = m_private.get(), transfer = inTransfer] { wire->abort(transfer); });
}

void Wire::AbortAll()
{
    // Also those that wait for a writer must have ended before the game does.
    const auto aborted = std::make_shared<std::latch>(1);
    m_private->command([wire = m_private.get(), aborted] {
        wire->abortAll();
        aborted->count_down();
    });
    aborted->wait();
}

std::string FindHeader(const Headers& inHeaders, std::string_view inName)
{
    std::string found;
    for (const auto& [name, value] : inHeaders) {
        if (equalsIgnoringCase(name, inName))
            found = value;
    }
    return found;
}

void AppendToBody(Bytes& ioBody, BytesView inPiece)
{
    if (ioBody.size() + inPiece.size() > LARGEST_BODY)
        throw std::length_error("The answer is too large");
    ioBody.insert(ioBody.end(), inPiece.begin(), inPiece.end());
}

std::string EncodeForm(const Headers& inFields)
{
    std::string body;
    for (const auto& [name, value] : inFields) {
        if (!body.empty())
            body += '&';
        body += Uri::Escape(name) + "=" + Uri::Escape(value);
    }
    return body;
}

}
