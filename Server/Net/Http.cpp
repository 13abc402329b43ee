/*
 * Serves requests through libmicrohttpd, with TLS or without, depending on the constructor; both
 * end in listen, which starts the daemon. The library's threads call Answer for the head, for each
 * piece of the body and once more at its end, when the handler is asked and its response queued.
 * What has arrived so far lives in an Incoming, which Forget deletes when the request is over. The
 * handler can run on several threads at once, so it has to guard its own state.
 */
#include "Server/Net/Http.h"

#include "Server/Certificate.h"
#include "Server/Core/Common.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <microhttpd.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <unistd.h>

namespace LocalServer {

namespace {

// That is 262,144 bytes. Answer breaks off a connection whose body grows beyond it.
constexpr size_t LARGEST_BODY = 256 << 10; // the longest are error reports and receipts
constexpr unsigned THREADS = 4;
constexpr unsigned MOST_CONNECTIONS = 4096;
// In seconds. Whoever asks nothing soon makes room, also after an answer; while that arrives, he may rest for longer.
constexpr unsigned IDLE_CONNECTION_LIFE = 15, BUSY_CONNECTION_LIFE = 60;

std::string unescaped(std::string_view inText)
{
    std::string text(inText);
    // A plus stands for a space in forms, but %2B for a real plus, so the order of these two steps
    // matters: 1+1%2B2 gives "1 1+2".
    std::ranges::replace(text, '+', ' ');
    // The library unescapes in place and returns the new length, so the leftover end is cut off.
    text.resize(MHD_http_unescape(text.data()));
    return text;
}

Request::Values readForm(std::string_view inBody)
{
    Request::Values fields;
    while (!inBody.empty()) {
        const std::string_view pair = inBody.substr(0, inBody.find('&'));
        // The last pair has no '&' behind it, so stepping over one would lead past the end. With
        // x=5&y the first step takes 4 letters and the second just 1.
        inBody.remove_prefix(std::min(pair.size() + 1, inBody.size()));
        // A pair without '=' is all name, and its value is empty.
        const size_t equals = std::min(pair.find('='), pair.size());
        fields[unescaped(pair.substr(0, equals))] = unescaped(pair.substr(std::min(equals + 1, pair.size())));
    }
    return fields;
}

std::string withSingleSlashes(std::string_view inPath)
{
    std::string path;
    // A slash is dropped if the path so far ends in one, so //a///b becomes /a/b. A slash at the
    // very end stays.
    for (const char letter : inPath) {
        if (letter != '/' || !path.ends_with('/'))
            path += letter;
    }
    return path;
}

MHD_Response* responseOf(const Response& inResponse)
{
    // The Response may be gone before the library has sent its body, hence the copy.
    if (inResponse.file.empty())
        return MHD_create_response_from_buffer(inResponse.body.size(), const_cast<char*>(inResponse.body.data()),
                                               MHD_RESPMEM_MUST_COPY);
    const int file = open(inResponse.file.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat status;
    // The check asks the opened file, not its path, so what was checked is what is sent. A folder
    // or a missing file gives null, and queueResponse makes that a 404.
    if (file < 0 || fstat(file, &status) != 0 || !S_ISREG(status.st_mode)) {
        if (file >= 0)
            close(file);
        return nullptr;
    }
    // From here on the library owns the descriptor and closes it along with the response.
    return MHD_create_response_from_fd64(uint64_t(status.st_size), file);
}

MHD_Result queueResponse(MHD_Connection* inConnection, const Response& inResponse)
{
    MHD_Response* const response = responseOf(inResponse);
    if (!response)
        return queueResponse(inConnection, Response::NotFound());
    MHD_add_response_header(response, "Content-Type", inResponse.type.c_str());
    const MHD_Result result = MHD_queue_response(inConnection, unsigned(inResponse.status), response);
    // This gives up our own hold on the response; the library keeps it until it has been sent.
    MHD_destroy_response(response);
    return result;
}

// What is known of a request before its body comes.
Request headOf(MHD_Connection* inConnection, const char* inPath, const char* inMethod)
{
    // The library gives null for a header that wasn't sent, and a string can't be made from null.
    const char* const host = MHD_lookup_connection_value(inConnection, MHD_HEADER_KIND, "Host");
    const char* const languages = MHD_lookup_connection_value(inConnection, MHD_HEADER_KIND, "Accept-Language");
    Request request {.method = inMethod,
                     .host = host ? host : "",
                     .path = withSingleSlashes(inPath),
                     .languages = languages ? languages : ""};
    // The callback has to be a plain C function, so the lambda captures nothing and gets the
    // query's map through the pointer.
    MHD_get_connection_values(
        inConnection, MHD_GET_ARGUMENT_KIND,
        [](void* query, MHD_ValueKind, const char* name, const char* value) {
            static_cast<Request::Values*>(query)->emplace(name, value ? value : "");
            return MHD_YES;
        },
        &request.query);
    return request;
}

// A program may usually open about a thousand files, and connections count among them.
void allowManyConnections()
{
    rlimit files;
    if (getrlimit(RLIMIT_NOFILE, &files) != 0)
        return;
    // Raises the limit to 8192 as far as the hard limit lets it, and doesn't lower a higher one:
    // 1024 becomes 8192, or 4096 if that is the hard limit. Twice the connections leaves room for
    // files being sent. If it can't be raised, the server starts all the same.
    files.rlim_cur = std::max(files.rlim_cur, std::min<rlim_t>(files.rlim_max, 2 * MOST_CONNECTIONS));
    setrlimit(RLIMIT_NOFILE, &files);
}

// A request whose body is still arriving.
struct Incoming {
    Request request;
    std::string body;
};

}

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
            // The longer time holds from the head of a request until Forget sets the shorter one
            // again.
            MHD_set_connection_option(inConnection, MHD_CONNECTION_OPTION_TIMEOUT, BUSY_CONNECTION_LIFE);
            return MHD_YES;
        }
        if (*ioSize > 0) {
            if (incoming->body.size() + *ioSize > LARGEST_BODY)
                return MHD_NO;
            // The size left behind tells the library how much was not taken; here that is 0.
            incoming->body.append(inData, std::exchange(*ioSize, 0));
            return MHD_YES;
        }
        // A size of 0 after the first call means that the body is complete. Without a body the
        // form is simply empty.
        incoming->request.fields = readForm(incoming->body);
        try {
            return queueResponse(inConnection, static_cast<Daemon*>(inSelf)->handler(incoming->request));
        } catch (const std::exception& failure) {
            LogLine(Format("{} has failed: {}", incoming->request.path, failure.what()));
            return queueResponse(inConnection, Response::Failed());
        }
    }

    static void Forget(void*, MHD_Connection* inConnection, void** ioState, MHD_RequestTerminationCode)
    {
        // The connection may stay open for another request, so its patience is cut back to 15
        // seconds.
        MHD_set_connection_option(inConnection, MHD_CONNECTION_OPTION_TIMEOUT, IDLE_CONNECTION_LIFE);
        delete static_cast<Incoming*>(*ioState);
        *ioState = nullptr;
    }
};

