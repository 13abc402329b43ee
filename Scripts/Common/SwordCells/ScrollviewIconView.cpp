/*
 * Fills the cell of one sword, whose view may lack some of its areas. The Initialize methods
 * choose which areas are seen, SetData and its narrower variants write a sword's values, and
 * ClearIconUI empties the cell again. Lock and speech bubble ask a getter for the sword when they
 * are tapped, since a cell can be given another one in the meantime. The bubble's button is
 * measured from the areas that are switched on, so they must be chosen first, or
 * UpdateSpeechBubbleButtonForParty called again afterwards.
 */
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Supply/SupplyPopupArguments.h"
#include "Scripts/Common/SwordCells/ScrollviewSpeechBubble.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/SwordRecords/FightingSwordData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Meters/MorvekFatigueMeter.h"

namespace Morvek {

VIEW(ScrollviewIconView, StatsCanvasGroup, MeterCanvasGroup, HorseArtifactCanvasGroup, SwordHpMeter, m_thumbnailGO,
     m_statsGO, m_swordNameText, m_swordLevelText, m_falroLevelText, m_swordHpText, m_swordFatigueText, m_lockGO,
     m_lockUnlockedGO, m_lockLockedGO, m_lockLockedAndFavoriteGO, m_lockButton, m_unlockSeClip, m_lockedSeClip,
     m_lockedWithFavoriteSeClip, m_partyTextImage, m_partyText, m_partyDot, m_meterGO, m_swordLevelMeter,
     m_falroLevelMeter, m_fatigueMeter, m_amuletGO, m_amuletNormalGO, m_amuletKiwameGO, m_horseArtifactGO,
     m_horseIconImage, m_artifactIconImageArray, m_secretaryIconGO, m_usageScoreIconGO, m_speechBubbleButton,
     m_isLeaderFrameIconOnly)

using namespace CellParts;
namespace Keys = LocalizationKeys;

namespace {

constexpr float AREA_GAP = 6;

void fill(const Ref<MorvekMeter>& inMeter, float inFill)
{
    if (inMeter)
        inMeter->MeterMainImage().SetFill(inFill);
}

// Looks at the area's own switch and not at its parents, so the measuring also works while the
// whole cell is hidden.
bool isShown(const GameObject* inArea) { return inArea && inArea->IsActiveSelf(); }

}

void ScrollviewIconView::InitializeLock(bool inIsShown)
{
    Show(m_lockGO, inIsShown);
    // Hidden until UpdateSpeechBubbleButtonForParty shows it, so SetSpeechBubble has to come after
    // this call.
    Show(m_speechBubbleButton, false);
}

void ScrollviewIconView::InitializePartyId(bool inIsShown, bool inIsLeaderFrameOnly)
{
    Show(m_partyTextImage, inIsShown);
    // Read by setPartyFrame when data is set or cleared; a frame that is already painted doesn't
    // change here.
    m_isLeaderFrameIconOnly = inIsLeaderFrameOnly;
}

void ScrollviewIconView::InitializeMeter(bool inIsShown) { Show(m_meterGO, inIsShown); }
void ScrollviewIconView::InitializeAmulet(bool inIsShown) { Show(m_amuletGO, inIsShown); }
void ScrollviewIconView::InitializeStats(bool inIsShown) { Show(m_statsGO, inIsShown); }
void ScrollviewIconView::InitializeHorseArtifact(bool inIsShown) { Show(m_horseArtifactGO, inIsShown); }
void ScrollviewIconView::InitializeThumbnail(bool inIsShown) { Show(m_thumbnailGO, inIsShown); }

void ScrollviewIconView::InitializeThumbnail(SwordHelper& ioCell, ThumContentController& inPrefab)
{
    // Without the area no thumbnail is made, and the cell's ThumbnailClass is left as it was.
    if (!m_thumbnailGO)
        return;
    ioCell.SetThumbnail(&ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_thumbnailGO));
    ioCell.ThumbnailClass->GetGameObject().SetSiblingIndex(0); // beneath the marks that the area lays over it
}

// Health comes from FightingSwordData::ShownHp, whereas SetCompositionData takes the record's own
// and leaves the party frame alone. Slot 0 of a party is its leader.
void ScrollviewIconView::SetData(const SwordBaseData& inSword, const IconAreaSettings& inSettings)
{
    SetUnionData(inSword);
    SetFatigue(inSword);
    SetHp(FightingSwordData::ShownHp(inSword), inSword.HpMax);
    setPartyFrame(inSword.PartySlot == 0, inSettings);
}

