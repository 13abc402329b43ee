#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// A tear-off calendar in the room. It counts the ten days to the anniversary of the player's arrival, and then shows
// the date of that.
class AnniversaryCalendar final : public Component {
    COMPONENT(AnniversaryCalendar, Component)
public:
    Task<> BundleLoad(CancellationToken inToken);
    void ShowCalendar();
    void StartAnimation() { setAnimating(true); }
    void AnimationEnd() { setAnimating(false); } // called by its clip

private:
    void onDisable() override { showOverlays(false); }
    void showOverlays(bool inIsShown);
    void setAnimating(bool inIsAnimating);

    std::vector<Ref<GameObject>> m_overlayObjectArray; // decorations of the day itself
    Ref<Image> m_headerImage;
    Ref<Image> m_bodyImage;
    Ref<Image> m_daysImage;
    Ref<Text> m_inaugurationDayText;
};

}
