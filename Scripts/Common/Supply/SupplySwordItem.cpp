/*
 * Fills one row of the supply list with a sword and previews what the selected item would do for
 * it. UpdateData comes first: it sets the sword and shows the block for fatigue, level or hit
 * points that fits the tab. The item methods then weigh the selected item against that sword and
 * set the row's button. Fatigue recovers with time, so for a sword below the normal value a task
 * redraws the preview frame by frame and reports when that value is reached. UpdateData and
 * UpdateDataByFatigueItem both stop an earlier task before they change anything.
 */
#include "Scripts/Common/Supply/SupplySwordItem.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Common/SwordCells/FatigueText.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Meters/MorvekFatigueMeter.h"

namespace Morvek {

VIEW(SupplySwordItem, m_swordHolder, m_swordNameText, m_singleButton, m_fatigueContentObject, m_fatigueTypeText,
     m_fatigueStatsText, m_fatigueMeter, m_konpeitouContentObject, m_konpeitouLevelUpEffectObject,
     m_konpeitouSwordLevelText, m_konpeitouNeedExpText, m_konpeitouGetExpText, m_konpeitouLevelMeter,
     m_recoveryContentObject, m_recoverySwordHpMeter, m_recoveryHpText, m_fatigueWhiteColorTime,
     m_konpeitouExpRolldownAnimationTime, m_konpeitouGetExpShowTime, m_konpeitouGetExpHideTime,
     m_konpeitouGetExpMoveYTime, m_konpeitouGetExpWaitBeforeHideTime, m_konpeitouGetExpMoveYPixel)

namespace CommonTerms = LocalizationKeys::COMMON::TEXT;

namespace {

constexpr int STATUS_ON_MAP = 4; // of a party: its swords are marked by their wounds alone

bool isBurnoutItem(const SupplyItem& inItem) { return inItem.ItemData.EffectType() == ItemData::EffectType::BURNOUT; }

// Equipment with an id from HORSE_BASE_ID upwards never counts. Otherwise either a count that
// differs from the initial one or one below the maximum is enough: 8 soldiers with an initial 8
// and a maximum of 10 still count as a loss.
bool hasLostSoldiers(const Shared<EquipBaseData>& inEquip)
{
    return inEquip->EquipId < EquipmentData::HORSE_BASE_ID
        && (inEquip->Soldier != inEquip->InitSoldier || inEquip->Soldier < inEquip->SoldierMax);
}

}

void SupplySwordItem::Initialize(int inSlotIndex, ScrollviewIconView& inIconTemplate,
                                 ThumContentController& inThumbnailTemplate,
                                 ScrollviewBattleEquipView* inBattleEquipTemplate)
{
    m_slotIndex = inSlotIndex;
    m_konpeitouGetExpText->SetAlpha(0);
    // Must come before the next line, which takes the icon view that the holder has from this
    // template.
    m_swordHolder->SetIconPrefabComponent(inIconTemplate);
    ScrollviewIconView& icon = *m_swordHolder->IconView;
    icon.InitializeLock(false);
    icon.InitializePartyId(true);
    icon.InitializeMeter(false);
    icon.InitializeStats(false);
    icon.InitializeThumbnail(*m_swordHolder, inThumbnailTemplate);
    // Without a template the row gets no equipment view here; UpdateData checks for the view
    // before it takes over an equipment list.
    if (inBattleEquipTemplate)
        m_swordHolder->SetEquipBattleIconComponent(*inBattleEquipTemplate);
}

const Observable<Unit>& SupplySwordItem::OnPressSingleSelectButtonObservable() const
{
    return m_singleButton->Clicked();
}

void SupplySwordItem::UpdateData(std::optional<PartyPlace> inParty, Shared<SwordBaseData> inSword, Tab inTab,
                                 FatigueButtonType inFatigueButtonType, std::optional<EquipBaseList> inEquipList)
{
    // A running watcher reads m_swordData on each frame without a null check, so it has to stop
    // before the sword is replaced, perhaps by none.
    stopFatigueWatcher();
    m_swordData = std::move(inSword);
    m_swordHolder->IconView->SetPartyId(inParty ? PartyTexts::Place(*inParty, m_slotIndex, true) : "");
    m_swordHolder->ShowSecretaryMark(m_swordData.Get());
    m_swordNameText->SetText(m_swordData ? m_swordData->Name : "");

    m_fatigueContentObject->SetActive(m_swordData && inTab == Tab::Fatigue);
    m_konpeitouContentObject->SetActive(m_swordData && inTab == Tab::Konpeitou);
    m_recoveryContentObject->SetActive(m_swordData && inTab == Tab::Recovery);
    // Candy is given to one sword at a time, food only in single mode, and recovery works on the
    // whole party, so that tab has no button in the row.
    CellParts::Show(m_singleButton,
                    inTab == Tab::Konpeitou
                        || (inTab == Tab::Fatigue && inFatigueButtonType == FatigueButtonType::Single));
    // Only a first setting: the item methods narrow it down to whether the selected item can be
    // used.
    m_singleButton->SetInteractable(bool(m_swordData));
    // An empty slot ends here. The three content blocks are already hidden above, and the code
    // below reads the sword unchecked.
    if (!m_swordData)
        return SwordInfoSprite::Current().ClearUi(*m_swordHolder, true);

    showSword();
    if (inEquipList && m_swordHolder->BattleEquipView) {
        // Moved into the member first, because the view is given its address, and
        // IsRecoverItemAvailableToUse later searches the same list for lost soldiers.
        m_equipDataList = std::move(*inEquipList);
        SwordInfoSprite::Current().SetSupplyEquip(*m_swordHolder, *m_swordData, &m_equipDataList);
    }
    if (inTab == Tab::Fatigue)
        showFatigue();
    else if (inTab == Tab::Konpeitou)
        showLevel(m_swordData->Exp);
    else
        showHp(m_swordData->Hp, m_swordData->HpMax);
}

void SupplySwordItem::showSword()
{
    const bool isOnMap = CurrentSortie::IsOnMap();
    // On the map the sword's own party status is replaced by STATUS_ON_MAP.
    SwordInfoSprite::Current().SetNewSwordInfo(isOnMap ? STATUS_ON_MAP : m_swordData->PartyStatus, *m_swordHolder,
                                               *m_swordData, nullptr, nullptr, true, isOnMap);
    m_swordHolder->ThumbnailClass->SetGrayscaleMaterial(CurrentSortie::IsDefeated(m_swordData->SerialId));
}

void SupplySwordItem::showFatigue()
{
    // The record supplies type, burnout and status, while the number shown comes from
    // currentFatigue, which counts the recovery up to now.
    const SwordData::Fatigue fatigue = m_swordData->GetFatigue();
    const SwordData::FatigueType type = SwordData::GetFatigueType(fatigue);
    showFatigueValue(currentFatigue(), type);
    m_fatigueMeter->SetFatigue(currentFatigue(), fatigue.burnoutRecoveryAt, type, fatigue.partyStatus);
    m_swordHolder->ThumbnailClass->SetFatigue(fatigue);
    // Must follow showFatigueValue, since the time left until the burnout ends overwrites the
    // ratio in the same text. The cast drops fractions of a second: 59.9 seconds show as 59.
    if (IsBurnout()) {
        const auto left =
            std::chrono::duration_cast<std::chrono::seconds>(SwordData::GetBurnoutRecoverRemainTime(fatigue));
        m_fatigueStatsText->SetText(FatigueText::InPositiveColor(TimeSpanExtensions::ToHourClockString(left)));
    }
}

void SupplySwordItem::showFatigueValue(int inFatigue, SwordData::FatigueType inType)
{
    m_fatigueStatsText->SetText(SwordData::GetFatigueRatioText(inFatigue));
    m_fatigueTypeText->SetText(SwordData::GetFatigueTypeText(inType));
}

// Level, bar and missing experience all come from the one value passed in, so they always agree
// with each other, whatever the sword's stored experience is.
void SupplySwordItem::showLevel(int64_t inExp)
{
    const LevelProgress progress = LevelProgress::Of(m_swordData->SwordId, inExp);
    m_konpeitouSwordLevelText->SetText(std::to_string(progress.level));
    m_konpeitouLevelMeter->MeterMainImage().SetFill(progress.fill);
    m_konpeitouNeedExpText->SetText(StringExtensions::ToComma(progress.needed));
}

void SupplySwordItem::showHp(int inHp, int inHpMax)
{
    // One injury value drives the bar, the damage mark and the picture, which changes from a
    // medium injury upwards.
    const int injury = SwordData::GetInjury(inHp, inHpMax);
    m_recoveryHpText->SetText(Format(CommonTerms::RATIO, inHp, inHpMax));
    m_recoverySwordHpMeter->MeterMainImage().SetFill(SwordGauges::Part(float(inHp), float(inHpMax)));
    m_recoverySwordHpMeter->SetLife(injury);
    m_swordHolder->ThumbnailClass->SetBattleDamageState(injury);
    m_swordHolder->ThumbnailClass->InitSetSwordImage(m_swordData->SwordId, injury >= SwordData::MEDIUM_INJURY, false,
                                                     true);
}

void SupplySwordItem::UpdateDataByFatigueItem(Shared<SupplyItem> inItem)
{
    stopFatigueWatcher();
    // Without an item or a sword the button is off and any earlier gain is cleared from the meter.
    // The plain fatigue is drawn again only if there is a sword to read.
    if (!inItem || !m_swordData) {
        m_singleButton->SetInteractable(false);
        m_fatigueMeter->ShowMainImage();
        m_fatigueMeter->HideGainImage();
        m_fatigueMeter->ResetFatigueGain();
        if (m_swordData)
            showFatigue();
    } else if (currentFatigue() >= SwordData::FATIGUE_NORMAL) {
        // From the normal value upwards one drawing is enough, and no watcher is started.
        showFatiguePreview(*inItem);
    } else {
        // The source is tied to the row's destroy token, so the watcher ends with the row as well
        // as through stopFatigueWatcher.
        m_fatigueTokenSource = CancellationSource {DestroyToken()};
        updateFatigue(inItem, m_fatigueTokenSource.Token()).Forget();
    }
}

Task<> SupplySwordItem::updateFatigue(Shared<SupplyItem> inItem, CancellationToken inToken)
{
    // Draws at least once before it waits, so the preview appears at once. When the value reaches
    // normal the loop ends without another drawing, and the subject tells listeners instead.
    do {
        showFatiguePreview(*inItem);
        co_await NextFrame(inToken);
    } while (currentFatigue() < SwordData::FATIGUE_NORMAL);
    m_onFatigueRecoveredSubject.Send();
}

void SupplySwordItem::showFatiguePreview(const SupplyItem& inItem)
{
    m_singleButton->SetInteractable(IsFatigueItemAvailableToUse(&inItem));
    m_fatigueMeter->ShowMainImage();
    m_fatigueMeter->HideGainImage();
    // Writes the plain state first; the lines below overwrite the text only where the item would
    // change something.
    showFatigue();
    // Ordinary food does nothing for a burnt-out sword, so the row keeps the remaining time and
    // shows no gain.
    if (IsBurnout() && !isBurnoutItem(inItem))
        return;

    // The item's value is the level that fatigue is raised to, not an amount added: a sword at 30
    // with an item of value 50 ends at 50, not at 80. A burnt-out sword goes to the normal value
    // instead.
    const int target = IsBurnout() ? SwordData::FATIGUE_NORMAL : inItem.ItemData.Value();
    m_fatigueMeter->ShowGainImage();
    m_fatigueMeter->SetFatigueGain(target, SwordData::getFatigueType(target));
    if (IsBurnout()) {
        m_fatigueMeter->HideMainImage();
        m_fatigueStatsText->SetText(FatigueText::InPositiveColor(CommonTerms::FATIGUE_RECOVERY_COMPLETE));
    } else if (currentFatigue() < target) {
        m_fatigueStatsText->SetText(FatigueText::AfterMeal(currentFatigue(), target));
    }
}

void SupplySwordItem::UpdateDataBySingleKonpeitouItem(const SupplyItem* inItem)
{
    using Status = SwordData::SwordStatusEnum;
    static constexpr std::array WITHOUT_SWEETS {Status::Repair, Status::Leave, Status::Temporary};
    // The null checks must stay ahead of the level and status checks, which read the sword. A
    // sword at its highest level, or in one of the three states above, can't take candy even with
    // stock left.
    m_singleButton->SetInteractable(inItem && inItem->IsInStock() && m_swordData
                                    && !LevelProgress::Of(m_swordData->SwordId, m_swordData->Exp).isMax
                                    && !Contains(WITHOUT_SWEETS, m_swordData->SwordStatus));
}

bool SupplySwordItem::IsFatigueItemAvailableToUse(const SupplyItem* inItem) const
{
    if (!inItem || !inItem->IsInStock() || !m_swordData)
        return false;
    // An item against burnout fits only a burnt-out sword, and other items only one that isn't.
    // The comparison is strict: at 50, an item of value 50 is refused because it would change
    // nothing.
    return isBurnoutItem(*inItem) ? IsBurnout() : !IsBurnout() && currentFatigue() < inItem->ItemData.Value();
}

bool SupplySwordItem::IsRecoverItemAvailableToUse(const SupplyItem* inItem) const
{
    // Lost soldiers alone are enough, so a sword with full hit points can still be a reason to use
    // the salve.
    return inItem && inItem->IsInStock() && m_swordData
        && (m_swordData->Hp != m_swordData->HpMax || std::ranges::any_of(m_equipDataList, hasLostSoldiers));
}

bool SupplySwordItem::IsBurnout() const { return m_swordData && SwordData::IsBurnout(m_swordData->GetFatigue()); }

// Worked out anew on each call, which is how the watcher notices that time has passed. It needs a
// sword: callers check m_swordData first.
int SupplySwordItem::currentFatigue() const { return SwordData::GetFatigueRecover(m_swordData->GetFatigue()); }

}
