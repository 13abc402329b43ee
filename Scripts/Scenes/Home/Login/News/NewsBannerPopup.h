#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Scenes/Home/Login/News/HomeNewsBannerData.h"

namespace Engine {
class AudioClip;
class Image;
class Text;
}

namespace Morvek {

class HomeSecretary;

struct NewsBannerPopupArguments final : AbstractPopupArguments {
    NewsBannerPopupArguments(HomeNewsBannerData inNews, Ref<AudioClip> inStampSe, Ref<HomeSecretary> inSecretary)
        : News(std::move(inNews)), LoginBonusStampSe(inStampSe), Secretary(inSecretary)
    {
    }

    const HomeNewsBannerData News;
    const Ref<AudioClip> LoginBonusStampSe;
    const Ref<HomeSecretary> Secretary;
};

// A piece of news, which can be hidden for good, or a sheet on which today's login is stamped.
class NewsBannerPopup final : public AbstractPopupWith<NewsBannerPopupArguments> {
    COMPONENT(NewsBannerPopup, AbstractPopup)
protected:
    Task<> onInitialize(Shared<NewsBannerPopupArguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;

private:
    const HomeNewsBannerData& news() const { return m_arguments->News; }
    void showBanner();
    void showStamps();
    Task<> stampToday(CancellationToken inToken);
    Task<> neverShowAgain(CancellationToken inToken);

    Ref<Button> m_paper;
    Ref<Image> m_eventContent;
    Ref<Image> m_noticeContent;
    Ref<GameObject> m_loadFailure;
    Ref<Text> m_text;
    Ref<Button> m_neverShowAgainButton;
    Ref<GameObject> m_holdersViewGO;
    Ref<GameObject> m_loginBonusObtainedAnimationStampPrefab;
    Ref<GameObject> m_inputBlocker; // until the stamp is on the sheet

    Ref<Image> m_todaysPlace; // none when nothing is to be stamped
};

}
