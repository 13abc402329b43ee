/*
 * Asks the server for the news and turns each entry into banner data.
 */
#include "Scripts/Common/News/NewsBannerModel.h"

#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Api/Repository/Records/Castle/HomeApi.h"
#include "Scripts/Common/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/Utility/StringUtil.h"

namespace Morvek {

Task<> NewsBannerModel::CreateNewsBannerData(CancellationToken inToken)
{
    const HomeNewsApi reply = co_await HomeApiRepository::News(inToken);
    // Entries are appended to what the list already holds. Tags in the description are parsed
    // before its newlines are converted.
    for (const RNews& news : reply.news) {
        m_newsList.push_back({news.news_id, news.image_url,
                              StringUtil::ConvertNewlineFromMaster(LocalizeStringUtil::ParseTags(news.description))});
    }
}

}
