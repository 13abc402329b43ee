#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

class MorvekSlideSwitch;

// Switches the three voices of the gold-coin event. What was chosen in an earlier event counts no longer.
class VoiceSettingsPopup final : public AbstractPopup {
    COMPONENT(VoiceSettingsPopup, AbstractPopup)
public:
    static Task<> Open(CancellationToken inToken);
    static void SwitchOnInNewEvent(); // also without the popup

private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;
    std::array<std::pair<const char*, Ref<MorvekSlideSwitch>>, 3> switchesByKey() const;

    Ref<MorvekSlideSwitch> m_startQuestVoiceSlideSwitch, m_bossDefeatVoiceSlideSwitch, m_treasureBoxVoiceSlideSwitch;
};

}
