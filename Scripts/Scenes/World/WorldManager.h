/*
 * Declares the paged server choice, which fills in the base scene's two hooks and follows a touch
 * through to the login or back to the pages.
 */
#pragma once

#include "Scripts/Scenes/World/AbstractWorldScene.h"

namespace Engine {
class Text;
}

namespace Morvek {

class WorldScrollController;

// Shows the servers on pages: a touch enters one at once.
class WorldManager final : public AbstractWorldScene {
    COMPONENT(WorldManager, AbstractWorldScene)
protected:
    void addListAssets(std::vector<Asset>& ioAssetList) override;
    void showList() override;

private:
    // Ends both the first display and a refusal in the same state.
    void resetUI();
    void OnPressSelectWorld(int inWorldId);
    Task<> requestEntrytoServer(int inWorldId, CancellationToken inToken);

    Ref<WorldScrollController> m_scrollController;
    Ref<Text> m_cautionText;
};

}
