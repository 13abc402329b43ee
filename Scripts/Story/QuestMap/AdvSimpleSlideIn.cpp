/*
 * Brings one sword in from the side that the data chooses, lets it speak, and sends it back the
 * same way. SetAssetLoad queues the window, the picture and the voice line, and PlayAdv then runs
 * its steps strictly in turn, each awaited before the next. One sign mirrors the start and both
 * movements.
 */
#include "Scripts/Story/QuestMap/AdvSimpleSlideIn.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvSimpleSlideIn)

const ComponentType& AdvSimpleSlideInData::SceneType() const { return AdvSimpleSlideIn::StaticType(); }

namespace {

// Of a sword that comes from the right.
constexpr float START_X = 1084;
// From the right the sword goes from 1084 to 1084 - 800 = 284; from the left, from -1084 to -284.
constexpr float MOVE_DISTANCE = -800;

}

void AdvSimpleSlideIn::SetAssetLoad(AssetList& ioAssetList)
{
    const auto& speech = data<AdvSimpleSlideInData>();
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
    addSword(ioAssetList, speech.SwordId, SwordData::SPRITE_TALK_NORMAL, m_swordImage);
    m_line.AddAssetLoad(ioAssetList, VoicePathUtil::QUESTMAP, speech.SwordId,
                        VoiceMasterTable::GetData(speech.SwordId, speech.VoiceCategory, speech.VoiceType));
    // Set after AddAssetLoad has prepared the line, so that the override has the last word on the
    // name.
    if (!speech.OverrideName.empty())
        m_line.Name = speech.OverrideName;
}

Task<> AdvSimpleSlideIn::PlayAdv(CancellationToken inToken)
{
    const float side = data<AdvSimpleSlideInData>().IsSlideRight ? 1 : -1;
    m_swordMessageWindow->CanvasGroup().SetAlpha(0);
    // The start must be set before the slide, which is given a distance and no target.
    TransformExtensions::SetLocalPosX(m_swordImage->GetTransform(), side * START_X);

    co_await slide(*m_swordImage, side * MOVE_DISTANCE, SWORD_MOVE_DURATION, Ease::OutQuad, inToken);
    co_await m_swordMessageWindow->Fade(1, WINDOW_FADE_DURATION)->Wait(inToken);
    co_await waitForSkippableSwordMessage(m_swordMessageWindow, m_line, inToken);
    co_await waitForOnClick(inToken);
    // The tap may come before the voice has ended, and the voice should not outlast the window.
    MorvekSoundManager::StopAllVoices();
    co_await m_swordMessageWindow->Fade(0, WINDOW_FADE_DURATION)->Wait(inToken);
    // The opposite sign undoes the entrance: 284 + 800 = 1084 on the right.
    co_await slide(*m_swordImage, -side * MOVE_DISTANCE, SWORD_MOVE_DURATION, Ease::OutQuad, inToken);
}

}
