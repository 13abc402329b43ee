#include "Scripts/Api/Repository/Records/Castle/DutyApi.h"
#include "Scripts/Api/Repository/Records/Castle/OrganizationApi.h"
#include "Scripts/Api/Repository/Records/Rows/RGuide.h"
#include "Scripts/Api/Repository/Records/Rows/RItem.h"
#include "Scripts/Common/PlayerState/Items/ItemData.h"
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/Common/PlayerState/Slots/DutyConstants.h"
#include "Scripts/Common/PlayerState/Swords/VoiceCategory.h"
#include "Scripts/MasterData/MasterTable/Castle/DutyTalkMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Server/Core/Player.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"
#include "Server/Rules/Sorties/Sparring.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

// The shifts with the horses, in the field and on the sparring floor.

namespace {

using StatusType = DutyConstants::StatusType;
using RTalk = ControllerDutyTalk::RTalk;

constexpr int TRADE_GUIDE_NO = 21;
constexpr int FIELD = int(DutyConstants::DutyType::Field);
constexpr const char* SLOT_NAMES[] {"horse_id1", "horse_id2", "field_id1", "field_id2", "bout_id1", "bout_id2"};
constexpr double GAIN_PERCENT = 60;

// Each multiplies the harvest.
constexpr std::pair<int, int> FERTILISERS[] {{ItemData::ID_COMPOST, 2}, {ItemData::ID_SPECIAL_FERTILIZER, 3}};

struct Gain {
    StatusType type;
    int Stats::* value;
};
constexpr Gain GAINS[3][2] {{{StatusType::Mobility, &Stats::mobile}, {StatusType::Scout, &Stats::scout}},
                            {{StatusType::Leadership, &Stats::def}, {StatusType::Impulse, &Stats::back}},
                            {{StatusType::Survival, &Stats::hp}, {StatusType::Attack, &Stats::atk}}};

struct DutyPlan {
    std::vector<int> swords = std::vector<int>(std::size(SLOT_NAMES)); // as the screen was last left
    int talking_duty = 0;                                              // whose pair spoke at the start, and reports

