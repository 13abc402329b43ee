/*
 * Declares a picture popup for one sparrow id: Open sets the image and both texts before the
 * inherited part shows it, and the jingle is switched off for it.
 */
#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;

// Introduces a sparrow that has hatched.
class WalkHatchResultPopup final : public AbstractWalkPicturePopup {
    COMPONENT(WalkHatchResultPopup, AbstractWalkPicturePopup)
public:
    Task<> Open(int inSparrowId, CancellationToken inToken);

protected:
    bool hasJingle() const override { return false; }

private:
    Ref<Image> m_sparrowImage;
    Ref<MorvekText> m_obtainDetailText;
    Ref<MorvekText> m_sparrowNameText;
};

}
