/*
 * Runs the scene in which a sword asks to go on its journey: a tutorial if one is due, a yes/no
 * question that lists the cost, the request to the server, and the local update from its reply.
 * Play awaits the two helpers in that order. Both answers are sent to the server, but only a yes
 * clears the leave data and plays the scroll effect. The closing fade-out goes with the record's
 * IsAfterFadeIn = false, which keeps AdvManager from fading in again.
 */
#include "Scripts/Story/AdvLeaveSwordSelect.h"

#include "Scripts/Api/Repository/GuideApiRepository.h"
#include "Scripts/Api/Repository/HomeApiRepository.h"
#include "Scripts/Api/Repository/Records/HomeApi.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/Items/ItemData.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/PlayerState/Swords/KiwameManager.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Popups/Effects/ScrollEffectAnimation.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/Widgets/Items/BeforeAfterAmountData.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/TutorialFoxTextMasterTable.h"

namespace Morvek {

namespace {

// A journey takes one of each.
constexpr std::array TRAVEL_ITEM_IDS {ItemData::LEAVE_ITEM_1, ItemData::LEAVE_ITEM_2, ItemData::LEAVE_ITEM_3};
constexpr int ITEM_COST = 1;
constexpr int TRAINING_GUIDE_NO = 25;

// The fox explains the journey once. It has no window of its own yet: the common dialog shows what it says.
Task<> playTutorial(int inGuideNo, CancellationToken inToken)
{
    // Another guide number ends here, with no dialog and nothing recorded.
    if (inGuideNo != TRAINING_GUIDE_NO)
        co_return;
    std::string text;
    // Joins the messages with a line break between them: "A" and "B" become "A\nB", with no break
    // in front.
    for (const std::string& message : TutorialFoxTextMasterTable::GetFoxTextList("training_1_1"))
        text += (text.empty() ? "" : "\n") + message;
    if (text.empty())
        co_return;
    co_await CommonPopupManager::Instance()->Ask(
        CommonPopupData(LocalizationKeys::COMMON::TITLE::POPUP_ORIENTATION, text, CommonPopupType::Single), inToken);
    // Comes after the dialog, so an explanation that had no text or was broken off by an exception
    // isn't recorded.
    co_await GuideApiRepository::Record(inGuideNo, inToken);
}

// Not a coroutine: it builds the question at once and hands back the dialog's own task. An unknown
// sword therefore throws at the call itself.
Task<bool> ask(int inSwordId, CancellationToken inToken)
{
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    if (!sword)
        throw std::out_of_range(Format("There is no sword {} to leave", inSwordId));
    const std::string name(sword->Name);
    CommonPopupData question(name, Format(LocalizationKeys::ADV::LEAVE::POPUP, name), CommonPopupType::YesNo);
    for (const int itemId : TRAVEL_ITEM_IDS) {
        const ItemIconAmountData item(itemId, ITEM_COST, false);
        const BeforeAfterAmountData& amount = item.BeforeAfterAmountData;
        // A shortage doesn't stop the question. The item gets a warning line with the present
        // amount alone, and the dialog stays a yes/no one.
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
        co_await scenes->Fade(SceneFadeType::In, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
    co_await playTutorial(TutorialGuideNo, inToken);
    const bool isLeave = co_await ask(SwordId, inToken);

    // The server is told the serial id; SwordId only served to look up the name for the question.
    const HomeLeaveApi reply = co_await HomeApiRepository::Leave(SerialId, isLeave, inToken);
    UserItemDataManager::SetItemNums(reply.item);
    // The reply may come without an evolution, and then KiwameManager isn't given a new one.
    if (reply.evolution)
        KiwameManager::SetInfo(*reply.evolution);
    if (isLeave) {
        KiwameManager::ClearLeaveData();
        co_await ScrollEffectAnimation::Play(
            Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Composition,
                                                 ScrollEffectConstants::SituationType::Start),
            inToken);
    }
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
}

}
