/*
 * Keeps one pin object on the map for each of the day's pins, matched by index to the model's
 * sorted list. Initialize loads the prefab and the faces, MapInitialized makes the objects and
 * subscribes to the model, and each update then adjusts, renumbers and places them. Objects that
 * are no longer needed are hidden and kept for reuse. The calls must come in that order, and
 * Dispose ends the updates.
 */
#include "Scripts/Scenes/Walk/Pins/MapPinObjectGenerator.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Map/IMapController.h"
#include "Scripts/Scenes/Walk/Pins/PinActionObjects.h"
#include "Scripts/Scenes/Walk/Pins/PinView.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MapPinObjectGenerator, m_pinRoot)

MapPinObjectGenerator::PinDataSet::PinDataSet(GameObject& inObject)
    : GO(&inObject), RT(inObject.GetTransform().AsRect())
{
    // Makes the flag and the object's active state agree from the start.
    SetUse(true);
}

void MapPinObjectGenerator::PinDataSet::SetUse(bool inUse)
{
    m_use = inUse;
    GO->SetActive(inUse);
}

// Asks the model each time, so the answer follows its current data.
const LocationData& MapPinObjectGenerator::pins() const
{
    return *m_serviceLocator->Get<IWalkModel>().Data().LocationData();
}

Task<> MapPinObjectGenerator::Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Needed before loadAssets, which reads the pins and the secretary through it.
    m_serviceLocator = inServiceLocator;
    m_assetLoadController = Make<AssetLoadController>();
    m_assetLoadController->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    co_await loadAssets(linked.Token());
}

// The secretary's face is there before his first pin.
Task<> MapPinObjectGenerator::loadAssets(CancellationToken inToken)
{
    std::vector<int> swordIds;
    for (const LocationPinData& pin : pins().LocationList())
        swordIds.push_back(pin.SwordId);
    swordIds.push_back(m_serviceLocator->Get<IWalkModel>().Data().SecretaryData()->SwordId);
    m_assetLoadController->Register(
        AssetPathUtil::GetAssetbundleScenePath("Effects/Pintate/Pin", AssetPathUtil::TypeEnum::prefab),
        [this](GameObject* asset) { m_pinAssetPrefab = asset; });
    RegisterSwordPinSprite(*m_assetLoadController, swordIds);
    return m_assetLoadController->Load(std::move(inToken));
}

// Works only once the load has delivered the prefab.
GameObject& MapPinObjectGenerator::createPin() { return Clone(*m_pinAssetPrefab, m_pinRoot.Get()); }

void MapPinObjectGenerator::MapInitialized()
{
    const IWalkModel& model = m_serviceLocator->Get<IWalkModel>();
    for (int i = 0; i < pins().Count(); ++i)
        m_pinDataSetList.emplace_back(createPin());
    setFacesAndNumbers(m_serviceLocator->Get<IWalkModel>().Data());
    updatePositions();
    model.DataUpdateObservable().Subscribe(*this, [this](const WalkDataUpdate& walk) {
        // An update may carry no data, and after Dispose there is no controller to take sprites
        // from; both are passed over.
        if (walk.Data && m_assetLoadController)
            updatePins(*walk.Data);
    });
}

// The model must already hold inData, because GetLatestPinGO and updatePositions read the pins
// from there.
void MapPinObjectGenerator::updatePins(const IWalkData& inData)
{
    const int count = inData.LocationData()->Count();
    // Counted before the loop, which brings the number in use up to the new count and would hide
    // the difference.
    const bool isPinAdded = std::ranges::count_if(m_pinDataSetList, &PinDataSet::Use) < count;
    // With 4 objects and 2 pins, the first two are shown and the others hidden; with 5 pins one
    // more is made.
    for (int i = 0; i < std::max(count, int(m_pinDataSetList.size())); ++i) {
        if (i < int(m_pinDataSetList.size()))
            m_pinDataSetList[size_t(i)].SetUse(i < count);
        else
            m_pinDataSetList.emplace_back(createPin());
    }
    // The new pin stays unseen until UseLatestPin shows it. Only the object is switched off and
    // the use flag stays set, so it still gets its face, number and place and isn't taken for a
    // new pin at the next update.
    if (isPinAdded)
        GetLatestPinGO()->SetActive(false);
    setFacesAndNumbers(inData);
    updatePositions();
}

