#pragma once

#include "Scripts/Scenes/World/AbstractWorldScene.h"

namespace Morvek {

class WorldScrollViewContent;

// Lists the servers one below the other: one is selected first, then entered.
class WorldScene final : public AbstractWorldScene {
    COMPONENT(WorldScene, AbstractWorldScene)
protected:
    void addListAssets(std::vector<Asset>& ioAssetList) override;
    void showList() override;

private:
    Ref<WorldScrollViewContent> m_worldScrollViewContent;
};

}
