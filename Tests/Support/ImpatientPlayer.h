#pragma once

#include "Engine/Stage.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleSettingClass.h"

// How journeys and benchmarks get through a sortie.
namespace Morvek::ImpatientPlayer {

// At double speed, with formations chosen by themselves.
inline void HurryBattles()
{
    BattleSettingClass& setting = *PlayerData::Current().BattleSetting;
    while (setting.SpeedType != BattleSpeed::Magnification_2)
        setting.ChangeToNextSpeed();
    setting.IsFormationAuto.Set(true);
}

// One of the things that only lead on, if any is there: foxes, stories, formations, counts, rewards, notices.
inline void TapWhatLeadsOn(Stage& ioStage)
{
    for (const char* name :
         {"FoxTapArea", "NextEffectButton", "NextMessageButton", "StatusUpPopup/CloseButton",
          "CommonPopup/SingleButton", "ResourceRewardReceiveItemsPopup/ReturnButton", "WaitTapButton", "TapWaitButton",
          "ContentButton", "AnywhereButton", "RolloverButton", "Formation2", "ScreenButton/Button",
          "CommonStatusUpPopup/CloseButton", "MainButton/Button"}) {
        if (ioStage.CanTap(name))
            return ioStage.Tap(name);
    }
}

}
