/*
 * Holds the values in the tables against rules that the game and its server rely on. Each check
 * hands Rules.Require a sentence and a predicate for one row type; Require runs the predicate over
 * that table from the first row to the last and reports a row that breaks it together with the
 * sentence. Many predicates also count or collect as they go, in local maps and sets that later
 * rules of the same function read, so the order of rules within a function matters. The functions
 * pass nothing on to each other, and only the one for shops reads a file besides the tables.
 */
#include "Tools/Pack/TableRules.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Castle/DutyTalkMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastEpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/ParallelPastSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeRequirementMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeRequirementMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkChallengeMissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionContentsMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionRewardMasterTable.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Slots/ConquestPlaces.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Server/Core/ServerTables.h"
#include "Server/Rules/MissionTypes.h"

namespace Pack {

using namespace Morvek;

namespace {

// The rule's text in checkGrowth spells this number out, so the two must change together.
constexpr int MATERIAL_EXP = 100;

// Both ends belong to the range, and a range whose last value lies below its first holds nothing.
bool isWithin(int inValue, int inFirst, int inLast) { return inValue >= inFirst && inValue <= inLast; }

// Finds the table that belongs to a row type and puts its rows to a predicate. It keeps no results
// itself: what a rule learns from the rows stays in whatever its predicate captures.
class Rules {
public:
    explicit Rules(const std::vector<TableText>& inTables) : m_tables(inTables) { }

