#include "Scripts/Story/AdvLeaveSwordSelect.h"

#include "Scripts/Api/Repository/HomeApiRepository.h"
#include "Scripts/Api/Repository/Records/HomeApi.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/KiwameManager.h"
#include "Scripts/Common/PlayerState/UserItemDataManager.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Popups/ScrollEffectAnimation.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/Widgets/Items/BeforeAfterAmountData.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"

namespace Morvek {

namespace {

constexpr std::array TRAVEL_ITEM_IDS {18, 19, 20}; // a journey takes one of each
constexpr int ITEM_COST = 1;

Task<bool> ask(int inSwordId, CancellationToken inToken)
{
    const std::string name(SwordMasterTable::GetData(inSwordId)->Name);
    CommonPopupData question(name, Format(LocalizationKeys::ADV::LEAVE::POPUP, name), CommonPopupType::YesNo);
    for (const int itemId : TRAVEL_ITEM_IDS) {
        const ItemIconAmountData item(itemId, ITEM_COST, false);
        const BeforeAfterAmountData& amount = item.BeforeAfterAmountData;
        if (amount.IsEnough)
            question.AppendText(Format("{}  {} → {}", item.Name, amount.Before, amount.After));
        else
            question.AppendWarningText(Format("{}  {}", item.Name, amount.Before));
    }
    return CommonPopupManager::Instance()->Ask(std::move(question), std::move(inToken));
}

}

Task<> AdvLeaveSwordSelectData::Play(CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    scenes->ForceUnlockWallMask(); // whoever plays the story may still hold it
    if (scenes->IsBlackScreen())
        co_await scenes->StartFade(SceneFadeType::In, MorvekSceneManager::FADE_SPEED_SLOW)->WaitForDone(inToken);
    const bool isLeave = co_await ask(SwordId, inToken);

    const HomeLeaveApi reply = co_await HomeApiRepository::Leave(SerialId, isLeave, inToken);
    UserItemDataManager::SetItemNums(reply.item);
    if (reply.evolution)
        KiwameManager::SetInfo(*reply.evolution);
    if (isLeave) {
        KiwameManager::ClearLeaveData();
        co_await ScrollEffectAnimation::Play(
            Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Composition,
                                                 ScrollEffectConstants::SituationType::Start),
            inToken);
    }
    co_await scenes->StartFade(SceneFadeType::OutToLoading, MorvekSceneManager::FADE_SPEED_SLOW)->WaitForDone(inToken);
}

}
