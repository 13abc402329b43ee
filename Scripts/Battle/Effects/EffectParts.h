#pragma once

#include "Engine/Core/Finally.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/StateCallbacks.h"

namespace Engine {
class AudioClip;
class Image;
class Sprite;
}

namespace Morvek {

// What the attacks and the wounds have in common besides their base.

class SwordStatusData;

// A character in one pose: loaded with the battle, and placed as often as a cut-in shows him.
struct BattleFigure {
    static int IdOf(const SwordStatusData& inMember); // enemies share their pictures

    void SetAssetLoad(std::vector<Asset>& ioAssetList, int inId, std::string_view inPose);
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SwordStatusData& inMember); // as the turn finds him
    Image& PlaceIn(GameObject& ioPlace) const;

    Ref<GameObject> prefab;
    Ref<Sprite> sprite;
};

// A line that the sword lacks stays silent.
void SetBattleVoiceAssetLoad(std::vector<Asset>& ioAssetList, const SwordStatusData& inMember, int inCategory,
                             Ref<AudioClip>& outVoice);
int RandomAttackVoiceCategory();
int RandomMinorInjuryVoiceCategory();

// Turns a view that was made for one side towards the other.
void Mirror(Transform& ioView);

// For an effect that takes the whole screen: the buttons are back when this ends, at the latest.
Finally HideBattleSettingButton();

// The end state of a canvas whose animator stands on its own object: OnStateEnter<EndCanvas<ParryContentCanvas>>.
template<class Canvas>
void EndCanvas(Animator& ioAnimator)
{
    if (BattleBase::Instance())
        BattleBase::Instance()->SetBattleEffects(ioAnimator, ioAnimator.GetGameObject());
    CallEndDelegate<Canvas>(ioAnimator.GetGameObject());
}

}
