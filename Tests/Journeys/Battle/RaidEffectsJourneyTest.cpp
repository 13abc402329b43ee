/*
 * Plays the effects of a raid one after another from a short handwritten record and checks the hit
 * points that the line-up shows between them. The record becomes the battle data, from which the
 * effects are made, loaded together and then started in the order of their list. The driver must
 * know the battle and the line-up before the loading, and the line-up is set up after it. The
 * expected texts follow from the damage in the record.
 */
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Raid/BattleEffectRaid.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartPhase.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Server/Core/ReplyJson.h"
#include "Tests/Journeys/Battle/BattleJourney.h"

namespace Morvek {

namespace {

// A story's battle: three swords against a general.
constexpr const char* RAID = R"({
    "player": {"party": {
        "1": {"serial_id": 1, "sword_id": 85, "party_order": 1, "type": 3, "rarity": 3, "hp": 60, "hp_max": 60, "init_fatigue": 49, "size": 1},
        "2": {"serial_id": 2, "sword_id": 53, "party_order": 2, "type": 4, "rarity": 3, "hp": 50, "hp_max": 50, "init_fatigue": 49, "size": 1},
        "3": {"serial_id": 3, "sword_id": 1, "party_order": 3, "type": 1, "rarity": 1, "hp": 40, "hp_max": 40, "init_fatigue": 49, "size": 1}}},
    "enemy": {"party": {
        "1": {"serial_id": 9, "sword_id": 100008, "party_order": 1, "type": 4, "rarity": 3, "hp": 300, "hp_max": 300, "init_fatigue": 49, "size": 3}}},
    "battle": [{"turn_num": 1, "attacks": [
        {"atk": 9, "raid_is_boss_attack": true, "player": {"2": -10, "3": -10},
         "def": [{"serial_id": 2, "status": 4, "damage": [{"sword": 49}]}, {"serial_id": 3, "status": 4, "damage": [{"sword": 39}]}]},
        {"atk": 1, "raid_ressurect_id": 86, "player": {"1": 0, "2": 0, "3": 0}, "def": [{"serial_id": 1}, {"serial_id": 2}, {"serial_id": 3}]},
        {"atk": 1, "raid_slash_id": 86, "def": [{"serial_id": 9}]},
        {"atk": 9, "raid_enemy_defeat_id": 53, "enemy": {"1": -10}, "def": [{"serial_id": 9, "status": 5, "damage": [{"sword": 300}]}]}]}]})";

using RaidEffectsJourney = BattleJourney;

TEST_F(RaidEffectsJourney, ThePartyFallsRisesAndCutsTheGeneralDown)
{
    openStage({.language = "en"});
    const auto battle = Make<BattleTurnData>(JsonValue::Parse(RAID));
    // The change is made on a copy, so the battle's own status of this sword keeps its old id.
    const Shared<SwordStatusData> risen = battle->SwordStatusDataDic.Get(1)->Copy(); // as only a special sword would
    risen->AdvRaidChangeSword(86);
    // Index 1 of turn 1 is the second attack, the one with raid_ressurect_id 86, so its attacker
    // has to be the changed sword.
    battle->HakujinsenTurnDic.Get(1).at(1)->AttackerStatusList = {risen};
    const auto opening = Make<BattleEffectStartDefensiveBattle>(battle);
    const auto lineUp = Make<BattleEffectMemberContent>(battle);
    driver().AdvSetupBattle(battle, opening);
    driver().AdvSetMemberContent(lineUp);
    driver().BattleBackground()->GetGameObject().SetActive(true);
    // There are seven effects here and seven calls of playNext below, which takes them in turn.
    // Whoever adds or moves one must change both, or the names and checks no longer fit what is
    // playing.
    const BattleEffectList effects {lineUp,
                                    opening,
                                    Make<BattleEffectStartHakujinsen>(),
                                    Make<BattleEffectRaidEnemyAttack>(battle),
                                    Make<BattleEffectRaidResurrect>(battle),
                                    Make<BattleEffectRaidSelkaranSlash>(battle),
                                    Make<BattleEffectRaidEnemyDefeat>(battle)};
    std::vector<Asset> assets;
    for (const Shared<BattleEffectBase>& effect : effects)
        effect->SetAssetLoad(assets);
    loadAssets(assets);
    lineUp->Setup();

    auto next = effects.begin();
    const auto playNext = [&](std::string_view inName, int inFrames) {
        // The effect is started, filmed while it runs, and only then awaited. With 0 frames there
        // are no pictures, but it is still played to its end.
        const Task<> playing = (*next++)->StartEffect(driver().Speed(), {});
        if (inFrames > 0)
            film(inName, inFrames, 0.25);
        stage.Await(playing);
    };
    // The text is sought beneath the sword's own object, since the others have one of the same
    // name. Indices 0 to 5 are the player's places and 6 is the enemy's first.
    const auto hpOf = [&](int inIndex) {
        return lineUp->GetSwordHelper(inIndex)
            ->GetGameObject()
            .FindDeep("SwordHpText")
            ->GetComponent<Text>()
            ->GetText();
    };
    playNext("LineUp", 0);
    playNext("Opening", 4);
    playNext("CloseCombat", 0);
    playNext("Attack", 8);
    // Index 1 is the sword with party order 2: 50 hit points less 49 leave 1.
    EXPECT_EQ(hpOf(1), "1/50");
    playNext("Rising", 12);
    // The rising fills both fallen swords up again, the third from 40 - 39 = 1 to 40.
    EXPECT_EQ(hpOf(1), "50/50");
    EXPECT_EQ(hpOf(2), "40/40");
    playNext("Slash", 8);
    EXPECT_TRUE(lineUp->GetSwordHelper(6)->GetGameObject().FindDeep("IconShatteredFrame"));
    playNext("Defeat", 12);
    // The last blow does 300 to a general who has 300, so the text must stop at exactly 0.
    EXPECT_EQ(hpOf(6), "0/300");
}

}

}
