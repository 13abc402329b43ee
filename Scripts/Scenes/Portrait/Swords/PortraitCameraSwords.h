#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/Portrait/Touch/PortraitTouchCharacterEvent.h"

namespace Morvek {

class AssetLoadController;
class CameraAspectRatioBase;
class PortraitManager;

// The swords before the camera: the secretary, and up to two more. All wear the same outfit, as far as they have it.
class PortraitCameraSwords final : public Component {
    COMPONENT(PortraitCameraSwords, Component)
public:
    static constexpr int SWORD_LEADER = 0; // the secretary's place
    static constexpr int SWORD_CAMERA_MAX_VALUE = 3;

    struct Choice {
        std::array<Shared<SwordBaseData>, SWORD_CAMERA_MAX_VALUE> swords; // by place; none: it is free
        int outfit = SwordData::CLOTHES_TYPE_NORMAL;

        bool operator==(const Choice&) const = default;
    };
    const Choice& Current() const { return m_current; }

    PortraitCameraSwords();
    ~PortraitCameraSwords() override;
    void Initialize(PortraitManager& inManager);

    // Loads only what has changed. Who has stayed keeps his place and size. Nobody can be touched meanwhile.
    Task<> Apply(Choice inChoice, CancellationToken inToken);
    void Clear();

    bool HasSeveral() const;
    bool IsSecretaryZoomDifferent() const; // from his own size
    void ResetPlaces();                    // and sizes; the leader stands in front
    void AlignZoom();                      // with the leader
    // Called once for each sword, when he is next moved or sized.
    void SetCallbacks(std::function<void()> inOnFirstMove, std::function<void()> inOnFirstZoom);

    bool IsAnyTouching() const;
    void SetInteractable(bool inIsInteractable, bool inIsEnabled);
    void ChangeMovableArea(const CameraAspectRatioBase& inAspectRatio);
    void ForceCancelOnApplicationPause();

private:
    struct Place {
        Ref<PortraitTouchCharacterEvent> character;
        Shared<AssetLoadController> assets; // what he shows
    };

    Task<> fill(int inPlace, Shared<SwordBaseData> inSword, int inOutfit, CancellationToken inToken);
    static void empty(Place& ioPlace);
    void forEach(const std::function<void(PortraitTouchCharacterEvent&)>& inAction) const;

    Ref<PortraitManager> m_portraitManager;
    Ref<GameObject> m_cameraSwordGo; // their parent, and the area in which they move
    std::array<Place, SWORD_CAMERA_MAX_VALUE> m_places;
    Choice m_current;
};

}
