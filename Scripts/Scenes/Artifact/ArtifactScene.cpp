/*
 * Brings up the artifact screen and switches its tabs. The start fetches the index once, fills the
 * shared model, prepares the contents and only then shows the first tab. The exit releases the two
 * image loaders.
 */
#include "Scripts/Scenes/Artifact/ArtifactScene.h"

#include "Scripts/Api/Repository/Swords/ArtifactApiRepository.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/SceneFadeType.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(ArtifactScene, m_header, m_tab, m_contentController)
VIEW(ArtifactContentController)

Task<> ArtifactScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    m_header->InitializeHeader();
    m_model = Make<ArtifactSceneModel>();
    m_model->Header = m_header;
    // The data is in place before the contents receive the model, so no tab starts with an empty
    // one.
    m_model->Data.SetupData(co_await ArtifactApiRepository::Index(token));
    m_model->ItemSpriteLoadController.Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    m_model->SwordAtlasLoadController.Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    co_await m_contentController->Initialize(m_model, token);
    co_await bundleLoad(token);

    // Presses are answered only from here on, when the contents and bundles are ready.
    answer(m_tab->OnPressTabButtonObservable(), &ArtifactScene::setActiveTab);
    // The first tab takes the same path as a press, which also sets the link in the header.
    co_await setActiveTab(int(TabType::Create), token);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token);
}

Task<> ArtifactScene::MorvekSceneExit(CancellationToken)
{
    // Null if the start never got as far as making the model.
    if (m_model) {
        m_model->ItemSpriteLoadController.Dispose();
        m_model->SwordAtlasLoadController.Dispose();
    }
    return {};
}

Task<> ArtifactScene::setActiveTab(int inTab, CancellationToken inToken)
{
    using Links = LinkParams::Artifact;
    // The links stand in the order of TabType, so tab 1 gives Links::Union. A number outside 0 to
    // 2 throws.
    m_header->OrientationButton().SetLink(std::array {Links::Create, Links::Union, Links::Transfer}.at(size_t(inTab)));
    return m_contentController->SwitchContent(inTab, false, inToken);
}

}