void ScrollviewIconView::SetCompositionData(const SwordBaseData& inSword)
{
    SetUnionData(inSword);
    SetFatigue(inSword);
    SetHp(inSword.Hp, inSword.HpMax);
}

void ScrollviewIconView::SetUnionData(const SwordBaseData& inSword)
{
    const SwordMaster* const master = SwordMasterTable::GetData(inSword.SwordId);
    // For an id that the master table doesn't know, the old name, levels and gauges stay.
    if (!master)
        return;
    Write(m_swordNameText, std::string(master->Name));
    Write(m_swordLevelText, inSword.Level);
    Write(m_falroLevelText, inSword.FalroLevel);
    // Enemies get their level as a number only; the gauge keeps whatever it showed before.
    if (m_swordLevelMeter && !inSword.HasEnemyId() && !inSword.IsEnemy)
        fill(m_swordLevelMeter, SwordGauges::OfLevel(inSword, *master));
    if (m_falroLevelMeter)
        fill(m_falroLevelMeter, SwordGauges::OfFalroLevel(inSword, *master));
    // Every new sword starts without the mark, so SetUsageScoreIconActive must be called after the
    // data is set.
    SetUsageScoreIconActive(false);
}

void ScrollviewIconView::ClearIconUI(const IconAreaSettings& inSettings)
{
    for (const Ref<Text>& text :
         {m_swordNameText, m_swordLevelText, m_falroLevelText, m_swordFatigueText, m_swordHpText})
        Write(text, "");
    // SetFatigue skips values it has already written. Without forgetting them here, a sword with
    // the same fatigue as the last would leave the emptied text blank.
    m_writtenFatigue.reset();
    fill(SwordHpMeter, 0);
    fill(m_swordLevelMeter, 0);
    fill(m_falroLevelMeter, 0);
    fill(m_fatigueMeter, 0);
    setPartyFrame(false, inSettings);
    SetSecretary(false);
    SetAmulet(nullptr);
    SetUsageScoreIconActive(false);
    HideLock();
}

void ScrollviewIconView::SetFatigue(const SwordBaseData& inSword)
{
    if (!m_swordFatigueText && !m_fatigueMeter)
        return;
    // The number passes through GetFatigueRecover while the type is judged from the plain fatigue,
    // so both are needed to tell whether something has changed.
    const int fatigue = SwordData::GetFatigueRecover(inSword.GetFatigue());
    const SwordData::FatigueType type = SwordData::GetFatigueType(inSword.GetFatigue());
    const bool isBurntOut = type == SwordData::FatigueType::Burnout;
    // Stores the new pair and compares it with the one before. After a first call with some value,
    // a second with the same value and type writes no text; an empty store differs from any pair,
    // so the first call always writes.
    const bool isNew = std::exchange(m_writtenFatigue, std::pair(fatigue, type)) != std::pair(fatigue, type);
    if (isNew)
        Write(m_swordFatigueText,
              isBurntOut ? Keys::COMMON::TEXT::FATIGUE_BURNOUT.Text() : SwordData::GetFatigueRatioText(fatigue));
    // Burnout is passed on at every call, although number and type stay equal, because the
    // remaining time moves on.
    if (m_fatigueMeter && (isNew || isBurntOut)) // then it shows the time that is left
        m_fatigueMeter->SetFatigue(fatigue, inSword.BurnoutRecoveryAt, type, inSword.PartyStatus);
}

void ScrollviewIconView::UpdateHpData(const FightingSwordData& inSword) { SetHp(inSword.TurnEndHP, inSword.HpMax); }

Task<> ScrollviewIconView::PlayHpGaugeRecoverAnimation(int inHpBefore, int inHpAfter, int inHpMax, bool inHasEquip,
                                                       CancellationToken inToken)
{
    // The steps write into this cell, so its destruction must end the run just as the caller's
    // token does.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await SwordGauges::Recover([=, this](float hp) { setHp(hp, float(inHpMax)); }, float(inHpBefore),
                                  float(inHpAfter), inHasEquip ? SwordGauges::SOLDIERS_FIRST_SECONDS : 0,
                                  linked.Token());
}

void ScrollviewIconView::SetSecretary(bool inIsSecretary) { Show(m_secretaryIconGO, inIsSecretary); }
void ScrollviewIconView::SetCanShowLock(const SwordBaseData& inSword) { showLock(inSword.Protect); }
void ScrollviewIconView::HideLock() { showLock(SwordBaseData::EMPTY_INT); }

void ScrollviewIconView::SetPartyId(const std::string& inText)
{
    Write(m_partyText, inText);
    // Seen with an empty text and with one of two lines, such as 2 above 1, but not with a plain
    // 3.
    Show(m_partyDot, inText.empty() || inText.contains('\n')); // it would lie on a number that stands alone
}

