/*
 * Opens the web popups from templates that are loaded on demand and kept for the next opening. An
 * overload that takes a page or a link wraps it in an arguments object and calls the overload for
 * arguments; that one picks the template from the shared set and hands both to PopupManager, whose
 * result comes back as a task. A scene change destroys three of the four templates, and the next
 * opening loads them again.
 */
#include "Scripts/Common/WebView/WebViewPopupManager.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

// Registered during static initialisation, so nobody has to call UnloadPrefabs by hand when the
// scene changes.
static const ResetHook s_unload {ResetHook::Moment::SceneChange, WebViewPopupManager::UnloadPrefabs};

namespace {

using Paths = AssetData::Common::WebviewPopup;

// A popup's template, loaded when it is first wanted.
class PopupPrefabData {
public:
    // Works out the path once and keeps it, so the template can be loaded again after Unload.
    // Nothing is loaded here.
    PopupPrefabData(std::string_view inPath, bool inIsPlatformSpecific)
        : m_path(AssetPathUtil::GetResourcesPopupPath(inPath, inIsPlatformSpecific))
    {
    }

    // The reference holds until the next Unload; fetch it anew for each opening and don't store
    // it.
    GameObject& GetPrefab()
    {
        if (!m_prefab)
            m_prefab = Resources::Load<GameObject>(m_path);
        return *m_prefab;
    }
    // The field is emptied before the template is destroyed, so the next GetPrefab sees null and
    // loads afresh.
    void Unload() { DestroyNow(std::exchange(m_prefab, nullptr)); }

private:
    std::string m_path;
    Ref<GameObject> m_prefab;
};

struct Prefabs {
    PopupPrefabData notice {Paths::NOTICE_PATH, false};
    // The only path of the four that is asked for by platform.
    PopupPrefabData information {Paths::INFORMATION_PATH, true};
    PopupPrefabData orientation {Paths::ORIENTATION_PATH, false};
    PopupPrefabData movie {Paths::MOVIE_PATH, false};
};
Static<std::optional<Prefabs>> s_prefabs; // from the first use on: by then the platform is known

// The first star reaches the optional inside Static, the second the set inside the optional. The
// first call builds the set, and with it the four paths; later calls return the same one.
Prefabs& prefabs() { return *s_prefabs ? **s_prefabs : s_prefabs->emplace(); }

// The step that all openings end in. TPopup says which popup PopupManager is to create, so it must
// fit the template passed beside it. The typed result becomes a task of AbstractPopup, which lets
// all kinds share one return type.
template<class TPopup>
WebViewPopupManager::Opening open(PopupPrefabData& inPrefab, Shared<AbstractPopupArguments> inArguments,
                                  CancellationToken inToken)
{
    return PopupManager::Instance()
        ->Create<TPopup>(inPrefab.GetPrefab(), std::move(inArguments), std::move(inToken))
        .AsTask();
}

}

WebViewPopupManager::Opening WebViewPopupManager::ShowNoticePopup(NoticePage inPage, CancellationToken inToken)
{
    return ShowNoticePopup(Make<NoticePopup::Arguments>(inPage), std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowNoticePopup(Shared<NoticePopup::Arguments> inArguments,
                                                                  CancellationToken inToken)
{
    return open<NoticePopup>(prefabs().notice, inArguments, std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowInformationPopup(InformationPage inPage,
                                                                       CancellationToken inToken)
{
    return ShowInformationPopup(Make<InformationPopupArguments>(inPage), std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowInformationPopup(Shared<InformationPopupArguments> inArguments,
                                                                       CancellationToken inToken)
{
    return open<InformationPopup>(prefabs().information, inArguments, std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowOrientationPopup(OrientationPage inPage,
                                                                       CancellationToken inToken)
{
    return ShowOrientationPopup(Make<OrientationPopupArguments>(inPage), std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowOrientationPopup(Shared<OrientationPopupArguments> inArguments,
                                                                       CancellationToken inToken)
{
    return open<OrientationPopup>(prefabs().orientation, inArguments, std::move(inToken));
}

WebViewPopupManager::Opening WebViewPopupManager::ShowMoviePopup(Shared<MoviePopup::Arguments> inArguments,
                                                                 CancellationToken inToken)
{
    return open<MoviePopup>(prefabs().movie, inArguments, std::move(inToken));
}

// Opens the guide at its start page and leaves the topic to the link in the arguments, for example
// "07_01".
WebViewPopupManager::Opening WebViewPopupManager::ShowOrientationPopupWithLink(std::string inLink,
                                                                               CancellationToken inToken)
{
    return ShowOrientationPopup(Make<OrientationPopupArguments>(ORIENTATION_START_PAGE, std::move(inLink)),
                                std::move(inToken));
}

// Goes through prefabs(), so it builds the set of paths if no popup has been opened yet. The movie
// template is left out and is used again in the next scene.
void WebViewPopupManager::UnloadPrefabs()
{
    prefabs().notice.Unload();
    prefabs().information.Unload();
    prefabs().orientation.Unload();
}

}
