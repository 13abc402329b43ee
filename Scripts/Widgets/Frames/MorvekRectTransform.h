#pragma once

#include "Scripts/Widgets/Localized/LocalizeTransform.h"

namespace Morvek {

// The game's name for a rectangle that differs between languages.
class MorvekRectTransform final : public LocalizeTransform {
    COMPONENT(MorvekRectTransform, LocalizeTransform)
};

}
