#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

class KofuCannonSquareIcon;
class KofuData;
class KofuMoveEnemyIcon;
class KofuTowerDefenseMapPath;
class QuestMapKofuNew;

// What stands on the board during the defence: the player's bases, the enemy's cannons, and the enemies, whose turns it
// plays. All of it follows KofuData.
class KofuTowerDefenseController final : public Component {
    COMPONENT(KofuTowerDefenseController, Component)
public:
    void Initialize(Shared<KofuData> inKofuData, Shared<QuestMapKofuNew> inQuestMap);
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    Task<> TowerDefenseAssetLoad(CancellationToken inToken); // when the board stands already

    void InitializeTiles();   // bases and cannons once, enemies each time
    void SetFirstEnemyIcon(); // those that the record has to place
    void SetActiveAllIcon(bool inIsActive);
    void MarkEnemySquares(); // where one stands, beside the party's own
    bool IsActiveAllIcon = true;

    void BattleResult(); // the fallen leave the board
    // A battle that an enemy brings interrupts it: the phase is over only when it has been played without one.
    Task<> EnemyInvasionEffect(CancellationToken inToken);
    Task<> UpdateMapPath(CancellationToken inToken); // when roads have opened

    bool IsMoveEnemySquare(int inSquareId) const;
    bool IsTowerDefenseEnemySquare(int inSquareId) const; // or a cannon's

private:
    using Icons = std::map<int, Ref<GameObject>>; // by square

    struct Enemy {
        Ref<KofuMoveEnemyIcon> icon;
        int squareId = 0;
    };

    // ---- The steps of a phase.
    Task<> playBanner(CancellationToken inToken);
    Task<> moveEnemies(CancellationToken inToken);
    Task<> loseBases(CancellationToken inToken);
    Task<> placeNewEnemies(CancellationToken inToken);
    Task<> fireCannon(CancellationToken inToken);

    GameObject& addIcon(GameObject& inPrefab, Vec3 inPosition);
    KofuMoveEnemyIcon& addEnemy(int inEnemyNo, int inSquareId); // unseen
    void showBosses() const;
    void focus(int inSquareId);
    void takeSquare(int inSquareId); // by enemies who have come in this phase
    Vec3 positionOf(int inSquareId) const;

    Ref<GameObject> m_battleFlagPrefab, m_cannonPrefab, m_telopPrefab, m_bombPrefab, m_enemyPrefab;
    Ref<AudioClip> m_cannonShotSE, m_cannonExplosionSE;

    Shared<KofuData> m_kofuData;
    Shared<QuestMapKofuNew> m_questMap;
    Ref<KofuTowerDefenseMapPath> m_towerDefenseMapPath;
    std::map<int, Ref<RectTransform>> m_squareRTDic;
    std::map<int, Enemy> m_enemyIconDic; // by number
    Icons m_battleFlagDic, m_cannonballDic;
    int m_cannonballSquareId = 0;         // of the cannon that fell last
    bool m_isEnemyInvasionEffect = false; // this phase has been announced
};

}
