/*
 * Loads the announced pictures one by one and turns their order round.
 */
#include "Scripts/Scenes/Home/HomeAdvanceNews.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/System/CacheManager/CacheManager.h"

namespace Morvek {

VIEW(HomeAdvanceNews)

Task<> HomeAdvanceNews::Initialize(CancellationToken inToken)
{
    // A copy, because the loop suspends at each picture and the shared answer could be replaced
    // meanwhile.
    const std::vector<RNews> announced = HomeSceneUtil::HomeIndexApi().advance_news;
    for (const RNews& news : announced)
        m_allNoticeSpriteList.push_back(co_await CacheManager::Instance()->GetSprite(news.image_url, inToken));
    std::ranges::reverse(m_allNoticeSpriteList);
}

}
