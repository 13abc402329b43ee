/*
 * Shows how far one sword is from its next level, next falro level, full health and good spirits,
 * in a bubble laid out against a target rectangle. ShowSpeechBubble stores the sword, checks the
 * target, places body and arrow, fills the four rows and only then turns the object on. The rows
 * and the falro button read the stored sword, so it has to be set before them. The falro and
 * repair buttons load scenes from here, while the level and fatigue buttons just close the bubble
 * and leave the rest to listeners. While a tired sword can recover, update() keeps the fatigue row
 * current.
 */
#include "Scripts/Common/SwordCells/ScrollviewSpeechBubble.h"

#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Meters/MorvekFatigueMeter.h"

namespace Morvek {

VIEW(ScrollviewSpeechBubble, m_backgroundButton, m_speechBubbleRT, m_arrowRT, m_levelButton, m_falroButton,
     m_repairButton, m_fatigueButton, m_levelMeter, m_falroMeter, m_repairMeter, m_fatigueMeter, m_levelCurrentText,
     m_levelAccumulatedText, m_falroSwordAmountText, m_repairText, m_injuryText, m_fatigueText, m_fatigueTypeText,
     m_fatigueTimeText, m_fatigueRecoverText)

using namespace CellParts;
namespace Terms = LocalizationKeys::COMMON;

namespace {

// Turns missing falro experience into a count of swords: 300 missing points are shown as 3.
constexpr int FALRO_EXP_OF_A_SWORD = 100;

// In the units of the scene manager's canvas, from its lower left corner.
Rect onCanvas(const RectTransform& inRect)
{
    const RectTransform& canvas = MorvekSceneManager::Instance()->Canvas().GetRectTransform();
    Rect place = RectTransformExtensions::RectWithin(canvas, inRect);
    // A canvas with its pivot in the middle has a negative corner: with the corner at -480, a
    // place at x -100 becomes 380. place() relies on this when it takes canvas height minus top
    // edge as the distance from above.
    place.x -= canvas.GetRect().x;
    place.y -= canvas.GetRect().y;
    return place;
}

// Both rectangles must have gone through onCanvas(). Each edge may stick out by the slack of 2:
// with a limit ending at 500, a target ending at 502 passes and one ending at 503 doesn't.
bool liesWithin(const Rect& inRect, const Rect& inLimit)
{
    constexpr float SLACK = ScrollviewSpeechBubble::CORNER_OFFSET;
    return inRect.x >= inLimit.x - SLACK && inRect.y >= inLimit.y - SLACK && inRect.Max().x <= inLimit.Max().x + SLACK
        && inRect.Max().y <= inLimit.Max().y + SLACK;
}

// Cuts to whole seconds, so 1999 ms counts as 1 second, and a moment already past gives zero
// instead of a negative clock.
std::string clockOf(std::chrono::milliseconds inTime)
{
    using namespace std::chrono;
    return TimeSpanExtensions::ToHourClockString(std::max(duration_cast<seconds>(inTime), seconds(0)));
}

}

ScrollviewSpeechBubble::ScrollviewSpeechBubble() = default;
ScrollviewSpeechBubble::~ScrollviewSpeechBubble() = default;

void ScrollviewSpeechBubble::ShowSpeechBubble(const RectTransform& inTargetRT, Shared<SwordBaseData> inSword,
                                              const RectTransform* inLimitedRT, const RectTransform* inArrowRT)
{
    close(); // and it stays closed if anything fails
    // Kept beyond this call, because update() and the falro button read it later. It must not be
    // null, as the steps below dereference it.
    m_currentSelectedSword = std::move(inSword);
    const Rect target = onCanvas(inTargetRT);
    if (inLimitedRT && !liesWithin(target, onCanvas(*inLimitedRT)))
        throw std::logic_error("設定ミスで確認してください！");
    const SwordMaster* const master = SwordMasterTable::GetData(m_currentSelectedSword->SwordId);
    // Level limits and growth types come from the master, so without one the bubble stays closed.
    if (!master)
        return;

    place(target, inArrowRT ? onCanvas(*inArrowRT) : target);
    showLevel(*master);
    showFalroLevel(*master);
    showInjury();
    showFatigue();
    GetGameObject().SetActive(true);
    GetGameObject().SetAsLastSibling(); // above a popup that was opened since it was made
}

void ScrollviewSpeechBubble::close()
{
    // Keeps update() from refreshing a closed bubble; only showFatigue() can turn this on again.
    m_isCountingDown = false;
    GetGameObject().SetActive(false);
}

// The same click also runs close(), bound in awake(), so a listener can't count on the bubble
// staying open.
const Observable<Unit>& ScrollviewSpeechBubble::OnPressLevelButtonAsObservable() const
{
    return m_levelButton->Clicked();
}

const Observable<Unit>& ScrollviewSpeechBubble::OnPressFatigueButtonAsObservable() const
{
    return m_fatigueButton->Clicked();
}

void ScrollviewSpeechBubble::awake()
{
    // Ties the arrow's upper right corner to that of its parent, so the y set in place() is
    // measured down from the parent's top, as a negative number.
    m_arrowRT->SetAnchors(Vec2::ONE, Vec2::ONE);
    m_arrowRT->SetPivot(Vec2::ONE);
    // The element type is spelled out because the meters have different types, from which none
    // could be deduced.
    for (const Ref<MorvekMeter>& meter :
         std::initializer_list<Ref<MorvekMeter>> {m_levelMeter, m_falroMeter, m_repairMeter, m_fatigueMeter})
        meter->HideGainImage();

    answer(m_backgroundButton, [this] {
        close();
        MorvekSoundManager::PlaySelectionSe();
    });
    answer(m_levelButton, &ScrollviewSpeechBubble::close);
    answer(m_fatigueButton, &ScrollviewSpeechBubble::close);
    answer(m_falroButton, [this] {
        leaveFor(MorvekScene::Enhance,
                 Make<EnhanceSceneArguments>(EnhanceType::Union, m_currentSelectedSword->SerialId));
    });
    answer(m_repairButton, [this] { leaveFor(MorvekScene::Repair, {}); });
}

void ScrollviewSpeechBubble::update()
{
    if (m_isCountingDown)
        showFatigue();
}

void ScrollviewSpeechBubble::leaveFor(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    // Ends the countdown but doesn't hide the bubble, unlike the level and fatigue buttons.
    m_isCountingDown = false;
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(inScene, std::move(inArguments), true);
}

// Puts the body's top level with the target's where there is room. On a canvas 640 high, a body of
// 300 may start at most 640 - 300 - 10 = 330 from above, so a target starting at 440 gets its
// bubble pushed up by 110. For a body too tall for the canvas the upper margin wins, as max comes
// last.
void ScrollviewSpeechBubble::place(const Rect& inTarget, const Rect& inArrowTarget)
{
    constexpr float MARGIN = BOTTOM_SCREEN_CANVAS_HEIGHT_OFFSET;
    const Vec2 canvas = MorvekSceneManager::Instance()->CanvasSize();
    const float height = m_speechBubbleRT->Size().y;
    const float lowest = canvas.y - height - MARGIN;
    const float fromTop = std::max(std::min(canvas.y - inTarget.Max().y, lowest), MARGIN);
    m_speechBubbleRT->SetAnchoredPosition({inTarget.Max().x, -fromTop});

    // The arrow points a quarter of the way down its target, but stays on the body when that was pushed up.
    float arrow = -inArrowTarget.height / 4;
    // Lowers the arrow by as much as the body was pushed up. With the 110 above and an arrow
    // target 80 high, it goes from -20 to -130. The min stops an arrow 30 high at -270, the lower
    // end of the body.
    if (fromTop >= lowest) {
        const float pushed = canvas.y - inArrowTarget.Max().y - lowest;
        arrow -= std::max(std::min(pushed, arrow + height - m_arrowRT->Size().y), 0.f);
    } else {
        // Follows an arrow target of its own: one whose top is 30 lower moves the arrow down by
        // 30. Without one the difference is zero.
        arrow += inArrowTarget.Max().y - inTarget.Max().y;
    }
    m_arrowRT->SetAnchoredPosition({m_arrowRT->AnchoredPosition().x, arrow});
}

// Shared by the four row buttons: in these states the sword's rows are still filled, but their
// buttons are disabled.
bool ScrollviewSpeechBubble::isAvailable() const
{
    using enum SwordData::SwordStatusEnum;
    const SwordBaseData& sword = *m_currentSelectedSword;
    return sword.PartyStatus != int(PartyStatusType::InConquest) && sword.SwordStatus != Leave
        && sword.SwordStatus != Unknown && sword.SwordStatus != NotSally;
}

void ScrollviewSpeechBubble::showLevel(const SwordMaster& inMaster)
{
    const SwordBaseData& sword = *m_currentSelectedSword;
    // The table holds totals: with 1200 for the next level and 950 gained, 250 are needed. At the
    // highest level nothing is looked up, and the zero disables the button.
    const int64_t needed = sword.Level < inMaster.MaxLevel
        ? SwordLevelMasterTable::GetExp(sword.Level + 1, inMaster.GrowType) - sword.Exp
        : 0;
    m_levelMeter->MeterMainImage().SetFill(SwordData::GetExpLength(sword.SwordId, sword.Level, sword.Exp));
    Write(m_levelCurrentText, needed);
    Write(m_levelAccumulatedText, sword.Exp);
    m_levelButton->SetInteractable(needed != 0 && isAvailable());
}

void ScrollviewSpeechBubble::showFalroLevel(const SwordMaster& inMaster)
{
    const SwordBaseData& sword = *m_currentSelectedSword;
    int needed = 0;
    if (sword.FalroLevel < inMaster.MaxFalroLevel) {
        const int next = SwordFalroLevelMasterTable::GetExp(sword.FalroLevel + 1, inMaster.FalroGrowType);
        needed = (next - sword.FalroExp) / FALRO_EXP_OF_A_SWORD;
    }
    m_falroMeter->MeterMainImage().SetFill(SwordGauges::OfFalroLevel(sword, inMaster));
    Write(m_falroSwordAmountText, needed);
    m_falroButton->SetInteractable(needed != 0 && isAvailable());
}

void ScrollviewSpeechBubble::showInjury()
{
    const SwordBaseData& sword = *m_currentSelectedSword;
    // The injury value feeds the text and SetLife, while ratio and fill come from the hit points
    // themselves.
    const int injury = SwordData::GetInjury(sword.Hp, sword.HpMax);
    Write(m_injuryText, SwordData::GetInjuryText(injury));
    Write(m_repairText, Format(Terms::TEXT::RATIO, sword.Hp, sword.HpMax));
    m_repairMeter->SetLife(injury);
    m_repairMeter->MeterMainImage().SetFill(SwordGauges::Part(float(sword.Hp), float(sword.HpMax)));
    m_repairButton->SetInteractable(sword.Hp != sword.HpMax && isAvailable());
}

void ScrollviewSpeechBubble::showFatigue()
{
    // Read once, so that value, type, clock and meter all describe the same state.
    const SwordData::Fatigue known = m_currentSelectedSword->GetFatigue();
    const int fatigue = SwordData::GetFatigueRecover(known);
    const SwordData::FatigueType type = SwordData::GetFatigueType(known);
    const bool isTired = fatigue < SwordData::FATIGUE_NORMAL;

    // Burnout shows its own clock and no value; other types get a clock only below FATIGUE_NORMAL.
    // Unused texts are written empty, or they would keep what the last sword left there.
    if (type == SwordData::FatigueType::Burnout) {
        Write(m_fatigueText, "");
        Write(m_fatigueRecoverText, Terms::SPEECH_BUBBLE::FATIGUE_BURNOUT_RECOVER_TEXT);
        Write(m_fatigueTimeText, clockOf(SwordData::GetBurnoutRecoverRemainTime(known)));
    } else {
        Write(m_fatigueText, SwordData::GetFatigueRatioText(fatigue));
        Write(m_fatigueRecoverText, isTired ? Terms::SPEECH_BUBBLE::FATIGUE_RECOVER_TEXT.Text() : "");
        Write(m_fatigueTimeText, isTired ? clockOf(SwordData::GetFatigueRecoverRemainTime(known)) : "");
    }
    Write(m_fatigueTypeText, SwordData::GetFatigueTypeText(type));
    m_fatigueMeter->SetFatigue(fatigue, known.burnoutRecoveryAt, type, known.partyStatus);
    m_fatigueButton->SetInteractable(fatigue < SwordData::FATIGUE_GREAT && isAvailable());
    // Goes off by itself once the value reaches FATIGUE_NORMAL or recovery isn't possible; the row
    // then stands still until the bubble is opened again.
    m_isCountingDown = isTired && SwordData::CanFatigueOrBurnoutRecovery(known);
}

}
