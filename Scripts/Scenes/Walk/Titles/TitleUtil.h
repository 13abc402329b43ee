#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/Records/Sorties/WalkApi.h"

namespace Morvek {

struct WalkTitleMaster;

namespace TitleUtil {
// The value that earns it. Throws for a type that nobody knows.
int ConditionValue(const WalkTitleMaster& inRow);
std::string WriteDate(DateTime inDate); // as the walk writes all dates
}

// How titles of one kind are written. Those of a sword name the secretary.
class TitleTextModel {
public:
    using TitleType = WalkConstants::TitleType;

    TitleTextModel() = default;
    TitleTextModel(TitleType inType, std::string inSwordName) : m_swordName(std::move(inSwordName)), m_titleType(inType)
    {
    }

    // Empty for a type that nobody knows.
    std::string GetNameText(int inValue) const;
    std::string GetTitleGetText(int inValue) const;
    std::string GetProgressText(int inValue) const;
    std::string GetNextConditionText(int inValue) const; // what is still missing
    std::string GetConditionValueText(int inValue) const;
    static std::string GetTitleGetAtText(const std::string& inGetAt);

private:
    // In the term for a sword's titles the secretary comes first.
    std::string named(const std::array<TermKey, 4>& inTerms, int inValue) const;

    std::string m_swordName;
    TitleType m_titleType {};
};

// One title of a list.
struct TitleIconData {
    explicit TitleIconData(const WalkTitleMaster& inRow); // not earned yet
    TitleIconData(const ControllerWalkTitle::RTitle& inTitle, const WalkTitleMaster& inRow);

    bool IsBadge() const { return Category == WalkConstants::TitleCategory::Badge; }

    WalkConstants::TitleType Type {};
    WalkConstants::TitleCategory Category {};
    int TitleId = 0;
    int Rank = 0;
    int ConditionValue = 0;
    std::string GetAt; // the day on which it was earned
    bool IsGet = false;
};

}
