#include "Scripts/Scenes/QuestMap/Result/SortieQuestions.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

namespace {

namespace ResultTerms = LocalizationKeys::BATTLE::RESULT;
namespace EventTerms = LocalizationKeys::EVENT::COMMON;
namespace Warnings = LocalizationKeys::SCENE::QUESTTOP;

std::string namesOfTired(const SwordBaseList& inSwords, SwordData::FatigueType inType)
{
    return SortieQuestions::NamesOf(
        inSwords, [=](const auto& sword) { return SwordData::GetFatigueType(sword->GetFatigue()) == inType; });
}

CommonPopupData fatigueWarning(std::string inText, TermKey inWarning)
{
    return CommonPopupData(ResultTerms::FORWARD_POPUP_TITLE, std::move(inText), CommonPopupType::YesNo)
        .AppendWarningText(inWarning);
}

CommonPopupData injuryWarning(std::string inText)
{
    CommonPopupData data(ResultTerms::FORWARD_POPUP_INJURY_TITLE, std::move(inText), CommonPopupType::YesNo);
    if (CurrentSortie::CanSwordsBreak())
        data.AppendWarningText(Warnings::START_QUEST_INJURY_WARNING);
    return data.ChangeButtonText(CommonPopupButtonType::No, LocalizationKeys::COMMON::TEXT::COMMON_RETURN)
        .ChangeButtonText(CommonPopupButtonType::Yes, LocalizationKeys::COMMON::TEXT::COMMON_FORWARD_BUTTON);
}

}

std::string SortieQuestions::NamesOf(const SwordBaseList& inSwords,
                                     const std::function<bool(const Shared<SwordBaseData>&)>& inIsMeant)
{
    std::string names;
    for (const Shared<SwordBaseData>& sword : inSwords) {
        if (inIsMeant(sword))
            LocalizeStringUtil::AppendToList(names, sword->Name);
    }
    return names;
}

std::string SortieQuestions::TextAbout(Concern inConcern, const SwordBaseList& inSwords)
{
    const auto about = [](TermKey text, const std::string& names) { return names.empty() ? "" : Format(text, names); };
    switch (inConcern) {
    case Concern::BurnoutNear:
        return about(EventTerms::FORWARD_BURNOUT_BEFORE, namesOfTired(inSwords, SwordData::FatigueType::BurnoutBefore));
    case Concern::Burnout:
        return about(EventTerms::FORWARD_BURNOUT, namesOfTired(inSwords, SwordData::FatigueType::Burnout));
    case Concern::Wounds:
        return about(EventTerms::FORWARD_INJURY,
                     NamesOf(inSwords, [](const auto& sword) { return sword->IsSeriousInjury(); }));
    }
    return {};
}

std::vector<CommonPopupData> SortieQuestions::BeforeGoingOn(const SwordBaseList& inSwords, bool inAsksAboutWounds)
{
    std::vector<CommonPopupData> queue;
    if (std::string text = TextAbout(Concern::BurnoutNear, inSwords); !text.empty())
        queue.push_back(fatigueWarning(std::move(text), Warnings::START_QUEST_BURNOUT_BEFORE_WARNING));
    if (std::string text = TextAbout(Concern::Burnout, inSwords); !text.empty())
        queue.push_back(fatigueWarning(std::move(text), Warnings::START_QUEST_BURNOUT_WARNING));
    if (std::string text = TextAbout(Concern::Wounds, inSwords); inAsksAboutWounds && !text.empty()) {
        queue.push_back(injuryWarning(std::move(text)));
        queue.push_back(injuryWarning(ResultTerms::FORWARD_INJURY_SECOND));
    }
    return queue;
}

CommonPopupData SortieQuestions::AboutWounds(const SwordBaseList& inSwords)
{
    return injuryWarning(TextAbout(Concern::Wounds, inSwords));
}

CommonPopupData SortieQuestions::BeforeGoingHome()
{
    return {LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT, EventTerms::GO_HOME_QUESTION, CommonPopupType::YesNo};
}

}
