#pragma once

#include "Scripts/Common/Panels/UIContent.h"
#include "Scripts/Common/System/AssetBundleManager/Containers/AsyncAtlasLoadController.h"
#include "Scripts/Common/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/Tasks/AbstractAsyncTaskController.h"
#include "Scripts/Common/Widgets/AsyncImage/AsyncImage.h"
#include "Scripts/Scenes/Artifact/ArtifactSceneData.h"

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
    void initialize(ArtifactSceneModel& ioModel) final { m_sceneModel = &ioModel; }
    ArtifactSceneData& sceneData() const { return m_sceneModel->Data; }

    Shared<ArtifactSceneModel> m_sceneModel;
};

}
