#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

class AnimationVoice;

// The layer of a member's view on which numbers and slashes appear. It goes wherever the member goes, but doesn't
// shake.
class BattleDamageContent final : public Component {
    COMPONENT(BattleDamageContent, Component)

public:
    using Anchors = std::vector<Ref<GameObject>>;

    const Anchors& SoldierDamageGoArray(int inSlot) const; // from 0

    Anchors PlayerDamageGoArray; // the sword's own: one for each of six hits
    Anchors Soldier1DamageGoArray, Soldier2DamageGoArray, Soldier3DamageGoArray; // three each, used in turn
};

// One number that leaps up. View: Attack/NormalAttack/DamageNumContent.
class DamageNumContent final : public Component {
    COMPONENT(DamageNumContent, Component)

public:
    Ref<Text> damageNumText;
};

// A member's own voice, heard when it is hit.
class PlayerPCanvas final : public Component {
    COMPONENT(PlayerPCanvas, Component)

public:
    Ref<AnimationVoice> DamageVoiceObject;
};

}
