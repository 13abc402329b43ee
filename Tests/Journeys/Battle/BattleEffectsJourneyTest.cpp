/*
 * Replays battles fought by the server's rules and checks which views come up and what the line-up
 * shows in the end. CASES ties an effect to its view, its length and a test for its occurrence;
 * battleOf turns such a row into a record, and watch replays a record at three speeds. Other tests
 * set up sides of their own, or change the first turn of a found record before it is played.
 * openStage comes first in each test, since the sides are read from the session it begins and the
 * driver belongs to its stage.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Shard.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectResearchJoin.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Core/ReplyJson.h"
#include "Tests/Journeys/Battle/BattleJourney.h"

namespace Morvek {

namespace {

using LocalServer::Attack;
using LocalServer::BattleRecord;
using LocalServer::Matchup;
using LocalServer::Outcome;

// Looks only through the turns: an opening strike in preemptive_attack or first_atk is not found
// here, and a battle without turns gives false.
bool anyAttack(const BattleRecord& inBattle, const std::function<bool(const Attack&)>& inTest)
{
    return std::ranges::any_of(inBattle.battle,
                               [&](const auto& turn) { return std::ranges::any_of(turn.attacks, inTest); });
}

// A pointer to a bool member can be called like a function, so Flag itself serves as the test.
// Being a template argument, it leaves hasFlag a plain function that fits into Case::occurs.
template<bool Attack::* Flag>
bool hasFlag(const BattleRecord& inBattle)
{
    return anyAttack(inBattle, Flag);
}

// On one of the player's swords, or on an enemy.
bool anyOutcome(const BattleRecord& inBattle, bool inIsOwn, const std::function<bool(const Outcome&)>& inTest)
{
    return anyAttack(inBattle, [&](const Attack& attack) {
        return std::ranges::any_of(attack.def, [&](const Outcome& outcome) {
            // The order alone does not tell the side, so the serial id must agree too. An outcome
            // of order 2 whose serial id is not that of the player's second sword counts as the
            // enemy's, and so does one whose order the player's party lacks.
            const auto* const own = inBattle.player->party.Find(outcome.party_order);
            return (own && own->serial_id == outcome.serial_id) == inIsOwn && inTest(outcome);
        });
    });
}

// The status is a template argument for the same reason as Flag above: occurs takes no function
// with captures.
template<int Status>
bool hasOwnStatus(const BattleRecord& inBattle)
{
    return anyOutcome(inBattle, true, [](const Outcome& outcome) { return outcome.status == Status; });
}

// One effect, and a battle of the veteran in which the server's rules bring it about.
struct Case {
    // Ends the name of the generated test, so it has to be unique in the table and made of letters
    // and digits.
    const char* name;
    const char* view;
    double seconds; // at speed 1
    int partyNo, difficulty;
    // Decides whether a fought battle will do; the search goes on until it returns true.
    bool (*occurs)(const BattleRecord&);
    // Changes the sides before the search, so that the rules fight with the changed sides. By
    // default it does nothing.
    void (*prepare)(Matchup&) = [](Matchup&) { };
};

// Leaves two swords with 3 health each, both with the same amulet. The rows use it with 0 to look
// for DEATH, with 1 for PROTECTIVE_AMULET and with 2 for RESURRECTING_AMULET.
void makeFrail(Matchup& ioSides, int inAmulet)
{
    ioSides.player.fighters.resize(2);
    for (LocalServer::Fighter& fighter : ioSides.player.fighters) {
        fighter.member.hp = 3;
        fighter.member.item_id = inAmulet;
        fighter.is_spared = false;
    }
}

// The first row must stay first and keep its plain condition, because other tests take CASES[0] as
// any battle with at least one turn; the row "Break" is looked up by its name. Healing and
// BonusSkill wait for the same view, so Healing rules out battles with a bonus skill, whose view
// would otherwise be taken for its own.
const Case CASES[] {
    {"Blows", "AttackerContentCanvas", 2.6, 2, 22, [](const BattleRecord& battle) { return !battle.battle.empty(); }},
    {"Critical", "CriticalAttackContentCanvas", 0.9, 1, 24,
     [](const BattleRecord& battle) { return anyOutcome(battle, false, &Outcome::critical); }},
    {"Scratch", "DamageScratchContentCanvas", 2.8, 2, 28,
     [](const BattleRecord& battle) { return anyOutcome(battle, true, &Outcome::is_damage_effect); }},
    {"Serious", "SeriouslyDeadlyCanvas", 4.8, 2, 28,
     [](const BattleRecord& battle) {
         return anyOutcome(battle, true, [](const Outcome& outcome) { return !outcome.serious.empty(); });
     }},
    {"Duel", "OneOnOneContentCanvas", 9.4, 2, 20, hasFlag<&Attack::one_on_one>,
     [](Matchup& sides) { sides.enemy.fighters.resize(1), sides.player.fighters[0].member.hp /= 2; }},
    {"TwoSwords", "TwoSwordAttackContentCanvas", 4, 1, 28,
     [](const BattleRecord& battle) { return anyAttack(battle, &Attack::double_); }},
    {"LargeSword", "KiwameLargeSwordAttackEffect", 1.2, 1, 28, hasFlag<&Attack::is_magnification_damage>},
    {"Spear", "KiwameSpearAttackEffect", 1.8, 1, 28, hasFlag<&Attack::is_skill_attack_times_change>},
    {"Halberd", "KiwameHalberdAttackEffect", 1.3, 2, 24, hasFlag<&Attack::is_stun_attack>},
    {"StunRelease", "StunCutIn", 1.7, 2, 24,
     [](const BattleRecord& battle) {
         // An attack that strikes nobody is the sign of the release. anyOutcome could not find it,
         // as it needs at least one outcome to look at.
         return anyAttack(battle, [](const Attack& attack) { return attack.def.empty(); });
     }},
    {"FirstStrike", "AttackerContentCanvas", 2.3, 1, 20,
     [](const BattleRecord& battle) { return battle.preemptive_attack.has_value(); }},
    {"Parry", "ParryContentCanvas", 2, 1, 30,
     [](const BattleRecord& battle) { return anyOutcome(battle, true, &Outcome::is_parry); }},
    {"Deflection", "Block", 2.8, 1, 12,
     [](const BattleRecord& battle) { return !battle.first_atk.deflect.bow.player.IsEmpty(); },
     [](Matchup& sides) { LocalServer::GiveSoldiers(sides.enemy.fighters[0].member, 1, 999, 1025, 6); }},
    {"Healing", "TsurugiSkillCutIn", 3.2, 2, 26,
     [](const BattleRecord& battle) { return !battle.bonus_exp_skill && anyAttack(battle, &Attack::is_skill); }},
    {"BonusSkill", "TsurugiSkillCutIn", 3.2, 2, 10,
     [](const BattleRecord& battle) { return battle.bonus_exp_skill.has_value(); },
     [](Matchup& sides) { sides.isBoss = true; }},
    {"QuietBonusSkill", "PlayerTsurugiSkillEffect", 1.6, 2, 10,
     [](const BattleRecord& battle) { return battle.bonus_exp_skill && !battle.bonus_exp_skill->is_cutin_play; }},
    {"Break", "BreakSwordContent", 12, 3, 30, hasOwnStatus<BattleData::DEATH>,
     [](Matchup& sides) { makeFrail(sides, 0); }},
    {"ProtectiveAmulet", "ResurrectionContentCanvas", 5.4, 3, 20, hasOwnStatus<BattleData::PROTECTIVE_AMULET>,
     [](Matchup& sides) { makeFrail(sides, 1); }},
    {"ResurrectingAmulet", "ResurrectionContentCanvas", 5.4, 3, 20, hasOwnStatus<BattleData::RESURRECTING_AMULET>,
     [](Matchup& sides) { makeFrail(sides, 2); }},
};

class BattleEffectsJourney : public BattleJourney {
protected:
    // The encounter has seed 3 for every row, so the search varies only the seed of the fight.
    BattleRecord battleOf(const Case& inCase)
    {
        Matchup sides = matchup(inCase.partyNo, {.difficulty = inCase.difficulty, .seed = 3});
        inCase.prepare(sides);
        return findBattle(sides, inCase.occurs);
    }

    // Once at each speed, which changes to the next in the middle of the effect.
    void watch(const BattleRecord& inBattle, const char* inView, double inSeconds)
    {
        driver().BattleType = BattleBase::BattleTypeEnum::Other; // no result opens
        // The last change leads back to speed 1, so the stage is left at the speed at which the
        // rounds began.
        for (const auto& [speed, next] : {std::pair {1.f, 1.7f}, {1.7f, 2.f}, {2.f, 1.f}}) {
            driver().OtherBattleSpeed.Set(speed);
            play(inBattle);
            waitForView(inView);
            // Each step is a sixteenth of the effect's length at this speed: 2.6 seconds at speed
            // 2 give 2.6 / 2 / 16 = 0.08125. Twelve such steps make three quarters of the effect,
            // so the next speed is set before it is over.
            film(Format("Speed{}", speed), 12, inSeconds / speed / 16);
            driver().OtherBattleSpeed.Set(next);
            playToEnd();
            expectShownAsInResult(inBattle);
            stage.Pass(2);
            // The next round uses the same stage, and a view still active from this one would
            // satisfy waitForView at once. The line-up has to be compared before this.
            stage.Await(driver().BattleEffectDestroy(0, {}));
            stage.Frame();
        }
    }
};

class EachBattleEffect : public BattleEffectsJourney, public testing::WithParamInterface<Case> { };

TEST_P(EachBattleEffect, PlaysAndLeavesEverybodyAsInTheResult)
{
    openStage({.language = "en"});
    watch(battleOf(GetParam()), GetParam().view, GetParam().seconds);
}

INSTANTIATE_TEST_SUITE_P(, EachBattleEffect, testing::ValuesIn(CASES),
                         [](const auto& one) { return std::string(one.param.name); });

TEST_F(BattleEffectsJourney, AfterAWonDuelTheFallenStayOut)
{
    openStage();
    driver().BattleType = BattleBase::BattleTypeEnum::Other;
    Matchup sides = matchup(2, {.difficulty = 20, .seed = 3});
    // One enemy against a weakened first sword and a second with 2 health makes the wanted fight
    // likely; the condition below then insists on a duel, a victory and a second sword that ends
    // at DEFEATED or beyond.
    sides.enemy.fighters.resize(1);
    sides.player.fighters[0].member.hp /= 2;
    sides.player.fighters[1].member.hp = 2;
    const BattleRecord battle = findBattle(sides, [](const BattleRecord& one) {
        return hasFlag<&Attack::one_on_one>(one) && LocalServer::IsWon(one)
            && one.result->player->party->slot.Get(2).status >= BattleData::DEFEATED;
    });
    play(battle);
    playToEnd();
    // Orders count from 1 and helpers from 0, so order 2 reads helper 1.
    const auto xOf = [](int order) {
        const Ref<BattleSwordHelper> view = driver().BattleEffectMemberContentClass->GetSwordHelper(order - 1);
        return view->PlayerContentGO->GetRectTransform().AnchoredPosition().x;
    };
    stage.Pass(0.4);
    see("Won");
    EXPECT_GT(xOf(1), 0);
    // The fallen sword must stand exactly at the place for the dead, while the winner is still to
    // the right of the middle.
    EXPECT_EQ(xOf(2), BattleSwordHelper::GetMovePos(false, BattleData::THUMBNAIL_POS_DEATH));
}

// Only a sparring partner has ultimate swords on the enemy's side.
TEST_F(BattleEffectsJourney, AnOpponentParriesFromTheOtherSide)
{
    openStage();
    driver().BattleType = BattleBase::BattleTypeEnum::Practice;
    // Both sides are the player's half of a matchup, so the veteran's first party stands as the
    // enemy. The enemies drawn for the two encounters are dropped, and the difficulty has no
    // bearing.
    const Matchup sides {.player = matchup(2, {.difficulty = 1}).player,
                         .enemy = matchup(1, {.difficulty = 1}).player,
                         .isSparring = true};
    const BattleRecord battle = findBattle(sides, [](const BattleRecord& one) {
        return anyOutcome(one, false, &Outcome::is_parry) && !one.first_atk.deflect.bow.enemy.IsEmpty()
            && anyAttack(one, &Attack::is_magnification_damage);
    });
    play(battle);
    // Waiting moves time forward, so the views are awaited in the order in which they play: the
    // deflection of the opening volley, then the parry in a turn.
    waitForView("Block");
    film("Deflection", 12, 0.22);
    waitForView("ParryContentCanvas");
    stage.Pass(0.55);
    EXPECT_GT(stage.Find("PlayerGo").GetTransform().Position().x, stage.Find("EnemyGo").GetTransform().Position().x);
    film("Parry", 8, 0.15);
    playToEnd();
    expectShownAsInResult(battle);
}

// No battle of the present server has these two, so that its first attack is changed into them.
Attack& firstOwnAttack(BattleRecord& ioBattle)
{
    // Needs a battle with a turn, which the conditions of both callers demand, and in that turn a
    // blow by one of the player's swords. The reference points into ioBattle, so changing it
    // changes the record.
    return *std::ranges::find_if(ioBattle.battle.at(0).attacks, [&](const Attack& attack) {
        return std::ranges::any_of(ioBattle.player->party,
                                   [&](const auto& member) { return member.second.serial_id == attack.atk; });
    });
}

TEST_F(BattleEffectsJourney, ASwordOfAnotherPartyStrikes)
{
    openStage({.language = "ja"});
    BattleRecord battle = findBattle(matchup(3, {.difficulty = 8}), CASES[0].occurs);
    // Only the blow is altered, not the result, so watch can still compare the line-up with the
    // battle as it was fought.
    firstOwnAttack(battle).support = RSupportSword {.party_no = 2, .serial_id = 9000, .sword_id = 90};
    watch(battle, "SupportContent", 2);
}

// Nor this one: only ultimate short swords parry.
TEST_F(BattleEffectsJourney, AParryWithoutAShortSwordIsShownAsAPlainBlow)
{
    openStage();
    driver().BattleType = BattleBase::BattleTypeEnum::Other;
    BattleRecord battle = findBattle(matchup(3, {.difficulty = 8}), CASES[0].occurs);
    // Marks the outcomes of the first turn on both sides. Their damage and the result stay as they
    // were, so the line-up agrees in the end only if the marked blows still do their work.
    for (Attack& attack : battle.battle.at(0).attacks) {
        for (Outcome& outcome : attack.def)
            outcome.is_parry = true;
    }
    play(battle);
    playToEnd();
    expectShownAsInResult(battle);
}

class CompanionAttack : public BattleEffectsJourney, public testing::WithParamInterface<size_t> { };

TEST_P(CompanionAttack, EndsWithAPartyOfAnySize)
{
    openStage({.language = "zhtw"});
    Matchup sides = matchup(2, {.difficulty = 14});
    sides.player.fighters.resize(GetParam());
    // Battles with a stun or a two-sword attack are passed over, so the blow that is marked as a
    // companion's cannot be one of these.
    BattleRecord battle = findBattle(sides, [](const BattleRecord& one) {
        return !one.battle.empty() && !hasFlag<&Attack::is_stun_attack>(one) && !anyAttack(one, &Attack::double_);
    });
    firstOwnAttack(battle).is_companion = true;
    watch(battle, "CompanionContent", 7);
}

INSTANTIATE_TEST_SUITE_P(, CompanionAttack, testing::Values(2, 6));

// The parameter tells whether the voices are muted.
class JoiningSword : public BattleEffectsJourney, public testing::WithParamInterface<bool> { };

TEST_P(JoiningSword, ComesIntoLineLast)
{
    openStage();
    if (GetParam())
        MorvekSoundManager::MuteVoice();
    // An event's views are found by the name of the scene.
    driver().GetGameObject().Parent()->Parent()->KeepAcrossScenes();
    // Any scene name now yields one bare object, so QuestMap loads without its content. The
    // driver's grandparent had to be kept beforehand, or loading the scene could take the stage
    // away.
    Scenes::SetSource([](const std::string& name) { return Ref(&GameObject::Create(name)); });
    stage.Await(Scenes::Load("QuestMap"));

    const auto record = std::make_shared<BattleRecord>(battleOf(CASES[0]));
    const auto battle = Make<BattleTurnData>(record, LocalServer::ToJson(*record));
    // The sixth sword is the one who joins; his order 6 is helper 5 in the checks below.
    const auto join = Make<BattleEffectResearchJoin>(battle, record->player->party.Get(6).serial_id);
    std::vector<Asset> assets;
    // The effect first names its assets, and they are loaded before Setup and StartEffect make use
    // of them.
    join->SetAssetLoad(assets);
    loadAssets(std::move(assets));
    driver().AdvSetMemberContent(join);
    join->Setup();

    // Held and not awaited yet, so that the test can look at the line-up halfway; the end is
    // awaited after filming.
    const Task<> playing = join->StartEffect(driver().Speed(), {});
    waitForView("ResearchJoinSwordCutIn");
    EXPECT_EQ(join->GetSwordHelper(0)->SwordCG->Alpha(), 1);
    stage.Pass(0.6);
    EXPECT_EQ(join->GetSwordHelper(5)->SwordCG->Alpha(), 0) << "while he is presented";
    film("Join", 16, 0.22);
    stage.Await(playing);
    EXPECT_EQ(join->GetSwordHelper(5)->SwordCG->Alpha(), 1);
}

INSTANTIATE_TEST_SUITE_P(WithoutVoices, JoiningSword, testing::Bool());

TEST_F(BattleEffectsJourney, ABrokenSwordFallsToPiecesAndLeavesNoCameraBehind)
{
    openStage();
    // Counted with the stage already open and before the battle begins, so that a difference at
    // the end comes from the battle.
    const size_t cameras = Camera::InOrder().size();
    play(battleOf(*std::ranges::find(CASES, std::string_view("Break"), &Case::name)));
    waitForView("ShatterSound");
    EXPECT_TRUE(stage.CanSee("LastWords")) << "they stand until he has fallen";
    const std::vector<Shard*> shards = driver().GetGameObject().GetComponentsInChildren<Shard>();
    // Picks the highest shard anew at each call, from the list collected once above.
    const auto highest = [&] {
        const auto heightOf = [](const Shard* shard) { return shard->GetTransform().LocalPosition().y; };
        return heightOf(std::ranges::max(shards, {}, heightOf));
    };
    const float top = highest();
    film("Shards", 12, 0.18);
    // If even the highest shard is more than 300 below the former top, all of them have fallen
    // that far.
    EXPECT_LT(highest(), top - 300);
    playToEnd();
    EXPECT_EQ(Camera::InOrder().size(), cameras);
}

}

}
