/*
 * Collects the texts of one destination from two master tables and checks a party against its
 * conditions. The constructor keeps the required level and the sword conditions and builds the
 * short text from them; GetConditionSwordLongText measures the given swords against the same
 * values. A row that is not found leaves its fields at their defaults. Progress, party and icons
 * are not set here but by the creator of the object.
 */
#include "Scripts/Scenes/Conquest/ConquestFieldItemData.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"
#include "Scripts/Common/Sorting/SortPopupData.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestFieldMasterTable.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Colors/ColorTag.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::SCENE::CONQUEST;

std::string typeName(int inSwordType)
{
    // An unknown type gives an empty name instead of an error.
    const auto name = Find(SortPopupData::SWORD_TYPE_TO_NAME_DIC, inSwordType);
    return name ? name->Text() : "";
}

std::string numberText(int inNumber, bool inIsEnough, std::string_view inFontName)
{
    // Only a number that falls short gets a colour tag; one that suffices stays plain text.
    if (inIsEnough)
        return std::to_string(inNumber);
    const Color color = ColorManager::Instance()->GetTextColorByFontName(inFontName, MorvekColorTextEnum::Negative);
    return WithColorTag(std::to_string(inNumber), color);
}

}

ConquestFieldItemData::ConquestFieldItemData(int inEpisodeId, int inFieldId, int inPosition)
    : EpisodeId(inEpisodeId), FieldId(inFieldId), FieldNumber(LocalizeStringUtil::MakeNumeralText(inPosition))
{
    if (const ConquestFieldMaster* const row = ConquestFieldMasterTable::GetData(inEpisodeId, inFieldId)) {
        FieldName = row->FieldName;
        FieldDescription = row->Caption;
        FieldWorkTime = TimeSpanExtensions::ToHourClockString(std::chrono::minutes(row->NecessaryTime));
        FieldFatigue = row->Fatigue;
    }
    if (const ConquestConditionMaster* const row = ConquestConditionMasterTable::GetData(inFieldId)) {
        m_level = row->Level;
        m_swordConditions = row->GetConditionValue().conditionData;
    }

    std::string swords;
    // Each condition is the type's name followed directly by the number of swords needed.
    for (const ConditionData& condition : m_swordConditions)
        LocalizeStringUtil::AppendToList(swords, typeName(condition.target) + std::to_string(condition.value));
    FieldCondition = Format(Terms::CONDITIONS_LEVEL_SMALL, m_level) + "\n" + swords;
}

ConquestFieldItemData::Evaluation
ConquestFieldItemData::GetConditionSwordLongText(std::string_view inFontName,
                                                 const std::vector<Shared<SwordBaseData>>& inSwords) const
{
    int total = 0;
    // The levels of the whole party are added up: 20, 35 and 10 make 65, which meets a required
    // 60. An empty party has 0.
    for (const Shared<SwordBaseData>& sword : inSwords)
        total += sword->Level;
    Evaluation result {.isMet = total >= m_level};
    result.text = Format(Terms::CONDITIONS_LEVEL_LONG, m_level, numberText(total, result.isMet, inFontName), m_level);

    std::string entries;
    for (const auto& [type, needed] : m_swordConditions) {
        const int count = int(std::ranges::count(inSwords, type, [](const auto& sword) { return sword->MasterType; }));
        const std::string ratio =
            Format(LocalizationKeys::COMMON::TEXT::RATIO, numberText(count, count >= needed, inFontName), needed);
        LocalizeStringUtil::AppendToList(entries, typeName(type) + ratio);
        // One unmet condition makes the result false for good, but the loop goes on so that each
        // condition gets its entry. With 1 sword of 2 needed, the 1 is coloured and isMet becomes
        // false.
        result.isMet &= count >= needed;
    }
    // Without sword conditions the text stays a single line, with no empty one below it.
    if (!entries.empty())
        result.text += "\n" + Format(Terms::CONDITIONS_LEVEL_LONG_SWORDS, entries);
    return result;
}

}
