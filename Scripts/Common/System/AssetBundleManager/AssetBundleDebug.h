#pragma once

#include "Engine/Core/Static.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Switches for developers; all are off when players play.
struct AssetBundleDebug {
    bool DebugMode = false; // scenes come from the program in place of their bundles

    static AssetBundleDebug& Current();
};

}
