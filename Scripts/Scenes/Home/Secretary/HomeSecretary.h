#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class Button;
class Sprite;
}

namespace Morvek {

class Asset;

// The sword who stands in the room. While the component is enabled he answers a touch on his own pixels, and speaks up
// every five minutes. A voice that he lacks is a silent line.
class HomeSecretary final : public Component {
    COMPONENT(HomeSecretary, Component)
public:
    // After so many touches he complains, if he has learnt to. The second number is never drawn.
    static constexpr int HEAVY_POKE_MIN = 5;
    static constexpr int HEAVY_POKE_MAX = 8;
    static constexpr double IDLE_VOICE_SECONDS = 5 * 60;

    // Figure and voices as the player's state has them now: again after a change of costume. A repair that ends while
    // he is seen needs no call.
    Task<> Load(CancellationToken inToken);
    void Show() { setShown(true); }
    void Hide() { setShown(false); }

    void PlayFirstVoice();
    void PlayFalroVoiceEventStart() { play(m_falroVoiceEventStart); }

private:
    struct Outfit {
        Ref<GameObject> prefab;
        Ref<Sprite> sprite;
    };

    static void play(Ref<AudioClip> inVoice);

    void awake() override;
    void onEnable() override { m_idleSeconds = 0; }
    void update() override;
    void setShown(bool inIsShown);
    void addTouchVoiceLoads(std::vector<Asset>& ioAssets);
    void addSpecialVoiceLoads(std::vector<Asset>& ioAssets);
    void reset(const Outfit& inOutfit);
    void playTouchVoice();
    void resetHeavyPokeCount();

    Ref<Button> m_button;
    std::map<std::string, Outfit> m_outfits; // those of this visit, by pose
    bool m_isHurt = false;                   // in his picture
    Ref<GameObject> m_secretaryGO;
    std::vector<Ref<AudioClip>> m_randomVoiceClipList;
    int m_heavyPokeCount = 0;
    int m_heavyPokeRand = HEAVY_POKE_MIN;
    double m_idleSeconds = 0;
    Ref<AudioClip> m_falroVoiceCompletionForge;
    Ref<AudioClip> m_falroVoiceCompletionRepair;
    Ref<AudioClip> m_falroVoiceEventStart;
    Ref<AudioClip> m_idleVoice;
    Ref<AudioClip> m_heavyPokeVoice;
};

}
