/*
 * Feeds one battle reply to EncryptedReply::ReadBattle and checks how empty, null, quoted and
 * lacking values are read. The same text is read under two events, because the current event's
 * type has a say in the result.
 */
#include "Scripts/Api/EncryptedReply.h"
#include "Engine/Stage.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

TEST(EncryptedReply, ReadsABattle)
{
    const Stage stage;
    LoadRows<EventMasterTable>({{{"EventId", "7"}, {"Type", "10"}}, {{"EventId", "8"}, {"Type", "9"}}});
    JsonValue battle = JsonValue::Parse(
        R"({"image_id":3,"weather_effect":0,"player":{"party":{"1":{"serial_id":42,"party_order":1}}},"enemy":{},)"
        R"("battle":[{"turn_num":1,"attacks":[{"atk":42,"double":9,"player":{"2":-10}}]}],"result":{"rank":2},)"
        R"("secretary_hp":40,"secretary_hp_max":50,"costume":{},"battle_voice":null,"info":[],"scene":[],)"
        R"("scene_album":[],"water_battle":null,"research":{"next":[4],"mine_status":"2","cutin_voice":[],)"
        R"("settle_up":{},"sneak":{},"tower_defense":{}}})");

    PlayerData::Current().EventId = 7;
    const BattleBattleApi read = EncryptedReply::ReadBattle(battle);
    EXPECT_EQ(read.player->party.Find(1)->serial_id, 42);
    EXPECT_EQ(read.battle.at(0).attacks.at(0).double_, 9);
    EXPECT_EQ(read.result->rank, BattleData::Rank::S);
    EXPECT_FALSE(read.water_battle);
    // The reply has the number as text, "2", and it is read as 2.
    EXPECT_EQ(read.research->mine_status, 2);
    // An empty list counts as nothing here, while the empty object of sneak below counts as there.
    EXPECT_FALSE(read.research->cutin_voice);
    EXPECT_FALSE(read.research->settle_up);
    EXPECT_TRUE(read.research->sneak);

    // Event 7 has type 10 and event 8 type 9. Only under the latter is the empty settle_up read as
    // there.
    PlayerData::Current().EventId = 8;
    EXPECT_TRUE(EncryptedReply::ReadBattle(battle).research->settle_up);

    // A null, like water_battle, is allowed, but a key that is lacking altogether is an error.
    battle.Remove("scene_album");
    EXPECT_THROW(EncryptedReply::ReadBattle(battle), JsonException);
}
