#include "Engine/Data/JsonValue.h"
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Beginning.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Tallies.h"

// What the lines of a prepared player can say of the state that all features share.
namespace LocalServer {

namespace {

struct RecordText {
    std::string name, json;

    explicit RecordText(PlayerLine& ioLine)
    {
        const std::string& rest = ioLine.Rest();
        const size_t blank = std::min(rest.find(' '), rest.size());
        name = rest.substr(0, blank);
        json = rest.substr(blank);
    }
};

// set Profile {"name": "Haru", "max_party": 4}: any fields of any record.
void set(Player& ioPlayer, PlayerLine& ioLine)
{
    const RecordText record(ioLine);
    ioPlayer.Overwrite(record.name, record.json);
}

// kept Profile {"name": "Haru", ...}: the same of a real castle, which may have more than is kept today.
void kept(Player& ioPlayer, PlayerLine& ioLine)
{
    const RecordText record(ioLine);
    const auto type = Find(Player::KeptRecords(), record.name);
    if (!type)
        return LogLine(Format("Nobody keeps a record \"{}\" any more: it is left out", record.name));
    const JsonValue fields = JsonValue::Parse(record.json);
    JsonValue known = JsonValue::Parse("{}");
    for (const auto& [name, value] : fields.Entries()) {
        if ((*type)->record().Find(name))
            known.Set(name, value);
        else
            LogLine(Format("{} has no field \"{}\" any more: it is left out", record.name, name));
    }
    ioPlayer.Overwrite(record.name, known.Write());
}

// level 30 [since=200d]
void level(Player& ioPlayer, PlayerLine& ioLine)
{
    Profile& profile = ioPlayer.Get<Profile>();
    profile.level = ioLine.Int(0);
    profile.exp = Tables::Get<LevelMaster>({{&LevelMaster::Level, profile.level}}).Exp;
    if (const std::optional<Seconds> age = ioLine.Duration("since"))
        profile.created_at = ioPlayer.Now() - *age;
}

// first-sword 85
void firstSword(Player& ioPlayer, PlayerLine& ioLine) { ChooseFirstSword(ioPlayer, ioLine.Int(0)); }

void wear(Player& ioPlayer, Sword& ioSword, PlayerLine& ioLine)
{
    int slot = 0;
    for (const int equipId : ioLine.Ints("soldiers"))
        Equip(ioPlayer, ioSword, ++slot, AddEquipment(ioPlayer, equipId));
    if (const int horse = ioLine.Int("horse", 0))
        Equip(ioPlayer, ioSword, HORSE_SLOT, AddEquipment(ioPlayer, horse));
    if (const int artifact = ioLine.Int("artifact", 0))
        EquipArtifact(ioPlayer, ioSword, 1, AddArtifact(ioPlayer, artifact));
    ioSword.amulet = ioLine.Int("amulet", ioSword.amulet);
}

void sendAway(Player& ioPlayer, const Sword& inSword, JobKind inKind, std::optional<Seconds> inTimeLeft)
{
    if (inTimeLeft)
        StartJob(ioPlayer, {inKind, int(JobsOf(ioPlayer, inKind).size()) + 1, {inSword.serial_id}}, *inTimeLeft);
}

// The options of a sword: level=20 bond=300 (its experience) hp=50 (percent) fatigue=10 protect=1 party=1 images=31
// soldiers=9,12 horse=10001 artifact=1001 amulet=1 burnout=5h repair=30m training=2d (the time left). In party 0 he is
// in none.
void describe(Player& ioPlayer, Sword& ioSword, PlayerLine& ioLine)
{
    if (const int level = ioLine.Int("level", 0)) {
        ioSword.level = level;
        ioSword.exp = ExperienceFor(ioSword.sword_id, level);
        Heal(ioPlayer, ioSword);
    }
    AddBondExperience(ioSword, ioLine.Int("bond", 0));
    if (const int percent = ioLine.Int("hp", 0))
        ioSword.hp = std::max(MostHealth(ioPlayer, ioSword) * percent / 100, 1);
    SetFatigue(ioPlayer, ioSword, ioLine.Int("fatigue", ioSword.fatigue));
    if (const std::optional<Seconds> timeLeft = ioLine.Duration("burnout"))
        ioSword.burnt_out_until = ioPlayer.Now() + *timeLeft;
    ioSword.protect = ioLine.Int("protect", ioSword.protect);
    UnlockImages(ioPlayer, ioSword.sword_id, ioLine.Int("images", 0));
    if (const int party = ioLine.Int("party", -1); party > 0)
        JoinParty(ioPlayer, party, ioSword.serial_id);
    else if (party == 0)
        LeaveParty(ioPlayer, ioSword.serial_id);
    wear(ioPlayer, ioSword, ioLine);
    sendAway(ioPlayer, ioSword, JobKind::Repair, ioLine.Duration("repair"));
    sendAway(ioPlayer, ioSword, JobKind::Training, ioLine.Duration("training"));
}

// sword 85 89 level=20: a new one for each id.
void sword(Player& ioPlayer, PlayerLine& ioLine)
{
    const PlayerLine unread = ioLine; // an option can be read once
    for (const int swordId : unread.Ints()) {
        ioLine = unread;
        describe(ioPlayer, GetSword(ioPlayer, AddSword(ioPlayer, swordId).serial_id), ioLine);
    }
}

Sword& firstOfForm(Player& ioPlayer, int inSwordId)
{
    for (auto& [serialId, sword] : ioPlayer.Get<Army>().swords) {
        if (sword.sword_id == inSwordId)
            return sword;
    }
    throw Refusal(Format("the player has no sword of the form {}", inSwordId));
}

// change 85 [form=86] hp=20: the oldest sword of that form.
void change(Player& ioPlayer, PlayerLine& ioLine)
{
    Sword& sword = firstOfForm(ioPlayer, ioLine.Int(0));
    ChangeForm(ioPlayer, sword, ioLine.Int("form", sword.sword_id));
    describe(ioPlayer, sword, ioLine);
}

// secretary 86
void secretary(Player& ioPlayer, PlayerLine& ioLine)
{
    ioPlayer.Get<Profile>().secretary = firstOfForm(ioPlayer, ioLine.Int(0)).serial_id;
}

// equipment 3 3 10001: a free piece for each id.
void equipment(Player& ioPlayer, PlayerLine& ioLine)
{
    for (const int equipId : ioLine.Ints())
        AddEquipment(ioPlayer, equipId);
}

// artifact 1001 1002 [level=3]
void artifact(Player& ioPlayer, PlayerLine& ioLine)
{
    using Level = ArtifactLevelMaster;
    const int level = ioLine.Int("level", 1);
    for (const int artifactId : ioLine.Ints()) {
        const int rarity = Tables::Get<ArtifactMaster>({{&ArtifactMaster::ArtifactId, artifactId}}).Rarity;
        Artifact& made = GetArtifact(ioPlayer, AddArtifact(ioPlayer, artifactId));
        made.level = level;
        made.exp = Tables::Get<Level>({{&Level::Rarity, rarity}, {&Level::Level, level - 1}}).Exp;
    }
}

// item 3 17 count=5: so many of each are held.
void item(Player& ioPlayer, PlayerLine& ioLine)
{
    const int count = ioLine.Int("count", 1);
    for (const int itemId : ioLine.Ints()) {
        ItemRow(itemId);
        ioPlayer.Get<Inventory>().items[itemId] = count;
    }
}

// resources 5000 [bill=20]: so much of each.
void resources(Player& ioPlayer, PlayerLine& ioLine)
{
    Resources& held = ResourcesOf(ioPlayer);
    const int amount = ioLine.Int(0);
    held = {amount, amount, amount, amount, ioLine.Int("bill", held.bill)};
}

// gift 1 8 3 [expires=2d]: type, id and count.
void gift(Player& ioPlayer, PlayerLine& ioLine)
{
    SendGift(ioPlayer, {ioLine.Int(0), ioLine.Int(1), ioLine.Int(2)}, ioPlayer.Text("SERVER-GIFT-THANKS"),
             ioLine.Duration("expires").value_or(YEAR));
}

// cleared 2 4: every map up to this era's and this number.
void cleared(Player& ioPlayer, PlayerLine& ioLine)
{
    for (const FieldMaster& map : Tables::All<FieldMaster>()) {
        if (std::pair(map.EpisodeId, map.FieldId) <= std::pair(ioLine.Int(0), ioLine.Int(1)))
            ClearMap(ioPlayer, map.EpisodeId, map.FieldId);
    }
}

void start(Player& ioPlayer, Job inJob, PlayerLine& ioLine)
{
    StartJob(ioPlayer, std::move(inJob), ioLine.Duration("left").value_or(0));
}

// forging 1 49 left=20m: the slot and the sword that it will bring.
void forging(Player& ioPlayer, PlayerLine& ioLine)
{
    start(ioPlayer, {.kind = JobKind::Forge, .slot = ioLine.Int(0), .targets = {ioLine.Int(1)}}, ioLine);
}

// expedition 4 2 left=20m: the party and its destination.
void expedition(Player& ioPlayer, PlayerLine& ioLine)
{
    start(ioPlayer, {.kind = JobKind::Expedition, .slot = ioLine.Int(0), .targets = {ioLine.Int(1)}}, ioLine);
}

// duty 1 5 9 13 0 0 left=2h: the forms of the swords for horses, field and drills.
void duty(Player& ioPlayer, PlayerLine& ioLine)
{
    Job job {.kind = JobKind::Duty};
    for (const int swordId : ioLine.Ints())
        job.swords.push_back(swordId == 0 ? 0 : firstOfForm(ioPlayer, swordId).serial_id);
    start(ioPlayer, job, ioLine);
}

// record battles=120 victories=100: what was done before this month.
void record(Player& ioPlayer, PlayerLine& ioLine)
{
    constexpr std::pair<const char*, Tally> TALLIES[] {
        {"sorties", Tally::Sorties},
        {"battles", Tally::Battles},
        {"victories", Tally::Victories},
        {"sparring", Tally::Sparring},
        {"sparring-won", Tally::SparringVictories},
        {"expeditions", Tally::ExpeditionsSent},
        {"expeditions-done", Tally::ExpeditionsFinished},
        {"forgings", Tally::Forgings},
        {"equipment", Tally::EquipmentMade},
    };
    for (const auto& [name, tally] : TALLIES)
        AddEarlierTally(ioPlayer, tally, ioLine.Int(name, 0));
}

const PlayerWord WORDS[] {
    {"set", set},
    {"level", level},
    {"first-sword", firstSword},
    {"sword", sword},
    {"change", change},
    {"secretary", secretary},
    {"equipment", equipment},
    {"artifact", artifact},
    {"item", item},
    {"resources", resources},
    {"gift", gift},
    {"cleared", cleared},
    {"forging", forging},
    {"expedition", expedition},
    {"duty", duty},
    {"record", record},
    {"kept", kept},
};

}

}
