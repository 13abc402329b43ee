#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

// Tells that a text holds a word that isn't allowed.
class InputFieldNgWordPopup final : public AbstractPopup {
    COMPONENT(InputFieldNgWordPopup, AbstractPopup)
};

}
