#pragma once

#include "Engine/Device/Phone.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class Clipboard {
public:
    static void Set(std::string inText) { Phone::Current().clipboard = std::move(inText); }
};

}