    RECORD(DutyPlan, swords, talking_duty)
};

// ---- What a pair says that DutyTalkMaster names: two lines at the start and two at the end, for each duty.

struct Line {
    const char *phrase, *japanese, *english, *chinese;
};
constexpr Line LINES[3][4] {
    {{"ask", "この馬、おまえの言うことだけは聞くな。", "This horse listens to nobody but you.", "這匹馬只聽你的話呢。"},
     {"laugh", "袖に人参を隠しているからさ。内緒だぞ。", "There’s a carrot up my sleeve. Don’t tell.",
      "因為我袖子裡藏著紅蘿蔔。別說出去喔。"},
     {"sigh", "袖を片方、食われてしまった。", "It has eaten one of my sleeves.", "一邊的袖子被吃掉了。"},
     {"laugh", "それだけ好かれたということだ。", "That only shows how it likes you.", "這表示牠很喜歡你啊。"}},
    {{"ask", "どちらが多く耕せるか、勝負するか？", "Shall we see who can dig more rows?", "要比比看誰耕得多嗎？"},
     {"resolve", "いいとも。負けたほうが水汲みだ。", "Gladly. The loser fetches the water.", "好啊。輸的人去挑水。"},
     {"surprise", "夢中になって、道まで耕してしまった。", "We got carried away and dug up the path too.",
      "太投入了，連路都耕了。"},
     {"cheer", "では、引き分けだな。水は二人で汲もう。", "A draw, then. We’ll both fetch the water.",
      "那就算平手。一起去挑水吧。"}},
    {{"resolve", "今日こそ、一本取らせてもらう。", "Today I will land a blow at last.", "今天一定要贏你一招。"},
     {"calm", "昨日も、そう言っていたな。", "So you said yesterday.", "你昨天也是這麼說的。"},
     {"cheer", "見たか。袖には届いたぞ。", "Did you see? I touched your sleeve.", "看到了嗎？碰到你的袖子了。"},
     {"laugh", "ああ。明日が楽しみだ。", "You did. I look forward to tomorrow.", "是啊。真期待明天。"}}};

// ---- What any other pair says: the game plays the usual line of each. Many share theirs, and then the second answers.

constexpr int USUAL_LINES[3][2] {{VoiceCategory::WORK_HORCE_START, VoiceCategory::WORK_HORCE_END},
                                 {VoiceCategory::WORK_FIELD_START, VoiceCategory::WORK_FIELD_END},
                                 {VoiceCategory::WORK_BOUT_START, VoiceCategory::WORK_BOUT_END}};
constexpr int USUAL = 1, ANSWER = 2; // types of VoiceMaster

RTalk::RSerif lineOf(Player& ioPlayer, int inSwordId, int inCategory, int inType)
{
    const auto& row = Tables::Get<VoiceMaster>(
        {{&VoiceMaster::SwordId, inSwordId}, {&VoiceMaster::VoiceCategory, inCategory}, {&VoiceMaster::Type, inType}},
        ioPlayer.GetLanguage());
    return {inSwordId, std::string(row.Message), std::string(row.FileName)};
}

std::pair<int, int> formsOfPair(Player& ioPlayer, const std::vector<int>& inSwords, int inDuty)
{
    const size_t first = size_t(inDuty - 1) * 2;
    return {GetSword(ioPlayer, inSwords[first]).sword_id, GetSword(ioPlayer, inSwords[first + 1]).sword_id};
}

bool haveSpecialTalk(int inDuty, std::pair<int, int> inForms)
{
    return std::ranges::any_of(Tables::Where<DutyTalkMaster>({{&DutyTalkMaster::Type, inDuty}}), [&](const auto* row) {
        return std::minmax(row->LeftSwordId, row->RightSwordId) == std::minmax(inForms.first, inForms.second);
    });
}

// A sword that breaks in a battle during its shift leaves its place empty.
bool isPairWhole(const std::vector<int>& inSwords, int inDuty)
{
    const size_t first = size_t(inDuty - 1) * 2;
    return inSwords[first] != 0 && inSwords[first + 1] != 0;
}

// A pair with something special to say comes first; 0 when no pair is whole.
int chooseTalkingDuty(Player& ioPlayer, const std::vector<int>& inSwords)
{
    std::vector<int> usual, special;
    for (int duty = 1; duty <= int(std::size(GAINS)); ++duty) {
        if (isPairWhole(inSwords, duty))
            (haveSpecialTalk(duty, formsOfPair(ioPlayer, inSwords, duty)) ? special : usual).push_back(duty);
    }
    const std::vector<int>& duties = special.empty() ? usual : special;
    return duties.empty() ? 0 : ioPlayer.Luck().Pick(duties);
}

RTalk talkOf(Player& ioPlayer, const std::vector<int>& inSwords, int inDuty, bool inIsReport)
{
    const auto [left, right] = formsOfPair(ioPlayer, inSwords, inDuty);
    RTalk talk {.swords =
                    RTalk::RSword {RTalk::RSword::RLeftOrRight {left, 1}, RTalk::RSword::RLeftOrRight {right, 2}}};
    if (!haveSpecialTalk(inDuty, {left, right})) {
        const int category = USUAL_LINES[inDuty - 1][inIsReport];
        const RTalk::RSerif first = lineOf(ioPlayer, left, category, USUAL);
        if (first.message == lineOf(ioPlayer, right, category, USUAL).message)
            talk.serifs = {first, lineOf(ioPlayer, right, category, ANSWER)};
        return talk;
    }
    const Line* line = &LINES[inDuty - 1][inIsReport ? 2 : 0];
    for (const int speaker : {left, right}) {
        talk.serifs.push_back(
            {speaker, ioPlayer.Translate(line->japanese, line->english, line->chinese), line->phrase});
        ++line;
    }
    return talk;
}

// ---- The screen.

DutyApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    DutyApi reply {.duty = DutyRecord(player),
                   .sword = SwordRecords(player),
                   .equip = EquipRecords(player),
                   .party = PartyRecords(player),
                   .preset = DutySwordsRecord(player.Get<DutyPlan>().swords),
                   .guide = OfferGuide(player, {.guide_no = TRADE_GUIDE_NO, .type = GuideType::PellamiroNeedRecord})};
    for (const int crop : CropsInSeason(player.Now())) {
        reply.season_reward_list[FIELD].push_back({ItemType::CONSUMABLES, crop});
        reply.item.Set(crop, {crop, CountItem(player, crop)});
    }
    for (const auto& [itemId, factor] : FERTILISERS)
        reply.item.Set(itemId, {itemId, CountItem(player, itemId)});
    return reply;
}

