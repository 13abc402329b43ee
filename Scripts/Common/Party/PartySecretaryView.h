#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Image;
class SpriteAtlas;
class Text;
}

namespace Morvek {

// Shows who the secretary is, and appoints another. View: Party/Secretary.
class PartySecretaryView final : public Component {
    COMPONENT(PartySecretaryView, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    Task<> SetSecretary(Shared<SwordBaseData> inSword, CancellationToken inToken); // only shows it
    // Done when the player has read that it is so.
    Task<> OnPressSecretaryButton(Shared<SwordBaseData> inSword, CancellationToken inToken);

private:
    Task<> appoint(Shared<SwordBaseData> inSword, CancellationToken inToken);

    Ref<Image> m_iconImage, m_rarityImage, m_ultimateImage;
    Ref<Text> m_nameText;
    Ref<SpriteAtlas> m_portraitIconBgAtlas;
    std::string m_swordPortraitAtlasPath; // that holds the shown face
};

}
