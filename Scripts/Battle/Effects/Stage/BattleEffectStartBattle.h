#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class BattleStartCanvas;
class VisibleAnimator;

// Opens a battle with both formations and the leader's call. Its canvas stays to the end, and names the phase.
class BattleEffectStartBattle : public BattleEffectBase {
public:
    explicit BattleEffectStartBattle(Shared<BattleTurnData> inBattle) : BattleEffectBase(std::move(inBattle)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;
    virtual Task<> EndAnimation(CancellationToken inToken);

    void SetBattleStartSelectFormationText(const std::string& inText) const; // the title line
    void SetActiveStartCanvas(bool inIsActive) const;
    void DestroyStartBattle();

protected:
    virtual std::string getBattleStartVoicePath() const;
    virtual void initTopUiSettings();
    void placeCanvas(); // with an empty title line

    Ref<Animator> m_mainAnimator;
    Ref<GameObject> m_battleStartCanvasPrefab;
    Ref<BattleStartCanvas> m_battleStartCanvasClass;

private:
    Ref<AudioClip> m_battleStartVoice;
    Ref<Sprite> m_playerFormationSprite, m_enemyFormationSprite;
};

// In a series of battles: no formations and no voice.
class BattleEffectStartBattleRentaisen final : public BattleEffectStartBattle {
public:
    using BattleEffectStartBattle::BattleEffectStartBattle;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;
    Task<> EndAnimation(CancellationToken inToken) override;

private:
    void initTopUiSettings() override { }

    Ref<VisibleAnimator> m_visibleAnimator;
};

// In a defensive battle, and in a story: a banner of the event, behind the line-up.
class BattleEffectStartDefensiveBattle final : public BattleEffectStartBattle {
public:
    explicit BattleEffectStartDefensiveBattle(Shared<BattleTurnData> inBattle, std::string inCanvasPath = usualCanvas())
        : BattleEffectStartBattle(std::move(inBattle)), m_canvasPath(std::move(inCanvasPath))
    {
    }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    static std::string usualCanvas();
    void initTopUiSettings() override;

    const std::string m_canvasPath;
};

}
