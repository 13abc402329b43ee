#include "Scripts/Events/Research/ResearchMapUi.h"

#include "Scripts/Battle/Members/MemberStatus.h"
#include "Scripts/Battle/Members/MemberStatusList.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/Sortie/ConfPartyStatusDataManager.h"
#include "Scripts/Common/PlayerState/Sortie/SwordInfo.h"
#include "Scripts/Common/System/AssetBundleManager/Asset.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/Scenes/QuestMapOld/QuestMapBase.h"

namespace Morvek {

VIEW(ResearchMapUi, m_partyMemberStatusListClass)

namespace {

namespace Words = LocalizationKeys::EVENT::COMMON;
using enum ResearchCommonPopup::ContentType;

const std::string& goHome() { return LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT; }

}

// ---- The party.

void ResearchMapUi::setMemberAssetLoad(std::vector<Asset>& ioAssetList) { MemberStatus::SetAssetLoad(ioAssetList); }

void ResearchMapUi::showMembers()
{
    m_partyMemberStatusListClass->SetPartyMemberInfo(ConfPartyStatusDataManager::GetPartySwordData(partyIndex() + 1));
}

Task<> ResearchMapUi::openRecovery(CancellationToken inToken)
{
    return QuestMapBase::Instance()->SetSwordRecoverPopup(std::move(inToken));
}

// ---- Its questions.

std::string ResearchMapUi::restartStage() const
{
    return research().GetProgressStatusName(research().GetReStartProgressStatus());
}

std::string ResearchMapUi::diceQuestion() const
{
    const bool isAsked = IsSelectActionUiActive || research().IsEventStartOrReturnInitialized;
    return isAsked ? Words::RESEARCH_DICE_ITEM_POPUP : Words::RESEARCH_NO_ACTION_POPUP;
}

Shared<ResearchCommonPopup::Arguments> ResearchMapUi::GoingHomeQuestion() const
{
    if (research().IsInterrupt)
        return ResearchCommonPopup::MakeQuestion(
            goHome(), Words::RESEARCH_RETURN_POINT_POPUP_MAIN, goHome(),
            {{Format(Words::RESEARCH_FORWARD_CONFIRM_RETURNPOINT_SUB_TEXT, restartStage()), BlueWarning}});
    return ResearchCommonPopup::MakeQuestion(goHome(),
                                             Words::RESEARCH_RETURN_POPUP_SUB_YES_RETURN.Text()
                                                 + Format(Words::RESEARCH_RETURN_POPUP_SUB, restartStage()),
                                             goHome(), {{Words::RESEARCH_NO_ACTION_PS.Text(), RedWarning}});
}

Task<bool> ResearchMapUi::AskToLeave(Shared<Question> inQuestion, CancellationToken inToken)
{
    const bool isResumed = QuestMapBase::Instance()->MapCommon().Return->IsReturn;
    if (research().IsEventStartOrReturnInitialized && !isResumed)
        co_return false;
    co_return co_await ResearchCommonPopup::Ask(inQuestion, inToken);
}

Shared<ResearchCommonPopup::Arguments> ResearchMapUi::recoverQuestion(Shared<Question> inQuestion) const
{
    const ConsumableMaster* const cure = ConsumableMasterTable::GetData(research().RecoverItem->ItemId);
    if (!cure)
        return inQuestion;
    const TermKey& steps = research().IsInterrupt ? Words::RESEARCH_INTERRUPT_PS : Words::RESEARCH_NO_ACTION_PS;
    return ResearchCommonPopup::MakeQuestion(
        LocalizationKeys::RESEARCH::COMMON::RECOVER_WARNING_TITLE,
        Format(IsLeaderInjured() ? Words::RESEARCH_AFTER_BATTLE_RECOVER_POPUP_MAIN
                                 : Words::RESEARCH_INJURY_RECOVER_POPUP_TEXT,
               cure->Name),
        LocalizationKeys::SCENE::QUESTMAP::HEALING_TEXT,
        {{Format(Words::RESEARCH_AFTER_BATTLE_RECOVER_POPUP_SUB, cure->Name, restartStage(), steps.Text()),
          RedWarning}});
}

}
