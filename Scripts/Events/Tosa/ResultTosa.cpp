/*
 * Presents what a survey battle has brought: a notice that the sword waits elsewhere or a scene
 * for it, followed by the shared rewards. The final result passes this event's prefab to the
 * shared boss sequence.
 */
#include "Scripts/Events/Tosa/ResultTosa.h"

#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/Events/Tosa/TosaData.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/System/AssetBundleManager/Paths/EventAssetData.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

TosaData& ResultTosa::tosa() const { return dynamic_cast<TosaData&>(research()); }

Task<> ResultTosa::PlayReward(CancellationToken inToken)
{
    // Cancelled by the caller or by the disposal of this result, whichever comes first.
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    // The gift box goes first: even with a ViewSwordId above 0, no scene is played then.
    if (tosa().IsInGiftBox)
        co_await RewardReceivePopupUtil::TellWhereSwordWaits(linked.Token());
    else if (tosa().ViewSwordId > 0)
        co_await presentSword(tosa().ViewSwordId, linked.Token());
    co_await ResultResearch::PlayReward(linked.Token());
}

Task<> ResultTosa::presentSword(int inSwordId, CancellationToken inToken)
{
    const SwordMaster* const row = SwordMasterTable::GetData(inSwordId);
    // An id without a master row only skips the scene; PlayReward still goes on to the shared
    // rewards.
    if (!row)
        co_return;
    const BgmVolumeChangeScope quiet(inToken);
    MorvekSoundManager::StopAllVoices();
    co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(row->BaseId, false), inToken);
}

Task<> ResultTosa::playFinalResult(CancellationToken inToken)
{
    return playBossFinalResult(std::string(AssetData::Event::Major::Research::Tosa::FINAL_RESULT_PREFAB_PATH),
                               std::move(inToken));
}

}
