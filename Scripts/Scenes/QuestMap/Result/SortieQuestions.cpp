/*
 * Builds the yes/no popups that are asked before a party goes on or home, and leaves it to the
 * caller to show them. BeforeGoingOn gathers them in the order of asking, and a party with nothing
 * to warn about gets an empty list. Two local builders keep the fatigue and the injury questions
 * uniform.
 */
#include "Scripts/Scenes/QuestMap/Result/SortieQuestions.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

namespace {

namespace ResultTerms = LocalizationKeys::BATTLE::RESULT;
namespace EventTerms = LocalizationKeys::EVENT::COMMON;
namespace Warnings = LocalizationKeys::SCENE::QUESTTOP;
using FatigueType = SwordData::FatigueType;

CommonPopupData fatigueWarning(TermKey inText, TermKey inWarning)
{
    return CommonPopupData(ResultTerms::FORWARD_POPUP_TITLE, inText, CommonPopupType::YesNo)
        .AppendWarningText(inWarning);
}

CommonPopupData injuryWarning(TermKey inText)
{
    CommonPopupData data(ResultTerms::FORWARD_POPUP_INJURY_TITLE, inText, CommonPopupType::YesNo);
    // The warning is added only if swords can break in the current sortie; the question itself is
    // asked either way.
    if (CurrentSortie::CanSwordsBreak())
        data.AppendWarningText(Warnings::START_QUEST_INJURY_WARNING);
    // Only the labels change: Yes is still the answer that goes on.
    return data.ChangeButtonText(CommonPopupButtonType::No, LocalizationKeys::COMMON::TEXT::COMMON_RETURN)
        .ChangeButtonText(CommonPopupButtonType::Yes, LocalizationKeys::COMMON::TEXT::COMMON_FORWARD_BUTTON);
}

}

bool SortieQuestions::IsAnyone(FatigueType inType, const SwordBaseList& inSwords)
{
    return std::ranges::any_of(
        inSwords, [=](const auto& sword) { return SwordData::GetFatigueType(sword->GetFatigue()) == inType; });
}

std::vector<CommonPopupData> SortieQuestions::BeforeGoingOn(const SwordBaseList& inSwords, bool inIsAnyoneHurt)
{
    std::vector<CommonPopupData> queue;
    // The two burnout types are tested separately. One sword in each, together with a wound, gives
    // four popups: one for each type and two about the wound.
    if (IsAnyone(FatigueType::BurnoutBefore, inSwords))
        queue.push_back(
            fatigueWarning(EventTerms::FORWARD_BURNOUT_BEFORE, Warnings::START_QUEST_BURNOUT_BEFORE_WARNING));
    if (IsAnyone(FatigueType::Burnout, inSwords))
        queue.push_back(fatigueWarning(EventTerms::FORWARD_BURNOUT, Warnings::START_QUEST_BURNOUT_WARNING));
    if (inIsAnyoneHurt) {
        queue.push_back(AboutWounds());
        queue.push_back(injuryWarning(ResultTerms::FORWARD_INJURY_SECOND));
    }
    return queue;
}

CommonPopupData SortieQuestions::AboutWounds() { return injuryWarning(EventTerms::FORWARD_INJURY); }

CommonPopupData SortieQuestions::BeforeGoingHome()
{
    return {LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT, EventTerms::GO_HOME_QUESTION, CommonPopupType::YesNo};
}

}
