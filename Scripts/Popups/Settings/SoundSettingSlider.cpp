/*
 * Keeps a switch, a slider and a figure in step for one sound volume. A tap on the switch or a
 * move of the slider is first sent to listeners and then shown on the other controls. SetValue is
 * the common path for changes from outside and for the switch, and its two flags choose which
 * controls are set in the way that notifies.
 */
#include "Scripts/Popups/Settings/SoundSettingSlider.h"

#include "Scripts/Base/Utility/TextLabelExtensions.h"
#include "Scripts/Popups/Settings/MorvekSwitchButton.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Frames/MorvekRectFrame.h"
#include "Scripts/Widgets/MorvekText.h"
#include "Scripts/Widgets/Toggles/MorvekSlider.h"

namespace Morvek {

VIEW(SoundSettingSlider, m_enabledSoundButton, m_volumeSlider, m_soundVolumeText, m_soundVolumeFrame)

void SoundSettingSlider::Initialize(float inVolume, bool inIsEnabled)
{
    // Comes before the streams are answered and without notice, so the starting values are not
    // reported as the player's change.
    SetValue(inVolume, inIsEnabled, false, false);
    answer(m_enabledSoundButton->OnChangedObservable(), &SoundSettingSlider::onSwitched);
    answer(m_volumeSlider->Changed(), &SoundSettingSlider::onSlid);
}

void SoundSettingSlider::SetValue(float inVolume, bool inIsEnabled, bool inWithVolumeNotify, bool inWithEnableNotify)
{
    m_volume = inVolume;
    // Switched off, the slider shows 0 while m_volume keeps the real value. From 0.7, a tap to off
    // shows 0, and the next tap brings 0.7 back.
    const float shown = inIsEnabled ? inVolume : 0;
    if (inWithVolumeNotify)
        m_volumeSlider->SetValue(shown);
    else
        m_volumeSlider->UpdateSlider(0, 1, shown);
    showFigure(shown);
    if (inWithEnableNotify)
        m_enabledSoundButton->SetValue(inIsEnabled);
    else
        m_enabledSoundButton->SetValueWithoutNotify(inIsEnabled);
}

void SoundSettingSlider::SetEnabled(bool inIsEnabled, bool inWithVolumeNotify, bool inWithEnableNotify)
{
    SetValue(m_volume, inIsEnabled, inWithVolumeNotify, inWithEnableNotify);
}

void SoundSettingSlider::onSwitched(bool inIsEnabled)
{
    m_onEnableChangedSubject.Send(inIsEnabled);
    // No notice for either control: the change has just been sent, and the switch is where it came
    // from.
    SetEnabled(inIsEnabled, false, false);
}

void SoundSettingSlider::onSlid(float inVolume)
{
    m_volume = inVolume;
    m_onVolumeChangeSubject.Send(inVolume);
    showFigure(inVolume);
    // The switch follows the slider silently. With notice it would come back through onSwitched
    // and set the slider while it is being moved.
    m_enabledSoundButton->SetValueWithoutNotify(IsAudible(inVolume));
}

void SoundSettingSlider::showFigure(float inVolume)
{
    const int figure = int(std::nearbyint(inVolume * 100)); // halves go to the even side
    // Judged by the rounded figure, so text and colours agree: 0.004 gives 0 and looks silent,
    // 0.006 gives 1 and does not.
    const bool isSilent = figure < 1;
    TextLabelExtensions::SetTextFrom(*m_soundVolumeText, figure);
    m_soundVolumeText->SetTextColorByEnum(isSilent ? MorvekColorTextEnum::AutoGray : MorvekColorTextEnum::Settings);
    m_soundVolumeFrame->SetColor(ColorManager::Instance()->GetInfoFrameColor(
        isSilent ? MorvekColorInfoFrameEnum::Disabled : MorvekColorInfoFrameEnum::Settings));
}

}
