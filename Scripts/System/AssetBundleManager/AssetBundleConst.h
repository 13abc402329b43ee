#pragma once

namespace Morvek {

struct AssetBundleConst {
    // Of every bundle file, on the device and on the server.
    static constexpr std::string_view EXTENSION = ".bundle";
    // Of a file that is still being downloaded or checked.
    static constexpr std::string_view UNFINISHED_EXTENSION = ".unfinished";
};

}
