/*
 * Declares the artifact screen, which owns the model of its tabs and passes tab presses on to a
 * content controller.
 */
#pragma once

#include "Scripts/Scenes/Artifact/AbstractArtifactContent.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/SceneArguments.h"
#include "Scripts/Widgets/Panels/UIContentController.h"

namespace Morvek {

class MorvekHeader;
class MorvekTab;

// Its tabs create artifacts, unite them and list them.
class ArtifactScene final : public AbstractScene {
    COMPONENT(ArtifactScene, AbstractScene)

public:
    // The values 0, 1 and 2 serve as indices for the links and the contents alike, so a new tab
    // needs its place in both.
    enum class TabType { Create, Union, Transfer }; // in the order of the controller's contents

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

private:
    Task<> setActiveTab(int inTab, CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<MorvekTab> m_tab;
    Ref<UIContentController> m_contentController;
    Shared<ArtifactSceneModel> m_model;
};

// Binds the general controller to this screen's content and model types; the scene itself refers
// to it as UIContentController.
class ArtifactContentController final
    : public AbstractUIContentController<AbstractArtifactContent, ArtifactSceneModel> {
    COMPONENT(ArtifactContentController, UIContentController)
};

}
