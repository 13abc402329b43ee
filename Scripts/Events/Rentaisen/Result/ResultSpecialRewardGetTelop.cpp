/*
 * Slides in a banner that names a sword and the bonus it brought, reveals its contents behind a
 * white flash and fades out again. Initialize takes the amount from the settlement and prepares
 * text and gauge, SetIcon supplies the picture, and StartEffects plays the whole run. Both
 * Initialize and StartEffects rely on reset for the hidden starting state.
 */
#include "Scripts/Events/Rentaisen/Result/ResultSpecialRewardGetTelop.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Rentaisen/Map/RentaisenBonusStageGauge.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(ResultSpecialRewardGetTelop, m_telopRT, m_telopCG, m_contentsCG, m_whiteMaskImage, m_itemIconImage,
     m_bonusStageGauge, m_pointGetText)

namespace {

constexpr float HIDDEN_X = 1140;
constexpr double READING_SECONDS = 1.5;

}

void ResultSpecialRewardGetTelop::Initialize(RentaisenData& ioRentaisenData)
{
    const ControllerAllout::RSettleUp::RTakeOut& takeout = *ioRentaisenData.SettleUp->takeout;
    // Comes before the gauge view is set up below, which reads the gauge from the same data and so
    // shows it with this amount included.
    ioRentaisenData.AddGauge(takeout.gauge);
    const auto settings = RentaisenData::Settings();
    const SwordMaster* const sword = SwordMasterTable::GetData(takeout.effective_sword_id);
    // A sword without a master record leaves its name blank in the text.
    m_pointGetText->SetText(Format(LocalizationKeys::EVENT::RENTAISEN::RESULT_EXTRA_BONUS, sword ? sword->Name : "",
                                   settings.bonus_stage->bonus_item_name, takeout.gauge));
    m_bonusStageGauge->Initialize(
        {.InitGauge = ioRentaisenData.Gauge, .MaxGauge = settings.bonus_stage->gauge_max, .IsShowInit = true});
    GetGameObject().SetActive(false);
    reset();
}

void ResultSpecialRewardGetTelop::SetIcon(Ref<Sprite> inSprite) { m_itemIconImage->SetSprite(inSprite); }

void ResultSpecialRewardGetTelop::reset()
{
    // Only x changes. The height and depth from the layout are kept.
    const Vec3 place = m_telopRT->LocalPosition();
    m_telopRT->SetLocalPosition({HIDDEN_X, place.y, place.z});
    m_telopCG->SetAlpha(0);
    m_contentsCG->SetAlpha(0);
}

Task<> ResultSpecialRewardGetTelop::StartEffects(CancellationToken inToken)
{
    // Lives as long as the coroutine, so input stays locked through every wait below and is
    // released on cancellation too.
    const InputLock lock;
    reset();
    GetGameObject().SetActive(true);
    const Vec3 place = m_telopRT->LocalPosition();
    // The slide and the fade share the first 0.3 seconds, and the interval makes it 0.5 in all.
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Move(*m_telopRT, {0, place.y, place.z}, 0.3f)->SetEase(Ease::OutCubic))
        ->Join(Tweens::Fade(*m_telopCG, 1, 0.3f)->SetEase(Ease::OutCubic))
        ->AppendInterval(0.2f)
        ->SetTarget(this)
        ->Wait(inToken);
    // The contents appear at the moment the mask is fully white, which covers their sudden change
    // from hidden to visible.
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_whiteMaskImage, 1, 0.4f)->SetEase(Ease::OutCubic))
        ->AppendCallback([this] { m_contentsCG->SetAlpha(1); })
        ->Append(Tweens::Fade(*m_whiteMaskImage, 0, 0.3f)->SetEase(Ease::InCubic))
        ->SetTarget(this)
        ->Wait(inToken);
    // With this wait and the last fade the whole run takes about 3 seconds: 0.5 + 0.7 + 1.5 + 0.3.
    co_await Delay(READING_SECONDS, inToken);
    co_await Tweens::Fade(*m_telopCG, 0, 0.3f)->Wait(inToken);
    // Puts the banner back outside at alpha 0, so it can be played again. The object itself stays
    // active.
    reset();
}

}
