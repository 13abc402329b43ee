/*
 * Wipes what the game keeps on the device, from master data and caches to preferences and planned
 * notifications, with input locked until it is done.
 */
#include "Engine/Storage/Preferences.h"
#include "Scripts/Common/UserData/DeleteUserDataManager.h"
#include "Scripts/Scenes/Walk/WalkMapbox/FileCache.h"
#include "Scripts/System/CacheManager/CacheManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MasterData/MasterDataManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

void DeleteUserDataManager::DeleteAllUserData()
{
    const InputLock lock;
    MasterDataManager::ClearAllMasterData();
    CacheManager::Instance()->DeleteCache();
    GameDataManager::DeleteAllUserData();
    Preferences::DeleteAll();
    // Written out at once, so the deletion holds even if the game ends right after.
    Preferences::SaveNow();
    LocalNotificationManager::CancelAll();
    FileCache::ClearCacheFiles(); // they show where the player has walked
}

}
