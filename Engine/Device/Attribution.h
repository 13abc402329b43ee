#pragma once

namespace Engine {

// The service that tells where players come from. On a desktop it only notes what it is told, for whoever plays the
// phone to read.
struct Attribution {
    static Attribution& Current();

    void Start(std::string inKey);
    void Send(std::string inEvent, std::map<std::string, std::string> inParameters);

    std::string key;
    bool isRunning = false;
    std::string installation = "desktop"; // its own name for this one
    std::string currency;
    std::string customer;
    std::string messageToken; // it finds out by this whether the program is still installed

    struct Event {
        std::string name;
        std::map<std::string, std::string> parameters;
    };
    std::vector<Event> events;
};

}
