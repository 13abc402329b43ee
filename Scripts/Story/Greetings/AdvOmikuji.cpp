/*
 * Runs a login draw in which the player picks a slip and the server's reply decides its rank.
 * invite waits for the choice, handed over by the click callback in m_selectOmikujiIndex, and
 * PlayAdv sends it to the server. loadPresents then readies the icons and the message that
 * showPresents needs, before openSlips reveals the ranks. The rank selects the slip's picture, the
 * sound and the spoken line.
 */
#include "Scripts/Story/Greetings/AdvOmikuji.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Random.h"
#include "Scripts/Api/Repository/Account/LoginApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Records/Account/LoginEventBonusApi.h"
#include "Scripts/Story/Omikuji/OmikujiContentsScript.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/StoryAssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvOmikuji)

const ComponentType& AdvOmikujiData::SceneType() const { return AdvOmikuji::StaticType(); }

namespace {

namespace Terms = LocalizationKeys::ADV::OMIKUJI;

constexpr int BGM_ID = 2;
constexpr int INVITING_NOTICE = 1;
constexpr float SWORD_FADE_DURATION = 0.25f, WINDOW_FADE_DURATION = 0.25f;

}

void AdvOmikuji::SetAssetLoad(AssetList& ioAssetList)
{
    const int swordId = data<AdvOmikujiData>().SwordId;
    ioAssetList.emplace_back(AssetPathUtil::GetBGMPath(BGM_ID), m_bgmClip);
    addPiece(ioAssetList, GetAdvPrefabPath(AssetData::Adv::Omikuji::OMIKUJI_PREFAB),
             &AdvHandler::PostCharactersContentGO, m_contentsScript);
    const std::array foxLines {Terms::FOX_START, Terms::FOX_DAIKICHI, Terms::FOX_CHUKICHI, Terms::FOX_SHOKICHI};
    for (size_t line = 0; line < m_lines.size(); ++line) {
        if (swordId == 0)
            m_lines[line] = {.Name = Terms::NAVI_NAME, .Message = foxLines[line]};
        else
            m_lines[line].AddAssetLoad(ioAssetList, VoicePathUtil::OMIKUJI, swordId,
                                       VoiceCategory::OMIKUJI_START + int(line));
    }
    if (swordId != 0)
        addSword(ioAssetList, swordId, "Normal", m_charImage);
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
    addWindow(ioAssetList, MessageWindowType::LargeMessage, m_messageWindow);
    ioAssetList.emplace_back("Morvek/Sounds/SE/Produce/Jingle_OpenSound.wav", m_openSE);
    // The slots follow the ranks: rank 0 plays Battle_Victory, rank 2 Battle_Defeat.
    for (size_t rank = 0; const char* name : {"Victory", "NarrowVictory", "Defeat"})
        ioAssetList.emplace_back(Format("Morvek/Sounds/SE/QuestResult/Battle_{}.wav", name), m_rankSEs[rank++]);
}

Task<> AdvOmikuji::PlayAdv(CancellationToken inToken)
{
    const int chosen = co_await invite(inToken);
    const LoginEventBonusApi reply = co_await LoginApiRepository::EventBonus(chosen, inToken);
    LocalNotificationManager::Cancel(LocalNotificationManager::Category::LOGIN, INVITING_NOTICE);
    // The reply counts from 1, so a result of 2 is rank 1. A result outside the ranks skips slips
    // and presents and goes straight to the fade out.
    if (const int rank = reply.result - 1; rank >= OMIKUJI_DAIKICHI && rank <= OMIKUJI_SHOKICHI) {
        co_await loadPresents(reply.reward, inToken);
        co_await hideLine(inToken);
        co_await openSlips(chosen, rank, inToken);
        co_await say(m_lines[size_t(1 + rank)], inToken);
        m_advHandler->SetNextMessageButtonActive(true);
        co_await waitForOnClick(inToken);
        co_await Tweens::Fade(*m_contentsScript->CardsCanvasGroup, 0, 0.43f)->Wait(inToken);
        co_await hideLine(inToken);
        co_await showPresents(inToken);
    }
    co_await fadeScreen(SceneFadeType::Out, FadeTime(), inToken);
    MorvekSoundManager::StopAll();
    co_await Delay(1, inToken);
}

Task<int> AdvOmikuji::invite(CancellationToken inToken)
{
    MorvekSoundManager::PlayBgm(m_bgmClip);
    // The first click wins: after 2, a click on 0 still leaves 2. Clicks during the invitation are
    // stored as well, which is why the value is reset before the wait.
    m_contentsScript->Initialize([this](int index) { m_selectOmikujiIndex = m_selectOmikujiIndex.value_or(index); });
    // With no sword loaded the fox from the prefab takes its place, so that the entrance and say
    // work on one image either way.
    if (!m_charImage) {
        m_charImage = m_contentsScript->FoxImage;
        m_charImage->GetGameObject().SetParent(&m_advHandler->CharactersGO());
        m_charImage->GetGameObject().SetActive(true);
    }
    m_charImage->SetAlpha(0);
    m_swordMessageWindow->CanvasGroup().SetAlpha(0);
    m_messageWindow->CanvasGroup().SetAlpha(0);
    m_messageWindow->GetGameObject().SetActive(false);
    m_advHandler->SetControllableMessageWindow(false);

    co_await Delay(0.91, inToken);
    RectTransform& place = m_charImage->GetRectTransform();
    // The image has alpha 0 here, so its jump of 1136 units to the right goes unseen.
    place.SetAnchoredPosition(place.AnchoredPosition() + Vec2(1136, 0));
    co_await WhenAll({Tweens::Fade(*m_charImage, 1, 0.42f)->Wait(inToken),
                      slide(*m_charImage, -836, 0.42f, Ease::OutQuad, inToken)});
    co_await Tweens::Fade(*m_contentsScript->CardsCanvasGroup, 1, 0.4f)->Wait(inToken);
    m_advHandler->SetNextMessageButtonActive(false);
    co_await say(m_lines[0], inToken);

    // A line without voice has turned the button on again in say.
    m_advHandler->SetNextMessageButtonActive(false); // it would cover the slips
    m_advHandler->SetControllableMessageWindow(true);
    m_selectOmikujiIndex.reset(); // only now do the slips count
    co_await WaitUntil([this] { return m_selectOmikujiIndex.has_value(); }, inToken);
    m_advHandler->SetControllableMessageWindow(false);
    co_return *m_selectOmikujiIndex;
}

