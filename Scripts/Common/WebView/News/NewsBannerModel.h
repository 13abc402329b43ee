#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct NewsBannerData {
    int NewsId = 0;
    std::string ImageUrl;
    std::string Description; // ready to be shown
};

// The news that the server has now, in its order.
class NewsBannerModel final : public Counted {
public:
    // Adds to what is there.
    Task<> CreateNewsBannerData(CancellationToken inToken);
    const std::vector<NewsBannerData>& NewsList() const { return m_newsList; }

private:
    std::vector<NewsBannerData> m_newsList;
};

}
