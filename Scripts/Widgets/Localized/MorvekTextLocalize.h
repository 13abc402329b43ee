#pragma once

#include "Scripts/Widgets/Localized/LocalizeText.h"

namespace Morvek {

// The localised text as the game's views call it.
class MorvekTextLocalize : public LocalizeText {
    COMPONENT(MorvekTextLocalize, LocalizeText)
};

}
