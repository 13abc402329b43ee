#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"
#include "Scripts/Scenes/Home/Login/News/HomeNewsBannerData.h"

namespace Morvek {

class HomeSecretary;

// The stamp sheets, the last one first, and then the news: a popup each. What it has shown is forgotten.
class HomeNewsBanner final : public AbstractHomeLoginProcess {
public:
    explicit HomeNewsBanner(Ref<HomeSecretary> inHomeSecretary) : m_homeSecretary(inHomeSecretary) { }

    Task<> Initialize(CancellationToken inToken) override;

private:
    Task<> execute(CancellationToken inToken) override;
    std::vector<Asset> createLoginBonusAssetList();
    Task<> createNewsBanner(CancellationToken inToken);

    Ref<AudioClip> m_loginBonusStampSe;
    Ref<HomeSecretary> m_homeSecretary;
    std::map<std::string, Ref<GameObject>> m_loginStampSheetPrefabDic; // by the template's name
    std::vector<HomeNewsBannerData> m_newsBannerDataList;
};

}
