#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Pins/IMapPinObjectGenerator.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Morvek {

class IMapController;
class IWalkData;
class IWalkModel;
class LocationData;

// The day's pins on the map, one object for each. Objects that a new day leaves over are kept for its own pins.
class MapPinObjectGenerator final : public Component, public IMapPinObjectGenerator {
    COMPONENT(MapPinObjectGenerator, Component)
public:
    Task<> Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken) override;
    void MapInitialized() override;
    void SortObjectsInPinRoot() override;
    void Dispose() override;

    // A pin that was placed just now is hidden until somebody uses it.
    PinView& UseLatestPin() override;
    // One more of the newest pin, for the sparrow to carry.
    PinView& CreateAnimationPin(Vec2 inCanvasPosition) override;

    LatLng GetLatestPinLatLng() const override;
    std::vector<LatLng> GetLatestTwoPinsLatLng() const override;
    Ref<GameObject> GetLatestPinGO() const override;
    std::vector<Ref<GameObject>> GetLatestTwoPinsGO() const override;
    Vec2 GetLatestPinCanvasPosition() const override;
    std::vector<Vec2> GetLatestTwoPinCanvasPosition() const override;

private:
    // One pin object. Whether it stands for a pin of today also shows or hides it.
    class PinDataSet {
    public:
        explicit PinDataSet(GameObject& inObject);
        bool Use() const { return m_use; }
        void SetUse(bool inUse);
        Ref<GameObject> GO;
        Ref<RectTransform> RT;

    private:
        bool m_use = true;
    };

    const LocationData& pins() const;
    Task<> loadAssets(CancellationToken inToken);
    GameObject& createPin();
    void updatePins(const IWalkData& inData);
    void setFacesAndNumbers(const IWalkData& inData);
    void updatePositions();

    Ref<GameObject> m_pinRoot;
    Shared<IServiceLocator> m_serviceLocator;
    Shared<AssetLoadController> m_assetLoadController;
    Ref<GameObject> m_pinAssetPrefab;
    std::vector<PinDataSet> m_pinDataSetList;
};

}
