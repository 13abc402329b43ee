/*
 * Asks the home API for the news and appends one banner entry for each record, in the order of the
 * reply.
 */
#include "Scripts/Common/WebView/News/NewsBannerModel.h"

#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Records/Castle/HomeApi.h"

namespace Morvek {

Task<> NewsBannerModel::CreateNewsBannerData(CancellationToken inToken)
{
    const HomeNewsApi reply = co_await HomeApiRepository::News(inToken);
    for (const RNews& news : reply.news) {
        // Tags are parsed first, and the newline conversion works on their result.
        m_newsList.push_back({news.news_id, news.image_url,
                              StringUtil::ConvertNewlineFromMaster(LocalizeStringUtil::ParseTags(news.description))});
    }
}

}
