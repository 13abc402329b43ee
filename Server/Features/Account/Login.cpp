#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Net/Site.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Swords.h"

// The last step of the login: the castle as a whole. Events, the store and open sorties have a ReplyAddition.
namespace LocalServer {

namespace {

void writeProfile(const Profile& inProfile, LoginStartApi& outReply)
{
    outReply.name = inProfile.name;
    outReply.castle_name = inProfile.castle_name;
    outReply.level = inProfile.level;
    outReply.exp = inProfile.exp;
    outReply.tutorial = inProfile.tutorial;
    outReply.created_at = outReply.origin_created_at = TimeText(inProfile.created_at);
    outReply.max_sword = inProfile.max_sword;
    outReply.max_equip = inProfile.max_equip;
    outReply.max_artifact = inProfile.max_artifact;
    outReply.max_party = inProfile.max_party;
    outReply.forge_slot = inProfile.forge_slots;
    outReply.repair_slot = inProfile.repair_slots;
    outReply.clothes_type = inProfile.clothes_type;
    outReply.secretary_bgm_flg = inProfile.plays_secretary_music;
    outReply.visible_first_sword = inProfile.shows_first_sword;
}

void writeTitle(Language inLanguage, LoginStartApi& outReply)
{
    outReply.copyright = Site::COPYRIGHT;
    outReply.movie = {{.type = 1, .no = "1"}};
    if (inLanguage != Language::Japanese) // where the title shows none
        outReply.service_announce_banner = Format("Pictures/Banner/Welcome{}.png", int(inLanguage));
}

// The machine's clock was ahead and has been set right: what would begin only later has begun now, and ends as much
// earlier.
void followClock(Player& ioPlayer)
{
    const auto bringBack = [&ioPlayer](Seconds& ioBeginning, Seconds& ioEnd) {
        const Seconds ahead = std::max<Seconds>(ioBeginning - ioPlayer.Now(), 0);
        ioBeginning -= ahead;
        ioEnd = std::max<Seconds>(ioEnd - ahead, 0);
    };
    Seconds none = 0;
    bringBack(ioPlayer.Get<Profile>().created_at, none);
    bringBack(ioPlayer.Get<Inventory>().recovered_at, none);
    for (auto& [serialId, sword] : ioPlayer.Get<Army>().swords)
        bringBack(sword.fatigue_at, sword.burnt_out_until);
    for (Job& job : ioPlayer.Get<Jobs>().running)
        bringBack(job.started_at, job.finished_at);
}

void openVoicesOfMastery(Player& ioPlayer, const Sword& inSword)
{
    using Reward = SwordFalroLevelRewardMaster;
    for (const Reward* row : Tables::Where<Reward>({{&Reward::SwordBaseId, SwordRow(inSword.sword_id).BaseId},
                                                    {&Reward::ItemType, int(ItemType::SPECIAL_VOICE)}})) {
        if (row->Level <= inSword.falro_level)
            GrantToSword(ioPlayer, inSword.serial_id, {row->ItemType, row->ItemId, row->ItemNum});
    }
}

struct Mended {
    bool relic_health = false;

    RECORD(Mended, relic_health)
};

// Castles may be older than these rules: a warrior has what his level takes in his form, the voices of his mastery and
// the health that his relic gives, nobody leads more soldiers than a battle has places for, and each party has a
// leader.
void mendOldCastle(Player& ioPlayer)
{
    const bool countsRelics = std::exchange(ioPlayer.Get<Mended>().relic_health, true);
    for (auto& [serialId, sword] : ioPlayer.Get<Army>().swords) {
        if (!countsRelics) {
            KeepWounds(ioPlayer, sword, StatsOf(sword).hp);
            sword.hp = std::min(sword.hp, MostHealth(ioPlayer, sword));
        }
        sword.exp = std::max(sword.exp, ExperienceFor(sword.sword_id, sword.level));
        openVoicesOfMastery(ioPlayer, sword);
        std::fill(sword.soldiers.begin() + SwordRow(sword.sword_id).EquipSlot, sword.soldiers.end(), 0);
    }
    AppointLeaders(ioPlayer);
}

LoginStartApi start(Call& ioCall)
{
    Player& player = ioCall.player;
    followClock(player);
    mendOldCastle(player);

    LoginStartApi reply;
    writeProfile(player.Get<Profile>(), reply);
    writeTitle(player.GetLanguage(), reply);
    WriteSecretary(player, reply);
    reply.costume = CostumeRecords(player);
    reply.furniture = FurnitureRecords(player);
    reply.item = ItemRecords(player);
    reply.currency = CurrencyRecord(player);
    reply.duty = DutyRecord(player);
    return reply;
}

const Route ROUTES[] {{"/login/start", start}};

}

}
