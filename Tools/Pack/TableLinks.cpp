/*
 * Checks that what the rows of the tables name can be found: rows of other tables, items, dates
 * and music files. Rules are written in the lists at the top as places such as
 * "SwordMaster.SwordId", which Checker turns into a table and the offsets of its columns before it
 * searches the rows. CheckLinks makes a new Checker for each language, which writes the tables for
 * it and reads them back, and then runs all checks on these rows. A fault in a row is told through
 * TableText::Fail; a wrong column in the lists throws a logic_error.
 */
#include "Tools/Pack/TableLinks.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Data/DateTime.h"
#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/MasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Tools/Pack/JsonColumns.h"

namespace Pack {

using Engine::Format;
using Engine::Type;
using Morvek::ItemType;
using Morvek::SwordData;
using Morvek::SwordSymbolEnum;

namespace {

// What a row names, and where it must be found: a table and some of its columns.
constexpr std::pair<std::string_view, std::string_view> LINKS[] {
    {"AnniversaryEffectMaster.AnniversaryId", "AnniversaryVoiceMaster.AnniversaryId"},
    {"AnniversaryEffectMaster.SwordId", "SwordMaster.SwordId"},
    {"AnniversaryVoiceSwordMaster.AnniversaryId", "AnniversaryVoiceMaster.AnniversaryId"},
    {"AnniversaryVoiceSwordMaster.SwordId", "SwordMaster.SwordId"},
    {"ArtifactLevelParameterMaster.ArtifactId", "ArtifactMaster.ArtifactId"},
    {"ArtifactMaster.ArtifactId", "ArtifactLevelParameterMaster.ArtifactId"},
    {"ArtifactMaster.Rarity", "ArtifactLevelMaster.Rarity"},
    {"ConquestConditionMaster.FieldId", "ConquestFieldMaster.FieldId"},
    {"ConquestFieldMaster.ConquestId", "ConquestMaster.ConquestId"},
    {"ConquestFieldMaster.FieldId", "ConquestConditionMaster.FieldId"},
    {"ConquestRewardMaster.FieldId", "ConquestFieldMaster.FieldId"},
    {"CostumeItemMaster.SwordId", "SwordMaster.SwordId"},
    {"DutyTalkMaster.LeftSwordId", "SwordMaster.SwordId"},
    {"DutyTalkMaster.RightSwordId", "SwordMaster.SwordId"},
    {"EventFieldMaster.EventId", "EventMaster.EventId"},
    {"EventKoikoiHandMaster.CardIds", "EventKoikoiCardMaster.CardId"},
    {"EventLayerMaster.EventId.EventFieldId", "EventFieldMaster.EventId.EventFieldId"},
    {"EventRewardMaster.EventId", "EventMaster.EventId"},
    {"EventSceneDetailMaster.EventSceneSheetId", "EventSceneSheetMaster.EventSceneSheetId"},
    {"EventSceneDetailMaster.SceneId", "SceneDisplayInfoMaster.SceneId"},
    {"EventSquareMaster.EventId.EventFieldId.EventLayerId", "EventLayerMaster.EventId.EventFieldId.EventLayerId"},
    {"EventTreasureBoxesRoomMaster.EventId", "EventMaster.EventId"},
    {"ExchangeMaster.ExchangeId", "ExchangeRequirementMaster.ExchangeId"},
    {"ExchangeRequirementMaster.ExchangeId", "ExchangeMaster.ExchangeId"},
    {"FieldMaster.EpisodeId", "EpisodeMaster.EpisodeId"},
    {"FieldMaster.EpisodeId.FieldId", "LayerMaster.EpisodeId.FieldId"},
    {"FieldSquareMaster.EpisodeId.FieldId.LayerId", "LayerMaster.EpisodeId.FieldId.LayerId"},
    {"FurnitureShopMaster.FurnitureShopId", "FurnitureMaster.FurnitureId"},
    {"LayerMaster.EpisodeId.FieldId", "FieldMaster.EpisodeId.FieldId"},
    {"LayerMaster.EpisodeId.FieldId.LayerId", "FieldSquareMaster.EpisodeId.FieldId.LayerId"},
    {"LetterMaster.SwordId", "SwordMaster.SwordId"},
    {"MiniBannerMaster.ConsumableId", "ConsumableMaster.ConsumableId"},
    {"MiniBannerMaster.EventId", "EventMaster.EventId"},
    {"MissionConditionMaster.MissionId", "MissionMaster.MissionId"},
    {"MissionMaster.EventId", "EventMaster.EventId"},
    {"MissionMaster.MissionId", "MissionConditionMaster.MissionId"},
    {"MissionMaster.MissionId", "MissionRewardMaster.MissionId"},
    {"MissionRewardMaster.MissionId", "MissionMaster.MissionId"},
    {"ParallelPastFieldMaster.EpisodeId", "ParallelPastEpisodeMaster.EpisodeId"},
    {"ParallelPastFieldSquareMaster.EpisodeId.FieldId.LayerId", "ParallelPastLayerMaster.EpisodeId.FieldId.LayerId"},
    {"ParallelPastLayerMaster.EpisodeId.FieldId", "ParallelPastFieldMaster.EpisodeId.FieldId"},
    {"ParallelPastLayerMaster.EpisodeId.FieldId.LayerId", "ParallelPastFieldSquareMaster.EpisodeId.FieldId.LayerId"},
    {"ParallelPastSceneDetailMaster.SceneId", "SceneDisplayInfoMaster.SceneId"},
    {"PowerfulTextMaster.EpisodeId.FieldId", "FieldMaster.EpisodeId.FieldId"},
    {"SceneDisplayInfoMaster.AppearAdditional", "SwordMaster.SwordId"},
    {"SceneDisplayInfoMaster.AppearAfter", "SwordMaster.SwordId"},
    {"SceneDisplayInfoMaster.AppearBefore", "SwordMaster.SwordId"},
    {"SceneDisplayInfoMaster.ImageAfter", "SwordMaster.SwordId"},
    {"SceneDisplayInfoMaster.ImageBefore", "SwordMaster.SwordId"},
    {"SceneMaster.EpisodeId.FieldId", "FieldMaster.EpisodeId.FieldId"},
    {"SceneMaster.SceneId", "SceneDisplayInfoMaster.SceneId"},
    {"SceneMaster.SwordIds", "SwordMaster.SwordId"},
    {"SealExchangeMaster.Seal", "ConsumableMaster.ConsumableId"},
    {"SeasonExchangeMaster.RequirementId", "SeasonExchangeRequirementMaster.RequirementId"},
    {"SeasonExchangeMaster.SeasonId", "SeasonMaster.SeasonId"},
    {"StorySceneMaster.CategoryId", "SceneCategoryMaster.CategoryId"},
    {"StorySceneMaster.SceneId", "SceneDisplayInfoMaster.SceneId"},
    {"SwordBgmMaster.SwordId", "SwordMaster.SwordId"},
    {"SwordCompositionMaster.SwordId", "SwordMaster.SwordId"},
    {"SwordEvolNormalMaster.SwordId", "SwordMaster.SwordId"},
    {"SwordFalroLevelRewardMaster.SwordBaseId", "SwordMaster.BaseId"},
    {"SwordLevelParameterMaster.SwordId", "SwordMaster.SwordId"},
    {"SwordLevelParameterMaster.SwordType", "SwordTypeMaster.Id"},
    {"SwordMaster.BaseId", "SwordMaster.SwordId"},
    {"SwordMaster.FalroGrowType", "SwordFalroLevelMaster.Type"},
    {"SwordMaster.GrowType", "SwordLevelMaster.Type"},
    {"SwordMaster.ImageId", "SwordMaster.SwordId"},
    {"SwordMaster.StyleId", "SwordStyleMaster.StyleId"},
    {"SwordMaster.Type", "SwordTypeMaster.Id"},
    {"SwordMaster.TypeReal", "SwordTypeMaster.Id"},
    {"VoiceMaster.SwordId", "SwordMaster.SwordId"},
    {"WalkLevelRewardMaster.WalkLevel", "WalkWeeklyMissionLevelMaster.WalkLevel"},
    {"WalkTitleMaster.RewardStampId", "OtomoStampMaster.StampId"},
    {"WalkTitleMaster.TargetId", "SwordMaster.SwordId"},
    {"WalkWeeklyMissionContentsMaster.WeeklyRewardId", "WalkWeeklyMissionRewardMaster.WeeklyRewardId"},
    {"WalkWeeklyMissionLevelMaster.ContentsId", "WalkWeeklyMissionContentsMaster.ContentsId"},
};

// By 0 these name nothing, or everybody.
constexpr std::string_view MAY_BE_LEFT_OUT[] {
    "MiniBannerMaster.ConsumableId",           "MiniBannerMaster.EventId",      "MissionMaster.EventId",
    "SceneDisplayInfoMaster.AppearAdditional", "StorySceneMaster.CategoryId",   "SwordLevelParameterMaster.SwordId",
    "SwordLevelParameterMaster.SwordType",     "WalkTitleMaster.RewardStampId",
};

// Where each warrior must be found: in all his forms, or once. Without these he is never tempered, say, or screens
// fail.
constexpr std::pair<std::string_view, std::string_view> NEEDED_BY_WARRIORS[] {
    {"SwordId", "AnniversaryEffectMaster.SwordId"}, {"SwordId", "AnniversaryVoiceSwordMaster.SwordId"},
    {"SwordId", "PushTextMaster.SwordId"},          {"SwordId", "SwordCompositionMaster.SwordId"},
    {"BaseId", "SwordEvolNormalMaster.SwordId"},    {"BaseId", "SwordFalroLevelRewardMaster.SwordBaseId"},
    {"BaseId", "WalkTitleMaster.TargetId"},
};
// Asked for by the BaseId of a warrior whose Symbol is Kiwame, so the letters stand under his
// first form.
constexpr std::string_view LETTERS = "LetterMaster.SwordId"; // from the training that awakens him

// Where the items of each type stand. Without a table their ids are 1 to `count`, or any.
struct ItemKind {
    // Compared with the ItemType of a row or the "item_type" of a JSON text.
    int type;
    std::string_view place;
    // Looked at only where `place` is empty. With 5 the ids 1 to 5 pass, and 0 and 6 fail; with 0
    // any id passes.
    int count = 0;
};
constexpr ItemKind ITEMS[] {
    {ItemType::CONSUMABLES, "ConsumableMaster.ConsumableId"},
    {ItemType::SWORD, "SwordMaster.SwordId"},
    {ItemType::EQUIP, "EquipMaster.EquipId"},
    {ItemType::MONEY, ""},
    {ItemType::RESOURCE, "", 5},
    {ItemType::FURNITURE, "FurnitureMaster.FurnitureId"},
    {ItemType::SECRETARY_BGM, "SwordBgmMaster.SwordId"},
    {ItemType::INSTRUMENT, "ConsumableMaster.ConsumableId"},
    {ItemType::SPECIAL_VOICE, "SpecialVoiceMaster.Category"},
    {ItemType::STATUS_UP, "", 7},
    {ItemType::LANTERN, "ConsumableMaster.ConsumableId"},
    {ItemType::PARALLEL_PAST_RELEASE, "EpisodeMaster.EpisodeId"},
    {ItemType::KOSHU_GOLD, "", 2},
    {ItemType::ADD_PARTY, ""},
};
// Special voices and status gifts are refused in any other table, even if their id exists.
constexpr std::string_view GIFTS_TO_ONE_WARRIOR = "SwordFalroLevelRewardMaster";

// Tells of all items of a type by 0, and of all horses.
constexpr std::string_view DESCRIPTIONS = "ItemDescriptionMaster";
constexpr int ALL_HORSES = 10000;

// A table's own ids are called as it is, but for these.
constexpr std::string_view WITH_OTHER_IDS[] {
    "AnniversaryVoiceMaster",        "CostumeItemMaster",  "EventSceneDetailMaster",
    "ParallelPastSceneDetailMaster", "SealExchangeMaster", "WalkWeeklyMissionContentsMaster",
    "WalkWeeklyMissionRewardMaster",
};

// What one pays there is several rows.
constexpr std::string_view LIST_OF_PRICES = "SeasonExchangeRequirementMaster";

// Its music is not that of a scene: the piece, and what the exchange plays of it.
constexpr std::string_view SECRETARY_MUSIC = "SwordBgmMaster";
// Filled in with the SwordId, not the BgmId: sword 12 needs "Swords/swr_sword_bgm_000012" and its
// preview.
constexpr std::string_view FILES_OF_SECRETARY_MUSIC[] {"Swords/swr_sword_bgm_{:06}",
                                                       "Swords/Preview/swr_sword_bgm_prev_{:06}"};

// One table with its rows as the game reads them.
struct Loaded {
    // Not owned: it points into the caller's list, which must outlive the Checker. It is kept for
    // the column types and for telling faults.
    const TableText* text;
    std::shared_ptr<const Morvek::MasterRows> rows;
};

// Holds all tables of one language by their names. They are read in the constructor and not
// changed after it, so the checks don't depend on each other's order, and pointers to a Loaded
// stay valid.
class Checker {
public:
    Checker(const std::vector<TableText>& inTables, const Workplace& inPlace, std::string_view inLanguage)
        : m_place(inPlace)
    {
        // Writes the table as text and reads it back, so that the checks see the rows as they come
        // out for this language and not the source they were made from.
        for (const TableText& table : inTables)
            m_tables[table.Table().Name()] = {&table, table.Table().ReadText(table.Write(inLanguage))};
    }

