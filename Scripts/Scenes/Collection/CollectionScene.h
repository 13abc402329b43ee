/*
 * Declares the scene that holds the collection's data and mediates between its tabs and the
 * server. The handlers that make requests are coroutines and take their arguments by value, so
 * that these outlive the caller across an await. The costume content is a fixed part of the view,
 * whereas the music content is created under its parent object on demand.
 */
#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/Collection/CollectionData.h"
#include "Scripts/Scenes/Collection/CollectionSceneArguments.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class CostumeContent;
class MorvekHeader;
class MorvekTab;
class SecretaryBgmContent;

struct ObtainCostumeConfirmPopupData;

// Where koban or tickets buy a sword's costume, and instruments its music. The tabs ask the player; the scene asks the
// server.
class CollectionScene final : public AbstractScene {
    COMPONENT(CollectionScene, AbstractScene)
public:
    using Arguments = CollectionSceneArguments;
    using TabType = CollectionTabType;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> loadRoom(CancellationToken inToken);
    void initialize(TabType inTab);
    void changeContent(int inTab);
    Task<> loadSecretaryBgmContent(CancellationToken inToken);

    Task<> onObtainCostume(ObtainCostumeConfirmPopupData inPurchase, CancellationToken inToken);
    Task<> onExchange(Shared<SecretaryBgmData> inPiece, CancellationToken inToken);
    Task<> playAdvBgmExchange(Shared<SecretaryBgmData> inPiece, CancellationToken inToken);
    void openCollectionGetPopup(TabType inTab) const;
    Task<> onItemReceived(int inItemTypeFlags, CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<MorvekTab> m_collectionTab;
    Ref<CostumeContent> m_costumeContent;
    Ref<GameObject> m_secretaryBgmContentParentGO;

    Ref<SecretaryBgmContent> m_secretaryBgmContent; // from the first showing of its tab on
    // Updated in place and never replaced by another object, since the costume content keeps a
    // pointer to it.
    CollectionData m_data;
    Ref<Sprite> m_furnitureSprite;
    // The tab last shown; coroutines read it again after their awaits.
    TabType m_tab = TabType::Costume;
};

}
