/*
 * Plays the talk of two swords about a duty, either when they set out or when they report.
 * SetAssetLoad must run first: it fills m_speakers, m_serifDataList and the panels that PlayAdv
 * then uses. PlayAdv places both swords outside the picture, fades in, and talk goes through the
 * lines one by one, with enter bringing in a speaker when needed. A report goes on to showResult
 * before the last fade.
 */
#include "Scripts/Story/Duty/AdvDuty.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Common/Adv/Records/AdvDutyData.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Story/Duty/AdvDutyStatusPanel.h"
#include "Scripts/Story/Duty/AdvDutyTypePanel.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/OptionalAsset.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvDuty)

const ComponentType& AdvDutyData::SceneType() const { return AdvDuty::StaticType(); }

namespace {

constexpr float PANEL_DURATION = 1;
constexpr float SWORD_MOVE_DURATION = 1;
constexpr float WINDOW_FADE_DURATION = 0.5f;

// What differs between the duties: the voice categories for setting out and reporting, the title
// on the panel and the pose of both swords.
struct DutyLook {
    int startVoice, endVoice;
    TermKey title;
    const char* pose;
};

// By duty type, from 1.
constexpr std::array<DutyLook, 3> DUTY_LOOKS {{
    {VoiceCategory::WORK_HORCE_START, VoiceCategory::WORK_HORCE_END, LocalizationKeys::SCENE::DUTY::MAIN_HORSE_TITLE,
     SwordData::SPRITE_TALK_WORK},
    {VoiceCategory::WORK_FIELD_START, VoiceCategory::WORK_FIELD_END, LocalizationKeys::SCENE::DUTY::MAIN_FIELD_TITLE,
     SwordData::SPRITE_TALK_WORK},
    {VoiceCategory::WORK_BOUT_START, VoiceCategory::WORK_BOUT_END, LocalizationKeys::SCENE::DUTY::MAIN_SPAR_TITLE,
     SwordData::SPRITE_TALK_NORMAL},
}};

// Type 1 gives index 0. A type of 0 wraps round to a huge index, so at() throws for it just as it
// does for 4.
const DutyLook& lookOf(const AdvDutyData& inDuty) { return DUTY_LOOKS.at(size_t(inDuty.Type) - 1); }

}

bool AdvDuty::IsAfterFadeIn() const { return !data<AdvDutyData>().IsStart; }

void AdvDuty::SetAssetLoad(AssetList& ioAssetList)
{
    const auto& duty = data<AdvDutyData>();
    addRoom(ioAssetList);
    addPiece(ioAssetList, GetAdvPrefabPath("AdvEffects/Duty/AdvDutyTypePanel"), &AdvHandler::PostCharactersContentGO,
             m_typePanel);
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
    // This has to come before the loop and addLines, which take the sword ids from here. The
    // images are loaded into these same elements, so the array must not be filled anew afterwards.
    m_speakers = {{{duty.LeftSword.sword_id, -1}, {duty.RightSword.sword_id, 1}}};
    for (Speaker& speaker : m_speakers)
        addSword(ioAssetList, speaker.SwordId, lookOf(duty).pose, speaker.Image);
    addLines(ioAssetList);
    // Setting out has no results yet, so m_statusPanel stays empty and PlayAdv must not reach
    // showResult.
    if (duty.IsStart)
        return;
    AdvDutyStatusPanel::AddAssetLoad(ioAssetList, duty.DutyCompleteApi, parentOn(&AdvHandler::PostMessageContentGO),
                                     m_statusPanel);
}

// A special line whose voice file doesn't exist is silent.
void AdvDuty::addLines(AssetList& ioAssetList)
{
    const auto& duty = data<AdvDutyData>();
    // If the vector grew past this room, its lines would move and the pending loads would write to
    // their old places.
    m_serifDataList.reserve(std::max(duty.SerifList.size(), m_speakers.size())); // voices are written into them later
    // An ordinary talk has one line for each speaker, the left one first, picked by voice category
    // alone.
    if (!duty.IsSpecial()) {
        const int category = duty.IsStart ? lookOf(duty).startVoice : lookOf(duty).endVoice;
        for (const Speaker& speaker : m_speakers)
            m_serifDataList.emplace_back().AddAssetLoad(ioAssetList, VoicePathUtil::DUTY, speaker.SwordId, category);
    }
    for (const auto& [swordId, message, fileName] : duty.SerifList) {
        SwordLine& line =
            m_serifDataList.emplace_back(swordId, SwordLine::NameOf(swordId),
                                         StringUtil::ConvertSpecialCode(StringUtil::ConvertNewlineFromMaster(message)));
        // The voice files are filed under the sword's base id. A sword that the table doesn't know
        // is looked up under its own id.
        const SwordMaster* const sword = SwordMasterTable::GetData(swordId);
        const std::string path =
            VoicePathUtil::GetVoicePathFromFileName(VoicePathUtil::DUTY, sword ? sword->BaseId : swordId, fileName);
        AddIfExists(ioAssetList, Asset(path, line.Voice));
    }
}