    void Check()
    {
        // Some pairs stand in the list in both directions, such as ArtifactMaster and
        // ArtifactLevelParameterMaster. Then a row on either side fails if it has no partner on
        // the other.
        for (const auto& [from, to] : LINKS)
            checkLink(from, to);
        checkWarriors();
        for (const JsonColumn& column : JsonColumns())
            checkJson(column);
        // These checks need no list of places: they go by the names and types of the columns, so a
        // new table is checked as soon as it is among the given ones.
        for (const auto& [name, table] : m_tables) {
            checkIds(table);
            for (size_t row = 0; row < table.rows->Count(); ++row)
                checkRow(table, row);
        }
    }

private:
    // Reads a column straight from the memory of a row. Nothing here compares T with the column's
    // type, so the caller must: int for numbers, string_view for TextView, a span for IntsView.
    template<class T>
    static const T& valueAt(const Loaded& inTable, size_t inRow, const Engine::Field& inField)
    {
        return *reinterpret_cast<const T*>(inTable.rows->At(inRow) + inField.offset);
    }

    // "FieldMaster.EpisodeId.FieldId": the table and its columns.
    std::pair<const Loaded*, std::vector<const Engine::Field*>> find(std::string_view inPlace) const
    {
        const std::vector<std::string_view> names = Engine::Strings::Split(inPlace, '.');
        // at() throws if the table isn't among the given ones, so every table in the lists above
        // must be packed.
        const Loaded& table = m_tables.at(std::string(names[0]));
        std::vector<const Engine::Field*> fields;
        for (size_t i = 1; i < names.size(); ++i) {
            // In the order of the place, which the callers rely on when they pair columns with
            // values.
            fields.push_back(table.text->Table().RowType().Find(names[i]));
            // The place comes from the code, not from a row, so this is no fault of the data and
            // there is no row to tell of.
            if (!fields.back())
                throw std::logic_error(Format("There is no column {}", inPlace));
        }
        return {&table, fields};
    }

