#pragma once

#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Scenes/Party/PartySceneArguments.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

class MorvekOrientationButton;
class PartyManager;

// The screen on which all parties are formed and armed. It hosts the main tutorial's steps Party, Equip and Omamori.
class PartyScene final : public AbstractScene {
    COMPONENT(PartyScene, AbstractScene)
public:
    using Arguments = PartySceneArguments;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> initializeSceneApi(CancellationToken inToken) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    void addTutorialLoad(std::vector<Asset>& ioAssetList);
    bool isPlayGuide() const;
    Task<> playGuide(CancellationToken inToken);
    Task<> onItemReceived(int inItemTypeFlags, CancellationToken inToken);

    Ref<PartyManager> m_partyManager;
    Ref<MorvekOrientationButton> m_orientationButton;
    Maybe<RGuide> m_guideData;
};

}
