#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurniture.h"

// The gimmicks that are heard. All are silent while they are stopped.
namespace Morvek {

class ProbabilisticRandomAudioPlayer;
class SimpleAudioComponent;

// Things that sound when they are tapped. Each waits for the end of its own sound.
class ClickAndSoundFurniture final : public AbstractHomeFurniture {
    COMPONENT(ClickAndSoundFurniture, AbstractHomeFurniture)
public:
    struct Parts {
        Ref<Engine::AudioClip> AudioClip;
        Ref<Engine::Button> Button;

        RECORD(Parts, AudioClip, Button)
    };

    void Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackground, RectTransform& inForeground) override;

private:
    void onPlay() override { setInteractable(true); }
    void onStop() override;
    void setInteractable(bool inIsInteractable);
    Task<> sound(Parts inParts, CancellationToken inToken);

    std::vector<Parts> m_partsArray;
    Ref<SimpleAudioComponent> m_audioComponent; // of the last tap
};

// A warbler, whose songs and pauses the server tunes. Without that he is silent.
class FurnitureSpring final : public AbstractHomeFurniture {
    COMPONENT(FurnitureSpring, AbstractHomeFurniture)
public:
    static constexpr const char* SE_PATH_FORMAT = "Furniture/SpringSeason/nightingale_{0:02}";

    std::vector<Asset> GetAssetList() override; // takes over the server's tuning, too

private:
    void update() override;
    void onStop() override;
    Ref<AudioClip> drawSong() const;

    std::vector<Ref<AudioClip>> m_seList;
    std::vector<int> m_weightList; // of the same songs
    int m_totalWeight = 0;
    float m_waitTime = 0, m_waitMinTime = 0, m_waitMaxTime = 0;
    float m_timer = 0;
    Ref<SimpleAudioComponent> m_audioComponent;
};

// The sounds of a place, which begin after a few seconds of quiet.
class Furniture10011 final : public AbstractHomeFurniture {
    COMPONENT(Furniture10011, AbstractHomeFurniture)
private:
    void onPlay() override;
    void onStop() override;
    Task<> playAfterPause(CancellationToken inToken);

    Ref<ProbabilisticRandomAudioPlayer> m_audioPlayer;
    CancellationSource m_cancellationTokenSource;
};

// The surf without a pause, and gulls now and then.
class FurnitureSeaside final : public AbstractHomeFurniture {
    COMPONENT(FurnitureSeaside, AbstractHomeFurniture)
private:
    void update() override;
    void onPlay() override;
    void onStop() override;

    Ref<SimpleAudioComponent> m_audioComponent;
    Ref<ProbabilisticRandomAudioPlayer> m_audioPlayer;
};

// A figure that speaks when it is tapped, unless somebody else does.
class FurnitureTinkerlet final : public AbstractHomeFurniture {
    COMPONENT(FurnitureTinkerlet, AbstractHomeFurniture)
private:
    void onAwake() override { answer(m_tinkerletButton, &FurnitureTinkerlet::speak); }
    void onStop() override;
    void speak();

    std::vector<Ref<AudioClip>> m_voiceAudioClip;
    Ref<Button> m_tinkerletButton;
    Ref<SimpleAudioComponent> m_audioComponent;
};

}
