/*
 * Fills the top bar and keeps it in step with the player's data. InitializeHeader reads the type
 * from the title plate, shows the matching half and connects the buttons; for a type with a main
 * half it also subscribes to the player's notices. The refresh methods hold no copy of their own:
 * each reads PlayerData::Current() again and writes the labels, so they can be called in any order
 * and repeated. SetStyle later swaps the halves without filling them again.
 */
#include "Scripts/Common/Menu/MorvekHeader.h"

#include "Engine/UI/Camera.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Layout/Row.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/TextLabelExtensions.h"
#include "Scripts/Common/Menu/GlobalMenuPopup.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(MorvekHeader, m_mainGO, m_mainLevelText, m_mainDorvanText, m_mainMeter, m_mainResourceCharcoalText,
     m_mainResourceSteelText, m_mainResourceCoolingWaterText, m_mainResourceGrindstoneText, m_mainKoushuGoldGO,
     m_mainKoushuGoldText, m_mainKoushuGoldButton, m_mainHorizontalLayoutGroup, m_mainHorizontalLayoutSpace,
     m_orientationButton, m_simpleGO, m_simpleText, m_settingsButton, m_menuButton, m_headerTitle)

namespace {

constexpr float WIDE_SCREEN_ASPECT = 1.8f;

}

void MorvekHeader::InitializeHeader()
{
    // The one optional reference of the view, so it is tested before anything is shown or hidden;
    // everything below depends on the type it gives.
    if (!m_headerTitle)
        throw std::logic_error("タイトルのプレハブの設定をしてください！");
    const ViewTypeEnum type = m_headerTitle->SelectedViewTypeEnum();
    // A header of the type Both starts with its main half visible and its simple half hidden, but
    // prepares the two of them, so that SetStyle has only to swap them.
    const bool hasMain = type == ViewTypeEnum::Main || type == ViewTypeEnum::Both;
    m_mainGO->SetActive(hasMain);
    m_simpleGO->SetActive(type == ViewTypeEnum::Simple);
    if (hasMain)
        setUpMainStyle();
    // Empties the line so that text left in the view isn't seen before the screen writes its own.
    if (type == ViewTypeEnum::Simple || type == ViewTypeEnum::Both)
        SetSimpleText({});

    answer(m_settingsButton, [](CancellationToken token) { return SettingsPopupManager::Instance()->Open(token); });
    answer(m_menuButton, &MorvekHeader::openGlobalMenu);
}

void MorvekHeader::setUpMainStyle()
{
    // Each value is written once by hand before its subscription, so the bar is filled even if
    // nothing changes while the screen is open. The name has no subscription and is read only
    // here.
    const PlayerData& player = PlayerData::Current();
    updateResources();
    answer(player.OnResourceUpdateObservable(), &MorvekHeader::updateResources);
    m_mainDorvanText->SetText(player.UserName);
    updateLevel();
    answer(player.OnLevelUpdateObservable(), &MorvekHeader::updateLevel);
    setUpKoushuGold();
    const Vec2 seen = MorvekSceneManager::Instance()->Camera().ViewSize(1);
    // Only the ratio counts: 1920 by 1080 gives 1.78 and keeps the gap of the view, 2340 by 1080
    // gives 2.17 and takes the wide one.
    if (seen.x / seen.y > WIDE_SCREEN_ASPECT)
        m_mainHorizontalLayoutGroup->SetGap(m_mainHorizontalLayoutSpace);
}

void MorvekHeader::setUpKoushuGold()
{
    // In the browser the paid currency is hidden, and its notice and button stay unconnected.
    m_mainKoushuGoldGO->SetActive(!DeviceData::IsPlatformWebGL());
    if (DeviceData::IsPlatformWebGL())
        return;
    updateKoushuGold();
    answer(PlayerData::Current().OnPurchaseAsObservable(), &MorvekHeader::updateKoushuGold);
    answer(m_mainKoushuGoldButton, [](CancellationToken token) {
        return MorvekSceneManager::Instance()->OpenPurchaseKoshuGoldConfirmPopup(token);
    });
}

void MorvekHeader::UpdateHeaderContents()
{
    // The level isn't among these; it follows its own notice alone.
    updateKoushuGold();
    updateResources();
}

void MorvekHeader::updateLevel()
{
    TextLabelExtensions::SetTextFrom(*m_mainLevelText, PlayerData::Current().level);
    // Number and meter change together, so a new level never stands beside the old fill.
    m_mainMeter->MeterMainImage().SetFill(PlayerLevelFill());
}

void MorvekHeader::updateResources()
{
    const PlayerData& player = PlayerData::Current();
    TextLabelExtensions::SetTextFrom(*m_mainResourceCharcoalText, player.charcoal);
    TextLabelExtensions::SetTextFrom(*m_mainResourceSteelText, player.steel);
    TextLabelExtensions::SetTextFrom(*m_mainResourceCoolingWaterText, player.coolant);
    TextLabelExtensions::SetTextFrom(*m_mainResourceGrindstoneText, player.file);
}

void MorvekHeader::updateKoushuGold()
{
    TextLabelExtensions::SetTextFrom(*m_mainKoushuGoldText, PlayerData::Current().TotalPoint());
}

void MorvekHeader::SetSimpleText(const std::string& inText) { m_simpleText->SetText(inText); }

void MorvekHeader::SetSimpleText(const std::string& inText, MorvekColorTextEnum inColor)
{
    SetSimpleText(inText);
    m_simpleText->SetTextColorByEnum(inColor);
}

void MorvekHeader::SetStyle(ViewTypeEnum inStyle)
{
    // Other types prepared only one half. Both is refused as an argument as well, since it doesn't
    // say which half to show.
    if (m_headerTitle->SelectedViewTypeEnum() != ViewTypeEnum::Both)
        return;
    if (inStyle != ViewTypeEnum::Main && inStyle != ViewTypeEnum::Simple)
        return;
    m_mainGO->SetActive(inStyle == ViewTypeEnum::Main);
    m_simpleGO->SetActive(inStyle == ViewTypeEnum::Simple);
}

void MorvekHeader::SetInteractableGlobalMenuButton(bool inIsInteractable)
{
    m_menuButton->SetInteractable(inIsInteractable);
}

// Nothing here clears the reference, so this relies on a Ref reading as empty once its popup is
// gone. While the popup is still being created the answer is false.
bool MorvekHeader::IsShowGlobalMenu() const { return bool(m_globalMenuPopup); }
MorvekOrientationButton& MorvekHeader::OrientationButton() const { return *m_orientationButton; }

Task<> MorvekHeader::openGlobalMenu(CancellationToken inToken)
{
    // Held across the wait until the popup exists, so that a second press can't open another menu
    // meanwhile.
    const InputLock lock;
    m_globalMenuPopup = co_await PopupManager::Instance()->Create(PopupInfoConstants::System::GLOBAL_MENU, inToken);
}

}
