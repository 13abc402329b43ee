/*
 * Answers each setting by name, first from the process environment and then from a table compiled
 * in from MorvekConf.inc. Nothing is cached: each getter repeats the lookup and returns a string
 * of its own.
 */
#include "Scripts/Base/MorvekConf.h"

namespace Morvek {

namespace {

// Pairs of name and value; the names must match those in the getters below letter by letter.
constexpr std::pair<std::string_view, std::string_view> BUILT_IN[] = {
#include "MorvekConf.inc"
};

// "tile_domain" is sought outside as MORVEK_TILE_DOMAIN, but in the table under its own spelling.
std::string read(std::string_view inName)
{
    std::string variable = Format("MORVEK_{}", inName);
    std::ranges::transform(variable, variable.begin(), [](char c) { return char(std::toupper(c)); });
    // A variable that is set but empty still wins over the table, since only a null pointer falls
    // through.
    if (const char* const outside = std::getenv(variable.c_str()))
        return outside;
    for (const auto& [name, value] : BUILT_IN) {
        if (name == inName)
            return std::string(value);
    }
    throw std::runtime_error(Format("The build configuration lacks {}", inName));
}

}

std::string MorvekConf::GameServerUrl() { return read("server"); }
std::string MorvekConf::TileDomain() { return read("tile_domain"); }
std::string MorvekConf::MapServiceUrl() { return read("map_service"); }
// Only the exact text "yes" counts; "Yes" or "1" leave the check on.
bool MorvekConf::DisableUpdateCheck() { return read("disable_update_check") == "yes"; }
std::string MorvekConf::LocalizeLanguage() { return read("language"); }
std::string MorvekConf::ApplicationId() { return read("application_id"); }
std::string MorvekConf::AttributionDevKey() { return read("attribution_dev_key"); }
std::string MorvekConf::MasterDataKey() { return read("master_data_key"); }
std::string MorvekConf::BattleKey() { return read("battle_key"); }
std::string MorvekConf::SavePassword() { return read("save_password"); }
std::string MorvekConf::SaveSalt() { return read("save_salt"); }
std::string MorvekConf::DeviceKey() { return read("device_key"); }
std::string MorvekConf::DeviceInitVector() { return read("device_init_vector"); }
std::string MorvekConf::TextureCachePassword() { return read("texture_cache_password"); }

}
