/*
 * Shows a sword's figure with a message and a sound until the player taps. SetAssetLoad only
 * queues the figure and the sound, so the caller must let that load finish before Play. Initialize
 * sets the message and belongs before the screen is uncovered. Play ends with the tap and leaves
 * the removal of the component to its caller.
 */
#include "Scripts/Events/Hanabi/HanabiCompleteResult.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(HanabiCompleteResult, m_swordContentGO, m_screenButton, m_text)

void HanabiCompleteResult::SetAssetLoad(std::vector<Asset>& ioAssetList, int inSwordId)
{
    // The lambda looks up the parent object when it is called and holds this, so the component
    // must outlive the load.
    SwordFigure::AddAssetLoad(
        ioAssetList, inSwordId, "Normal", [this]() -> GameObject& { return *m_swordContentGO; }, [](Image&) {});
    ioAssetList.emplace_back(AssetPathUtil::GetSEWavPath(AssetData::Battle::QuestReward::CLEAR_SE_PATH), m_clearSE);
}

void HanabiCompleteResult::Initialize(const std::string& inMessage) { m_text->SetText(inMessage); }

// The sound is heard out before a tap counts.
Task<> HanabiCompleteResult::Play(CancellationToken inToken)
{
    MorvekSoundManager::PlaySe(m_clearSE);
    co_await MorvekSoundManager::WaitUntilStoppedAllSe(inToken);
    co_await m_screenButton->WaitForClick(inToken);
}

}
