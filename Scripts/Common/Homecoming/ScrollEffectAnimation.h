#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class AudioClip;
class Image;
}

namespace Morvek {

class Asset;
class OneShotAnimator;
class PartyBaseData;
class SwordHelper;

struct ScrollEffectConstants {
    enum class AnimationType { Expedition, Duty, Composition }; // the last is a training journey
    enum class SituationType { Start, Finish };
};

struct ScrollEffectAnimationArguments final : AbstractPopupArguments {
    using AnimationType = ScrollEffectConstants::AnimationType;
    using SituationType = ScrollEffectConstants::SituationType;

    ScrollEffectAnimationArguments(AnimationType inType, SituationType inSituation, PartyPlace inParty = FIRST_PARTY)
        : Type(inType), Situation(inSituation), PartyId(inParty)
    {
    }

    AnimationType Type;
    SituationType Situation;
    PartyPlace PartyId; // of an expedition
};

// A scroll unrolls and tells that something begins or ends; that of an expedition shows the party, and somebody speaks.
// It fades the screen in, and closes by itself when it has faded it out again: the caller brings the light back.
class ScrollEffectAnimation final : public AbstractPopupWith<ScrollEffectAnimationArguments> {
    COMPONENT(ScrollEffectAnimation, AbstractPopup)
public:
    // Opens one, and is done when it has closed.
    static Task<> Play(Shared<ScrollEffectAnimationArguments> inArguments, CancellationToken inToken);

private:
    Task<> onInitialize(Shared<ScrollEffectAnimationArguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;

    void addScrollAssets(std::vector<Asset>& ioAssets);
    void addVoice(std::vector<Asset>& ioAssets, const PartyBaseData& inParty);
    void addPartyAssets(std::vector<Asset>& ioAssets);
    void showParty(const PartyBaseData& inParty);

    Task<> playAndClose(CancellationToken inToken);
    Task<> play(CancellationToken inToken);
    Task<> skip(CancellationToken inToken);

    std::vector<Ref<SwordHelper>> m_swordHelperArray; // by slot
    Ref<OneShotAnimator> m_animator;
    Ref<Image> m_rollBackgroundImage;
    Ref<Image> m_rollLeftImage;
    Ref<Image> m_rollRightImage;
    Ref<Image> m_textImage;
    Ref<Button> m_skipButton;
    Ref<AudioClip> m_voice;
    Ref<GameObject> m_thumbnailPrefab;
};

}
