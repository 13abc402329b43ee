#include "Scripts/Common/WebView/WebViewPopupManager.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetData.h"
#include "Scripts/Common/System/AssetBundleManager/AssetPathUtil.h"

namespace Morvek {

namespace {

using Paths = AssetData::Common::WebviewPopup;

Static<std::map<std::string, Ref<GameObject>>> s_prefabs; // by their path: those that go with the scene

template<class TPopup>
WebViewPopupManager::Opening open(std::string_view inPath, bool inIsPlatformSpecific,
                                  Shared<AbstractPopupArguments> inArguments, CancellationToken inToken)
{
    const std::string path = AssetPathUtil::GetResourcesPopupPath(inPath, inIsPlatformSpecific);
    GameObject& prefab = *Resources::Load<GameObject>(path);
    if constexpr (!std::same_as<TPopup, MoviePopup>)
        (*s_prefabs)[path] = &prefab;
    return PopupManager::Instance()->Create<TPopup>(prefab, std::move(inArguments), std::move(inToken)).AsTask();
}

}

WebViewPopupManager::Opening WebViewPopupManager::ShowNoticePopup(NoticePage inPage, CancellationToken inToken)
{
    return ShowNoticePopup(Make<NoticePopup::Arguments>(inPage), std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowNoticePopup(Shared<NoticePopup::Arguments> inArguments,
                                                                  CancellationToken inToken)
{
    return open<NoticePopup>(Paths::NOTICE_PATH, false, inArguments, std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowInformationPopup(InformationPage inPage,
                                                                       CancellationToken inToken)
{
    return ShowInformationPopup(Make<InformationPopupArguments>(inPage), std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowInformationPopup(Shared<InformationPopupArguments> inArguments,
                                                                       CancellationToken inToken)
{
    return open<InformationPopup>(Paths::INFORMATION_PATH, true, inArguments, std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowOrientationPopup(OrientationPage inPage,
                                                                       CancellationToken inToken)
{
    return ShowOrientationPopup(Make<OrientationPopupArguments>(inPage), std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowOrientationPopup(Shared<OrientationPopupArguments> inArguments,
                                                                       CancellationToken inToken)
{
    return open<OrientationPopup>(Paths::ORIENTATION_PATH, false, inArguments, std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowMoviePopup(Shared<MoviePopup::Arguments> inArguments,
                                                                 CancellationToken inToken)
{
    return open<MoviePopup>(Paths::MOVIE_PATH, false, inArguments, std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowOrientationPopupWithLink(std::string inLink,
                                                                               CancellationToken inToken)
{
    return ShowOrientationPopup(Make<OrientationPopupArguments>(ORIENTATION_START_PAGE, std::move(inLink)),
                                std::move(inToken));
}

void WebViewPopupManager::UnloadPrefabs()
{
    for (const auto& [path, prefab] : std::exchange(*s_prefabs, {}))
        DestroyNow(prefab);
}

}
