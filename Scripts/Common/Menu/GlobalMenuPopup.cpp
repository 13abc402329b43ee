/*
 * Connects the buttons of the global menu with what they open and keeps its badges up to date. For
 * each menu button, onAwake asks refusalOf whether the entry is locked: a locked one answers with
 * a notice, the others go to enter, which opens a popup or changes the scene. Mission and receive
 * box counts are refreshed by events, while the forge, repair and notice badges are asked for in
 * update. onInitialize runs both refreshes once, so the menu starts with current badges.
 */
#include "Scripts/Common/Menu/GlobalMenuPopup.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/Menu/PossessionPopupArguments.h"
#include "Scripts/Common/Menu/UprightModes.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/WebViewPopupTabReadStatus.h"
#include "Scripts/Widgets/Buttons/MorvekGlobalMenuButton.h"
#include "Scripts/Widgets/Items/NoticeIconView.h"

namespace Morvek {

VIEW(GlobalMenuPopup, m_menuButtonArray, m_orientationButton, m_settingButton, m_portraitButton, m_walkButton,
     m_shopButton, m_forgeNoticeIcon, m_receiveBoxCountIcon, m_missionCountIcon, m_repairNoticeIcon, m_noticeNoticeIcon,
     m_castleText)

namespace {

using Entry = MorvekColorGlobalMenuEnum;

// The entries that lead to a scene. An entry that is neither here nor a case in enter does nothing
// when pressed, so a new one has to be added to one of the two.
constexpr std::pair<Entry, MorvekScene> SCENES[] {
    {Entry::Home, MorvekScene::Home},
    {Entry::Party, MorvekScene::Party},
    {Entry::Organization, MorvekScene::Organization},
    {Entry::Collection, MorvekScene::Collection},
    {Entry::Furniture, MorvekScene::Furniture},
    {Entry::Trade, MorvekScene::Trade},
    {Entry::Exchange, MorvekScene::Exchange},
    {Entry::Enhance, MorvekScene::Enhance},
    {Entry::Repair, MorvekScene::Repair},
    {Entry::Duty, MorvekScene::Duty},
    {Entry::Forge, MorvekScene::Forge},
    {Entry::Produce, MorvekScene::Produce},
    {Entry::QuestTop, MorvekScene::QuestTop},
    {Entry::Conquest, MorvekScene::Conquest},
    {Entry::Practice, MorvekScene::Practice},
    {Entry::Memory, MorvekScene::Memory},
    {Entry::Artifact, MorvekScene::Artifact},
};

// What a locked entry says.
struct Refusal {
    TermKey title, text;
};

// Gives the notice for an entry that is closed to the player, or nothing when it is open. Each
// check concerns a different entry, so their order doesn't matter.
std::optional<Refusal> refusalOf(Entry inEntry)
{
    using namespace LocalizationKeys::POPUP::GLOBALMENU;
    const PlayerData& player = PlayerData::Current();
    if (inEntry == Entry::Trade && !player.IsTradeOpen)
        return Refusal {POPUP_TRADE_TITLE, POPUP_TRADE_TEXT};
    // Closed by language, not by the player's progress.
    if (inEntry == Entry::Exchange && !MorvekLocalizeUtils::IsJapaneseLanguage())
        return Refusal {POPUP_EXCHANGE_TITLE, POPUP_EXCHANGE_TEXT};
    // Needs at least two parties: a max_party of 1 is refused, 2 is let in.
    if (inEntry == Entry::Conquest && player.max_party <= 1)
        return Refusal {POPUP_CONQUEST_TITLE, POPUP_CONQUEST_TEXT};
    if (inEntry == Entry::Artifact && !player.IsArtifactOpen)
        return Refusal {POPUP_ARTIFACT_TITLE, POPUP_ARTIFACT_TEXT};
    return {};
}

void gotoScene(MorvekScene inScene)
{
    // Cleared before the load, so scenes visited before the jump from the menu are no longer in
    // the history.
    MorvekHistoryManager::ClearScene();
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(inScene, {}, true);
}

// As any popup: the menu needs nothing of its class.
Task<> openPopup(AbstractPopupInfo inPopup, Shared<AbstractPopupArguments> inArguments, CancellationToken inToken)
{
    co_await PopupManager::Instance()->Create(IPopupInfo<AbstractPopup> {inPopup}, inArguments, inToken);
}

// Popups hand back their task, so the caller can wait for them; a change of scene is only started
// here and returns an empty task.
Task<> enter(Entry inEntry, CancellationToken inToken)
{
    switch (inEntry) {
    case Entry::ReceiveBox:
        return openPopup(PopupInfoConstants::ReceiveBox::MAIN, {}, inToken);
    case Entry::Mission:
        return openPopup(PopupInfoConstants::Mission::MAIN, {}, inToken);
    // Gets an empty token instead of inToken, so cancelling the button's answer doesn't reach this
    // popup. The two web views below aren't given the token either.
    case Entry::Possession:
        return openPopup(PopupInfoConstants::Possession::POSSESSION, Make<PossessionPopupArguments>(CategoryType::All),
                         {});
    case Entry::Notice:
        return Untyped(WebViewPopupManager::ShowNoticePopup(NoticePage::News));
    case Entry::Information:
        return Untyped(WebViewPopupManager::ShowInformationPopup(InformationPage::Faq));
    default:
        if (const auto found = Find(SCENES, inEntry, &std::pair<Entry, MorvekScene>::first))
            gotoScene(found->second);
        return {};
    }
}

void showCount(NoticeIconView& inBadge, int inCount)
{
    // Leaves the badge alone while the number is the same, because update calls this again and
    // again.
    if (inBadge.Count() != inCount)
        inBadge.SetCount(inCount);
    // Going from 3 to 0 writes the 0 and then hides the badge.
    inBadge.GetGameObject().SetActive(inCount > 0);
}

}

void GlobalMenuPopup::onAwake()
{
    m_castleText->SetText(PlayerData::Current().CastleName);
    m_orientationButton->SetLink(LinkParams::GlobalMenu::WhatYouCanDo);
    for (const Ref<MorvekGlobalMenuButton>& button : m_menuButtonArray) {
        const Entry entry = button->GlobalMenuTypeEnum();
        // The refusal is worked out once, here, and kept in the handler. What changes later in the
        // player's data or the language doesn't reach the buttons of this popup.
        answer(button, [entry, refusal = refusalOf(entry)](CancellationToken token) {
            return refusal ? CommonPopupManager::Instance()->Tell(refusal->title, refusal->text, token)
                           : enter(entry, token);
        });
    }

    answer(m_settingButton, [](CancellationToken token) { return SettingsPopupManager::Instance()->Open(token); });
    // This button and the walk button are shown on mobile platforms only. Their handlers are
    // attached everywhere, which does no harm to a hidden button.
    m_portraitButton->GetGameObject().SetActive(DeviceData::IsPlatformMobile());
    answer(m_portraitButton, [](CancellationToken token) { return UprightModes::EnterPortrait(token); });
    m_walkButton->GetGameObject().SetActive(DeviceData::IsPlatformMobile());
    answer(m_walkButton, [this](CancellationToken token) { return UprightModes::EnterWalk(this, token); });
    answer(m_shopButton, [] { gotoScene(MorvekScene::Shop); });

    // Either event refreshes both counts, so neither handler needs to know which of them changed.
    answer(MorvekEvents::OnItemReceivedObservable(), &GlobalMenuPopup::updateCountIcon);
    answer(MorvekEvents::OnMissionAndReceiveBoxBadgeCountChangedObservable(), &GlobalMenuPopup::updateCountIcon);
}

Task<> GlobalMenuPopup::onInitialize(CancellationToken)
{
    // The events tell only of later changes, so the counts need this first call.
    updateCountIcon();
    update(); // or the first picture would show every badge
    return {};
}

void GlobalMenuPopup::updateCountIcon()
{
    showCount(*m_missionCountIcon, PlayerData::Current().MissionCount);
    showCount(*m_receiveBoxCountIcon, PlayerData::Current().ReceiveBoxCount);
}

void GlobalMenuPopup::update()
{
    // Asked for at each update, as no event is subscribed to here for finished work.
    showCount(*m_forgeNoticeIcon, ForgeSituationManager::GetFinishedCount());
    showCount(*m_repairNoticeIcon, RepairSituationManager::GetFinishedCount());
    // This badge has no number: it shows as long as at least one notice is unread.
    m_noticeNoticeIcon->GetGameObject().SetActive(!WebViewPopupTabReadStatus::IsAllNoticeRead());
}

}
