#pragma once

#include "Engine/Scenes/Transform.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

class KofuData;
class KofuMoveEnemyIcon;
class QuestMapKofuNew;

// The patrols that the party sneaks past. Each shows on the board where it goes next.
class KofuAvoidEnemiesStageController final : public Component {
    COMPONENT(KofuAvoidEnemiesStageController, Component)
public:
    void Initialize(Shared<KofuData> inKofuData, Shared<QuestMapKofuNew> inQuestMap);
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void InitializeTiles(); // of the layer that is shown

    void SetEnemy(); // all of them, with their marks
    // One step of all. They go where they are reported to stand, and their marks where they go next; the flags turn
    // that round for the one or the other.
    Task<> EnemyInvasionEffect(bool inForwardTargetIsNextParam, bool inNextSquareIsSquareIdParam,
                               CancellationToken inToken);
    void BattleResult(); // before the stage begins again
    bool IsEnemyMoving() const;
    bool IsEnemyAvailable() const { return !m_enemyIconDic.empty(); }
    Task<> RemoveAllEnemies(CancellationToken inToken);

private:
    struct Patrol {
        Ref<KofuMoveEnemyIcon> icon;
        Ref<RectTransform> nextSquare, nextSquareFrame;
        int squareId = 0;
    };

    void markNextSquare(const Patrol& inPatrol, int inSquareId) const;
    static void showMarks(const Patrol& inPatrol, bool inAreShown);
    Vec3 positionOf(int inSquareId) const;

    Ref<GameObject> m_enemyPrefab, m_nextSquarePrefab, m_nextSquareFramePrefab;

    Shared<KofuData> m_kofuData;
    Shared<QuestMapKofuNew> m_questMap;
    std::map<int, Patrol> m_enemyIconDic; // by number
    std::map<int, Ref<RectTransform>> m_squareRTDic, m_squarePointRTDic;
};

}
