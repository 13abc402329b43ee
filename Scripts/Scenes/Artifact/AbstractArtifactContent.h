/*
 * Gives the tabs of the artifact screen one common model with the data, the header and the image
 * loaders. ArtifactScene makes the model and hands it to the content controller, and each tab
 * keeps a pointer to it. A change that one tab makes to the data is therefore seen by the others.
 */
#pragma once

#include "Scripts/Scenes/Artifact/ArtifactSceneData.h"
#include "Scripts/System/AssetBundleManager/Containers/AbstractAsyncTaskController.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAtlasLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"
#include "Scripts/Widgets/Panels/UIContent.h"

namespace Morvek {

class MorvekHeader;

// What the three tabs of the artifact screen share.
struct ArtifactSceneModel final : IUIContentInitParam {
    // Grey until it has come.
    void ShowIcon(AsyncImage& ioImage, const std::string& inPath)
    {
        ioImage.Set(ItemSpriteLoadController.Load(inPath, AsyncTaskController::TaskPriority::High),
                    AsyncImage::WaitDisplayType::Gray);
    }
    // Builds the path and goes on to the other overload, so both forms have the same priority and
    // grey wait display.
    void ShowIcon(AsyncImage& ioImage, int inArtifactId, SizeCategory inSize)
    {
        ShowIcon(ioImage, AssetPathUtil::GetArtifactSpritePath(inArtifactId, inSize));
    }

    ArtifactSceneData Data;
    Ref<MorvekHeader> Header;
    AsyncSpriteLoadController ItemSpriteLoadController;
    AsyncAtlasLoadController SwordAtlasLoadController;
};

// One tab of the artifact screen.
class AbstractArtifactContent : public AbstractUIContent<ArtifactSceneModel> {
protected:
    // Has to run before sceneData(), which follows the pointer without a test. Being final, it
    // can't be replaced by a tab, whose own setup goes into onInitialize.
    void initialize(ArtifactSceneModel& ioModel) final { m_sceneModel = &ioModel; }
    ArtifactSceneData& sceneData() const { return m_sceneModel->Data; }

    Shared<ArtifactSceneModel> m_sceneModel;
};

}
