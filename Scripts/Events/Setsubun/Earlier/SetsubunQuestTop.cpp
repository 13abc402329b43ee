/*
 * Fills the top of the bean throwing with two counts from the event's data and finds the voice
 * that the leader speaks when a sortie starts. Initialize lets the base set itself up first and
 * then writes both texts with the same localized wording.
 */
#include "Scripts/Events/Setsubun/Earlier/SetsubunQuestTop.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

VIEW(SetsubunQuestTop, m_enemyDestroyText, m_enemySoldierDestroyText)

std::string SetsubunQuestTop::orientationLink() const { return std::string(LinkParams::Events::Setsubun); }

void SetsubunQuestTop::Initialize(const Host& inHost)
{
    AbstractNowFieldQuestTop::Initialize(inHost);
    // Without a setsubun part the fallback counts are used, so both texts are written in either
    // case.
    const auto counts = inHost.Event.setsubun.value_or();
    const TermKey& words = LocalizationKeys::EVENT::COMMON::COUNTER_BODY_AMOUNT;
    m_enemyDestroyText->SetText(Format(words, counts.sword_break_count));
    m_enemySoldierDestroyText->SetText(Format(words, counts.equip_break_count));
}

Task<Ref<AudioClip>> SetsubunQuestTop::LoadStartQuestVoice(int inLeaderSwordId, CancellationToken inToken)
{
    const std::string path =
        VoicePathUtil::GetVoicePath(VoicePathUtil::SETSUBUN, inLeaderSwordId, VoiceCategory::SETSUBUN_SALLY, 1);
    // An empty path means that there is no such voice for this sword. The null that is returned
    // tells the caller to do without one.
    if (path.empty())
        co_return nullptr;
    co_return co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(path, inToken);
}

}
