#pragma once

#include "Engine/Device/Phone.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class AndroidBundleVersionManager {
public:
    // Of the installed application, as the phone's package manager knows it.
    static std::string GetVersionName() { return Phone::Current().versionName; }
};

}
