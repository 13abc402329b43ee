#pragma once

#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

// All that the effect tool may show of one sword.
struct DebugEffectSword {
    enum class Status { Battle, Injury, Serious };

    // The assets are written into this, which must outlive the loading. A voice that the sword lacks stays silent.
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void SetDeathAssetLoad(std::vector<Asset>& ioAssetList);
    void SetTwoSwordAssetLoad(std::vector<Asset>& ioAssetList);

    const BattleFigure& InStatus() const;

    int id = 0;
    Status status = Status::Battle;

    BattleFigure battle, injury, serious, broken;
    Ref<Sprite> seriousGlowSprite, cutinSprite;
    Ref<AudioClip> voiceDeath;
    BattleFigure twoSword, twoSwordBig; // in its status
    Ref<AudioClip> voiceDoubleAttack, voiceDoubleStart;
};

}
