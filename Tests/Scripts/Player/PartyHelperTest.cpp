/*
 * Checks the rules that keep a party of swords from setting out. A table of cases is run through
 * both forms of the check: a short one that returns a single reason, and a result object that
 * lists the reasons it finds and marks the swords concerned. Both take the party's status, its
 * swords and the kind of outing, and both depend on the current player's secretary, who is
 * therefore set before the first case.
 */
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/PartyData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Tests/Support/GameStage.h"

using namespace Morvek;
using enum SwordData::SwordStatusEnum;
using enum PartyStatusType;
using enum PartyHelper::Outing;

namespace {

constexpr int SECRETARY = 7;

// Unless a case says otherwise a sword has full health, 100 of 100, and the default status, so the
// cases spell out just what matters to them.
struct Member {
    int serialId;
    int hp = 100;
    SwordData::SwordStatusEnum status {};
};

Shared<SwordBaseData> swordOf(const Member& inMember)
{
    auto sword = Make<SwordBaseData>();
    // Serial and sword id are made equal, so one number serves wherever a test refers to a sword.
    sword->SerialId = sword->SwordId = inMember.serialId;
    sword->Hp = inMember.hp;
    sword->HpMax = 100;
    sword->SwordStatus = inMember.status;
    return sword;
}

}

TEST(PartyHelper, TellsWhyAPartyCanNotGo)
{
    const Stage stage;
    PlayerData::Current().secretary_serial_id = SECRETARY;
    PlayerData::Current().SwordPartyData.emplace();
    using Reasons = std::vector<int>;
    struct Case {
        PartyHelper::Outing outing;
        PartyStatusType status;
        std::vector<Member> members;
        Reasons reasons;
        int first; // of the short answer
    };
    // An injured leader blocks a sortie, an injured second member does not. A sword under repair
    // gives the repair reason alone, even with 10 health as leader. An injured secretary appears
    // in the full list for a sortie but not in the short answer, while an earlier sortie has it in
    // both and a raid in neither. An expedition refuses even a healthy secretary, and sparring
    // does not mind an injured leader.
    for (const Case& one : std::initializer_list<Case> {
             {Sortie, Waiting, {{1}, {2}}, {}, PartyData::REASON_NONE},
             {Sortie, Waiting, {}, {PartyData::REASON_PARTY_EMPTY}, PartyData::REASON_PARTY_EMPTY},
             {Sortie, Unreleased, {{1}}, {PartyData::REASON_PARTY_EMPTY}, PartyData::REASON_PARTY_EMPTY},
             {Sortie, Waiting, {{1, 10}, {2}}, {PartyData::REASON_LEADER_INJURY}, PartyData::REASON_LEADER_INJURY},
             {Sortie, Waiting, {{1}, {2, 10}}, {}, PartyData::REASON_NONE},
             {Sortie, Waiting, {{1, 10, Repair}}, {PartyData::REASON_STATUS_REPAIR}, PartyData::REASON_STATUS_REPAIR},
             {Sortie, Waiting, {{1}, {SECRETARY, 10}}, {PartyData::REASON_SECRETARY_INJURY}, PartyData::REASON_NONE},
             {Sortie,
              InConquest,
              {{1}, {2, 100, Leave}},
              {PartyData::REASON_PARTY_CONQUEST, PartyData::REASON_STATUS_ADSENCE},
              PartyData::REASON_PARTY_CONQUEST},
             {EarlierSortie,
              Waiting,
              {{1}, {SECRETARY, 10}},
              {PartyData::REASON_SECRETARY_INJURY},
              PartyData::REASON_SECRETARY_INJURY},
             {Raid, Waiting, {{1}, {SECRETARY, 10}}, {}, PartyData::REASON_NONE},
             {Expedition,
              Waiting,
              {{1}, {SECRETARY}},
              {PartyData::REASON_EXIST_SECRETARY},
              PartyData::REASON_EXIST_SECRETARY},
             {Sparring, InQuest, {{1, 10}}, {PartyData::REASON_PARTY_QUEST}, PartyData::REASON_PARTY_QUEST},
         }) {
        SCOPED_TRACE(Format("outing {}, status {}, {} swords", int(one.outing), int(one.status), one.members.size()));
        PartyHelper::Swords swords;
        std::ranges::transform(one.members, std::back_inserter(swords), swordOf);
        EXPECT_EQ(PartyHelper::getPartyStatus(int(one.status), swords, one.outing), one.first);
        // The short check above got the bare list. For the full one the party is padded with empty
        // slots, so it has to cope with null swords.
        swords.resize(PartyData::MAX_PARTY_SWORD_SLOT_COUNT);
        const PartyHelper::PartyStatusResult all(int(one.status), swords, {}, false, 0, one.outing);
        EXPECT_EQ(all.m_partyStatusList, one.reasons);
        EXPECT_EQ(all.IsPartySally(), one.reasons.empty());
    }
}

TEST(PartyHelper, PointsAtTheSwordsThatAreToBlame)
{
    const Stage stage;
    const PartyHelper::Swords slots {swordOf({1}), {}, swordOf({2, 100, Leave}), {}, {}, swordOf({3})};
    const PartyHelper::PartyStatusResult result(int(Waiting), slots, {3}, false, 0, Sortie);
    // The marks go by slot, with gaps counted: slot 2 holds the sword that is on leave and slot 5
    // the one named in the restricted list {3}.
    EXPECT_EQ(result.SwordStatusArray, (std::array {false, false, true, false, false, true}));
    EXPECT_EQ(result.m_partyStatusList,
              (std::vector {PartyData::REASON_STATUS_ADSENCE, PartyData::REASON_RESTRICT_SWORD}));

    // The first slot belongs to the leader. If it is empty the party counts as empty, although
    // another sword follows.
    const PartyHelper::PartyStatusResult leaderless(int(Waiting), {{}, swordOf({1})}, {}, false, 0, Sortie);
    EXPECT_EQ(leaderless.m_partyStatusList, std::vector {PartyData::REASON_PARTY_EMPTY});
}
