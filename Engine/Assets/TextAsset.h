#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Core/Object.h"

namespace Engine {

// A file that the game reads by itself: a letter, a script, a picture without a place.
class TextAsset final : public Object {
public:
    TextAsset(std::string inName, Bytes inBytes) : m_bytes(std::move(inBytes)) { SetName(std::move(inName)); }

    const Bytes& GetBytes() const { return m_bytes; }
    std::string_view Text() const { return AsText(m_bytes); }

private:
    Bytes m_bytes;
};

}
