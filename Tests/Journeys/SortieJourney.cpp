#include "Tests/Journeys/SortieJourney.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/BattleSettingClass.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

void SortieJourney::tap(std::string_view inName)
{
    waitFor(inName);
    stage.Tap(inName);
    stage.Pass(0.4);
}

bool SortieJourney::canPress(std::string_view inName)
{
    return stage.Find(inName).GetComponent<Button>()->IsInteractable();
}

void SortieJourney::tapUntil(const std::function<bool()>& inCondition)
{
    static constexpr std::array LEADS_ON {"FoxTapArea",
                                          "NextEffectButton",
                                          "NextMessageButton",
                                          "StatusUpPopup/CloseButton",
                                          "CommonPopup/SingleButton",
                                          "WaitTapButton",
                                          "ContentButton",
                                          "RolloverButton",
                                          "Formation2",
                                          "ScreenButton/Button"};
    for (int taps = 0; taps < 1000 && !stage.Until(inCondition, 0.4); ++taps)
        std::ranges::any_of(LEADS_ON, [this](const char* name) { return tryTap(name); });
    if (!inCondition())
        see("Stuck");
    ASSERT_TRUE(inCondition());
}

void SortieJourney::tapUntilSeen(std::string_view inName)
{
    SCOPED_TRACE(inName);
    tapUntil([&] { return stage.CanSee(inName); });
}

void SortieJourney::tapUntilAsked()
{
    tapUntil([this] { return stage.CanSee("ContinuePopup/HomeButton") && isOpen(); });
}

void SortieJourney::goOnUntil(const std::function<bool()>& inCondition)
{
    while (!HasFatalFailure()) {
        tapUntil([&] { return inCondition() || (stage.CanSee("ContinuePopup/ContinueButton") && isOpen()); });
        if (inCondition() || HasFatalFailure())
            return;
        tap("ContinuePopup/ContinueButton");
    }
}

void SortieJourney::hurryBattles()
{
    BattleSettingClass& setting = *PlayerData::Current().BattleSetting;
    while (setting.SpeedType != BattleSpeed::Magnification_2)
        setting.ChangeToNextSpeed();
    setting.IsFormationAuto.Set(true);
}

bool SortieJourney::isAt(MorvekScene inScene) { return MorvekSceneManager::Instance()->CheckIsCurrentScene(inScene); }

bool SortieJourney::tryTap(std::string_view inName)
{
    try {
        stage.Tap(inName);
        return true;
    } catch (const std::runtime_error&) { // not there, or covered
        return false;
    }
}

}
