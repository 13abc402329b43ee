#pragma once

#include "Scripts/Scenes/Forge/ForgeData.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekSafeAreaUpdate;
class MultipleForgeResult;

// Lets forged swords introduce themselves. The callback runs just before the player sees the forge again.
class ForgeGetAdvManager final : public Component {
    COMPONENT(ForgeGetAdvManager, Component)
public:
    using Callback = std::function<void()>;

    Task<> PlayGetSwordAdv(RForgeSword inSword, Callback inCallback, CancellationToken inToken);
    // One after another, then all as cards; done when the player has closed those. A skip leaves only the new ones.
    Task<> PlayMultipleSwordADV(Shared<ForgeData> inForgeData, std::vector<RForgeSword> inSwords, Callback inCallback,
                                Maybe<RMileage> inMileage, CancellationToken inToken);

    bool IsPlayingForgeGetAdv() const { return m_isPlayingForgeGetAdv; }

private:
    static Task<> loadFaces(std::vector<RForgeSword> inSwords, CancellationToken inToken);
    Task<> playScenes(std::vector<RForgeSword> inSwords, CancellationToken inToken);
    Task<> offerSkip(Ref<Button> inButton, CancellationToken inToken);
    Task<> showResult(Shared<ForgeData> inForgeData, std::vector<RForgeSword> inSwords, Callback inCallback,
                      Maybe<RMileage> inMileage, CancellationToken inToken);

    Ref<MultipleForgeResult> m_resultTemplate;
    Ref<MorvekSafeAreaUpdate> m_skipButtonTemplate; // the button is within it

    bool m_isPlayingForgeGetAdv = false;
    bool m_isPlayingNewGetSwordAdv = false;
    bool m_isSkip = false;
};

}
