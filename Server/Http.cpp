/*
 * Serves HTTPS through libmicrohttpd and turns each request into one call of the handler. The
 * library calls Answer several times for a request: first for the head, then for each piece of the
 * body, and at last with a size of 0, when the form is read and the reply queued. An Incoming,
 * held in the library's state pointer, carries the request from call to call until Forget deletes
 * it.
 */
#include "Server/Http.h"

#include "Engine/Core/Strings.h"
#include "Server/Certificate.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <microhttpd.h>
#include <sys/stat.h>
#include <unistd.h>

namespace LocalServer {

namespace {

// That is 4,194,304 bytes; a body of exactly this size still passes.
constexpr size_t LARGEST_BODY = 4 << 20;
constexpr unsigned THREADS = 4;
// Field and Query return references, so what they give for a missing name must outlive the call.
const std::string NOTHING;

std::string unescaped(std::string_view inText)
{
    std::string text(inText);
    // This comes before the escapes are resolved, or an escaped plus would become a space too:
    // a+b%2Bc gives "a b+c".
    std::ranges::replace(text, '+', ' ');
    text.resize(MHD_http_unescape(text.data()));
    return text;
}

Request::Values readForm(std::string_view inBody)
{
    Request::Values fields;
    while (!inBody.empty()) {
        // Without another '&' the pair is all that is left. The limits below keep each cut inside
        // the text: a=1&b gives a with 1, then b with an empty value. A name that comes twice
        // keeps its last value.
        const std::string_view pair = inBody.substr(0, inBody.find('&'));
        inBody.remove_prefix(std::min(pair.size() + 1, inBody.size()));
        const size_t equals = std::min(pair.find('='), pair.size());
        fields[unescaped(pair.substr(0, equals))] = unescaped(pair.substr(std::min(equals + 1, pair.size())));
    }
    return fields;
}

std::string withSingleSlashes(std::string_view inPath)
{
    std::string path;
    // An address that ends in a slash, joined to /login/sp, gives //login/sp, which a table of
    // exact paths would miss.
    for (const char letter : inPath) {
        if (letter != '/' || !path.ends_with('/'))
            path += letter;
    }
    return path;
}

MHD_Response* responseOf(const Reply& inReply)
{
    // The library may send the body after the Reply is gone, so it has to make a copy.
    if (inReply.file.empty())
        return MHD_create_response_from_buffer(inReply.body.size(), const_cast<char*>(inReply.body.data()),
                                               MHD_RESPMEM_MUST_COPY);
    // A folder can be opened like this too, hence the check for a regular file. On success the
    // library owns the descriptor and closes it with the response.
    const int file = open(inReply.file.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat status;
    if (file < 0 || fstat(file, &status) != 0 || !S_ISREG(status.st_mode)) {
        if (file >= 0)
            close(file);
        return nullptr;
    }
    return MHD_create_response_from_fd64(uint64_t(status.st_size), file);
}

MHD_Result queueReply(MHD_Connection* inConnection, const Reply& inReply)
{
    MHD_Response* const response = responseOf(inReply);
    // NotFound names no file, so the second call builds its response from the body.
    if (!response)
        return queueReply(inConnection, Reply::NotFound());
    MHD_add_response_header(response, "Content-Type", inReply.type.c_str());
    const MHD_Result result = MHD_queue_response(inConnection, unsigned(inReply.status), response);
    MHD_destroy_response(response);
    return result;
}

// What is known of a request before its body comes.
Request headOf(MHD_Connection* inConnection, const char* inPath, const char* inMethod)
{
    const char* const host = MHD_lookup_connection_value(inConnection, MHD_HEADER_KIND, "Host");
    Request request {.method = inMethod, .host = host ? host : "", .path = withSingleSlashes(inPath)};
    MHD_get_connection_values(
        inConnection, MHD_GET_ARGUMENT_KIND,
        [](void* query, MHD_ValueKind, const char* name, const char* value) {
            // Of a name that comes twice the first value stays, unlike in readForm.
            static_cast<Request::Values*>(query)->emplace(name, value ? value : "");
            return MHD_YES;
        },
        &request.query);
    return request;
}

// A request whose body is still arriving.
struct Incoming {
    Request request;
    std::string body;
};

}

const std::string& Request::Field(std::string_view inName) const
{
    const auto found = fields.find(inName);
    return found == fields.end() ? NOTHING : found->second;
}

const std::string& Request::Query(std::string_view inName) const
{
    const auto found = query.find(inName);
    return found == query.end() ? NOTHING : found->second;
}

int NumberIn(const std::string& inValue) { return int(Engine::Strings::ToInteger(inValue).value_or(0)); }

// The library holds the address of this object as well as those of the certificate's and key's
// text, so they must stay in place while the daemon runs.
struct Http::Daemon {
    Handler handler;
    std::string certificate;
    std::string key;
    MHD_Daemon* daemon = nullptr;

