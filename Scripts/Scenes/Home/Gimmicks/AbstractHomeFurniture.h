#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Button;
class CanvasGroup;
class RectTransform;
}

namespace Morvek {

class HomeSecretary;

enum class FurnitureGimmickButtonLayerType { BackgroundOfSecretary, ForegroundOfSecretary };

// The gimmick of a room, on the outermost object of its view: what gives it a small life of its own. Home initialises
// it, loads its assets, and from then on tells it when to play. Where a room is only the background of a story, nobody
// does, and it rests.
class AbstractHomeFurniture : public Component {
    COMPONENT(AbstractHomeFurniture, Component)
public:
    virtual void Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackgroundButtonContainerRT,
                            RectTransform& inForegroundButtonContainerRT);
    virtual std::vector<Asset> GetAssetList() { return {}; }

    // Whether its buttons can be used. The component itself is never disabled.
    bool IsEnabled() const { return m_isEnabled; }
    void SetEnabled(bool inIsEnabled);

    // Both may be called in every frame.
    void Play();
    void Stop();
    bool IsPlaying() const { return m_isPlaying; }

protected:
    virtual void onAwake() { }
    virtual void onPlay() { }
    virtual void onStop() { }

    // Moves the button out of the room, to where it stands beside the secretary, and shows it.
    void registerGimmickButton(Button& ioButton, FurnitureGimmickButtonLayerType inLayerType);

    Ref<HomeSecretary> m_homeSecretary;

private:
    void awake() final;

    bool m_isPlaying = false;
    bool m_isEnabled = false;
    Ref<RectTransform> m_backgroundButtonContainerRT;
    Ref<RectTransform> m_foregroundButtonContainerRT;
    std::vector<Ref<Button>> m_buttonList;
    Ref<CanvasGroup> m_canvasGroup;
};

}
