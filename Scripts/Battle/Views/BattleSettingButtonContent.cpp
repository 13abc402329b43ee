/*
 * Runs the speed and formation buttons. SetAssetLoad queues the arrow pictures, Initialize fills
 * the view and connects the buttons, and a press changes the player's BattleSetting, redraws from
 * it and saves the new value. In the main tutorial Initialize stops early, and showing or hiding
 * then plays nothing.
 */
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(BattleSettingButtonContent, m_formationToggle, m_formationToggleText, m_speedUpButton, m_arrowImage,
     m_battleSpeedText, m_visibleAnimator, m_showHideContentGO)

namespace {

namespace Texts = LocalizationKeys::BATTLE::TEXT;

// Looked up on each call, so the buttons keep no copy of the setting that could fall behind.
BattleSettingClass& setting() { return *PlayerData::Current().BattleSetting; }

}

void BattleSettingButtonContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // showSetting fetches the arrow with at(), so a speed that is left out here would throw there.
    for (const BattleSpeed speed :
         {BattleSpeed::Magnification_1, BattleSpeed::Magnification_1_7, BattleSpeed::Magnification_2}) {
        const std::string path = Format("UI/Button/TextureSprite/Arrow{}", int(speed));
        ioAssetList.emplace_back(
            AssetPathUtil::GetAssetbundleBattleEffectsBattlePath(path, AssetPathUtil::TypeEnum::png),
            [this, speed](Object* arrow) { m_arrowSpriteDic[speed] = m_keptSprites.Keep(arrow); });
    }
}

Task<> BattleSettingButtonContent::Initialize(bool inIsFormationToggleView, bool inIsMainTutorialAvailable,
                                              CancellationToken inToken)
{
    m_isMainTutorialAvailable = inIsMainTutorialAvailable;
    // The flag is set before this, as SetActive and the animations read it. No button is connected
    // and no arrow is read after this return.
    if (m_isMainTutorialAvailable) {
        SetActive(false);
        co_return;
    }
    showSetting();
    answer(m_speedUpButton, &BattleSettingButtonContent::changeSpeed);
    m_formationToggle->GetGameObject().SetActive(inIsFormationToggleView);
    if (inIsFormationToggleView) {
        // Set before the listener is attached, so putting up the stored value doesn't run
        // changeFormationAuto and save it again.
        m_formationToggle->SetOn(setting().IsFormationAuto.Value());
        answer(m_formationToggle->Changed(), &BattleSettingButtonContent::changeFormationAuto);
    }
    // Hiding is requested in either case, but awaited only while the animator's object is active.
    const Task<> hiding = m_visibleAnimator->HideWithSkip(inToken);
    if (m_visibleAnimator->GetGameObject().IsActive())
        co_await hiding;
}

Task<> BattleSettingButtonContent::ShowAnimation(CancellationToken inToken)
{
    return m_isMainTutorialAvailable ? Task<>() : m_visibleAnimator->Show(std::move(inToken));
}

Task<> BattleSettingButtonContent::HideAnimation(CancellationToken inToken)
{
    return m_isMainTutorialAvailable ? Task<>() : m_visibleAnimator->Hide(std::move(inToken));
}

// The tutorial flag wins: with it set, even a call with true hides the content.
void BattleSettingButtonContent::SetActive(bool inIsActive)
{
    m_showHideContentGO->SetActive(inIsActive && !m_isMainTutorialAvailable);
}

// This is the toggle's own stream, so its listeners also get a change that changeFormationAuto
// drops.
const Observable<bool>& BattleSettingButtonContent::ChangeFormationAutoAsObservable() const
{
    return m_formationToggle->Changed();
}

void BattleSettingButtonContent::changeSpeed()
{
    // Comes first, since the picture, the saved number and the animator's speed are all read from
    // the setting.
    setting().ChangeToNextSpeed();
    showSetting();
    // Saved as the enum's number, which also names the arrow pictures. Renumbering BattleSpeed
    // would change the meaning of values already stored.
    SaveUtill::SetInt(PlayerPrefsKeyData::BATTLE_SPEED, int(setting().SpeedType));
    m_visibleAnimator->SetSpeed(setting().Speed.Value());
}

void BattleSettingButtonContent::changeFormationAuto(bool inIsAuto)
{
    // A change that reaches a hidden toggle leaves setting and preferences as they are.
    if (!m_formationToggle->GetGameObject().IsActive())
        return;
    setting().IsFormationAuto.Set(inIsAuto);
    showSetting();
    SaveUtill::SetBoolean(PlayerPrefsKeyData::BATTLE_FORMATION_AUTO, inIsAuto);
}

void BattleSettingButtonContent::showSetting()
{
    m_arrowImage->SetSprite(m_arrowSpriteDic.at(setting().SpeedType));
    m_battleSpeedText->SetText(Format(Texts::BATTLE_SPEED_TEXT, setting().Speed.Value()));
    m_formationToggleText->SetText(setting().IsFormationAuto.Value() ? Texts::FORMATION_AUTO_BUTTON
                                                                     : Texts::FORMATION_MANUAL_BUTTON);
}

}