void MapPinObjectGenerator::setFacesAndNumbers(const IWalkData& inData)
{
    const LocationData& pins = *inData.LocationData();
    for (int i = 0; i < pins.Count(); ++i) {
        const PinDataSet& set = m_pinDataSetList.at(size_t(i));
        // The number shown is the place in the sorted list, counted from 1.
        if (set.Use())
            set.GO->GetComponent<PinView>()->SetFaceImageAndNumber(
                GetSwordPinSprite(*m_assetLoadController, pins.Item(i).SwordId), i + 1);
    }
}

void MapPinObjectGenerator::updatePositions()
{
    const IMapController& map = m_serviceLocator->Get<IMapController>();
    for (size_t i = 0; i < m_pinDataSetList.size(); ++i) {
        const PinDataSet& set = m_pinDataSetList[i];
        // Skipping sets out of use also keeps the index within the model's pins.
        if (set.Use() && set.RT)
            set.RT->SetAnchoredPosition(map.LatLngToUICanvasPosition(pins().Item(int(i)).LatLng));
    }
}

void MapPinObjectGenerator::SortObjectsInPinRoot()
{
    // The sorting goes by height, so the places have to be current first.
    updatePositions();
    PinActionObjects::SortByHeight(*m_pinRoot);
}

void MapPinObjectGenerator::Dispose()
{
    // Dropping the controller below also makes later model updates do nothing; a second call finds
    // none and does no harm.
    m_pinDataSetList.clear();
    if (m_assetLoadController)
        m_assetLoadController->Dispose();
    m_assetLoadController = {};
}

PinView& MapPinObjectGenerator::UseLatestPin()
{
    // Needs at least one pin: with none the index wraps round to a huge value and at() throws.
    PinDataSet& latest = m_pinDataSetList.at(size_t(pins().Count() - 1));
    latest.SetUse(true);
    return *latest.GO->GetComponent<PinView>();
}

// Makes an extra pin with the latest pin's face and number. It isn't entered in the list, so
// updates neither move, renumber nor hide it. There must be at least one pin.
PinView& MapPinObjectGenerator::CreateAnimationPin(Vec2 inCanvasPosition)
{
    const LocationPinData& last = *pins().Last();
    GameObject& made = createPin();
    made.GetRectTransform().SetAnchoredPosition(inCanvasPosition);
    PinView& pin = *made.GetComponent<PinView>();
    pin.SetFaceImageAndNumber(GetSwordPinSprite(*m_assetLoadController, last.SwordId), last.PinNo);
    pin.InitializeSparrowPin();
    return pin;
}

LatLng MapPinObjectGenerator::GetLatestPinLatLng() const { return pins().Last()->LatLng; }

std::vector<LatLng> MapPinObjectGenerator::GetLatestTwoPinsLatLng() const
{
    // Newest first; needs two pins, since PrevLast is null with fewer.
    return {pins().Last()->LatLng, pins().PrevLast()->LatLng};
}

Ref<GameObject> MapPinObjectGenerator::GetLatestPinGO() const
{
    return m_pinDataSetList.at(size_t(pins().Count() - 1)).GO;
}

std::vector<Ref<GameObject>> MapPinObjectGenerator::GetLatestTwoPinsGO() const
{
    // With five pins these are the objects at index 4 and 3, in the same order as the places
    // above.
    return {GetLatestPinGO(), m_pinDataSetList.at(size_t(pins().Count() - 2)).GO};
}

Vec2 MapPinObjectGenerator::GetLatestPinCanvasPosition() const
{
    return m_serviceLocator->Get<IMapController>().LatLngToUICanvasPosition(GetLatestPinLatLng());
}

std::vector<Vec2> MapPinObjectGenerator::GetLatestTwoPinCanvasPosition() const
{
    std::vector<Vec2> positions;
    // Keeps the order of the places, so the newest pin's position comes first.
    for (const LatLng& place : GetLatestTwoPinsLatLng())
        positions.push_back(m_serviceLocator->Get<IMapController>().LatLngToUICanvasPosition(place));
    return positions;
}

}
