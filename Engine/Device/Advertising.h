#pragma once

namespace Engine::Advertising {

// The identifier that the phone lends to advertisers, and whether its owner allows them to follow it.
struct Answer {
    std::string identifier;
    bool isTrackingAllowed = true;
    std::string error;
};

// Asks the phone, which answers in a later frame. False when it has no such service.
bool Request(std::function<void(const Answer&)> inCallback);

}
