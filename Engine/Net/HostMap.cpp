/*
 * Holds the table that leads host names to other places, together with the proxy and the authority
 * file. All of it sits in one state that is filled from the environment at the first access,
 * whichever function makes it. The setters change that same state afterwards, and ForBrowser uses
 * its pages to rewrite an address.
 */
#include "Engine/Net/HostMap.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Net/Uri.h"

namespace Engine {

namespace {

std::string outside(const char* inName)
{
    // getenv returns null for a variable that isn't set, and a string can't be made from null.
    const char* const value = std::getenv(inName);
    return value ? value : "";
}

std::map<std::string, HostMap::Place> readPlaces(const char* inName)
{
    const std::string text = outside(inName);
    std::map<std::string, HostMap::Place> places;
    for (const std::string_view entry : Strings::Split(text, ',')) {
        if (entry.empty())
            continue;
        // In "maps=local:8080" the equals sign is at 4 and the last colon at 10, so the address is
        // the 5 characters from 5 on, and the port 8080.
        const size_t equals = entry.find('=');
        const size_t colon = entry.rfind(':');
        int port = 0;
        if (equals < colon && colon != std::string_view::npos)
            std::from_chars(entry.data() + colon + 1, entry.data() + entry.size(), port);
        // The port is still 0 when a sign is missing, stands in the wrong order or has no number
        // after it. Such an entry is logged and left out; the others still count.
        if (port <= 0) {
            Log::Error(Format("{}: \"{}\" is not name=address:port", inName, entry));
            continue;
        }
        const std::string_view address = entry.substr(equals + 1, colon - equals - 1);
        places[std::string(entry.substr(0, equals))] = {std::string(address), port};
    }
    return places;
}

struct State {
    std::map<std::string, HostMap::Place> places = readPlaces("ENGINE_HOSTS");
    std::map<std::string, HostMap::Place> pages = readPlaces("ENGINE_PAGES");
    std::string proxy = outside("ENGINE_PROXY");
    std::string authorityFile = outside("ENGINE_AUTHORITY");
};

// Read when first asked for, not before main.
Static<std::optional<State>> s_state;
State& state()
{
    if (!*s_state)
        s_state->emplace();
    return **s_state;
}

}

const std::map<std::string, HostMap::Place>& HostMap::Places() { return state().places; }
// The environment has been read by the time the entry is written, so it replaces one of the same
// name from there.
void HostMap::Set(std::string inHost, Place inPlace) { state().places[std::move(inHost)] = std::move(inPlace); }
const std::string& HostMap::Proxy() { return state().proxy; }
const std::string& HostMap::AuthorityFile() { return state().authorityFile; }
void HostMap::SetAuthorityFile(std::string inPath) { state().authorityFile = std::move(inPath); }
void HostMap::SetPages(std::string inHost, Place inPlace) { state().pages[std::move(inHost)] = std::move(inPlace); }

std::string HostMap::ForBrowser(const std::string& inAddress)
{
    try {
        Uri uri(inAddress);
        // Without an entry the address goes back just as it came, not in the form that Uri would
        // write.
        const auto pages = Find(state().pages, uri.host);
        if (!pages)
            return inAddress;
        // Only scheme, host and port change; path, query and fragment stay.
        uri.scheme = "http";
        uri.host = pages->address;
        uri.port = pages->port;
        return uri.Text();
    } catch (const std::invalid_argument&) {
        return inAddress; // the browser tells what is wrong with it
    }
}

}
