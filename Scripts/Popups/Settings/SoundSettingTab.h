#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekSlideSwitch;
class SoundSettingSlider;

class SoundSettingTabView final : public Component {
    COMPONENT(SoundSettingTabView, Component)
public:
    void SetActiveSecretaryMusicSwitch(bool inIsActive);

    Ref<SoundSettingSlider> BgmSetting;
    Ref<SoundSettingSlider> SeSetting;
    Ref<SoundSettingSlider> VoiceSetting;
    Ref<Button> ResetButton;
    Ref<MorvekSlideSwitch> SecretaryMusicSwitch;
    Ref<MorvekSlideSwitch> OpMovieSwitch;
    Ref<MorvekSlideSwitch> IdleVoiceSwitch;
    Ref<MorvekSlideSwitch> AllSoundSwitch;

private:
    Ref<GameObject> m_secretaryMusicSwitchGO;
};

// The page for music, effects and voices. Every change is heard at once and stored at once, but for a volume: that is
// stored when its slider has stood still for a second, or when the page goes.
class SoundSettingTab final : public Component {
    COMPONENT(SoundSettingTab, Component)
public:
    struct Category;

private:
    struct CategoryRow {
        const Category* category;
        Ref<SoundSettingSlider> slider;
        std::optional<float> unstoredVolume;
    };

    void start() override;
    void onDestroy() override;

    void showSwitches();
    void connect(CategoryRow& ioRow);
    void validateEnabled(const Category& inCategory, bool inIsEnabled);
    static void storeVolume(CategoryRow& ioRow);

    void reset();
    void switchAllSound(bool inIsOn);
    Task<> switchSecretaryMusic(bool inIsOn, CancellationToken inToken);

    Ref<SoundSettingTabView> m_view;
    std::vector<CategoryRow> m_rows;
};

}
