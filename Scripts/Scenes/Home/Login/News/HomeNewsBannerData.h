#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Records/Rows/RLoginBonus.h"
#include "Scripts/Records/Rows/RNews.h"

namespace Morvek {

enum class LoginStampType { None, Normal, Brennick, Notice, Comeback1, Monthly, Comeback2, ResearchWeekly };

// One banner of the login: a piece of news, or a sheet of stamps.
struct HomeNewsBannerData {
    explicit HomeNewsBannerData(const RNews& inNews)
        : NewsId(inNews.news_id), ImageUrl(inNews.image_url), Description(inNews.description),
          EventFlag(inNews.EventFlg())
    {
    }
    explicit HomeNewsBannerData(const RLoginStampBonus& inSheet)
        : ImageUrl(inSheet.sheet_url), EventId(inSheet.event_id), SheetType(LoginStampType(inSheet.sheet_type)),
          NowStamp(inSheet.now_stamp), StampNum(inSheet.stamp_num)
    {
    }

    int NewsId = 0; // 0 for a sheet
    std::string ImageUrl;
    std::string Description;
    bool EventFlag = false;     // the secretary has a word about it
    Ref<Engine::Sprite> Sprite; // none when it couldn't be had
    int EventId = 0;
    LoginStampType SheetType = LoginStampType::None;
    int NowStamp = 0; // today's place, from 0
    int StampNum = 0;
    Ref<GameObject> LoginStampSheetPrefab; // with a StampHolder; none for what has no stamps
};

}
