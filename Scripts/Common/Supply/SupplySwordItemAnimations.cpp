// How a row of the supply popup shows what an item has done.

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Supply/SupplySwordItem.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Records/Swords/SupplyApi.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Meters/MorvekFatigueMeter.h"

namespace Morvek {

namespace {

// Steps of the pace, which starts at 1 and falls by this much after each level until only this
// much is left.
constexpr float QUICKER_EACH_LEVEL = 0.2f; // of the first level's time, and the least that is left of it
constexpr float LAST_LEVEL_SECONDS = 1;    // for which the last new level is announced

}

// The new values are written while the flash is fully opaque, so the jump of number and gauge on
// the thumbnail is covered. With the default of 0.15 s for each fade the whole takes 0.3 s, and
// the task ends after the flash has been switched off again.
Task<> SupplySwordItem::DoSingleFatigueAnimation(int inFatigue, SwordData::FatigueType inType,
                                                 CancellationToken inToken)
{
    // The watch over the fatigue has to end first, as the values shown from here on come from the
    // arguments.
    stopFatigueWatcher();
    const Ref<Image> flash = m_swordHolder->ThumbnailClass->FatigueAnimImage();
    // Transparent before it is switched on, or the flash would stand there at its old alpha until
    // the first fade begins.
    flash->SetAlpha(0);
    flash->GetGameObject().SetActive(true);
    flash->SetEnabled(true);

    const Shared<Sequence> sequence = Tweens::MakeSequence();
    sequence->Append(Tweens::Fade(*flash, 1, m_fatigueWhiteColorTime))
        ->AppendCallback([this, inFatigue, inType] {
            constexpr int WAITING = int(PartyStatusType::Waiting);
            m_swordHolder->ThumbnailClass->SetFatigue({.fatigue = inFatigue, .partyStatus = WAITING});
            m_fatigueMeter->SetFatigue(inFatigue, {}, inType, WAITING);
            showFatigueValue(inFatigue, inType);
        })
        ->Append(Tweens::Fade(*flash, 0, m_fatigueWhiteColorTime))
        ->AppendCallback([flash] { flash->SetEnabled(false); });
    return sequence->SetTarget(this)->Wait(inToken);
}

// Counts from the record's experience to the reply's, one level at a time, because the gauge
// starts again at each new level. If 30 points are missing to the next level and 50 were gained,
// the first run is 30 long and raises the level; the second takes the other 20, if that level
// needs more.
Task<> SupplySwordItem::DoSingleKonpeitouAnimation(Ref<Button> inSkipButton, SupplyAddExpApi inReply,
                                                   CancellationToken inToken)
{
    stopFatigueWatcher();
    // Linked to the caller's token, but cancelled by tidy as well, so that waiting for a press
    // doesn't outlast the animation. The listening starts before the button is shown, so no press
    // is missed.
    CancellationSource counting {inToken};
    const Task<> skip = inSkipButton->Clicked().Next(counting.Token());
    CellParts::Show(inSkipButton, true);
    // Runs on every way out, also when an await throws. It refers to locals declared above it,
    // which is why it must stay below them.
    const Finally tidy([&] {
        counting.Cancel();
        CellParts::Show(inSkipButton, false);
        CellParts::Show(m_konpeitouLevelUpEffectObject, false);
    });
    // Not awaited: the gained points float up beside the counting, and a skip doesn't cut them
    // short.
    playBlueAddExpAnimation(inReply.add_exp, inToken).Forget();

    const int swordId = m_swordData->SwordId;
    const int64_t endExp = inReply.sword->exp;
    float pace = 1;
    bool hasJustRisen = false;
    // A press is looked at between two levels; the one being counted runs to its end.
    for (int64_t exp = m_swordData->Exp; exp < endExp && !skip.IsDone();) {
        const LevelProgress progress = LevelProgress::Of(swordId, exp);
        // At the highest level there is nothing left to fill, so the rest isn't counted but shown
        // at once below.
        if (progress.isMax)
            break;
        const int64_t step = std::min(progress.needed, endExp - exp);
        co_await countOneLevel(exp, step, m_konpeitouExpRolldownAnimationTime * pace, inToken);
        exp += step;
        // True after the loop only if the last run ended exactly on a new level. The effect itself
        // stays on from the first rise until tidy hides it.
        hasJustRisen = step == progress.needed;
        if (hasJustRisen)
            m_konpeitouLevelUpEffectObject->SetActive(true);
        // With 2.5 s for the first level the next ones take 2, 1.5, 1 and 0.5 s, and from there on
        // 0.5 s each.
        pace = std::max(pace - QUICKER_EACH_LEVEL, QUICKER_EACH_LEVEL);
    }
    // Needed after a skip or at the highest level, where the loop stops short of the final value.
    showLevel(endExp);
    // If a skip ended the loop, its task is already done and the wait is over at once.
    if (hasJustRisen)
        co_await WhenAny({skip, Delay(LAST_LEVEL_SECONDS, counting.Token())});
}

// What is needed runs down while the gauge fills; with the last point the next level begins, empty.
Task<> SupplySwordItem::countOneLevel(int64_t inFromExp, int64_t inStep, float inSeconds, CancellationToken inToken)
{
    // Both ends are fixed by the arguments, so a run doesn't depend on what the row shows at the
    // moment.
    return Tweens::To<int64_t>([=] { return inFromExp; }, [this](int64_t exp) { showLevel(exp); }, inFromExp + inStep,
                               inSeconds)
        ->SetTarget(this)
        ->Wait(inToken);
}

Task<> SupplySwordItem::playBlueAddExpAnimation(int64_t inExp, CancellationToken inToken)
{
    Text& text = *m_konpeitouGetExpText;
    text.SetAlpha(0);
    text.SetText(Format(LocalizationKeys::SCENE::COMPOSITION::REFINE_STATS_TEXT, StringExtensions::ToComma(inExp)));
    const Ref<RectTransform> place = text.GetTransform().AsRect();

    const Shared<Sequence> sequence = Tweens::MakeSequence();
    // Fading in and moving start together; with the defaults the text is gone after 2 s. The
    // starting place is read while the chain is built, before anything moves, and restored once
    // the text is invisible, so the next gain starts from the same spot.
    sequence->Append(Tweens::Fade(text, 1, m_konpeitouGetExpShowTime))
        ->Join(Tweens::MoveAnchoredY(*place, m_konpeitouGetExpMoveYPixel, m_konpeitouGetExpMoveYTime))
        ->AppendInterval(m_konpeitouGetExpWaitBeforeHideTime)
        ->Append(Tweens::Fade(text, 0, m_konpeitouGetExpHideTime))
        ->AppendCallback([place, start = place->AnchoredPosition()] { place->SetAnchoredPosition(start); });
    return sequence->SetTarget(this)->Wait(inToken);
}

// Collects a part for everything that differs between record and reply, then lets the parts run
// side by side. If nothing differs the list stays empty and there is nothing to wait for.
Task<> SupplySwordItem::DoSingleRecoverAnimation(RSwordAndEquip inSword, OrderedMap<int, REquip> inEquipment,
                                                 CancellationToken inToken)
{
    if (!m_swordData)
        co_return;
    ThumContentController& thumbnail = *m_swordHolder->ThumbnailClass;
    CurrentSortie::RemoveDefeated(m_swordData->SerialId);
    thumbnail.SetGrayscaleMaterial(false);

    std::vector<Task<>> parts;
    bool hasSoldiers = false;
    // The slot is counted for every id, also for one without soldiers or without change, because
    // it must match the slot's place in the view.
    for (int slot = 0; const int serialId : m_swordData->GetEquipSerialIdArray()) {
        const REquip* const after = inEquipment.Find(serialId);
        const Shared<EquipBaseData> equip = FindBySerialId(m_equipDataList, serialId);
        // Worn soldiers that the reply names make the sword's health start later, even if their
        // own number stays the same.
        hasSoldiers |= after != nullptr;
        if (after && equip && equip->InitSoldier != after->soldier)
            parts.push_back(recoverSoldiers(slot, equip, after->soldier, inToken));
        ++slot;
    }
    if (m_swordData->Hp != inSword.hp) {
        // The row may be gone or the run cancelled between two steps, so both are checked each
        // time. Fractions are cut: 12.9 shows 12.
        const auto show = [self = Ref(this), hpMax = inSword.hp_max, inToken](float hp) {
            if (self && !inToken.IsCancelled())
                self->showHp(int(hp), hpMax);
        };
        parts.push_back(thumbnail.PlayRecoverAnimation(inToken));
        parts.push_back(SwordGauges::Recover(show, float(m_swordData->Hp), float(inSword.hp),
                                             hasSoldiers ? SwordGauges::SOLDIERS_FIRST_SECONDS : 0, inToken));
    }
    co_await WhenAll(std::move(parts));
}

// Their effect begins first; then their numbers run together with the sword's health.
Task<> SupplySwordItem::recoverSoldiers(int inSlot, Shared<EquipBaseData> inEquip, int inSoldier,
                                        CancellationToken inToken)
{
    const Ref<ScrollviewBattleEquipView> view = m_swordHolder->BattleEquipView;
    // The view can vanish during the run, hence the check at each step. The equipment's record is
    // given every number before that check.
    const auto show = [=](float soldier) {
        inEquip->UpdateSoldierData(int(soldier));
        if (view && !inToken.IsCancelled())
            view->SetHp(inSlot, int(soldier), inEquip->SoldierMax);
    };
    // Setting a number through the view leaves the material alone, so the grey of fallen soldiers
    // has to be taken off here.
    view->SetGrayScaleMaterial(inSlot, nullptr);
    return WhenAll({view->PlayRecoverAnimation(inSlot, inToken),
                    SwordGauges::Recover(show, float(inEquip->InitSoldier), float(inSoldier),
                                         SwordGauges::SOLDIERS_FIRST_SECONDS, inToken)});
}

}
