#pragma once

namespace LocalServer {

// What the server shows to prove that it is the one the game was told to trust.
struct Certificate {
    std::filesystem::path file;
    std::string certificate; // both as PEM
    std::string key;

    // For names such as "DNS:localhost,IP:127.0.0.1", and for a year. It has no file.
    static Certificate Make(const char* inNames, time_t inNow = time(nullptr));
    static Certificate LoadOrMake(const std::filesystem::path& inFolder, time_t inNow = time(nullptr));
};

}
