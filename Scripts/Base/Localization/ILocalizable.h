#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// A part of the screen whose content or layout depends on the language.
class ILocalizable {
public:
    virtual ~ILocalizable() = default;
    // Texts follow a change of language at once; everything else when its screen is built again, in this order.
    enum class Order { Text, Image, Layout, Frame };
    virtual Order LocalizeOrder() const = 0;

    virtual const std::string& LocalizeKey() const = 0;
    virtual void Localize() = 0;
    virtual void SetLocalizeKey(std::string inNewLocalizeKey, bool inShouldLocalize) = 0;
};

}
