#pragma once

#include "Engine/UI/Text.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// The styled text of nearly every label. What is given to it may hold codes, tags and escaped line breaks.
class MorvekText : public Text {
    COMPONENT(MorvekText, Text)
public:
    void SetText(const std::string& inText) override;
};

}
