#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Static.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Switches for developers; all are off when players play.
struct AssetBundleDebug {
    bool DebugMode = false; // scenes come from the program in place of their bundles

    // The game has nothing that these would switch on.
    static constexpr bool TextFontDebugMode = false;    // other shaders for loaded fonts
    static constexpr bool UseBuildFolderAssets = false; // bundles from a local folder, not from the static server
    static constexpr bool UseLocalMasterData = false;

    static AssetBundleDebug& Current();
    // An asset made from the project's own file. Only the packer can do that, so there is none.
    static Object* LoadAssetFromAssetDatabase(const std::string& inPath) { return nullptr; }
};

}
