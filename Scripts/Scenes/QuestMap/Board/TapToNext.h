#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class Asset;
class TapTileSystem;

// On maps where the player chooses the next square: the wait for that choice, and the hint in a corner meanwhile.
class TapToNext final : public Component {
    COMPONENT(TapToNext, Component)
public:
    enum class LocationEnum { DownLeft, DownRight, TopLeft, TopRight };

    void InitializeTap(bool inIsSquareTapSystem);
    TapTileSystem* TapSystem() const; // only with a choice of squares
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void SetUIVisible(bool inIsVisible);
    void Cover(bool inIsCovered);              // by a menu, under which nothing can be tapped
    void SetLocation(LocationEnum inLocation); // unless it hides a square that may be chosen there

    // Done at once where there is nothing to choose. Which square it was, the tap system tells.
    Task<> WaitForTap(CancellationToken inToken);
    // On the earlier map, where the player sets out on each step: a tap anywhere.
    Task<> TapToDice(CancellationToken inToken);

private:
    void lateUpdate() override;
    void showHint();
    void mirror(Vec3 inScale);
    bool hidesSquare() const;

    Vec3 m_location = Vec3::ONE; // as a scale
    bool m_isVisible = false, m_isCovered = false;
    Ref<TapTileSystem> m_tapSystem;
    Ref<Transform> m_tapCloudTrans;
    Ref<GameObject> m_blinkCloudGo;
    Ref<Text> m_blinkText;
    Ref<Button> m_anywhereButton;
};

}