    // The predicate is wrapped once and then called for row after row, so a counter inside a
    // mutable lambda keeps its value from one row to the next. An empty table never calls it and
    // so keeps any rule.
    template<class Row>
    void Require(std::string_view inRule, const std::function<bool(const Row&)>& inHolds) const
    {
        // Tables are matched by the name in the row's record, so the caller must hand in a table
        // for each row type that is asked for here.
        const TableText& table = *std::ranges::find(m_tables, std::string_view(Row::Record().name),
                                                    [](const TableText& text) { return text.Table().Name(); });
        // Rows come in table order, on which the rules that count 1, 2, 3 depend.
        for (size_t row = 0; row < table.Rows().Count(); ++row) {
            // The table stores its rows as raw records, so their layout must be exactly that of
            // Row.
            if (!inHolds(*reinterpret_cast<const Row*>(table.Rows().At(row))))
                table.Fail(row, inRule);
        }
    }

private:
    // Only a reference, so the tables must outlive this object.
    const std::vector<TableText>& m_tables;
};

void checkEquipment(const Rules& inRules)
{
    inRules.Require<EquipMaster>(
        "soldiers are 1 to 30, three of each Type with the rarities 1, 3 and 5", [](auto& row) {
            // Counted from 0, every three places share a Type and step through the rarities.
            // EquipId 5 is place 4, which gives Type 4 / 3 + 1 = 2 and Rarity 4 % 3 * 2 + 1 = 3.
            // Ids from 31 to 999 are refused, and from 1000 on this pattern no longer binds.
            const int place = row.EquipId - 1;
            return row.EquipId >= 1000 || (place < 30 && row.Type == place / 3 + 1 && row.Rarity == place % 3 * 2 + 1);
        });
    inRules.Require<EquipMaster>("a Rarity is 1, 3 or 5",
                                 [](auto& row) { return row.Rarity == 1 || row.Rarity == 3 || row.Rarity == 5; });
    inRules.Require<EquipMaster>(
        "a horse has Type 100 and a SubType from 1 to 5, a soldier a Type up to 11", [](auto& row) {
            // The id decides which half applies: above 10000 it is a horse. The first thirty
            // soldiers only reach Type 10, so Type 11 is left to ids from 1000 on.
            return row.EquipId > 10000 ? row.Type == 100 && isWithin(row.SubType, 1, 5) : isWithin(row.Type, 1, 11);
        });
}

void checkGrowth(const Rules& inRules)
{
    constexpr std::string_view STEPS = "Exp must be a multiple of the 100 that a material gives";
    // An Exp of 300 or 0 passes, 250 does not.
    inRules.Require<SwordFalroLevelMaster>(STEPS, [](auto& row) { return row.Exp % MATERIAL_EXP == 0; });
    inRules.Require<ArtifactLevelMaster>(STEPS, [](auto& row) { return row.Exp % MATERIAL_EXP == 0; });
    inRules.Require<SwordMaster>("an EquipSlot is 0 to 3: battles know no fourth unit",
                                 [](auto& row) { return isWithin(row.EquipSlot, 0, 3); });
    // Only normal swords without a symbol are bound by this; others may have any Rarity.
    inRules.Require<SwordMaster>("a warrior's Rarity as he is forged is 1 to 5", [](auto& row) {
        return !SwordData::GetIsNormalSword(row.SwordId) || row.GetSymbol() != SwordSymbolEnum::None
            || isWithin(row.Rarity, 1, 5);
    });
    // With a BaseId of 100 the awakened form must be 101. Rows that are not awakened pass.
    inRules.Require<SwordMaster>("an awakened form has the id after the warrior's BaseId, or his letters stay closed",
                                 [](auto& row) { return !row.IsKiwame() || row.SwordId == row.BaseId + 1; });
    std::set<int> pieces {0}; // of a relic that names none
    // Only the first entry of RequiredItems is looked at. insert reports false for an id that is
    // in the set already, so the second relic to ask for the same item fails, and so does one that
    // asks for item 0.
    inRules.Require<ArtifactMaster>("each relic needs pieces of its own in its RequiredItems", [&pieces](auto& row) {
        return pieces.insert(Engine::JsonValue::Parse(row.RequiredItems)[0]["consumable_id"].Int()).second;
    });
}

// Serves both kinds of eras, as their tables have the same columns. The first rule leaves the
// number of maps of each era in maps, and the second compares FieldNum with it, so they cannot
// change places.
template<class Era, class Map>
void checkEras(const Rules& inRules)
{
    std::map<int, int> maps; // of each era
    // A new era starts at 0 in the map, so its first row must be 1. Rows of different eras may be
    // mixed, but within one era 1, 2, 4 fails at the 4, where 3 is due.
    inRules.Require<Map>("the maps of an era are 1, 2, 3 and so on",
                         [&](auto& row) { return row.FieldId == ++maps[row.EpisodeId]; });
    // An era without any maps is found as 0 here and passes only with a FieldNum of 0.
    inRules.Require<Era>("FieldNum must count the era's maps",
                         [&](auto& row) { return row.FieldNum == maps[row.EpisodeId]; });
    inRules.Require<Era>("eras are 1, 2, 3 and so on",
                         [last = 0](auto& row) mutable { return row.EpisodeId == ++last; });
}

void checkMaps(const Rules& inRules)
{
    constexpr int PLACES = 8; // on the map table
    // Together with the unbroken count that checkEras demands, this limits the number of eras too.
    // The eras of the parallel past are not held to it.
    inRules.Require<EpisodeMaster>("the map table has room for eight eras",
                                   [](auto& row) { return row.EpisodeId <= PLACES; });
    checkEras<EpisodeMaster, FieldMaster>(inRules);
    checkEras<ParallelPastEpisodeMaster, ParallelPastFieldMaster>(inRules);

    using Places = ConquestPlaces;
    // The highest destination outside the limited era, counted by the next rule and read by the
    // one after it.
    int last = 0;
    inRules.Require<ConquestFieldMaster>(
        "destinations are 1, 2, 3 and so on, four to an era, and before them those of the limited era, from 10001 on",
        [&](auto& row) {
            // Unlike the maps of an era, destinations are numbered on across eras and do not start
            // again at 1. A limited one passes only while last is still 0, that is, before the
            // first ordinary row.
            return row.ConquestId == Places::GetCurrentEpisodeFromField(row.FieldId)
                && (Places::IsLimited(row.FieldId) ? last == 0 : row.FieldId == ++last);
        });
    // Era 3 needs destinations up to 3 * 4 = 12, so last must be at least 12. The limited era is
    // exempt, as its ids are not part of that count.
    inRules.Require<ConquestMaster>(
        "an era of expeditions needs four destinations in ConquestFieldMaster",
        [&](auto& row) { return Places::IsLimited(row.ConquestId) || row.ConquestId * Places::NUM_FIELD <= last; });
}

// One id asks the server for a scene of any of these tables, and its range tells the record book which it is.
void checkScenes(const Rules& inRules)
{
    inRules.Require<SceneMaster>("these scenes are 1 to 9999",
                                 [](auto& row) { return isWithin(row.SceneId, 1, 9999); });
    inRules.Require<EventSceneDetailMaster>("these scenes are 10001 to 19999",
                                            [](auto& row) { return isWithin(row.SceneId, 10001, 19999); });
    inRules.Require<StorySceneMaster>("these scenes are 20001 to 29999",
                                      [](auto& row) { return isWithin(row.SceneId, 20001, 29999); });
    // The four ranges must not overlap, or an id would no longer tell its table. 10000, 20000 and
    // 30000 belong to none of them, and this last range has no upper end.
    inRules.Require<ParallelPastSceneDetailMaster>("these scenes lie above 30000",
                                                   [](auto& row) { return row.SceneId > 30000; });
}

void checkItems(const Rules& inRules)
{
    constexpr int RESTED = 49;
    inRules.Require<ConsumableMaster>("a Category is 2 to 8", [](auto& row) { return isWithin(row.Category, 2, 8); });
    // The first half of the condition lets other Types pass, so Value is free for them. For food
    // 50 is the lowest that passes.
    inRules.Require<ConsumableMaster>(
        "food sets fatigue to its Value, which must lie above 49 and not above 100", [](auto& row) {
            return row.Type != ConsumableTypeData::RECOVERY_FATIGUE || isWithin(row.Value, RESTED + 1, 100);
        });
    inRules.Require<ConsumableMaster>("salve (Type 10) is for a party: its EffectRange is 2", [](auto& row) {
        return row.Type != ConsumableTypeData::EVENT_HALFWAY || row.EffectRange == ItemData::EffectRange::ALL;
    });
    // The server's own list decides, so a new Type has to be added there before a mission can use
    // it.
    inRules.Require<MissionMaster>("nobody counts this Type: see Server/Rules/MissionTypes.h",
                                   [](auto& row) { return LocalServer::MISSION_TYPES.contains(row.Type); });
    inRules.Require<FurnitureMaster>("a Type is 1 to 3", [](auto& row) { return isWithin(row.Type, 1, 3); });
    inRules.Require<ExchangeMaster>("only secretaries' music (ItemType 8) is exchanged here",
                                    [](auto& row) { return row.ItemType == ItemType::SECRETARY_BGM; });
    inRules.Require<SwordBgmMaster>("a BgmId is the SwordId, after which his music is named",
                                    [](auto& row) { return row.BgmId == row.SwordId; });
    inRules.Require<ExchangeRequirementMaster>("music is paid for with the instruments, items 25 to 29", [](auto& row) {
        return row.ItemType == ItemType::CONSUMABLES && isWithin(row.ItemId, 25, 29);
    });
    inRules.Require<SeasonExchangeMaster>("a season offers consumables (ItemType 1) and rooms (6) only", [](auto& row) {
        return row.ItemType == ItemType::CONSUMABLES || row.ItemType == ItemType::FURNITURE;
    });
    inRules.Require<SeasonExchangeRequirementMaster>("a season takes consumables (ItemType 1) only",
                                                     [](auto& row) { return row.ItemType == ItemType::CONSUMABLES; });
}

// For most occasions the game knows one line. What it asks for by several Types, or speaks by chance, stands here.
void checkVoices(const Rules& inRules)
{
    using V = VoiceCategory;
    constexpr int WALKS_PIN = 3001, WALKS_REPORT = 3002;
    // The order matters: three starts, then the three ends in the same order. The rule for
    // DutyTalkMaster finds a duty's start at Type - 1 and its end at Type + 2.
    constexpr int DUTIES[] {V::WORK_HORCE_START, V::WORK_FIELD_START, V::WORK_BOUT_START,
                            V::WORK_HORCE_END,   V::WORK_FIELD_END,   V::WORK_BOUT_END};
    constexpr int OTHERS_WITH_SEVERAL_LINES[] {
        V::RESEARCH_SALLY1, V::RESEARCH_SALLY2,           V::RESEARCH_SALLY3,          V::RESEARCH_SALLY4,    WALKS_PIN,
        WALKS_REPORT,       V::KOBAN_SPECIAL_FLOOR_SALLY, V::SERVICE_ANNIVERSARY_2017, V::FALRO_PRODUCE_ERROR};
    // Type 1 is allowed for any category; another Type needs its category in one of the two lists.
    // A category that gets several lines must be added there.
    inRules.Require<VoiceMaster>("nobody ever speaks a second line of this VoiceCategory", [&](auto& row) {
        return row.Type == 1 || Engine::Contains(DUTIES, row.VoiceCategory)
            || Engine::Contains(OTHERS_WITH_SEVERAL_LINES, row.VoiceCategory);
    });
    std::set<std::array<int, 3>> lines;
    // Besides finding doubles, this fills lines, which speaks searches. It must therefore run
    // before the rules for SwordMaster and DutyTalkMaster.
    inRules.Require<VoiceMaster>("this warrior has a line of that VoiceCategory and Type already", [&lines](auto& row) {
        return lines.insert({row.SwordId, row.VoiceCategory, row.Type}).second;
    });
    // True only if the warrior has a line for each of the given Types; one missing Type is enough
    // to fail.
    const auto speaks = [&lines](int swordId, int category, std::initializer_list<int> types) {
        return std::ranges::all_of(types, [&](int type) { return lines.contains({swordId, category, type}); });
    };
    // Normal swords need Type 2 in all six duties, three starts and three ends. Other swords are
    // not asked.
    inRules.Require<SwordMaster>("he lacks a duty's second line in VoiceMaster: 34 to 39 with Type 2", [&](auto& row) {
        return !SwordData::GetIsNormalSword(row.SwordId)
            || std::ranges::all_of(DUTIES, [&](int duty) { return speaks(row.SwordId, duty, {2}); });
    });
    inRules.Require<SwordMaster>(
        "he lacks one of a walk's lines in VoiceMaster: 3001 with the Types 1 to 8, and 3002 with 1 and 2",
        [&](auto& row) {
            return !SwordData::GetIsNormalSword(row.SwordId)
                || (speaks(row.SwordId, WALKS_PIN, {1, 2, 3, 4, 5, 6, 7, 8})
                    && speaks(row.SwordId, WALKS_REPORT, {1, 2}));
        });
    inRules.Require<DutyTalkMaster>(
        "Type is 1 to 3, and both need the VoiceCategories 33 + Type and 36 + Type in VoiceMaster, with Type 3 and 4",
        [&](auto& row) {
            const auto speaksThere = [&](int swordId) {
                return speaks(swordId, DUTIES[row.Type - 1], {3, 4}) && speaks(swordId, DUTIES[row.Type + 2], {3, 4});
            };
            // The range is tested first because DUTIES is indexed with Type: 1 to 3 reach the
            // entries 0 to 2 for the start and 3 to 5 for the end. Each of the two speakers needs
            // four lines, whether or not he is a normal sword.
            return isWithin(row.Type, 1, 3) && speaksThere(row.LeftSwordId) && speaksThere(row.RightSwordId);
        });
}

// Without these a battle never ends, or the server does; or, as without "point", nobody gets the prizes.
void checkSettings(const Rules& inRules)
{
    using E = EventConst;
    // A type stands here once for each setting it needs, so one with several needs has several
    // entries.
    constexpr std::pair<int, const char*> NEEDED[] {
        {E::HANABI_TYPE, "target_points"},  {E::KUNREN_TYPE, "term"},     {E::RAID_TYPE, "enemy_party_info"},
        {E::RENTAISEN_TYPE, "bonus_stage"}, {E::RENTAISEN_TYPE, "point"}, {E::TOSA_TYPE, "add_sword_id"},
        {E::TOSA_TYPE, "tag_bgm_id"},       {E::TOSA_TYPE, "temporary"},
    };
    for (const auto& [type, setting] : NEEDED) {
        inRules.Require<EventMaster>(Format("the Settings of such an event need \"{}\"", setting), [&](auto& row) {
            // Settings are parsed only if the type fits. The key must be there, but its value is
            // not looked at.
            return row.Type != type || JsonValue::Parse(row.Settings).Contains(setting);
        });
    }
    // The size is tested before items[3] is touched, so a survey with fewer than four items breaks
    // the rule instead of reading past the end.
    inRules.Require<EventMaster>("the fourth Item of a survey is its die, item 53", [](auto& row) {
        const auto items = ItemColumn::Read(row.Item);
        return !E::GetIsResearchEvent(row.Type) || (items.size() > 3 && items[3].item_id == 53);
    });
}

// A defence has no floors, and a series of battles has floors without squares.
void checkEvents(const Rules& inRules)
{
    // Filled by the first rule below and asked by those for layers and fields, which let some
    // courses off.
    std::map<int, EventTraits::Course> courses;
    std::map<std::pair<int, int>, std::set<int>> floors; // of each field, by Difficulty
    std::map<int, int> fields;
    std::set<std::array<int, 3>> withSquares;
    // Notes the course of each event on the way. Valid Types end at TYPE_COUNT - 1.
    inRules.Require<EventMaster>("a Type is one of EventConst.h", [&](auto& row) {
        courses.emplace(row.EventId, EventConst::Traits(row.Type).Sortie);
        return isWithin(row.Type, 1, EventConst::TYPE_COUNT - 1);
    });
    // This rule cannot fail, which is why it has no text: it only walks the squares to note which
    // floors have any.
    inRules.Require<EventSquareMaster>("", [&](auto& row) {
        withSquares.insert({row.EventId, row.EventFieldId, row.EventLayerId});
        return true;
    });
    // The Difficulty is noted before the verdict, so that the floors of a series, which pass
    // without squares, are there for the next rule as well.
    inRules.Require<EventLayerMaster>("this floor needs a board in Content/Boards", [&](auto& row) {
        floors[{row.EventId, row.EventFieldId}].insert(row.Difficulty);
        return courses[row.EventId] == EventTraits::Course::Series
            || withSquares.contains({row.EventId, row.EventFieldId, row.EventLayerId});
    });
    // A field without any floors gets an empty set here, which contains no Difficulty, so it fails
    // unless its event runs for ten turns.
    inRules.Require<EventFieldMaster>("this field needs a floor of its Difficulty in EventLayerMaster", [&](auto& row) {
        return courses[row.EventId] == EventTraits::Course::TenTurns
            || floors[{row.EventId, row.EventFieldId}].contains(row.Difficulty);
    });
    inRules.Require<EventFieldMaster>("the fields of an event are 1, 2, 3 and so on",
                                      [&](auto& row) { return row.EventFieldId == ++fields[row.EventId]; });
    // fields now holds how many rows each event has. A FieldNum of 3 with two rows fails, while
    // one below the count passes, unlike the exact match that eras need.
    inRules.Require<EventMaster>("EventFieldMaster has fewer fields of this event than FieldNum says",
                                 [&](auto& row) { return row.FieldNum <= fields[row.EventId]; });
}

void checkWalks(const Rules& inRules)
{
    constexpr std::string_view TYPES = "a Type is 1 to 4";
    inRules.Require<WalkTitleMaster>(TYPES, [](auto& row) { return isWithin(row.Type, 1, 4); });
    inRules.Require<WalkChallengeMissionMaster>(TYPES, [](auto& row) { return isWithin(row.Type, 1, 4); });
    inRules.Require<WalkWeeklyMissionContentsMaster>("a Step is 1 to 5",
                                                     [](auto& row) { return isWithin(row.Step, 1, 5); });
    // An empty list fails just as two rewards do.
    inRules.Require<WalkWeeklyMissionRewardMaster>(
        "a step gives one thing: Rewards must hold just that",
        [](auto& row) { return JsonValue::Parse(row.Rewards).Elements().size() == 1; });
}

void checkShops(const Rules& inRules, const Workplace& inPlace)
{
    using LocalServer::SealExchangeMaster, LocalServer::ShopGoodsMaster, LocalServer::StoreProductMaster;
    // Without a sale SalePrice must be 0. With one it lies between 1 and Price - 1: a Price of 500
    // allows 1 to 499, and a Price of 1 allows no sale at all.
    inRules.Require<ShopGoodsMaster>(
        "Shop is 1 to 3, Category 1 to 7 and Sale 0 to 6, whose price is lower", [](auto& row) {
            return isWithin(row.Shop, 1, 3) && isWithin(row.Category, 1, 7) && isWithin(row.Sale, 0, 6)
                && (row.Sale == 0 ? row.SalePrice == 0 : isWithin(row.SalePrice, 1, row.Price - 1));
        });
    // Goods with MoreItems are sets, and their ItemType is not checked.
    inRules.Require<ShopGoodsMaster>("singly, only consumables (ItemType 1) and resources (5) are sold", [](auto& row) {
        return !row.MoreItems.empty() || row.ItemType == ItemType::CONSUMABLES || row.ItemType == ItemType::RESOURCE;
    });
    inRules.Require<SealExchangeMaster>(
        "seals buy consumables (ItemType 1), warriors (2) and rooms (6)", [](auto& row) {
            return row.ItemType == ItemType::CONSUMABLES || row.ItemType == ItemType::SWORD
                || row.ItemType == ItemType::FURNITURE;
        });
    // Read once before the rule runs, then looked up by ProductId for each row. The comparison
    // goes one way: a product that stands only in the JSON file is not noticed.
    const auto sold = JsonValue::Parse(Files::ReadText(inPlace.At("Resources/Store/Products.json")));
    inRules.Require<StoreProductMaster>("Resources/Store/Products.json has the same price", [&](auto& row) {
        return row.Price == sold[row.ProductId]["localizedPrice"].Int();
    });
}

}

// Since each function starts with fresh counts, their order here only decides which mistake is met
// first.
void CheckRules(const std::vector<TableText>& inTables, const Workplace& inPlace)
{
    const Rules rules(inTables);
    checkEquipment(rules);
    checkGrowth(rules);
    checkMaps(rules);
    checkScenes(rules);
    checkItems(rules);
    checkVoices(rules);
    checkEvents(rules);
    checkSettings(rules);
    checkWalks(rules);
    checkShops(rules, inPlace);
}

}
