/*
 * Reads the server address once, on the first call; a variable set outside wins over the built-in
 * default.
 */
#include "Scripts/Common/MorvekConf.h"

namespace Morvek {

const std::string& MorvekConf::ServerAddress()
{
    static const std::string s_address = [] {
        const char* const outside = std::getenv("MORVEK_SERVER");
        return std::string(outside ? outside : "https://game.morvek.test");
    }();
    return s_address;
}

}