Task<> AdvDuty::PlayAdv(CancellationToken inToken)
{
    const bool isStart = data<AdvDutyData>().IsStart;
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    m_typePanel->SetText(lookOf(data<AdvDutyData>()).title);
    m_swordMessageWindow->CanvasGroup().SetAlpha(0); // until somebody speaks
    placeSpeakers();
    co_await fadeScreen(SceneFadeType::In, FadeTime(), inToken);
    co_await m_typePanel->Fade(1, PANEL_DURATION)->Wait(inToken);
    co_await talk(inToken);
    if (!isStart)
        co_await showResult(inToken);
    // Setting out ends in a plain fade, a report in the one that leads to loading.
    co_await fadeScreen(isStart ? SceneFadeType::Out : SceneFadeType::OutToLoading, FadeTime(), inToken);
}

void AdvDuty::placeSpeakers()
{
    for (const Speaker& speaker : m_speakers) {
        SwordFigure::TintForRoom(*speaker.Image);
        // With a width of 1000 the left sword is moved 1250 to the left here, and enter later
        // brings it 1000 back, so it rests 250 left of its first place.
        TransformExtensions::AddLocalPosX(speaker.Image->GetTransform(), speaker.Side * 1.25f * referenceWidth());
    }
    const auto& duty = data<AdvDutyData>();
    // The sword with the higher display_order is drawn over the other, since the last sibling is
    // painted last. With 20 on the left and 10 on the right, the left one is in front; if they are
    // equal, the right one is.
    const bool isLeftInFront = duty.RightSword.display_order < duty.LeftSword.display_order;
    m_speakers[isLeftInFront ? 0 : 1].Image->GetGameObject().SetAsLastSibling();
}

Task<> AdvDuty::talk(CancellationToken inToken)
{
    for (size_t i = 0; i < m_serifDataList.size(); ++i) {
        // The title goes away while the second line begins; the talk doesn't wait for it.
        if (i == 1)
            m_typePanel->Fade(0, PANEL_DURATION);
        co_await enter(m_serifDataList[i].SwordId, inToken);
        m_swordMessageWindow->Reset();
        // The window was made transparent in PlayAdv and is faded in just once, together with the
        // first message.
        if (i == 0)
            m_swordMessageWindow->Fade(1, WINDOW_FADE_DURATION);
        co_await waitForSkippableSwordMessage(m_swordMessageWindow, m_serifDataList[i], inToken);
        co_await waitForOnClick(inToken);
        // A click may come before the voice has ended, and it would otherwise run on into the next
        // line.
        MorvekSoundManager::StopAllVoices();
    }
}

Task<> AdvDuty::enter(int inSwordId, CancellationToken inToken)
{
    for (Speaker& speaker : m_speakers) {
        // The exchange marks the sword as entered in the same step, so its later lines get the
        // empty task below and don't slide it again. The id is compared first, so the other
        // speaker's mark is left alone.
        if (speaker.SwordId == inSwordId && !std::exchange(speaker.HasEntered, true))
            return slide(*speaker.Image, -speaker.Side * referenceWidth(), SWORD_MOVE_DURATION, Ease::OutQuad, inToken);
    }
    return {};
}

Task<> AdvDuty::showResult(CancellationToken inToken)
{
    co_await m_swordMessageWindow->Fade(0, WINDOW_FADE_DURATION)->Wait(inToken);
    // The panel was hidden when it was filled, so it must be switched on before it slides in. The
    // gains play only after it has arrived.
    m_statusPanel->GetGameObject().SetActive(true);
    co_await Tweens::MoveAnchoredY(m_statusPanel->GetRectTransform(), 0, PANEL_DURATION)->Wait(inToken);
    co_await m_statusPanel->StatusUpAnimator(inToken);
    co_await waitForOnClick(inToken);
}

}