    // Whether one single row has all these values together. "FieldMaster.EpisodeId.FieldId" with 3
    // and 2 needs a row with episode 3 and field 2; two rows with one of them each don't do. There
    // must be a value for each column of the place, in the same order.
    bool contains(std::string_view inPlace, std::span<const int> inValues) const
    {
        const auto [table, fields] = find(inPlace);
        std::vector<Morvek::MasterMatch> matches;
        for (size_t i = 0; i < fields.size(); ++i)
            matches.emplace_back(fields[i]->offset, inValues[i]);
        return !table->rows->Find(matches).empty();
    }

    // Takes the values of the columns in inFrom from each row and looks for them in inTo. Both
    // places must have as many columns, in matching order, since only the order pairs them.
    void checkLink(std::string_view inFrom, std::string_view inTo) const
    {
        const auto [table, fields] = find(inFrom);
        // Without the table, for the message: "EpisodeId.FieldId".
        const std::string_view columns = inFrom.substr(inFrom.find('.') + 1);
        const bool mayBeLeftOut = Engine::Contains(MAY_BE_LEFT_OUT, inFrom);
        // The first value alone decides whether the link is left out. That is enough, as the
        // places in MAY_BE_LEFT_OUT have one column each.
        const auto check = [&](size_t row, const std::vector<int>& values) {
            if (!mayBeLeftOut || values[0] != 0)
                require(*table, row, columns, inTo, values);
        };
        for (size_t row = 0; row < table->rows->Count(); ++row) {
            // In a list, each number is a link of its own, as with the SwordIds of SceneMaster. An
            // empty list names nothing and passes.
            if (fields[0]->type().kind == Type::Kind::IntsView) {
                for (const int value : valueAt<std::span<const int>>(*table, row, *fields[0]))
                    check(row, {value});
                continue;
            }
            std::vector<int> values;
            for (const Engine::Field* field : fields)
                values.push_back(valueAt<int>(*table, row, *field));
            check(row, values);
        }
    }