// Must finish before showPresents, which needs the icons and the message set here. The list is
// taken by value, as it is read again after the load.
Task<> AdvOmikuji::loadPresents(std::vector<RItemAmount> inPresents, CancellationToken inToken)
{
    const Ref<CommonItemManager> items = CommonItemManager::Instance();
    AssetList icons;
    items->AddRewardBundles(icons, inPresents, SizeCategory::L);
    if (!icons.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(icons), inToken);

    std::string names;
    for (int index = 0; const auto& [type, id, count] : inPresents) {
        m_contentsScript->SetPresentIcon(index++, int(inPresents.size()),
                                         items->GetItemSprite(id, type, SizeCategory::L));
        LocalizeStringUtil::AppendToList(names, items->GetItemName(id, type));
    }
    m_itemMessage = Format(Terms::ITEM_MESSAGE, names);
}

// The other two slips show the other two ranks, in either order.
Task<> AdvOmikuji::openSlips(int inChosen, int inRank, CancellationToken inToken)
{
    // The step must be 1 or 2, since 3 would give all slips the same rank. With slip 1 chosen,
    // rank 0 and step 2, slip 1 shows 0, slip 2 shows 2, and slip 0 shows (0 + 4) % 3 = 1.
    const int step = Random::Range(1, int(RANK_COUNT));
    for (int offset = 0; offset < RANK_COUNT; ++offset)
        m_contentsScript->SetResultTexture((inChosen + offset) % RANK_COUNT, (inRank + offset * step) % RANK_COUNT);

    MorvekSoundManager::StopBgm();
    MorvekSoundManager::PlaySe(m_openSE);
    co_await m_contentsScript->OmikujiCardScriptList[size_t(inChosen)]->PlaySelectOmikuji(inToken);
    MorvekSoundManager::PlaySe(m_rankSEs[size_t(inRank)]);
    // The other slips open side by side and are not awaited; the 2.2 seconds below are all that
    // hold back the music and the line for the rank. IsOpened leaves out the chosen slip, whose
    // opening has been awaited.
    for (const Ref<OmikujiCardScript>& card : m_contentsScript->OmikujiCardScriptList) {
        if (!card->IsOpened)
            card->PlayNonSelectOmikuji(inToken).Forget();
    }
    co_await Delay(2.2, inToken);
    MorvekSoundManager::PlayBgm(m_bgmClip);
}

Task<> AdvOmikuji::showPresents(CancellationToken inToken)
{
    co_await Tweens::Fade(*m_contentsScript->PresentCanvasGroup, 1, 0.93f)->Wait(inToken);
    // The icons are switched on while the white mask is still up, and its fade then uncovers them.
    m_contentsScript->PresentIconsListGO->SetActive(true);
    co_await Tweens::Fade(*m_contentsScript->PresentWhiteMaskCanvasGroup, 0, 0.43f)->Wait(inToken);
    m_messageWindow->GetGameObject().SetActive(true);
    co_await m_messageWindow->Fade(1, WINDOW_FADE_DURATION)->Wait(inToken);
    m_advHandler->SetNextMessageButtonActive(true);
    co_await waitForSkippableMessage(m_messageWindow, m_itemMessage, inToken);
    co_await waitForOnClick(inToken);
}

// A voiced line is left to the voice. Without one, or with voices switched off, the player gets
// the button to move on; the fox's lines go this way.
Task<> AdvOmikuji::say(SwordLine inLine, CancellationToken inToken)
{
    co_await Tweens::Fade(*m_charImage, 1, SWORD_FADE_DURATION)->Wait(inToken);
    co_await m_swordMessageWindow->Fade(1, WINDOW_FADE_DURATION)->Wait(inToken);
    if (inLine.Voice && MorvekSoundManager::IsVoiceEnabled()) {
        co_await waitForPlayingVoiceSwordMessage(m_swordMessageWindow, inLine, inToken);
        co_return;
    }
    m_advHandler->SetNextMessageButtonActive(true);
    co_await waitForSkippableSwordMessage(m_swordMessageWindow, inLine, inToken);
}

Task<> AdvOmikuji::hideLine(CancellationToken inToken)
{
    co_await m_swordMessageWindow->Fade(0, WINDOW_FADE_DURATION)->Wait(inToken);
    // Reset waits for the fade, so that the words do not vanish from a window still in sight.
    m_swordMessageWindow->Reset();
}

}
