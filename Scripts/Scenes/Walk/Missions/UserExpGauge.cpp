/*
 * Animates a player's experience from before a gain to after it. SetData() has to come first, as
 * it sets the starting state and switches the level-up animator off; PlayGain() then runs the
 * gauge and, on a level-up, the animator. Both the start and the tween's steps go through
 * setExperience().
 */
#include "Scripts/Scenes/Walk/Missions/UserExpGauge.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(UserExpGauge, m_userLevelText, m_userExpText, m_userExpGaugeImage, m_getMoneyText, m_userLevelUpAnimator,
     m_gaugeDuration)

void UserExpGauge::SetData(const ControllerWalkPlayer::RPlayer& inPlayer)
{
    // exp already holds the gain: with 1250 and a user_exp of 50 the gauge starts at 1200.
    setExperience(inPlayer.exp - inPlayer.user_exp);
    m_userExpText->SetText(StringExtensions::ToFormat(Terms::PLUS_VALUE, inPlayer.user_exp));
    m_userLevelUpAnimator->Standby();
    m_userLevelUpAnimator->SetActive(false);
    if (inPlayer.is_level_up)
        m_getMoneyText->SetText(StringExtensions::ToFormat(LocalizationKeys::BATTLE::RESULT::EXPERIENCE_LEVEL_UP_MONEY,
                                                           inPlayer.level_up_money));
}

void UserExpGauge::setExperience(int inExp)
{
    // The level is worked out from each value, so a gain that crosses several levels needs no
    // handling of its own.
    const int level = LevelMasterTable::GetLevel(inExp);
    m_userExpGaugeImage->SetFill(PlayerLevelFill(level, inExp));
    m_userLevelText->SetText(StringExtensions::ToFormat(Terms::USER_LEVEL, level));
}

Task<> UserExpGauge::PlayGain(ControllerWalkPlayer::RPlayer inPlayer, CancellationToken inToken)
{
    co_await PlayExperienceGauge(inPlayer.exp - inPlayer.user_exp, inPlayer.exp, inToken);
    if (inPlayer.is_level_up)
        co_await PlayLevelUpEffect(inToken);
}

Task<> UserExpGauge::PlayExperienceGauge(int inBeforeExp, int inAfterExp, CancellationToken inToken)
{
    // The tween writes through this, so the wait is also bound to the component's own token.
    const CancellationSource linked {inToken, DestroyToken()};
    const Shared<Tween> gain = Tweens::To<int>([inBeforeExp] { return inBeforeExp; },
                                               [this](int exp) { setExperience(exp); }, inAfterExp, m_gaugeDuration);
    gain->SetTarget(Ref<Object>(this));
    co_await gain->Wait(linked.Token());
}

Task<> UserExpGauge::PlayLevelUpEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Undoes the switching off in SetData().
    m_userLevelUpAnimator->SetActive(true);
    co_await m_userLevelUpAnimator->Play(linked.Token());
}

}