Http::Http(const std::filesystem::path& inFolder, Handler inHandler) : m_daemon(std::make_unique<Daemon>())
{
    const Certificate certificate = Certificate::LoadOrMake(inFolder);
    m_certificateFile = certificate.file;
    m_daemon->handler = std::move(inHandler);
    m_daemon->certificate = certificate.certificate;
    m_daemon->key = certificate.key;
    // The certificate and key must be in place by now, as listen passes pointers to their text.
    listen(MHD_USE_TLS);
}

Http::Http(Handler inHandler) : m_daemon(std::make_unique<Daemon>())
{
    m_daemon->handler = std::move(inHandler);
    listen(MHD_NO_FLAG);
}

void Http::listen(unsigned inSecurity)
{
    allowManyConnections();
    sockaddr_in address {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK); // nobody else can reach it; the port is any free one
    // The list holds just its end mark, so without TLS it adds no options. This way one call
    // starts both kinds of server.
    const MHD_OptionItem open[] {{MHD_OPTION_END, 0, nullptr}};
    const MHD_OptionItem secure[] {{MHD_OPTION_HTTPS_MEM_CERT, 0, m_daemon->certificate.data()},
                                   {MHD_OPTION_HTTPS_MEM_KEY, 0, m_daemon->key.data()},
                                   {MHD_OPTION_END, 0, nullptr}};
    m_daemon->daemon =
        MHD_start_daemon(inSecurity | MHD_USE_EPOLL_INTERNAL_THREAD, 0, nullptr, nullptr, &Daemon::Answer,
                         m_daemon.get(), MHD_OPTION_SOCK_ADDR, &address, MHD_OPTION_ARRAY,
                         inSecurity == MHD_USE_TLS ? secure : open, MHD_OPTION_THREAD_POOL_SIZE, THREADS,
                         MHD_OPTION_CONNECTION_LIMIT, MOST_CONNECTIONS, MHD_OPTION_CONNECTION_TIMEOUT,
                         IDLE_CONNECTION_LIFE, MHD_OPTION_NOTIFY_COMPLETED, &Daemon::Forget, nullptr, MHD_OPTION_END);
    // The constructor fails with this, so the destructor, which would stop the daemon, doesn't
    // run.
    if (!m_daemon->daemon)
        throw std::runtime_error("The server can't listen on this machine");
}

// Stopping comes first: the threads use the handler in Daemon, which is freed after this body.
Http::~Http() { MHD_stop_daemon(m_daemon->daemon); }

// The daemon was started with port 0, so just the library can tell which one the system chose.
int Http::Port() const { return MHD_get_daemon_info(m_daemon->daemon, MHD_DAEMON_INFO_BIND_PORT)->port; }

}
