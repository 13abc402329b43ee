#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Records/TurnDataWaterBattle.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class DropShellfish;

// Both sides fire water guns, for some turns. Shellfish that the enemy's soldiers drop fly into the gauge of the bonus
// stage when they shine. Then the beaten leave the line. The first turn decides whether the leaders cut in.
class BattleEffectWaterBattle final : public BattleEffectBase {
public:
    using TurnList = std::vector<Shared<TurnDataWaterBattle>>;

    explicit BattleEffectWaterBattle(TurnList inList); // at least one

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

    // One shellfish has come to the end of its present step.
    void CountUpShellfishAnimStateFinish() { ++m_shellfishAnimFinishCount; }

private:
    using ShellfishList = std::vector<Ref<DropShellfish>>;
    struct Picture {
        Ref<GameObject> prefab; // none: that side doesn't shoot
        Ref<Sprite> sprite;
    };

    void createDefenderEffect();
    void addCutInLoads(std::vector<Asset>& ioAssetList);
    Task<> startSwordCutIn(CancellationToken inToken);
    Task<> startTurn(Shared<TurnDataWaterBattle> inData, bool inIsLast, SpeedStream inSpeed, CancellationToken inToken);
    void startDamageEffect(TurnDataWaterBattle& ioData);

    void createDropShellfish(const TurnDataWaterBattle& inData, GameObject& inParent, SpeedStream inSpeed);
    Task<> shellfishAnimation(CancellationToken inToken);
    Task<> shellfishAnimNext(ShellfishList inList, bool inIsLag, CancellationToken inToken);
    Task<> startRainbowShellfishAnim(ShellfishList inRainbow, CancellationToken inToken);
    Task<> waitForShellfish(size_t inCount, CancellationToken inToken);
    void startCharacterDeathMove();

    const TurnList m_turnList;
    Ref<GameObject> m_waterBattlePrefab, m_damageNumPrefab, m_shellfishPrefab, m_waterBattleSwordCutInPrefab;
    Picture m_playerCutIn, m_enemyCutIn;
    Ref<AudioClip> m_waterBattleSwordCutInVoice;

    std::vector<Ref<GameObject>> m_canvasList; // one a turn
    ShellfishList m_shellfishList;             // of all turns
    size_t m_shellfishAnimFinishCount = 0;
};

}
