#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Furniture/FurnitureItemData.h"

// Below the preview: for each tab, what can be done with the selected room.
namespace Morvek {

class IAssetContainer;
class ItemIconAmount;
class MorvekNormalButton;
class RequiredItemIconAmountView;

class AbstractFurnitureContent : public Component {
    COMPONENT(AbstractFurnitureContent, Component)
public:
    void SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
    // The room that the player has agreed to, whichever is selected by then.
    const Observable<FurnitureItemData>& OnExecuteObservable() const { return m_executeSubject; }

protected:
    void awake() override;
    virtual Task<bool> confirm(FurnitureItemData inItem, CancellationToken inToken) { co_return true; }
    void setData(const FurnitureItemData* inItem, bool inCanExecute);

private:
    Task<> execute(CancellationToken inToken);

    Ref<MorvekNormalButton> m_executeButton;
    std::optional<FurnitureItemData> m_data;
    Subject<FurnitureItemData> m_executeSubject;
};

class FurnitureSettingsContent final : public AbstractFurnitureContent {
    COMPONENT(FurnitureSettingsContent, AbstractFurnitureContent)
public:
    void Set(const FurnitureItemData* inItem, int inPlacedId)
    {
        setData(inItem, inItem && inItem->FurnitureId != inPlacedId);
    }
};

class FurnitureShopContent final : public AbstractFurnitureContent {
    COMPONENT(FurnitureShopContent, AbstractFurnitureContent)
public:
    void Set(const FurnitureItemData* inItem, int inKoban);

private:
    void awake() override;
    Task<bool> confirm(FurnitureItemData inItem, CancellationToken inToken) override;

    Ref<RequiredItemIconAmountView> m_kobanAmountView; // its button leads to the boxes of koban
};

class FurnitureExchangeContent final : public AbstractFurnitureContent {
    COMPONENT(FurnitureExchangeContent, AbstractFurnitureContent)
public:
    void Set(const FurnitureItemData* inItem, const IAssetContainer& inIcons);

private:
    Task<bool> confirm(FurnitureItemData inItem, CancellationToken inToken) override;

    std::vector<Ref<ItemIconAmount>> m_seasonItemArray; // those that a room doesn't need are hidden
};

}
