#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
class Sequence;
}

namespace Morvek {

// How a member's view jolts under each kind of hit, at the battle's speed and with the member's voice. A callback may
// be none; it comes at the moment at which the line-up is to give way.
class DamageShake final : public Component {
    COMPONENT(DamageShake, Component)

public:
    using Callback = std::function<void()>;

    void PlayDamageShake(Callback inCallback = {});
    void PlayEnsenAvoid(bool inIsEnemy, Callback inCallback = {}); // slips away from a volley; calls back on its return
    void PlayTwoSword(bool inIsEquipDamage, int inSize, Callback inCallback = {});
    void PlayKiwameLarge(Callback inCallback = {});
    void PlayKiwameSpear(bool inIsEnemy, Callback inCallback = {});
    void PlayKiwameHalberd(bool inIsEnemy, bool inIsOdd, Callback inCallback = {});
    // Neither moves nor calls back for an order that no party has.
    void PlayKiwameLongSword(int inPartyOrder, bool inIsEnemy, Callback inCallback = {});
    void PlayCompanionFinalSlashShake(int inPartyOrder, bool inIsEnemy, Callback inCallback = {});

private:
    Shared<Sequence> makeSequence();
    // The object is on while it plays.
    Shared<Sequence> makeSequenceWith(Ref<GameObject> inSound, Callback inOnStart = {}, Callback inOnComplete = {});
    void shakeEquipment();
    void shakeBackground(float inSize, Callback inCallback);

    Ref<RectTransform> m_player1RT; // rests at 0, 0
    Ref<CanvasGroup> m_player1CanvasGroup;
    Ref<RectTransform> m_thumbnailBGRT, m_equipmentContentRT;
    Ref<GameObject> m_damageVoiceGO, m_avoidSoundGO;
};

}
