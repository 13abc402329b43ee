/*
 * Plays one voiced line of the star festival in two steps: loading registers the voice and its
 * window only if there is a line to speak, and playback takes the window's presence as the sign of
 * that.
 */
#include "Scripts/Story/Greetings/AdvTanabataFurniture.h"

#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

VIEW(AdvTanabataFurniture)

const ComponentType& AdvTanabataFurnitureData::SceneType() const { return AdvTanabataFurniture::StaticType(); }

void AdvTanabataFurniture::SetAssetLoad(AssetList& ioAssetList)
{
    const Maybe<RVoice>& voice = data<AdvTanabataFurnitureData>().TanabataVoiceApi;
    // Returning before addWindow leaves m_swordMessageWindow null, which is what PlayAdv tests.
    if (!voice || !SwordData::CheckVoiceExistInMaster(voice->sword_id, VoiceCategory::TANZAKU_SELECT, 1))
        return;
    m_line.AddAssetLoad(ioAssetList, VoicePathUtil::TANABATA, voice->sword_id, VoiceCategory::TANZAKU_SELECT);
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
}

Task<> AdvTanabataFurniture::PlayAdv(CancellationToken inToken)
{
    co_await fadeScreen(SceneFadeType::In, 0.1f, inToken);
    if (m_swordMessageWindow)
        co_await waitForSkippableMessageAndVoice(m_swordMessageWindow, m_line, inToken);
}

}
