#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The build configuration: the file Morvek.conf when the game was built, and the environment before it.
class MorvekConf {
public:
    // Address of the game server: "https://host".
    static std::string GameServerUrl();
    // Domain of the game's own servers of map tiles: ".domain/".
    static std::string TileDomain();
    // Address of the outside service for street maps.
    static std::string MapServiceUrl();
    // Plays on although the server asks for a newer application.
    static bool DisableUpdateCheck();
    // Code of the language that this build is forced to; empty: the player's own.
    static std::string LocalizeLanguage();
    static std::string ApplicationId();
    static std::string AttributionDevKey();

    // Keys shared with the server.
    static std::string MasterDataKey();
    static std::string BattleKey();
    // Keys of what only this device reads.
    static std::string SavePassword();
    static std::string SaveSalt();
    static std::string DeviceKey();
    static std::string DeviceInitVector();
    static std::string TextureCachePassword(); // 24 letters
};

}
