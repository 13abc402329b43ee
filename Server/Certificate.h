#pragma once

namespace LocalServer {

// What the server shows to prove that it is the one the game was told to trust.
struct Certificate {
    std::filesystem::path file;
    std::string certificate; // both as PEM
    std::string key;

    static Certificate LoadOrMake(const std::filesystem::path& inFolder);
};

}
