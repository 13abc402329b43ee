#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class MorvekRectFrame;
class MorvekSlider;
class MorvekSwitchButton;
class MorvekText;

// The row of one category of sound: a switch, a slider and its figure. A muted row shows 0 and keeps its volume.
class SoundSettingSlider final : public Component {
    COMPONENT(SoundSettingSlider, Component)
public:
    static bool IsAudible(float inVolume) { return inVolume > std::numeric_limits<float>::denorm_min(); }

    void Initialize(float inVolume, bool inIsEnabled);
    // A notice that is asked for comes only if what the slider or the switch shows changes.
    void SetValue(float inVolume, bool inIsEnabled, bool inWithVolumeNotify, bool inWithEnableNotify);
    void SetEnabled(bool inIsEnabled, bool inWithVolumeNotify, bool inWithEnableNotify);
    float GetActualVolume() const { return m_volume; }

    const Observable<bool>& OnEnableChangedObservable() const { return m_onEnableChangedSubject; }
    const Observable<float>& OnVolumeChangeObservable() const { return m_onVolumeChangeSubject; }

private:
    void onSwitched(bool inIsEnabled);
    void onSlid(float inVolume);
    void showFigure(float inVolume);

    Subject<bool> m_onEnableChangedSubject;
    Subject<float> m_onVolumeChangeSubject;
    Ref<MorvekSwitchButton> m_enabledSoundButton;
    Ref<MorvekSlider> m_volumeSlider;
    Ref<MorvekText> m_soundVolumeText;
    Ref<MorvekRectFrame> m_soundVolumeFrame;
    float m_volume = 0;
};

}
