/*
 * Finds a request's values by name and condenses a request into one hash.
 */
#include "Server/Net/Request.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Crypto/Digest.h"

namespace LocalServer {

namespace {

const std::string& valueIn(const Request::Values& inValues, std::string_view inName)
{
    // A reference is returned, so a missing name needs a text that outlives the call.
    static const std::string NOTHING;
    const auto found = Engine::Find(inValues, inName);
    return found ? *found : NOTHING;
}

}

const std::string& Request::Field(std::string_view inName) const { return valueIn(fields, inName); }
const std::string& Request::Query(std::string_view inName) const { return valueIn(query, inName); }

std::string Request::Digest() const
{
    std::string text = path;
    // Lengths keep neighbours apart: ab=c becomes "&2:ab=1:c". The map is sorted, so the order of
    // arrival doesn't count.
    for (const auto& [name, value] : fields)
        text += Engine::Format("&{}:{}={}:{}", name.size(), name, value.size(), value);
    return Engine::Sha256::HexOf(Engine::AsBytes(text));
}

}
