/*
 * Runs an HTTP proxy on the loopback address that answers CONNECT requests. A new connection first
 * meets the "incoming" handler, which turns away other users; one that it lets by goes to "run" on
 * a thread of the service. There the request line is read, the server's address is looked up among
 * the places, and two loops copy bytes, one for each direction, until either side ends. The
 * threads share the map of places and only read it.
 */
#include "Engine/WebKit/HostTunnel.h"

#include "Engine/Core/Ranges.h"

#include <fstream>
#include <unistd.h>

namespace Engine {

namespace {

using Places = std::map<std::string, HostMap::Place>;

constexpr size_t LONGEST_REQUEST = 8192;
constexpr const char* CONNECT = "CONNECT ";

// The first line, once the whole head has come.
std::string readRequest(GInputStream* inStream)
{
    // Read a byte at a time, so that nothing after the blank line is taken from the stream: those
    // bytes belong to the server, and pour has to find them there.
    std::string head;
    char letter = 0;
    while (!head.ends_with("\r\n\r\n") && head.size() < LONGEST_REQUEST) {
        if (g_input_stream_read(inStream, &letter, 1, nullptr, nullptr) != 1)
            return {};
        head += letter;
    }
    // Without a '\r', as when the limit was reached first, this is the whole head.
    return head.substr(0, head.find('\r'));
}

void pour(GSocketConnection* inFrom, GSocketConnection* inTo)
{
    std::array<char, 16384> part;
    GInputStream* const from = g_io_stream_get_input_stream(G_IO_STREAM(inFrom));
    GOutputStream* const to = g_io_stream_get_output_stream(G_IO_STREAM(inTo));
    while (true) {
        const gssize size = g_input_stream_read(from, part.data(), part.size(), nullptr, nullptr);
        // A read gives 0 at the end of the stream and -1 on an error; both end the copying.
        if (size <= 0 || !g_output_stream_write_all(to, part.data(), gsize(size), nullptr, nullptr, nullptr))
            break;
    }
    // Ends the other direction too.
    g_socket_shutdown(g_socket_connection_get_socket(inFrom), TRUE, TRUE, nullptr);
    // Shutting down, unlike closing, leaves the sockets to the other thread, whose blocked read
    // returns, so that passOn can join it.
    g_socket_shutdown(g_socket_connection_get_socket(inTo), TRUE, TRUE, nullptr);
}

GSocketConnection* connectTo(const std::string& inHost, int inPort, const Places& inPlaces)
{
    // A host's own entry goes before "*", which serves hosts without one. With neither, the host
    // and port of the request are used.
    const auto own = Find(inPlaces, inHost);
    const auto place = own ? own : Find(inPlaces, "*");
    const std::string address = place ? place->address : inHost;
    const int port = place ? place->port : inPort;
    GSocketClient* const client = g_socket_client_new();
    g_socket_client_set_enable_proxy(client, FALSE);
    GSocketConnection* const server =
        g_socket_client_connect_to_host(client, address.c_str(), guint16(port), nullptr, nullptr);
    g_object_unref(client);
    return server;
}

void passOn(GSocketConnection* inClient, const Places& inPlaces)
{
    const std::string request = readRequest(g_io_stream_get_input_stream(G_IO_STREAM(inClient)));
    // In "CONNECT a.example:443 HTTP/1.1" the colon is at 17 and the host begins at 8, so the host
    // is the 9 letters between, and atoi reads 443 and stops at the space. The word CONNECT has no
    // colon, so the length can't fall below 0.
    const size_t colon = request.find(':');
    GSocketConnection* server = nullptr;
    if (request.starts_with(CONNECT) && colon != std::string::npos) {
        const size_t begin = std::strlen(CONNECT);
        server = connectTo(request.substr(begin, colon - begin), std::atoi(request.c_str() + colon + 1), inPlaces);
    }
    if (!server) { // as if the server itself had hung up
        g_io_stream_close(G_IO_STREAM(inClient), nullptr, nullptr);
        return;
    }
    // The client waits for this before it sends anything encrypted, so it must go out before the
    // copying starts.
    constexpr std::string_view ANSWER = "HTTP/1.1 200 OK\r\n\r\n";
    g_output_stream_write_all(g_io_stream_get_output_stream(G_IO_STREAM(inClient)), ANSWER.data(), ANSWER.size(),
                              nullptr, nullptr, nullptr);
    // The thread borrows both connections, so it is joined before the server is released.
    std::thread back(pour, server, inClient);
    pour(inClient, server);
    back.join();
    g_object_unref(server);
}

guint portOf(GSocketAddress* inAddress) // 0 once the other end has gone
{
    const guint port = inAddress ? g_inet_socket_address_get_port(G_INET_SOCKET_ADDRESS(inAddress)) : 0;
    // The getters hand over a reference, which ends here.
    g_clear_object(&inAddress);
    return port;
}

// Other users of this computer can reach the tunnel, too, and would keep our pages out. The system lists both ends of a
// connection, each with its owner.
gboolean refuseStranger(GSocketService*, GSocketConnection* inClient, GObject*, gpointer)
{
    const guint client = portOf(g_socket_connection_get_remote_address(inClient, nullptr));
    const guint tunnel = portOf(g_socket_connection_get_local_address(inClient, nullptr));
    std::ifstream ends("/proc/net/tcp");
    for (std::string line; std::getline(ends, line);) {
        guint near = 0, far = 0, owner = 0;
        // Takes the two ports, written in hex (1F90 is 8080), and the owner from the eighth
        // column. The heading line doesn't fit and leaves zeros.
        std::sscanf(line.c_str(), "%*s %*[^:]:%x %*[^:]:%x %*s %*s %*s %*s %u", &near, &far, &owner);
        // Of the two entries of a connection this picks the client's, where the client's port is
        // the near one. True ends the signal, so the connection reaches no thread.
        if (near == client && far == tunnel)
            return owner != getuid();
    }
    return ends.is_open(); // where there is no list, nobody can be told from another
}

gboolean serve(GThreadedSocketService*, GSocketConnection* inClient, GObject*, gpointer inPlaces)
{
    passOn(inClient, *static_cast<const Places*>(inPlaces));
    return TRUE;
}

void forget(gpointer inPlaces, GClosure*) { delete static_cast<const Places*>(inPlaces); }

}

HostTunnel::HostTunnel(std::map<std::string, HostMap::Place> inPlaces)
    : m_service(g_threaded_socket_service_new(-1)) // at a limit the library can meet a socket that it has freed
{
    GInetAddress* const here = g_inet_address_new_loopback(G_SOCKET_FAMILY_IPV4);
    // Port 0 lets the system choose a free one, which is then read from the bound address. If
    // listening fails, m_address stays empty.
    GSocketAddress* const any = g_inet_socket_address_new(here, 0);
    GSocketAddress* bound = nullptr;
    if (g_socket_listener_add_address(G_SOCKET_LISTENER(m_service), any, G_SOCKET_TYPE_STREAM, G_SOCKET_PROTOCOL_TCP,
                                      nullptr, &bound, nullptr)) {
        m_address = "http://127.0.0.1:" + std::to_string(g_inet_socket_address_get_port(G_INET_SOCKET_ADDRESS(bound)));
        g_object_unref(bound);
    }
    g_object_unref(any);
    g_object_unref(here);
    // The places belong to the service, which lives until its last connection has ended: later than the tunnel.
    g_signal_connect_data(m_service, "run", G_CALLBACK(serve), new Places(std::move(inPlaces)), forget,
                          GConnectFlags(0));
    g_signal_connect(m_service, "incoming", G_CALLBACK(refuseStranger), nullptr);
    // Started last, so that both handlers are in place before a connection can come.
    g_socket_service_start(m_service);
}

HostTunnel::~HostTunnel()
{
    g_socket_service_stop(m_service);
    g_object_unref(m_service);
}

}
