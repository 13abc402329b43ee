#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Battle/Records/TurnDataEnemyReplenishment.h"

namespace Morvek {

class BattleSwordHelper;

// The line-up: six places on each side, and the views of the members in them. View:
// UI/Thumbnail/BattleMemberContentCanvas.
class BattleMemberContentCanvas final : public Component {
    COMPONENT(BattleMemberContentCanvas, Component)

public:
    struct Templates {
        Ref<GameObject> player;
        std::map<int, Ref<GameObject>> enemyBySize;
        Ref<GameObject> thumbnail, equipIcon; // what each member is given
    };

    void InitializePlayerBattleMemberContent(const Templates& inTemplates); // always six
    // An enemy takes as many places as its size, and a missing party order one. Throws when they need more than six.
    void InitializeEnemyBattleMemberContent(const Templates& inTemplates, const SwordStatusList& inEnemies);
    // Among those that remain; here missing orders take no place.
    void SetRepleshmentEnemyBattleMemberContent(const Templates& inTemplates, const EnemyPartyDic& inRemainEnemyDic,
                                                const EnemyPartyDic& inReplenishmentEnemyDic, bool inIsFirstTurn);

    // Both sides fade and leave the screen.
    Task<> EndAnimation(float inSpeedValue, CancellationToken inToken);
    // The player's side marches on to the right.
    Task<> PlayMoveOut(CancellationToken inToken);
    // One place, from 0, leaves to its own side.
    Task<> AdvRaidPlayerMoveOut(int inSlotIndex, bool inIsPlayer, float inDuration,
                                std::function<void()> inCompleteCallback, CancellationToken inToken);

    Ref<RectTransform> EnemyContent;
    std::array<Ref<BattleSwordHelper>, SwordStatusData::LINE_UP_SIZE> SwordHelperList; // by party index
    std::vector<Ref<GameObject>> CharacterUIPosArray; // the player's places, then the enemy's

protected:
    void awake() override;

private:
    BattleSwordHelper& placeEnemy(const Templates& inTemplates, int inPlace, int inPartyOrder, int inSize);
    BattleSwordHelper& initializeBattleMemberContent(int inKey, GameObject& inView, const Templates& inTemplates);

    Ref<RectTransform> m_playerContent;
};

}
