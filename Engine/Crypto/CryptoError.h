#pragma once

namespace Engine {

// Data that can't be decrypted: damaged, foreign, or of another key.
class CryptoError final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}
