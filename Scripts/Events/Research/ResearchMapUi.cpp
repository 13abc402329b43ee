/*
 * Fills in the parts of the shared survey panel that differ on the earlier map. The party's cells
 * and the recovery popup come from that map's own classes, while the questions are put together
 * here from localized texts and the state in research(). The base class still runs the asking;
 * these overrides decide whether it is reached and with which words. IsInterrupt and
 * IsEventStartOrReturnInitialized steer most of the choices.
 */
#include "Scripts/Events/Research/ResearchMapUi.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Members/MemberStatus.h"
#include "Scripts/Battle/Members/MemberStatusList.h"
#include "Scripts/Earlier/QuestMap/QuestMapBase.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/Player/Sortie/ConfPartyStatusDataManager.h"
#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

VIEW(ResearchMapUi, m_partyMemberStatusListClass)

namespace {

namespace Terms = LocalizationKeys::EVENT::COMMON;
using enum ResearchCommonPopup::ContentType;

const std::string& goHome() { return LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT; }

}

// ---- The party.

void ResearchMapUi::setMemberAssetLoad(std::vector<Asset>& ioAssetList) { MemberStatus::SetAssetLoad(ioAssetList); }

// Guests take none, in the recovery popup neither.
bool ResearchMapUi::takesItems(const SwordBaseData& inSword) const
{
    return inSword.SwordStatus != SwordData::SwordStatusEnum::Temporary;
}

// Reads the party's swords anew by its number, so calling this again after a change refreshes the
// cells.
void ResearchMapUi::showMembers()
{
    m_partyMemberStatusListClass->SetPartyMemberInfo(ConfPartyStatusDataManager::GetPartySwordData(party().Number()));
}

Task<> ResearchMapUi::openRecovery(CancellationToken inToken)
{
    return QuestMapBase::Instance()->SetSwordRecoverPopup(std::move(inToken));
}

// ---- Its questions.

std::string ResearchMapUi::diceQuestion() const
{
    // Either flag is enough for the dice text; the text for no action is left for when neither is
    // set.
    const bool isAsked = IsSelectActionUiActive || research().IsEventStartOrReturnInitialized;
    return isAsked ? Terms::RESEARCH_DICE_ITEM_POPUP : Terms::RESEARCH_NO_ACTION_POPUP;
}

Shared<ResearchCommonPopup::Arguments> ResearchMapUi::GoingHomeQuestion() const
{
    // Both questions name the stage of the next start, but at an interrupt the note is blue and
    // has its own wording, while elsewhere it is a red warning.
    if (research().IsInterrupt)
        return ResearchCommonPopup::MakeQuestion(
            goHome(), Terms::RESEARCH_RETURN_POINT_POPUP_MAIN, goHome(),
            {{Format(Terms::RESEARCH_FORWARD_CONFIRM_RETURNPOINT_SUB_TEXT, restartStage()), BlueWarning}});
    return ResearchCommonPopup::MakeQuestion(goHome(), Terms::RESEARCH_RETURN_POPUP_SUB_YES_RETURN, goHome(),
                                             {{Format(Terms::RESEARCH_RETURN_POPUP_SUB, restartStage()), RedWarning}});
}

Shared<ResearchCommonPopup::Arguments> ResearchMapUi::RecoverQuestion(ResearchInjury inInjury) const
{
    using enum ResearchInjury;
    const std::string cure = cureName();
    const std::string steps = research().IsInterrupt ? Terms::RESEARCH_INTERRUPT_PS : Terms::RESEARCH_NO_ACTION_PS;
    // Title, button text and red warning are the same for every injury, so the cases below differ
    // only in the question and in what is said to follow if nobody is healed.
    const auto ask = [](std::string question, std::string ifNot) {
        return ResearchCommonPopup::MakeQuestion(LocalizationKeys::RESEARCH::COMMON::RECOVER_WARNING_TITLE,
                                                 std::move(question), LocalizationKeys::SCENE::QUESTMAP::HEALING_TEXT,
                                                 {{std::move(ifNot), RedWarning}});
    };
    // The leader's case has texts of its own and always ends with the steps, so it leaves before
    // the members' wording is worked out.
    if (inInjury == Leader)
        return ask(Format(Terms::RESEARCH_AFTER_BATTLE_RECOVER_POPUP_MAIN, cure),
                   Format(Terms::RESEARCH_AFTER_BATTLE_RECOVER_POPUP_SUB, cure, restartStage(), steps));

    // The first match wins. MemberBeforeNextStage without an interrupt falls through to the last
    // case and names the restart stage, just as MemberBeforeBattle does.
    const std::string nextTime = inInjury == MemberAfterMineSweep
        ? LocalizationKeys::EVENT::TEMPOEDO::TEMPOEDO_INJURY_POPUP_SUB_TEXT_POINT1.Text()
        : inInjury == MemberBeforeNextStage && research().IsInterrupt
        ? Terms::RESEARCH_INJURY_RECOVER_POPUP_SUB_TEXT_POINT.Text()
        : Format(Terms::RESEARCH_RETURN_POPUP_SUB, restartStage());
    // The text keeps its third slot before a battle too, so an empty string goes in where the
    // steps would stand.
    return ask(Format(Terms::RESEARCH_INJURY_RECOVER_POPUP_TEXT, cure),
               Format(Terms::RESEARCH_INJURY_RECOVER_POPUP_SUB_TEXT, cure, nextTime,
                      inInjury == MemberBeforeBattle ? "" : steps));
}

Task<bool> ResearchMapUi::AskToLeave(Shared<Question> inQuestion, CancellationToken inToken)
{
    // The start flag covers a resumed sortie as well, and IsReturn tells the two apart: with both
    // set the question is still asked, with only the start flag set the answer is false at once.
    const bool isResumed = IQuestMap::Instance()->MapCommon().Return->IsReturn;
    if (research().IsEventStartOrReturnInitialized && !isResumed)
        co_return false;
    co_return co_await CommonResearchPartyMapUi::AskToLeave(inQuestion, inToken);
}

std::string ResearchMapUi::ShortcutQuestion(std::string_view inItemName) const
{
    return Format(Terms::RESEARCH_SHORTCUT_POPUP, inItemName);
}

// ---- Going on.

Task<bool> ResearchMapUi::ShowContinueWarningProcess(CancellationToken inToken)
{
    // True means going on. Without a serious injury the base class, which does the asking, isn't
    // reached at all.
    if (!IsPartySeriousInjured())
        co_return true;
    co_return co_await CommonResearchPartyMapUi::ShowContinueWarningProcess(std::move(inToken));
}

// The recovery popup is opened through QuestMapBase, so its state has to be asked for there
// besides the base class's own popups.
bool ResearchMapUi::HasOpenPopup() const
{
    return CommonResearchPartyMapUi::HasOpenPopup() || QuestMapBase::Instance()->IsSwordRecoverPopupOpen();
}

}