    // Of two rows with one id, the second is never found.
    void checkIds(const Loaded& inTable) const
    {
        const std::string_view name = inTable.text->Table().Name();
        const Engine::Field& id = inTable.text->Table().RowType().fields[0];
        // Takes "Id" off the first column and looks whether the table's name ends with the rest
        // and "Master". A column called just "Id", as in SwordTypeMaster, leaves "Master" and
        // counts as well.
        const bool isOwn = Engine::Contains(WITH_OTHER_IDS, name)
            || (id.name.ends_with("Id") // as in "SwordMaster.SwordId" and "SwordStyleMaster.StyleId"
                && name.ends_with(Format("{}Master", id.name.substr(0, id.name.size() - 2))));
        // Several rows with one id are right in the list of prices, and a first column that isn't
        // the table's own id may repeat.
        if (!isOwn || id.type().kind != Type::Kind::Int || name == LIST_OF_PRICES)
            return;
        std::set<int> ids;
        for (size_t row = 0; row < inTable.rows->Count(); ++row) {
            const int value = valueAt<int>(inTable, row, id);
            // 0 is refused too, as links use it for nothing. Of two equal ids the later row is
            // told of.
            if (value == 0 || !ids.insert(value).second)
                inTable.text->Fail(row, Format("{} {}: each row needs a number of its own", id.name, value));
        }
    }