std::vector<int> readSwords(Call& ioCall)
{
    std::vector<int> swords, baseIds;
    for (const char* const name : SLOT_NAMES) {
        const int serialId = swords.emplace_back(ioCall.form.Int(name));
        if (serialId != 0)
            Require(AddOnce(baseIds, SwordRow(GetSword(ioCall.player, serialId).sword_id).BaseId),
                    "a sword has two slots");
    }
    return swords;
}

void updatePreset(Call& ioCall) { ioCall.player.Get<DutyPlan>().swords = readSwords(ioCall); }

// ---- A shift.

DutyStartApi start(Call& ioCall)
{
    Player& player = ioCall.player;
    const std::vector<int> swords = readSwords(ioCall), items = ioCall.form.DistinctInts("item_id");
    for (size_t slot = 0; slot < swords.size(); ++slot) {
        Require((swords[slot] == 0) == (swords[slot ^ 1] == 0), "a duty takes two");
        if (swords[slot] == 0)
            continue;
        const Sword& sword = GetSword(player, swords[slot]);
        Require(IsAtHome(player, sword), "the sword is away or in repair");
        UnlockImages(player, sword.sword_id, AlbumImageFlag::Private);
    }
    for (const int itemId : items) {
        Require(itemId == ItemData::ID_COMPOST || itemId == ItemData::ID_SPECIAL_FERTILIZER, "that is no fertiliser");
        Require(swords[size_t(DutyConstants::SlotType::Field1)] != 0, "nobody works in the field");
        Require(!CropsOfWorkSince(player, player.Now()).empty(), "nothing grows there now");
        PayItem(player, itemId);
    }

    const Job job =
        StartJob(player, {.kind = JobKind::Duty, .swords = swords, .targets = items}, DutyConstants::DUTY_COMPLETE_SEC);
    const int duty = chooseTalkingDuty(player, swords);
    Require(duty != 0, "nobody is on duty");
    player.Get<DutyPlan>() = {swords, duty};
    AddTally(player, Tally::Duties);
    return {duty, talkOf(player, swords, duty, false), TimeText(job.finished_at), CostumeRecords(player)};
}

DutyCompleteApi::RParam train(Player& ioPlayer, Sword& ioSword, size_t inSlot)
{
    const Gain& gain = ioPlayer.Luck().Pick(GAINS[inSlot / 2]);
    Stats attempt;
    attempt.*gain.value = ioPlayer.Luck().Percent(GAIN_PERCENT) ? 1 : 0;
    const int gained = Enhance(ioSword, attempt).*gain.value;
    return {int(gain.type), gained, RoomToEnhance(ioSword).*gain.value <= 0};
}

std::vector<RItemAmount> harvest(Player& ioPlayer, const Job& inJob)
{
    int times = 1;
    for (const auto& [itemId, factor] : FERTILISERS)
        times *= Contains(inJob.targets, itemId) ? factor : 1;
    std::vector<RItemAmount> crops;
    for (const int crop : CropsOfWorkSince(ioPlayer, inJob.started_at))
        crops.push_back({ItemType::CONSUMABLES, crop, times * ioPlayer.Luck().Between(4, 8)});
    GrantAll(ioPlayer, crops);
    return crops;
}

DutyCompleteApi complete(Call& ioCall)
{
    Player& player = ioCall.player;
    const Job job = FinishJob(player, JobKind::Duty);
    std::vector<int> swords = job.swords;
    swords.resize(std::size(SLOT_NAMES));
    const int planned = player.Get<DutyPlan>().talking_duty;
    const int duty = planned != 0 && isPairWhole(swords, planned) ? planned : chooseTalkingDuty(player, swords);

    DutyCompleteApi reply {DutySwordsRecord(swords), duty};
    for (size_t slot = 0; slot < swords.size(); ++slot) {
        if (swords[slot] != 0)
            reply.param.Set(swords[slot], train(player, GetSword(player, swords[slot]), slot));
    }
    if (reply.field_id1 != 0 || reply.field_id2 != 0)
        reply.reward.Set(FIELD, harvest(player, job));
    if (duty != 0) { // without its swords the game plays no report
        reply.talk = talkOf(player, swords, duty, true);
        reply.sword = SwordRecords(player, swords);
    }
    reply.preset = DutySwordsRecord(swords);
    return reply;
}

const Route ROUTES[] {
    {"/duty/index", index},
    {"/duty/preset_update", updatePreset},
    {"/duty/start", start},
    {"/duty/complete", complete},
};

}

}
