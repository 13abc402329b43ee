#pragma once

namespace Engine {

// Where addresses really lead, for transfers and web pages alike. With it a server on one's own machine answers
// under its public name, and nobody needs special rights. Set from outside through the environment:
//     ENGINE_HOSTS      name=address:port, further ones after commas; "*" stands for every name
//     ENGINE_PROXY      a proxy for everything: http://address:port
//     ENGINE_AUTHORITY  a file with a certificate authority that is trusted besides the system's
//     ENGINE_PAGES      name=address:port, as above: where a browser outside, which knows nothing of this, reads the
//                       public pages of that name, without TLS
namespace HostMap {
struct Place {
    std::string address;
    int port = 0;
    bool operator==(const Place&) const = default;
};

const std::map<std::string, Place>& Places();
void Set(std::string inHost, Place inPlace);
const std::string& Proxy();
const std::string& AuthorityFile();
void SetAuthorityFile(std::string inPath);

void SetPages(std::string inHost, Place inPlace);
std::string ForBrowser(const std::string& inAddress); // the same page, for a browser outside
}

}