    // Goes from the warriors to the tables that must know them, the other way round from the
    // links, which don't notice a row that is absent.
    void checkWarriors() const
    {
        const Loaded& swords = m_tables.at("SwordMaster");
        // The column must exist and hold a number: neither is tested here.
        const auto valueOf = [&](size_t row, std::string_view column) {
            return valueAt<int>(swords, row, *swords.text->Table().RowType().Find(column));
        };
        for (size_t row = 0; row < swords.rows->Count(); ++row) {
            if (!SwordData::GetIsNormalSword(valueOf(row, "SwordId"))) // enemies, and a sword that only a story has
                continue;
            // The highest level must itself have a row under the warrior's way of growing. With
            // GrowType 2 and MaxLevel 99, SwordLevelMaster needs a row of type 2 and level 99. The
            // type comes first in the values because it does in the place.
            const auto requireLevel = [&](std::string_view highest, std::string_view type, std::string_view place) {
                require(swords, row, highest, place, {valueOf(row, type), valueOf(row, highest)});
            };
            requireLevel("MaxLevel", "GrowType", "SwordLevelMaster.Type.Level");
            requireLevel("MaxFalroLevel", "FalroGrowType", "SwordFalroLevelMaster.Type.Level");
            // Gathered over all the tables, so that one message names everything this warrior
            // lacks.
            std::string missing;
            for (const auto& [column, place] : NEEDED_BY_WARRIORS) {
                // The column says whether he is sought by this form or by his base, so one row for
                // the base serves all the forms that share it.
                if (!contains(place, std::array {valueOf(row, column)}))
                    missing += Format(" {}", place.substr(0, place.find('.')));
            }
            if (valueOf(row, "Symbol") == int(SwordSymbolEnum::Kiwame)
                && !contains(LETTERS, std::array {valueOf(row, "BaseId")}))
                missing += " LetterMaster";
            if (!missing.empty())
                swords.text->Fail(row, Format("this warrior needs rows in{}", missing));
        }
    }

