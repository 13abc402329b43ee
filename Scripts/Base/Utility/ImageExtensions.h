#pragma once

#include "Engine/UI/Image.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class ImageExtensions {
public:
    // Red, green and blue stay.
    static void SetAlpha(Image& inImage, float inAlpha) { inImage.SetAlpha(inAlpha); }
};

}
