#pragma once

#include "Engine/Core/Bytes.h"
#include "Server/Core/Common.h"

namespace Engine {
class JsonValue;
}

// The pair of master-data files that the game downloads: "m_NAME" with the tables, "t_NAME" with the texts. Seasons
// have the dates of one year there and come back in every other. So outside that year the game gets files in which each
// has the dates of its next end; the time of the last end stands in their name.
namespace LocalServer::MasterFiles {

std::string NameAt(Seconds inNow);
// As the game gets it; empty for a name that it was never told.
Bytes Get(std::string_view inLanguageCode, const std::string& inName);
JsonValue Decode(BytesView inFile);

}
