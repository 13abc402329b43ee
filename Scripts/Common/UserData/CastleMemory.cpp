/*
 * Removes a fixed set of saved choices from the preferences, saves once, and cancels the local
 * notifications.
 */
#include "Scripts/Common/UserData/CastleMemory.h"

#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/Items/ResourceType.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"

namespace Morvek {

void CastleMemory::Forget()
{
    using Keys = PlayerPrefsKeyData;
    for (const char* key : {Keys::PARTY_VIEWPAGER_STATUS, Keys::QUEST_TOP_PARTY_NO, Keys::QUEST_TOP_EPISODE_ID,
                            Keys::QUEST_TOP_FIELD_ID, Keys::QUEST_MAP_IS_EARLIER, Keys::HOME_USER_LEVEL_UP_POPUP_TEXT,
                            Keys::STAMP_RECENT_DATA, Keys::LOCAL_PUSH_LOGIN_YEAR})
        SaveUtill::Delete(key);
    // The counts are stored per scene and resource, so each pair has its own key to delete.
    for (const MorvekScene scene : {MorvekScene::Forge, MorvekScene::Produce}) {
        // File is included. A resource placed after it in the enum would keep its count unless
        // this bound moves too.
        for (int resource = 0; resource <= int(ResourceType::File); ++resource)
            SaveUtill::Delete(Keys::GetSelectResourceCountPrefsKey(scene, resource));
    }
    SaveUtill::Save();
    LocalNotificationManager::CancelAll();
}

}
