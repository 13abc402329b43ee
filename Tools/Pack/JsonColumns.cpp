/*
 * Lists the text columns that hold JSON and checks their texts against the types they are read
 * into. Read() brings a text into plain JSON, parses it and walks through the value and the
 * description of its type side by side, down through records, lists and maps. The first thing that
 * doesn't fit ends the walk with a JsonException. The settings of events depend on the row, so
 * they are added to the fixed list when it is asked for.
 */
#include "Tools/Pack/JsonColumns.h"

#include "Engine/Core/Strings.h"
#include "Scripts/MasterData/ItemColumn.h"
#include "Scripts/MasterData/MasterTable/Events/EventRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/MiniBannerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkChallengeMissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionContentsMasterTable.h"
#include "Scripts/MasterData/RewardsColumn.h"
#include "Scripts/Scenes/Artifact/ArtifactCreateData.h"
#include "Scripts/Scenes/Events/EventKind.h"

using namespace Morvek;

namespace Pack {

namespace {

using Items = ItemColumn::Items;
using Rewards = std::vector<RewardsColumn::Param>;

using enum JsonColumn::Form;

// The types stand here as functions that are not called yet, which is what allows the list to be
// constexpr; Read() calls them. The forms are bits and can be combined.
constexpr JsonColumn COLUMNS[] {
    {"AnniversaryEffectMaster.EffectJson", TypeOf<std::vector<JsonValue>>, MAY_BE_EMPTY | IN_PIECES},
    {"AnniversaryVoiceMaster.CategoryIds", TypeOf<std::vector<int>>, IN_PIECES},
    {"ArtifactMaster.RequiredItems", TypeOf<std::vector<ArtifactCreateData::RequiredItemInfo>>},
    {"ConquestConditionMaster.ConditionValue", TypeOf<std::vector<ConditionData>>, MAY_BE_EMPTY | IN_PIECES},
    {"EventFieldMaster.Item", TypeOf<Items>},
    {"EventMaster.Item", TypeOf<Items>},
    {"EventPointRewardMaster.Settings", TypeOf<JsonValue>, MAY_BE_EMPTY},
    {"EventRewardMaster.Settings", TypeOf<EventRewardMasterTable::ReplaceSettingsColumn>, MAY_BE_EMPTY},
    {"FieldMaster.Item", TypeOf<Items>},
    {"MiniBannerMaster.Data", TypeOf<MiniBannerMasterTable::FieldDataColumn>},
    {"MissionRewardMaster.Item", TypeOf<std::vector<MissionRewardMaster::ItemData>>},
    {"ParallelPastFieldMaster.Item", TypeOf<Items>},
    {"SeasonMaster.ItemList", TypeOf<Items>},
    {"ShopGoodsMaster.MoreItems", TypeOf<Rewards>, MAY_BE_EMPTY},
    {"WalkChallengeMissionMaster.Conditions", TypeOf<WalkChallengeMissionMasterTable::ConditionsColumn>},
    {"WalkLevelRewardMaster.Rewards", TypeOf<Rewards>},
    {"WalkTitleMaster.Conditions", TypeOf<WalkTitleMasterTable::ConditionsColumn>},
    {"WalkWeeklyMissionContentsMaster.Conditions", TypeOf<WalkWeeklyMissionContentsMasterTable::ConditionsColumn>},
    {"WalkWeeklyMissionRewardMaster.Rewards", TypeOf<Rewards>},
};

// Declared ahead because checkRecord() and check() call each other.
void check(const JsonValue& inValue, const Type& inType);

void require(bool inFits, const JsonValue& inValue, std::string_view inExpected)
{
    if (!inFits)
        throw JsonException(Format("{} stands where {} is read", inValue.Write(), inExpected));
}

// Goes by the keys of the value and not by the fields of the type: an unknown key is a mistake,
// but a field that is left out is not.
void checkRecord(const JsonValue& inValue, const RecordType& inType)
{
    require(inValue.IsObject(), inValue, "an object");
    for (const auto& [key, value] : inValue.Entries()) {
        const Field* const field = inType.Find(key);
        if (!field)
            throw JsonException(Format("the game reads no \"{}\" here", key));
        check(value, field->type());
    }
}

void check(const JsonValue& inValue, const Type& inType)
{
    switch (inType.kind) {
    case Type::Kind::Record:
        return checkRecord(inValue, inType.record());
    case Type::Kind::List:
        require(inValue.IsList(), inValue, "a list");
        for (const JsonValue& element : inValue.Elements())
            check(element, *inType.container->element);
        return;
    case Type::Kind::Map:
        require(inValue.IsObject(), inValue, "an object");
        for (const auto& [key, value] : inValue.Entries()) {
            // Keys in JSON are texts, so a map's key is checked for whether it can be read as a
            // number.
            require(Strings::ToInteger(key).has_value(), key, "a number");
            check(value, *inType.container->element);
        }
        return;
    case Type::Kind::Optional:
        return check(inValue, *inType.container->element);
    case Type::Kind::Text:
        return require(inValue.IsText(), inValue, "a text");
    case Type::Kind::Bool:
        return require(inValue.IsFlag(), inValue, "true or false");
    case Type::Kind::Int:
        // 3.0 passes as a whole number and 2.5 doesn't, as no integer equals it.
        return require(inValue.IsNumber() && inValue.Int() == inValue.Double(), inValue, "a whole number");
    // Nothing is known about the insides of such a value, so whatever could be parsed will do.
    case Type::Kind::Json:
        return;
    // The kinds not named above are taken for numbers, fractions included. A new kind that isn't
    // one needs a case of its own.
    default:
        require(inValue.IsNumber(), inValue, "a number");
    }
}

}

JsonValue JsonColumn::Read(std::string_view inText) const
{
    // An empty text is no JSON, so it must be dealt with before parsing. Where it is allowed, the
    // result is an empty value that skips the check, even for a column in pieces.
    if (inText.empty() && (form & MAY_BE_EMPTY))
        return {};
    if (inText.empty())
        throw JsonException("nothing stands there");
    // "1;2;3" becomes "[1,2,3]". Each semicolon is replaced, so one inside a quoted text turns
    // into a comma as well.
    const JsonValue value =
        JsonValue::Parse(form & IN_PIECES ? "[" + Strings::Replace(inText, ";", ",") + "]" : std::string(inText));
    check(value, type());
    return value;
}

// Each kind of event knows its own settings.
std::vector<JsonColumn> JsonColumns()
{
    std::vector<JsonColumn> columns(std::begin(COLUMNS), std::end(COLUMNS));
    // These share one place and differ by their row type, so whoever uses the list must compare
    // that with the row's Type. Their form is 0, so an empty text is a mistake for them.
    for (const auto& [type, kind] : EventKind::All())
        columns.push_back({"EventMaster.Settings", kind->Settings(), 0, type});
    return columns;
}

}
