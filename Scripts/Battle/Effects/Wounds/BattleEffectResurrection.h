#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

// RESURRECTION_ANIM starts it; its end state has EndResurrectionAnimSmb.
class ResurrectionContentCanvas final : public Component {
    COMPONENT(ResurrectionContentCanvas, Component)

public:
    Ref<GameObject> BackChara, Chara, CharaBlack;
    Ref<Image> Amulet, RotateAmulet;
    std::vector<Ref<Sprite>> AmuletSprite, RotateAmuletSprite; // the protective amulet's, then the resurrecting one's
    std::function<void()> EndDelegate;
};

// The amulet of a sword that has just broken brings him back, and is used up.
class BattleEffectResurrection final : public BattleEffectBase {
public:
    static constexpr const char* RESURRECTION_ANIM = "ResurrectionStartFlg";

    explicit BattleEffectResurrection(Shared<SwordStatusData> inMember) : m_swordStatusData(std::move(inMember)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    bool isProtective() const { return m_swordStatusData->DefenderData.Status == BattleData::PROTECTIVE_AMULET; }
    void startCanvas(SpeedStream inSpeed);

    const Shared<SwordStatusData> m_swordStatusData;
    Ref<GameObject> m_resurrectionPrefab;
    BattleFigure m_chara;
};

}
