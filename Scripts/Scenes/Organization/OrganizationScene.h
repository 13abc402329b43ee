/*
 * Declares the scene that joins the record book's view, which reports presses on the tabs, to the
 * content controller, which swaps the pages.
 */
#pragma once

#include "Scripts/Scenes/Organization/OrganizationSceneArguments.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class OrganizationContentController;
class OrganizationSceneView;

// The record book: the player's profile, swords, records and album, all filled from one request.
class OrganizationScene final : public AbstractScene {
    COMPONENT(OrganizationScene, AbstractScene)
public:
    using Arguments = OrganizationSceneArguments;
    using TabType = OrganizationTabType;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

private:
    void awake() override;

    Task<> onContentTabButtonPressed(int inTab, CancellationToken inToken);
    void onContentShown(TabType inTab);
    void updateOrientationLinks(TabType inTab) const;
    void onItemReceived() const;

    Ref<OrganizationContentController> m_contentController;
    Ref<OrganizationSceneView> m_view;

    // Set at a press and again when a switch has ended. onItemReceived reopens the book on it.
    TabType m_selectedContentTab = TabType::Chart;
    // Becomes true after the opening animation and is not reset.
    bool m_isInitialized = false;
};

}