    static MHD_Result Answer(void* inSelf, MHD_Connection* inConnection, const char* inPath, const char* inMethod,
                             const char*, const char* inData, size_t* ioSize, void** ioState)
    {
        auto* const incoming = static_cast<Incoming*>(*ioState);
        if (!incoming) {
            *ioState = new Incoming {.request = headOf(inConnection, inPath, inMethod)};
            return MHD_YES;
        }
        if (*ioSize > 0) {
            // MHD_NO makes the library close the connection without a reply.
            if (incoming->body.size() + *ioSize > LARGEST_BODY)
                return MHD_NO;
            // Setting the size to 0 tells the library that the whole piece has been taken.
            incoming->body.append(inData, std::exchange(*ioSize, 0));
            return MHD_YES;
        }
        incoming->request.fields = readForm(incoming->body);
        // An exception must not pass through the library's C code, which calls this.
        try {
            return queueReply(inConnection, static_cast<Daemon*>(inSelf)->handler(incoming->request));
        } catch (const std::exception& failure) {
            std::fprintf(stderr, "%s: %s\n", incoming->request.path.c_str(), failure.what());
            return queueReply(inConnection, {.status = 500, .type = "text/plain", .body = "Failed\n"});
        }
    }

    static void Forget(void*, MHD_Connection*, void** ioState, MHD_RequestTerminationCode)
    {
        // The library also calls this when a connection breaks off, so a half-read request is
        // freed too.
        delete static_cast<Incoming*>(*ioState);
        *ioState = nullptr;
    }
};

Http::Http(const std::filesystem::path& inFolder, Handler inHandler) : m_daemon(std::make_unique<Daemon>())
{
    const Certificate certificate = Certificate::LoadOrMake(inFolder);
    m_certificateFile = certificate.file;
    // What Answer needs is set before the daemon starts, as a request may come at once.
    m_daemon->handler = std::move(inHandler);
    m_daemon->certificate = certificate.certificate;
    m_daemon->key = certificate.key;
    sockaddr_in address {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK); // nobody else can reach it; the port is any free one
    m_daemon->daemon = MHD_start_daemon(MHD_USE_TLS | MHD_USE_EPOLL_INTERNAL_THREAD, 0, nullptr, nullptr,
                                        &Daemon::Answer, m_daemon.get(), MHD_OPTION_SOCK_ADDR, &address,
                                        MHD_OPTION_HTTPS_MEM_CERT, m_daemon->certificate.c_str(),
                                        MHD_OPTION_HTTPS_MEM_KEY, m_daemon->key.c_str(), MHD_OPTION_THREAD_POOL_SIZE,
                                        THREADS, MHD_OPTION_NOTIFY_COMPLETED, &Daemon::Forget, nullptr, MHD_OPTION_END);
    if (!m_daemon->daemon)
        throw std::runtime_error("The server can't listen on this machine");
}

// The daemon stops before the members are destroyed, since its threads still use the handler until
// then.
Http::~Http() { MHD_stop_daemon(m_daemon->daemon); }

int Http::Port() const { return MHD_get_daemon_info(m_daemon->daemon, MHD_DAEMON_INFO_BIND_PORT)->port; }

}
