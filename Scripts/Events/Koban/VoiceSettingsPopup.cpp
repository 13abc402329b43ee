/*
 * Fills three voice switches from the saved preferences when the popup is initialized and writes
 * them back when it closes. Both directions go through switchesByKey, which pairs each key with
 * its switch. A change of event puts all three back to on first.
 */
#include "Scripts/Events/Koban/VoiceSettingsPopup.h"

#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Widgets/Toggles/MorvekSlideSwitch.h"

namespace Morvek {

VIEW(VoiceSettingsPopup, m_startQuestVoiceSlideSwitch, m_bossDefeatVoiceSlideSwitch, m_treasureBoxVoiceSlideSwitch)

Task<> VoiceSettingsPopup::Open(CancellationToken inToken)
{
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Events::Koban::VOICE_SETTING_POPUP, inToken);
}

std::array<std::pair<const char*, Ref<MorvekSlideSwitch>>, 3> VoiceSettingsPopup::switchesByKey() const
{
    // SwitchOnInNewEvent lists the same keys without the switches, as it is static; a further
    // voice has to be added in both places.
    return {{{PlayerPrefsKeyData::KOBAN_START_QUEST_VOICE, m_startQuestVoiceSlideSwitch},
             {PlayerPrefsKeyData::KOBAN_BOSS_DEFEAT_VOICE, m_bossDefeatVoiceSlideSwitch},
             {PlayerPrefsKeyData::KOBAN_TREASURE_BOX, m_treasureBoxVoiceSlideSwitch}}};
}

void VoiceSettingsPopup::SwitchOnInNewEvent()
{
    const int eventId = PlayerData::Current().EventId;
    // With 12 saved and 12 running, the choices stay; with 12 saved and 13 running, 13 is stored
    // and all three voices go on.
    if (SaveUtill::GetInt(PlayerPrefsKeyData::KOBAN_EVENT_ID, 0) == eventId)
        return;
    SaveUtill::SetInt(PlayerPrefsKeyData::KOBAN_EVENT_ID, eventId);
    for (const char* key : {PlayerPrefsKeyData::KOBAN_START_QUEST_VOICE, PlayerPrefsKeyData::KOBAN_BOSS_DEFEAT_VOICE,
                            PlayerPrefsKeyData::KOBAN_TREASURE_BOX})
        SaveUtill::SetBoolean(key, true);
    SaveUtill::Save();
}

Task<> VoiceSettingsPopup::onInitialize(CancellationToken)
{
    // Has to come before the reading, or the switches would show the last event's choices and
    // onClose would save them again.
    SwitchOnInNewEvent();
    for (const auto& [key, slideSwitch] : switchesByKey())
        slideSwitch->SetValueWithoutNotify(SaveUtill::GetBoolean(key, true), true);
    return {};
}

// The flag is ignored: the choices are saved whichever way the popup closes.
Task<> VoiceSettingsPopup::onClose(bool, CancellationToken)
{
    for (const auto& [key, slideSwitch] : switchesByKey())
        SaveUtill::SetBoolean(key, slideSwitch->IsOn());
    SaveUtill::Save();
    return {};
}

}
