#pragma once

#include "Scripts/Story/Sword/AdvSwordBase.h"

namespace Morvek {

// A sword joins the player, marked when it is new to the collection.
class AdvGetSword final : public AdvSwordBase {
    COMPONENT(AdvGetSword, AdvSwordBase)
public:
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    std::string_view voicePath() const override;
    int voiceCategory() const override;
    bool isAdvMessageSkip() const override { return true; }
};

// A sword has reached its upgraded form: the same stage, with the marks of that rank.
class AdvEvolutionSword final : public AdvSwordBase {
    COMPONENT(AdvEvolutionSword, AdvSwordBase)
public:
    void SetAssetLoad(AssetList& ioAssetList) override;

private:
    std::string_view voicePath() const override;
    int voiceCategory() const override;
};

}
