/*
 * Gives battle tests their stage, their fights and their comparisons. openStage has to come first,
 * as the other steps use its session and its driver. From there matchup reads two sides from the
 * server, findBattle fights them until a record fits, and play completes that record and hands it
 * to the driver as JSON. waitForView and playToEnd then let time run, and expectShownAsInResult
 * holds the texts of the line-up against the result of the same record.
 */
#include "Tests/Journeys/Battle/BattleJourney.h"

#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Text.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Common/SwordCells/BattleEquipSlot.h"
#include "Server/Core/ReplyJson.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Tests/Support/BareBattleStage.h"

namespace Morvek {

namespace {

// Bounds the search, so that a condition which never comes true ends in an exception and not in an
// endless loop.
constexpr uint64_t MOST_SEEDS = 20'000;

GameObject* findActive(std::string_view inName)
{
    GameObject* found = nullptr;
    const auto look = [&](GameObject& object) {
        // The visit does not stop at a match, so of several active objects with this name the last
        // one visited is returned.
        found = object.Name() == inName && object.IsActive() ? &object : found;
    };
    for (const GameObject* const root : Scenes::Roots())
        root->VisitTree(look, false);
    return found;
}

void expectShown(const RResultSlot& inSlot, const BattleSwordHelper& inView)
{
    SCOPED_TRACE(Format("member {}", inSlot.serial_id));
    const GameObject& view = inView.GetGameObject();
    const std::string health = view.FindDeep("SwordHpText")->GetComponent<Text>()->GetText();
    EXPECT_EQ(Strings::Replace(health, "／", "/"), Format("{}/{}", inSlot.hp, inSlot.hp_max)); // in any language
    const std::vector<BattleEquipSlot*> units = view.GetComponentsInChildren<BattleEquipSlot>(true);
    const std::pair<int, int> expected[] {
        {inSlot.equip_id1, inSlot.soldier1}, {inSlot.equip_id2, inSlot.soldier2}, {inSlot.equip_id3, inSlot.soldier3}};
    for (size_t unit = 0; unit < units.size(); ++unit) {
        // An equipment id of 0 means an empty place, whose text is not compared.
        if (expected[unit].first != 0)
            EXPECT_EQ(units[unit]->HpText->GetText(), std::to_string(expected[unit].second));
    }
}

}

void BattleJourney::openStage(QuickStart::Options inOptions, const std::string& inPlayer)
{
    begin(inPlayer, std::move(inOptions));
    ASSERT_TRUE(stage.Until(isOpen));
    OpenBareBattleStage(stage);
}

BattleBase& BattleJourney::driver() { return *BattleBase::Instance(); }

LocalServer::Matchup BattleJourney::matchup(int inPartyNo, const LocalServer::Encounter& inEncounter)
{
    LocalServer::Matchup matchup {.isBoss = inEncounter.is_boss};
    onServer([&](LocalServer::Player& player) {
        matchup.player = LocalServer::SideOf(player, inPartyNo, 1);
        matchup.enemy = LocalServer::EnemyParty(player, inEncounter);
    });
    return matchup;
}

LocalServer::BattleRecord BattleJourney::findBattle(const LocalServer::Matchup& inMatchup, const Condition& inCondition)
{
    // Seeds are tried upwards from 1 and the first match wins: if 1 and 2 do not fit and 3 does,
    // the battle of seed 3 is returned. Changing the sides or the condition may therefore pick
    // quite another battle.
    for (uint64_t seed = 1; seed <= MOST_SEEDS; ++seed) {
        if (LocalServer::BattleRecord battle = LocalServer::Fight(inMatchup, seed); inCondition(battle))
            return battle;
    }
    throw std::runtime_error("These two sides never fight such a battle");
}

// The result needs to know whose it is, which only the booking would tell.
void BattleJourney::play(const LocalServer::BattleRecord& inBattle)
{
    // The parameter is const, so the fields that are lacking are filled in on a local battle.
    LocalServer::BattleRecord battle = inBattle;
    onServer([&side = *battle.result->player](LocalServer::Player& player) {
        // The party's number is found through the sword in its first slot, so the party must not
        // be empty.
        side.party->party_no = LocalServer::PartyOf(player, side.party->slot.First().second.serial_id);
        side.level = player.Get<LocalServer::Profile>().level;
        side.exp = player.Get<LocalServer::Profile>().exp;
        for (auto& [order, slot] : side.party->slot) {
            const LocalServer::Sword& sword = LocalServer::GetSword(player, slot.serial_id);
            slot.level = sword.level;
            slot.exp = sword.exp;
        }
    });
    play(LocalServer::ToJson(battle));
}

void BattleJourney::play(JsonValue inRecord) { stage.Await(driver().BeginBattle(std::move(inRecord))); }

void BattleJourney::waitForView(std::string_view inName, double inSeconds)
{
    // On a timeout this notes the failure and leaves only this method; the calling test goes on.
    ASSERT_TRUE(stage.Until([&] { return findActive(inName) != nullptr; }, inSeconds)) << inName << " never came";
}

void BattleJourney::playToEnd()
{
    waitForView("FinishContentCanvas");
    stage.Frame(3); // after a long frame the last blow is only now dealt
}

void BattleJourney::expectShownAsInResult(const BattleBattleApi& inBattle)
{
    // One line-up holds both sides, and orders count from 1 on each, so the flag in PartyIndexOf
    // decides which side's helper an order means.
    const BattleEffectMemberContent& lineUp = *driver().BattleEffectMemberContentClass;
    for (const auto& [order, slot] : inBattle.result->player->party->slot)
        expectShown(slot, *lineUp.GetSwordHelper(SwordStatusData::PartyIndexOf(order, false)));
    for (const auto& [order, slot] : inBattle.result->enemy->party->slot)
        expectShown(slot, *lineUp.GetSwordHelper(SwordStatusData::PartyIndexOf(order, true)));
}

}
