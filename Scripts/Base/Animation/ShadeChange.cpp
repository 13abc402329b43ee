/*
 * Fades one shade out along a curve matched to the OutQuad rise of the shade that replaces it.
 */
#include "Scripts/Base/Animation/ShadeChange.h"

#include "Engine/UI/CanvasGroup.h"

namespace Morvek {

Shared<Tween> ShadeChange::LetGo(CanvasGroup& ioShade, float inOpacity, float inSeconds)
{
    Tweens::Kill(ioShade);
    Shared<Tween> leaving = Tweens::Fade(ioShade, 0, inSeconds);
    leaving->SetEase([inOpacity](float time) {
        const float come = Eased(Ease::OutQuad, time);
        // With opacity 0.5 and come 0.5, 2/3 of the old shade is left: 0.75 * (1 - 0.5 * 2/3) =
        // 0.5 of the picture's light passes, as at both ends.
        return 1 - (1 - come) / (1 - inOpacity * come);
    });
    return leaving;
}

}
