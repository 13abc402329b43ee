/*
 * Declares a popup that loads the picture of one title, fills itself from the title's master row
 * and opens.
 */
#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;
class OneShotAnimator;
struct WalkTitleMaster;

// Announces a badge or a medal that a pin has earned.
class TitleGetPopup final : public AbstractWalkPicturePopup {
    COMPONENT(TitleGetPopup, AbstractWalkPicturePopup)
public:
    // Fails with invalid_argument if the id has no row; otherwise it ends after the effect.
    Task<> Open(int inTitleId, CancellationToken inToken);

private:
    Task<> loadAssets(bool inIsBadge, const WalkTitleMaster& inRow, CancellationToken inToken);
    void updateView(bool inIsBadge, const WalkTitleMaster& inRow);

    Ref<MorvekText> m_titleText;
    Ref<MorvekText> m_titleGetText;
    Ref<MorvekText> m_titleNameText;
    Ref<Image> m_titleImage;
    Ref<OneShotAnimator> m_effectAnimator;
};

}
