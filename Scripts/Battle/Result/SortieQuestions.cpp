/*
 * Builds the yes/no popups for a party that is about to go on or home. BeforeGoingOn reads the
 * swords' fatigue itself but takes the injury as its caller found it. An empty queue means that
 * there is nothing to ask.
 */
#include "Scripts/Battle/Result/SortieQuestions.h"

#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"

namespace Morvek {

namespace {

namespace Words = LocalizationKeys::BATTLE::RESULT;
namespace EventWords = LocalizationKeys::EVENT::COMMON;
namespace Warnings = LocalizationKeys::SCENE::QUESTTOP;

CommonPopupData fatigueWarning(TermKey inText, TermKey inWarning)
{
    return CommonPopupData(Words::FORWARD_POPUP_TITLE, inText, CommonPopupType::YesNo).AppendWarningText(inWarning);
}

// Serious and MayBreak share title and buttons; only MayBreak adds the warning line.
CommonPopupData injuryWarning(TermKey inText, bool inMayBreak)
{
    CommonPopupData data(Words::FORWARD_POPUP_INJURY_TITLE, inText, CommonPopupType::YesNo);
    if (inMayBreak)
        data.AppendWarningText(Warnings::START_QUEST_INJURY_WARNING);
    return data.ChangeButtonText(CommonPopupButtonType::No, LocalizationKeys::COMMON::TEXT::COMMON_RETURN)
        .ChangeButtonText(CommonPopupButtonType::Yes, LocalizationKeys::COMMON::TEXT::COMMON_FORWARD_BUTTON);
}

}

std::vector<CommonPopupData> SortieQuestions::BeforeGoingOn(const SwordBaseList& inSwords, Injury inInjury)
{
    // True if at least one sword is in that class of fatigue, false for an empty list.
    const auto anyIs = [&](SwordData::FatigueType type) {
        return std::ranges::any_of(
            inSwords, [=](const auto& sword) { return SwordData::GetFatigueType(sword->GetFatigue()) == type; });
    };
    // The checks don't exclude each other. With one sword in BurnoutBefore, another in Burnout and
    // an injury of MayBreak the queue holds 1 + 1 + 2 = 4 popups.
    std::vector<CommonPopupData> queue;
    if (anyIs(SwordData::FatigueType::BurnoutBefore))
        queue.push_back(
            fatigueWarning(EventWords::FORWARD_BURNOUT_BEFORE, Warnings::START_QUEST_BURNOUT_BEFORE_WARNING));
    if (anyIs(SwordData::FatigueType::Burnout))
        queue.push_back(fatigueWarning(EventWords::FORWARD_BURNOUT, Warnings::START_QUEST_BURNOUT_WARNING));
    // The two questions differ in text only; both carry the warning when a sword may break.
    if (inInjury != Injury::None) {
        queue.push_back(injuryWarning(EventWords::FORWARD_INJURY, inInjury == Injury::MayBreak));
        queue.push_back(injuryWarning(Words::FORWARD_INJURY_SECOND, inInjury == Injury::MayBreak));
    }
    return queue;
}

CommonPopupData SortieQuestions::BeforeGoingHome()
{
    return {LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT, EventWords::GO_HOME_QUESTION, CommonPopupType::YesNo};
}

}
