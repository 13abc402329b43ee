/*
 * Slides a party sword in, shows a message and slides the sword out again. The two scenes here
 * differ in what comes between: a timed text about a find, or a sword's voiced line. Both keep the
 * message window controllable only while the message is up. slideOut moves the sword on from where
 * slideIn left it, so it has to come second.
 */
#include "Scripts/Story/QuestMap/AdvPartySword.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

VIEW(AdvPartySword)
VIEW(AdvGetResource)
VIEW(AdvInjuryWarning)

void AdvPartySword::addSlidingSword(AssetList& ioAssetList, int inSwordId, bool inIsInjured)
{
    addSword(ioAssetList, inSwordId, inIsInjured ? SwordData::SPRITE_TALK_INJURY : SwordData::SPRITE_TALK_NORMAL,
             m_swordImage);
}

// It comes to rest a quarter of the screen left of its template's place.
Task<> AdvPartySword::slideIn(CancellationToken inToken)
{
    // No sword was added if the find had none; slideIn and slideOut then return an empty task.
    if (!m_swordImage)
        return {};
    // With a reference width of 1000 the sword starts 1250 left of its template's place and slides
    // 1000 to the right, to rest at -250. slideOut takes it back to -1250.
    TransformExtensions::AddLocalPosX(m_swordImage->GetTransform(), -1.25f * referenceWidth());
    return slide(*m_swordImage, referenceWidth(), SWORD_MOVE_DURATION, Ease::OutQuad, std::move(inToken));
}

Task<> AdvPartySword::slideOut(CancellationToken inToken)
{
    if (!m_swordImage)
        return {};
    return slide(*m_swordImage, -referenceWidth(), SWORD_MOVE_DURATION, Ease::InQuad, std::move(inToken));
}

// ---- What was found.

const ComponentType& AdvGetResourceData::SceneType() const { return AdvGetResource::StaticType(); }

void AdvGetResource::SetAssetLoad(AssetList& ioAssetList)
{
    const auto& found = data<AdvGetResourceData>();
    addWindow(ioAssetList, MessageWindowType::Common, m_commonWindow);
    // Without a positive id no picture is requested, and the message is shown alone.
    if (found.SwordId > 0)
        addSlidingSword(ioAssetList, found.SwordId, found.IsInjured);
}

Task<> AdvGetResource::PlayAdv(CancellationToken inToken)
{
    // Keeps the window unseen while the sword slides in.
    m_commonWindow->CanvasGroup().SetAlpha(0);
    co_await slideIn(inToken);
    m_commonWindow->SetMessageText(data<AdvGetResourceData>().ResourceMessage);
    m_advHandler->SetControllableMessageWindow(true);
    // One awaited sequence, so the message goes by itself after MESSAGE_SHOW_DURATION at full
    // alpha, and the sword leaves only when it is gone.
    co_await Tweens::MakeSequence()
        ->Append(m_commonWindow->Fade(1, WINDOW_FADE_DURATION))
        ->AppendInterval(MESSAGE_SHOW_DURATION)
        ->Append(m_commonWindow->Fade(0, WINDOW_FADE_DURATION))
        ->Wait(inToken);
    m_advHandler->SetControllableMessageWindow(false);
    co_await slideOut(inToken);
}

// ---- The warning.

AdvInjuryWarningData::AdvInjuryWarningData(const SwordBaseData& inSwordData, Action inOnCompleteAction,
                                           Action inOnPreAction)
    : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), SwordId(inSwordData.SwordId),
      Name(inSwordData.Name),
      IsInjured(inSwordData.Hp > 0 && SwordData::CheckIsMediumInjuryOrMore(inSwordData.Hp, inSwordData.HpMax))
{
}

const ComponentType& AdvInjuryWarningData::SceneType() const { return AdvInjuryWarning::StaticType(); }

void AdvInjuryWarning::SetAssetLoad(AssetList& ioAssetList)
{
    const auto& sword = data<AdvInjuryWarningData>();
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
    m_line.AddAssetLoad(ioAssetList, VoicePathUtil::QUESTMAP, sword.SwordId, VoiceCategory::SALLY_INJURY_ADV);
    // Set after AddAssetLoad, so that the name from the sword's own data is the one that stays.
    m_line.Name = sword.Name;
    // IsInjured asks for Hp above 0 as well as a medium injury, so a sword at 0 Hp comes with its
    // normal picture.
    addSlidingSword(ioAssetList, sword.SwordId, sword.IsInjured);
}

Task<> AdvInjuryWarning::PlayAdv(CancellationToken inToken)
{
    m_swordMessageWindow->CanvasGroup().SetAlpha(0);
    co_await slideIn(inToken);
    m_advHandler->SetControllableMessageWindow(true);
    co_await m_swordMessageWindow->Fade(1, WINDOW_FADE_DURATION)->Wait(inToken);
    // Text and voice begin only when the window is fully visible, and the window fades only when
    // they are done or skipped.
    co_await waitForSkippableMessageAndVoice(m_swordMessageWindow, m_line, inToken);
    co_await m_swordMessageWindow->Fade(0, WINDOW_FADE_DURATION)->Wait(inToken);
    m_advHandler->SetControllableMessageWindow(false);
    co_await slideOut(inToken);
}

}
