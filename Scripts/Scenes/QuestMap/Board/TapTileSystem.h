#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class RectTransform;
}

namespace Morvek {

class Asset;

// The mark on a square that may be chosen; view: Tile/TapTileEffect.
class TapTileEffect final : public Component {
    COMPONENT(TapTileEffect, Component)
public:
    void SetEffectScale(float inX, float inY);
    void SetEffectAlpha(float inAlpha);
    void SetActiveOfFlashEffect(bool inIsActive) { m_flashEffectGO->SetActive(inIsActive); }

private:
    Ref<CanvasGroup> m_effectCG;
    Ref<Image> m_effectBottomImage;
    Ref<GameObject> m_flashEffectGO;
};

// Puts a mark and a button on each square that may be chosen. At each step a setter calls SetupTilesToTap; the buttons
// work only while TapToNext waits, and all go with the first tap.
class TapTileSystem final : public Component {
    COMPONENT(TapTileSystem, Component)
public:
    static constexpr const char* TAP_TILE_EFFECT_PATH = "Tile/TapTileEffect";
    static constexpr const char* TILE_BUTTON_PATH = "Tile/TileButton";

    std::function<std::vector<int>()> TileTapArrayCallback; // the squares that may be chosen now
    bool TapTileInteractable = true;                        // else only ForceTap chooses
    bool IsTapTileActive = true;                            // else TapToNext doesn't wait
    const Observable<int>& OnPresTapTileObservable() const { return m_onPressTapTileSubject; }

    void SetAssetLoadList(std::vector<Asset>& ioAssetList);
    // Of the marks that are placed from now on.
    void SetEffect(float inScaleX, float inScaleY, float inAlpha);
    void SetActiveOfTapTileEffect(bool inIsActive);

    void SetupTilesToTap(); // nothing while some are placed
    void ActivateButtons();
    bool IsAnySquareBehind(const RectTransform& inFront) const; // of those that may be chosen, if only in part
    bool IsTapButtonsAvailable() const { return TapTileInteractable && !m_tileButtonList.empty(); }
    void ResetAllTiles();
    void ForceTap(int inSquareId);

private:
    void onDestroy() override { TileTapArrayCallback = {}; }
    void addButton(GameObject& inAnchor, int inSquareId);

    Ref<GameObject> m_tileButtonPrefabGO, m_tapTileEffectPrefabGO;
    std::vector<Ref<GameObject>> m_tileEffectGOList;
    std::vector<Ref<Button>> m_tileButtonList;
    Subject<int> m_onPressTapTileSubject;
};

}