void ScrollviewIconView::SetAmulet(const SwordBaseData* inSword)
{
    // At most one of the two marks is seen; null or another item hides both.
    Show(m_amuletNormalGO, inSword && inSword->EquipItemId == ItemData::ID_AMULET_01);
    Show(m_amuletKiwameGO, inSword && inSword->EquipItemId == ItemData::ID_AMULET_02);
}

void ScrollviewIconView::SetUsageScoreIconActive(bool inIsShown) { Show(m_usageScoreIconGO, inIsShown); }

void ScrollviewIconView::SetHorseIcon(Ref<Sprite> inSprite)
{
    Paint(m_horseIconImage, inSprite);
    Show(m_horseIconImage, true);
}

void ScrollviewIconView::SetArtifactIcon(int inSlot, Ref<Sprite> inSprite)
{
    // Slots count from 1 here: slot 1 is the first image. 0 and numbers beyond the last image are
    // ignored.
    if (inSlot < 1 || size_t(inSlot) > m_artifactIconImageArray.size())
        return;
    Paint(m_artifactIconImageArray[size_t(inSlot - 1)], inSprite);
    Show(m_artifactIconImageArray[size_t(inSlot - 1)], true);
}

void ScrollviewIconView::SetLockButton(ScrollviewSwordSettings::LockRequest inLockAction, SwordGetter inSword)
{
    // Asked before the new action is stored. The button is connected only the first time, as
    // connecting again would answer one tap twice; later calls just replace what changeProtection
    // reads when it runs.
    const bool wasBound = bool(m_lockAction);
    m_lockAction = std::move(inLockAction);
    m_lockSword = std::move(inSword);
    if (m_lockButton && !wasBound)
        answer(m_lockButton, &ScrollviewIconView::changeProtection);
}

void ScrollviewIconView::SetSpeechBubble(ScrollviewSpeechBubble& inPrefab, Ref<RectTransform> inLimitedRT,
                                         SwordPartyData& inStore, SwordGetter inSword)
{
    const bool wasBound = bool(m_bubble.sword);
    // Prefab and store are kept by address, so both must outlive the cell's use of them. As with
    // the lock, the button is connected once and later calls replace only these values.
    m_bubble = {&inPrefab, inLimitedRT, &inStore, std::move(inSword)};
    UpdateSpeechBubbleButtonForParty();
    if (m_speechBubbleButton && !wasBound)
        answer(m_speechBubbleButton, &ScrollviewIconView::openSpeechBubble);
}

// The button lies over all areas but the lock. One that opens nothing stays hidden: it would swallow taps.
void ScrollviewIconView::UpdateSpeechBubbleButtonForParty()
{
    if (!m_speechBubbleButton || !m_bubble.sword)
        return;
    GameObject* const partyFrame = m_partyTextImage ? &m_partyTextImage->GetGameObject() : nullptr;
    // Starts one gap below zero because each area adds one gap too many. Areas 40, 80 and 100 wide
    // give -6 + 46 + 86 + 106 = 232, which is their 220 and two gaps.
    float width = -AREA_GAP;
    for (const GameObject* area : {partyFrame, m_thumbnailGO.Get(), m_meterGO.Get(), m_statsGO.Get()})
        width += isShown(area) ? area->GetRectTransform().Size().x + AREA_GAP : 0;
    // The button begins where the lock ends, so that taps on the lock still reach it.
    const float left = isShown(m_lockGO.Get()) ? m_lockGO->GetRectTransform().Size().x : 0;

    RectTransform& button = m_speechBubbleButton->GetRectTransform();
    // With no area shown the sum is -6, which is raised to 0 so that the right edge can't lie left
    // of the left one. The vertical offsets are kept.
    button.SetOffsets({left, button.OffsetMin().y}, {left + std::max(width, 0.f), button.OffsetMax().y});
    Show(m_speechBubbleButton, true);
}

void ScrollviewIconView::setHp(float inHp, float inHpMax)
{
    // Health above the maximum, such as 60 of 50, gets a text of its own instead of a ratio.
    Write(m_swordHpText,
          inHp > inHpMax ? Keys::SWORD::TEXT::TEMPORARY_SWORD_HP.Text()
                         : Format(Keys::COMMON::TEXT::RATIO, int(inHp), int(inHpMax)));
    // The injury is judged by the same whole numbers that are written, so both change at the same
    // step, while the gauge below follows the fraction.
    if (SwordHpMeter)
        SwordHpMeter->SetLife(SwordData::GetInjury(int(inHp), int(inHpMax)));
    fill(SwordHpMeter, SwordGauges::Part(inHp, inHpMax));
}

