#pragma once

#include "Scripts/Common/Localization/Components/LocalizeTransform.h"

namespace Morvek {

// The game's name for a rectangle that differs between languages.
class MorvekRectTransform final : public LocalizeTransform {
    COMPONENT(MorvekRectTransform, LocalizeTransform)
};

}
