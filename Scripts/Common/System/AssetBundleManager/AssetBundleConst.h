#pragma once

namespace Morvek {

struct AssetBundleConst {
    // Of every bundle file, on the device and on the server.
    static constexpr std::string_view EXTENSION = ".bundle";
};

}