void ScrollviewIconView::setPartyFrame(bool inIsLeader, const IconAreaSettings& inSettings)
{
    // With the icon-only setting every sword gets the leader's frame, whatever its place in the
    // party.
    const bool isLeaderFrame = inIsLeader || m_isLeaderFrameIconOnly;
    Paint(m_partyTextImage, isLeaderFrame ? inSettings.PartyFrameLeaderSprite : inSettings.PartyFrameNormalSprite);
}

// A value that is none of the three states hides all marks; HideLock relies on EMPTY_INT being
// such a value.
void ScrollviewIconView::showLock(int inProtect)
{
    Show(m_lockUnlockedGO, LockEnum(inProtect) == LockEnum::Unlocked);
    Show(m_lockLockedGO, LockEnum(inProtect) == LockEnum::Locked);
    Show(m_lockLockedAndFavoriteGO, LockEnum(inProtect) == LockEnum::LockedWithFavorite);
}

void ScrollviewIconView::playSe(LockEnum inState) const
{
    // The state is the index, so the order here must follow the numbers of LockEnum. A state
    // beyond the array or a clip that isn't set makes no sound.
    const std::array clips {m_unlockSeClip, m_lockedSeClip, m_lockedWithFavoriteSeClip};
    if (size_t(inState) < clips.size() && clips[size_t(inState)])
        MorvekSoundManager::PlaySe(clips[size_t(inState)]);
}

Task<> ScrollviewIconView::changeProtection(CancellationToken inToken)
{
    // Held for the whole task, so question, request and message concern the sword that was tapped,
    // even if the cell moves on to another.
    const Shared<SwordBaseData> sword = m_lockSword();
    if (!sword)
        co_return;
    // Only giving up the favourite state needs a yes; any other change goes straight to the
    // action.
    if (LockEnum(sword->Protect) == LockEnum::LockedWithFavorite) {
        const CommonPopupData question(Keys::SWORD::TEXT::POPUP_PROTECTION_CHANGE_TITLE,
                                       Keys::SWORD::TEXT::POPUP_PROTECTION_CHANGE_MAIN, CommonPopupType::YesNo);
        if (!co_await CommonPopupManager::Instance()->Ask(question, inToken))
            co_return;
    }
    // By its end the action must have put the new state into the sword's record, because mark,
    // sound and message below all read it from there.
    co_await m_lockAction(sword, inToken);
    if (m_lockSword() == sword) // the cell may show another by now
        SetCanShowLock(*sword);
    playSe(LockEnum(sword->Protect));
    m_updateLockSubject.Send(LockEnum(sword->Protect));
}

Task<> ScrollviewIconView::openSpeechBubble(CancellationToken inToken)
{
    const Shared<SwordBaseData> sword = m_bubble.sword();
    if (!sword)
        co_return;
    const Ref<ScrollviewSpeechBubble> bubble = &MorvekSceneManager::Instance()->GetPreFadeContents(*m_bubble.prefab);
    bubble->ShowSpeechBubble(m_statsGO->GetRectTransform(), sword, m_bubble.limitedRT.Get(), &GetRectTransform());

    using Tab = SupplyPopupArguments::Tab;
    // Filled by the bubble's buttons; it stays empty if the bubble closes without a choice, and
    // then no popup opens.
    std::optional<Tab> tab;
    {
        // Both subscriptions write to a local by reference and end with this block, before the
        // popup is created.
        const ScopedSubscription level =
            answer(bubble->OnPressLevelButtonAsObservable(), [&tab] { tab = Tab::Konpeitou; });
        const ScopedSubscription fatigue =
            answer(bubble->OnPressFatigueButtonAsObservable(), [&tab] { tab = Tab::Fatigue; });
        // A press only notes the tab. The task goes on when the bubble has been hidden or
        // destroyed, so the popup never opens while it is still showing.
        co_await WaitUntil([bubble] { return !bubble || !bubble->GetGameObject().IsActiveSelf(); }, inToken);
    }
    const IPopupInfo<AbstractPopup> supply {PopupInfoConstants::Supply::SUPPLY_MAIN};
    if (!tab)
        co_return;
    const auto arguments = Make<SupplyPopupArguments>();
    arguments->TabType = *tab;
    arguments->StartType = SupplyPopupArguments::StartSupplyType::FatigueAndKonpeitou;
    arguments->SwordPartyData = m_bubble.store;
    // The sword that was tapped, not the one the cell may show by now.
    arguments->CurrentSwordSerialId = sword->SerialId;
    co_await PopupManager::Instance()->Create(supply, arguments, inToken);
}

}
