#pragma once

#include "Tools/QuickStart/EmbeddedServer.h"

namespace Morvek {

// Stands between the game and its server, makes requests and downloads fail on demand, and notes what passes. What
// fails depends on the path alone, not on which of several transfers is the quickest.
class BadNetwork {
public:
    struct Trouble {
        const char* description;
        EmbeddedServer::Fault ofRequests;
        EmbeddedServer::Fault ofBundles; // a refusal is a damaged file
        int tries;                       // of each path, that fail
        bool isFatal;                    // the game can only show its error popup
    };

    struct Traffic {
        std::vector<std::string> requests; // the paths that the server has carried out
        std::vector<std::string> reports;  // the messages of the game's error reports
        bool hasFault = false;
        bool hasFatalFault = false;
    };

    // Meets whatever is sent next, and all that begins with it before the next TakeTraffic.
    void Plan(const Trouble& inTrouble);
    void Mend();
    Traffic TakeTraffic(); // since the last call

    EmbeddedServer::Fault FaultOf(const LocalServer::Request& inRequest); // on the server's threads

private:
    std::mutex m_mutex;
    Trouble m_trouble {};
    bool m_isSpreading = false; // to further paths
    std::map<std::string, int> m_triesLeft;
    Traffic m_traffic;
};

}
