#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/System/MorvekSceneManager.h"

// What the player's state answers by the screen that is open.
namespace Morvek {

bool BattleData::IsEvent()
{
    // The kind of the last sortie stays until the next, and whoever spars in between isn't on it.
    return PlayerData::Current().IsSelectEventSally()
        && !MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Practice);
}

bool BattleData::CheckDestroyedBattle()
{
    return EventConst::Traits(GetEventTypeByEventId()).Danger == EventTraits::Battles::Deadly
        && !MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Practice);
}

bool CurrentSortie::IsOnMap() { return MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::QuestMap); }

std::string PlayerPrefsKeyData::GetSelectResourceCountPrefsKey(int inResourceType)
{
    return GetSelectResourceCountPrefsKey(MorvekSceneManager::Instance()->CurrentMorvekScene(), inResourceType);
}

}