    // Fails for the row unless inPlace has the values. The columns are just for the message, and
    // inValues mustn't be empty, as its first value is read.
    void require(const Loaded& inTable, size_t inRow, std::string_view inColumns, std::string_view inPlace,
                 const std::vector<int>& inValues) const
    {
        if (contains(inPlace, inValues))
            return;
        // Reached only if no row has the id 0, so this column had to be filled in, and the message
        // says so instead of speaking of a missing 0.
        if (inValues[0] == 0)
            inTable.text->Fail(inRow, Format("{} must name one of {}", inColumns, inPlace));
        std::string values;
        for (const int value : inValues)
            values += Format(" {}", value);
        // Such a table has many rows for one board, so the message asks for the board. Episode 1,
        // field 2 and layer 3 end it with "FieldSquareMaster.EpisodeId.FieldId.LayerId 1 2 3".
        const bool isOfBoards = inPlace.substr(0, inPlace.find('.')).ends_with("SquareMaster");
        inTable.text->Fail(inRow, Format("there is no {}{}{}", isOfBoards ? "board for " : "", inPlace, values));
    }

    void checkRow(const Loaded& inTable, size_t inRow) const
    {
        const Engine::RecordType& type = inTable.text->Table().RowType();
        for (const Engine::Field& field : type.fields) {
            if (field.type().kind == Type::Kind::TextView)
                checkDate(inTable, inRow, field.name, valueAt<std::string_view>(inTable, inRow, field));
            // In the table of the secretary's music this column doesn't name a scene's piece; its
            // files are asked for below, by the sword.
            if (field.name == "BgmId" && type.name != SECRETARY_MUSIC)
                checkMusic(inTable, inRow, valueAt<int>(inTable, inRow, field));
        }
        if (type.name == SECRETARY_MUSIC) {
            for (const std::string_view file : FILES_OF_SECRETARY_MUSIC)
                requireMusic(inTable, inRow, Format(file, valueAt<int>(inTable, inRow, *type.Find("SwordId"))));
        }
        const Engine::Field* const itemType = type.Find("ItemType");
        const Engine::Field* const itemId = type.Find("ItemId");
        // Both columns are needed, since an id means nothing without its type.
        if (!itemType || !itemId)
            return;
        const int kind = valueAt<int>(inTable, inRow, *itemType), id = valueAt<int>(inTable, inRow, *itemId);
        // Type 0 on a board is a square without an item. In other tables it goes on to checkItem,
        // which fails for a type it doesn't know.
        const bool isEmptySquare = kind == 0 && std::string_view(type.name).ends_with("SquareMaster");
        // These descriptions speak of a whole group, so there is no single item to look for.
        const bool isOfAll = type.name == DESCRIPTIONS && (id == 0 || id == ALL_HORSES);
        if (!isEmptySquare && !isOfAll)
            checkItem(inTable, inRow, itemId->name, kind, id);
    }

    void requireMusic(const Loaded& inTable, size_t inRow, const std::string& inName) const
    {
        const std::string file = "Sounds/BGM/" + inName;
        // Either form will do, the score or the recording. The message asks for the score.
        if (!Engine::Files::Exists(m_place.At(file + ".abc")) && !Engine::Files::Exists(m_place.At(file + ".ogg")))
            inTable.text->Fail(inRow, Format("there is no music {}.abc", file));
    }

    void checkMusic(const Loaded& inTable, size_t inRow, int inId) const
    {
        // 0 and below name no piece. 7 becomes "swr_bgm_007"; the three digits are the least, so
        // 1000 keeps its four.
        if (inId > 0)
            requireMusic(inTable, inRow, Format("swr_bgm_{:03}", inId));
    }

    // One piece, or a list by what it belongs to; below 0 it is that of the map.
    void checkMusicIn(const Loaded& inTable, size_t inRow, const Engine::JsonValue& inMusic) const
    {
        if (!inMusic.IsObject())
            checkMusic(inTable, inRow, inMusic.Int());
        // The keys aren't checked, just the pieces they stand for.
        for (const auto& [key, value] : inMusic.Entries())
            checkMusic(inTable, inRow, value.Int());
    }

    void checkDate(const Loaded& inTable, size_t inRow, std::string_view inColumn, std::string_view inText) const
    {
        // Goes by the end of the column's name, with its capitals: "ReleasedAt" holds a date, a
        // column "Format" doesn't.
        const bool isDate = inColumn.ends_with("At") || inColumn.ends_with("DateTime");
        // Empty means released from the beginning. In the other date columns an empty text goes to
        // the parser like any other.
        const bool isAlways = inColumn == "ReleasedAt" && inText.empty();
        if (isDate && !isAlways && !Engine::ParseDateTime(inText))
            inTable.text->Fail(inRow, Format("{}: \"{}\" is no date", inColumn, inText));
    }

