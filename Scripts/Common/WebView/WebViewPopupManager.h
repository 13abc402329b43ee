#pragma once

#include "Scripts/Common/WebView/InformationPopup.h"
#include "Scripts/Common/WebView/MoviePopup.h"
#include "Scripts/Common/WebView/NoticePopup.h"
#include "Scripts/Common/WebView/OrientationPopup.h"

namespace Morvek {

// Opens the popups that show pages of the game's web site. The task is done when the popup is there.
class WebViewPopupManager {
public:
    static constexpr NoticePage NOTICE_START_PAGE = NoticePage::Index;
    static constexpr InformationPage INFORMATION_START_PAGE = InformationPage::Faq;
    static constexpr OrientationPage ORIENTATION_START_PAGE = OrientationPage::Index;

    using Opening = Task<Ref<AbstractPopup>>;

    static Opening ShowNoticePopup(NoticePage inPage, CancellationToken inToken = {});
    static Opening ShowNoticePopup(Shared<NoticePopup::Arguments> inArguments, CancellationToken inToken = {});
    static Opening ShowInformationPopup(InformationPage inPage, CancellationToken inToken = {});
    static Opening ShowInformationPopup(Shared<InformationPopupArguments> inArguments, CancellationToken inToken = {});
    static Opening ShowOrientationPopup(OrientationPage inPage, CancellationToken inToken = {});
    static Opening ShowOrientationPopup(Shared<OrientationPopupArguments> inArguments, CancellationToken inToken = {});
    static Opening ShowMoviePopup(Shared<MoviePopup::Arguments> inArguments, CancellationToken inToken = {});
    // At a topic of LinkParams.
    static Opening ShowOrientationPopupWithLink(std::string inLink, CancellationToken inToken = {});

    // Lets the templates of these popups go, before a new scene; that of movies stays.
    static void UnloadPrefabs();
};

}
