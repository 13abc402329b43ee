/*
 * Turns title rows into the values and texts that the title popups show. ConditionValue reads the
 * one number that matters for a title's type, and TitleTextModel puts such a number into the term
 * for that type. Texts go through named if they may mention the secretary, and straight through
 * format if they hold only a number. TitleIconData gathers what an icon needs, with or without the
 * details of an earned title.
 */
#include "Scripts/Scenes/Walk/Titles/TitleUtil.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/JsonColumn.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;
using TitleType = WalkConstants::TitleType;

namespace {

// A term for each type, in their order.
std::string format(std::array<TermKey, 4> inTerms, TitleType inType, const auto&... inArguments)
{
    // Types count from 1, so type 1 takes the first term. A type of 0 wraps round to a huge index,
    // fails the check below and gives an empty text, as does a type past the fourth.
    const size_t type = size_t(inType) - 1;
    return type < inTerms.size() ? StringExtensions::ToFormat(inTerms[type], inArguments...) : "";
}

}

int TitleUtil::ConditionValue(const WalkTitleMaster& inRow)
{
    // The column is JSON with a field for each kind of condition; the type of the row says which
    // one counts.
    const auto conditions = JsonColumn::Read<WalkTitleMasterTable::ConditionsColumn>(inRow.Conditions);
    switch (TitleType(inRow.Type)) {
    case TitleType::WalkLevel:
        return conditions.walk_level;
    case TitleType::WalkPoint:
        return conditions.walk_point;
    case TitleType::SwordCount:
        return conditions.sword_count;
    case TitleType::SecretaryPoint:
        return conditions.secretary_point;
    }
    // Reached only by a number that matches no case, since the type is cast from the row
    // unchecked.
    throw std::logic_error(Format("The title {} has an unknown type", inRow.TitleId));
}

std::string TitleUtil::WriteDate(DateTime inDate)
{
    // The pattern is itself a term, so the order of day and month can differ by language.
    return LocalizeCultureUtil::CurrentDateTimeFormat().Write(inDate, Terms::COMMON_DATE_FORMAT.Text());
}

std::string TitleTextModel::named(const std::array<TermKey, 4>& inTerms, int inValue) const
{
    // These terms take the name first and the value second, while the others take the value alone.
    // The lists must therefore keep the secretary's term last.
    if (m_titleType == TitleType::SecretaryPoint)
        return StringExtensions::ToFormat(inTerms.back(), m_swordName, inValue);
    return format(inTerms, m_titleType, inValue);
}

std::string TitleTextModel::GetNameText(int inValue) const
{
    return named({Terms::TITLE_NAME_WALK_LEVEL, Terms::TITLE_NAME_WALK_POINT, Terms::TITLE_NAME_SWORD_COUNT,
                  Terms::TITLE_NAME_SECRETARY_POINT},
                 inValue);
}

std::string TitleTextModel::GetTitleGetText(int inValue) const
{
    return named({Terms::TITLE_GET_WALK_LEVEL, Terms::TITLE_GET_WALK_POINT, Terms::TITLE_GET_SWORD_COUNT,
                  Terms::TITLE_GET_SECRETARY_POINT},
                 inValue);
}

std::string TitleTextModel::GetProgressText(int inValue) const
{
    return named({Terms::TITLE_PROGRESS_WALK_LEVEL, Terms::TITLE_PROGRESS_WALK_POINT, Terms::TITLE_PROGRESS_SWORD_COUNT,
                  Terms::TITLE_PROGRESS_SECRETARY_POINT},
                 inValue);
}

std::string TitleTextModel::GetNextConditionText(int inValue) const
{
    // The value here is what is still lacking, not the total. No name is passed, even for
    // secretary points.
    return format({Terms::TITLE_NEXT_WALK_LEVEL, Terms::TITLE_NEXT_WALK_POINT, Terms::TITLE_NEXT_SWORD_COUNT,
                   Terms::TITLE_NEXT_SECRETARY_POINT},
                  m_titleType, inValue);
}

std::string TitleTextModel::GetConditionValueText(int inValue) const
{
    return format({Terms::TITLE_CONDITION_WALK_LEVEL, Terms::TITLE_CONDITION_WALK_POINT,
                   Terms::TITLE_CONDITION_SWORD_COUNT, Terms::TITLE_CONDITION_SECRETARY_POINT},
                  m_titleType, inValue);
}

std::string TitleTextModel::GetTitleGetAtText(const std::string& inGetAt)
{
    return StringExtensions::ToFormat(Terms::TITLE_GET_AT, inGetAt);
}

// Throws for an unknown type, because ConditionValue does. The date and the earned flag keep their
// defaults, which marks a title still to come.
TitleIconData::TitleIconData(const WalkTitleMaster& inRow)
    : Type(TitleType(inRow.Type)), Category(WalkConstants::TitleCategory(inRow.Category)), TitleId(inRow.TitleId),
      Rank(inRow.Rank), ConditionValue(TitleUtil::ConditionValue(inRow))
{
}

TitleIconData::TitleIconData(const ControllerWalkTitle::RTitle& inTitle, const WalkTitleMaster& inRow)
    : TitleIconData(inRow)
{
    // Set in the body, as a constructor that delegates can't initialize members as well. The date
    // is written out here, in the language of that moment, and kept as text.
    GetAt = TitleUtil::WriteDate(ReadDateTime(inTitle.created_at));
    IsGet = true;
}

}
