#pragma once

#include "Scripts/Widgets/Localized/LocalizeImageButton.h"

namespace Morvek {

// The localised images as the game's views call them: by themselves, and on a button.
class MorvekImage : public LocalizeImage {
    COMPONENT(MorvekImage, LocalizeImage)
};

class MorvekImageButton : public LocalizeImageButton {
    COMPONENT(MorvekImageButton, LocalizeImageButton)
};

}
