/*
 * Stands between the sparrow's slot and the walk's services: it plays the sounds, sends the hatch
 * and rehatch requests, opens the popups and works out the button's mode. Services are fetched
 * from the locator at each use, and the companion is asked for through SparrowData() when it is
 * needed. Each task joins the caller's token with one of its own, which Dispose cancels.
 */
#include "Scripts/Scenes/Walk/Sparrow/TopUISparrowModel.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Common/WalkCommonPopup.h"
#include "Scripts/Scenes/Walk/Sparrow/WalkHatchResultPopup.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

void TopUISparrowModel::Dispose()
{
    // Cancelled first, so that a load still running is told to stop before the group is let go.
    m_tokenSource.Cancel();
    m_serviceLocator->Get<IWalkSoundPlayer>().UnloadSoundGroup(WalkSoundGroupType::TopSparrow);
}

SparrowButtonMode TopUISparrowModel::GetButtonMode() const
{
    // An egg ready to hatch is held, hence Press. A spent egg takes a click, like a sparrow, and
    // other statuses take no input.
    switch (SparrowData()->Status) {
    case WalkConstants::SparrowStatus::EggHatchable:
        return SparrowButtonMode::Press;
    case WalkConstants::SparrowStatus::Sparrow:
    case WalkConstants::SparrowStatus::EggUnhatchable:
        return SparrowButtonMode::Click;
    default:
        return SparrowButtonMode::Inactive;
    }
}

// The group is let go in Dispose, not with the scope.
Task<> TopUISparrowModel::LoadAsset(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const IWalkSoundPlayer::GroupScope group = co_await m_serviceLocator->Get<IWalkSoundPlayer>().LoadSoundGroup(
        WalkSoundGroupType::TopSparrow, linked.Token());
    // Dismiss keeps the scope from unloading the group when this task ends; the scope may also
    // come back empty.
    if (group)
        group->Dismiss();
}

void TopUISparrowModel::PlaySparrowSe(WalkSeType inType)
{
    const Ref<SimpleAudioComponent> sound = m_serviceLocator->Get<IWalkSoundPlayer>().PlaySE(inType);
    // The pressing sound is the one StopEggPressingSe cuts short, so its handle alone is kept.
    if (inType == WalkSeType::EggPressing)
        m_simpleAudio = sound;
}

void TopUISparrowModel::StopEggPressingSe()
{
    // Clears the handle as it takes it, so a second call does nothing.
    if (const Ref<SimpleAudioComponent> sound = std::exchange(m_simpleAudio, nullptr))
        sound->Stop();
}

bool TopUISparrowModel::CanPlaySe(WalkSeType inType) const
{
    // A landing is silent while a popup is open; for other types the answer is true without asking
    // the popup manager.
    return inType != WalkSeType::EggSparrowJumpLanding || !m_serviceLocator->Get<IPopupManager>().HasPopup();
}

Task<WalkHatchApi> TopUISparrowModel::Hatch(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    co_return co_await m_serviceLocator->Get<IWalkModel>().SendHatch(linked.Token());
}

Task<WalkRehatchableAPI> TopUISparrowModel::SendRehatchable(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // The item id is the companion's at the moment of the request.
    co_return co_await m_serviceLocator->Get<IWalkModel>().SendRehatchable(SparrowData()->Item.ItemId, linked.Token());
}

RehatchableItemResult TopUISparrowModel::CheckRehatchableResponse(const WalkRehatchableAPI& inResponse)
{
    switch (inResponse.result) {
    case RehatchableResult::Success:
        return RehatchableItemResult::Success;
    case RehatchableResult::FailedDateChange:
        return RehatchableItemResult::DateChange;
    }
    // Results not named above end here, so the caller gets a definite answer for each.
    return RehatchableItemResult::Failure;
}

Task<WalkItemUsePopup::Result> TopUISparrowModel::OpenRehatchableItemPopup(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // A copy, so that type, id and number come from one reading of the companion.
    const SparrowItemData item = SparrowData()->Item;
    co_return co_await WalkItemUsePopup::Ask({m_serviceLocator, item.ItemType, item.ItemId, item.ItemNum},
                                             linked.Token());
}

Task<bool> TopUISparrowModel::OpenHatchConfirmPopup(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // The answer goes back to checkExecuteHatch, where true lets the hatch begin.
    co_return co_await WalkCommonPopup::Ask(m_serviceLocator, Terms::HATCH_CONFIRM_POPUP_TITLE,
                                            Terms::HATCH_CONFIRM_POPUP_MESSAGE, WalkCommonPopup::ButtonType::YesNo,
                                            linked.Token());
}

// Nobody asks for it: a hatched sparrow shows itself in the top bar.
Task<> TopUISparrowModel::OpenHatchResultPopup(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const auto popup =
        co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::SPARROW_HATCH_RESULT, linked.Token());
    // The popup is given its services before it opens.
    popup->Initialize(m_serviceLocator);
    // The id is read once the popup exists, not when the task starts.
    co_await popup->Open(SparrowData()->SparrowId, linked.Token());
}

Task<> TopUISparrowModel::PlayTutorial(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // The hatch waits for this before it gives the button back.
    co_await m_serviceLocator->Get<IWalkModel>().PlayTutorial(GuideNo::WALK_SPARROW, linked.Token());
}

}
