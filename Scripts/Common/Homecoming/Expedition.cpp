/*
 * Looks through the local party slots for a finished expedition, has the server complete it, then
 * plays the scroll and shows the result. The resources are updated after the result, and the
 * screen is lit last.
 */
#include "Scripts/Common/Homecoming/Expedition.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Sorties/ConquestApiRepository.h"
#include "Scripts/Common/Homecoming/ConquestResultPopup.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

Task<> Expedition::ProcessComplete(CancellationToken inToken)
{
    const ConquestSituationManager::Parties& parties = ConquestSituationManager::GetAllSlotData();
    // Only the first match is handled; a second finished party waits for another call.
    const auto finished =
        FindIf(parties, [](const auto& party) { return ConquestSituationManager::predicateOfCompleted(party.second); });
    if (!finished)
        co_return;
    const PartyNumber party(finished->first);
    const ConquestCompleteApi reply = co_await ConquestApiRepository::Complete(party, inToken);
    if (reply.party.IsEmpty())
        co_return;
    co_await ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Expedition,
                                             ScrollEffectConstants::SituationType::Finish, party.Place()),
        inToken);
    co_await ConquestResultPopup::Show(Make<ConquestResultPopupArguments>(reply), inToken);
    // The reply may carry no resources, and then the player's numbers stay as they are.
    if (reply.resource)
        PlayerData::Current().UpdateResourceNum(*reply.resource);
    // The scroll has left the screen dark, so the light must come back here.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
}

}