    void checkJson(const JsonColumn& inColumn) const
    {
        const auto [table, fields] = find(inColumn.place);
        // Null in a table without this column, so a JsonColumn there must have the rowType 0,
        // which keeps the test below from reading it.
        const Engine::Field* const type = table->text->Table().RowType().Find("Type");
        for (size_t row = 0; row < table->rows->Count(); ++row) {
            // One column can hold different kinds of JSON by the row's Type. Rows of another type
            // are left to the entry for theirs.
            if (inColumn.rowType != 0 && valueAt<int>(*table, row, *type) != inColumn.rowType)
                continue;
            try {
                checkLinksIn(*table, row, inColumn.Read(valueAt<std::string_view>(*table, row, *fields[0])));
            } catch (const Engine::JsonException& error) {
                // The reader knows the text but not where it stands, so the row and the column are
                // added here. Errors of this kind from the search for links come here too.
                table->text->Fail(row, Format("{}: {}", fields[0]->name, error.what()));
            }
        }
    }

    // Goes down through lists and objects to any depth, so that an item is found wherever it is
    // nested. What counts is the name of a key, not the way to it.
    void checkLinksIn(const Loaded& inTable, size_t inRow, const Engine::JsonValue& inJson) const
    {
        for (const Engine::JsonValue& element : inJson.Elements())
            checkLinksIn(inTable, inRow, element);
        for (const auto& [key, value] : inJson.Entries()) {
            checkLinksIn(inTable, inRow, value);
            // By the end of the key, so a longer one such as "boss_bgm_id" counts as well as
            // "bgm_id" itself.
            if (key.ends_with("bgm_id"))
                checkMusicIn(inTable, inRow, value);
        }
        // One of the two is enough to start the check, so that half a pair is looked at too.
        if (inJson.Contains("item_type") || inJson.Contains("item_id"))
            checkItem(inTable, inRow, "item_id", inJson["item_type"].Int(), inJson["item_id"].Int());
        // This key has no type beside it, as it says itself that the item is a consumable.
        if (inJson.Contains("consumable_id"))
            checkItem(inTable, inRow, "consumable_id", ItemType::CONSUMABLES, inJson["consumable_id"].Int());
    }

    void checkItem(const Loaded& inTable, size_t inRow, std::string_view inColumn, int inType, int inId) const
    {
        const auto known = Engine::Find(ITEMS, inType, &ItemKind::type);
        // What follows reads `known` without a test, so it relies on Fail not coming back.
        if (!known)
            inTable.text->Fail(inRow, Format("there are no items of type {}", inType));
        const bool isOfOneWarrior = inType == ItemType::SPECIAL_VOICE || inType == ItemType::STATUS_UP;
        // Tested before the id: in a wrong table the gift is refused, whichever id it has.
        if (isOfOneWarrior && inTable.text->Table().Name() != GIFTS_TO_ONE_WARRIOR)
            inTable.text->Fail(inRow, Format("items of type {} are given in {} only", inType, GIFTS_TO_ONE_WARRIOR));
        // Three cases: a type with a table needs a row there, one with a count needs an id within
        // it, and money, which has neither, passes with any id.
        if (!known->place.empty())
            require(inTable, inRow, inColumn, known->place, {inId});
        else if (known->count > 0 && (inId < 1 || inId > known->count))
            inTable.text->Fail(inRow, Format("{}: items of type {} are 1 to {}", inColumn, inType, known->count));
    }

    // Where the music files are looked for.
    const Workplace& m_place;
    std::map<std::string, Loaded> m_tables;
};

}

void CheckLinks(const std::vector<TableText>& inTables, const Workplace& inPlace)
{
    // The whole check runs again for each language, since each has its own text of the tables and
    // a fault may be in just one. The Checker is gone before the next is made, so the rows of one
    // language at a time are held.
    for (const std::string_view language : LANGUAGES)
        Checker(inTables, inPlace, language).Check();
}

}
