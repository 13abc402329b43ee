#pragma once

#include "Scripts/Scenes/Walk/Common/IPopupManager.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

// While a popup is there, other fingers than the first don't count.
class WalkPopupManager final : public Counted, public IPopupManager {
public:
    bool HasPopup() const override { return m_popupCount > 0; }
    void Dispose() override { m_tokenSource.Cancel(); }

protected:
    Task<Ref<AbstractWalkPopup>> create(std::string inPath, PlaceType inPlace, CancellationToken inToken) override;

private:
    static Task<Ref<GameObject>> loadPopupPrefab(std::string inPath, CancellationToken inToken);
    static Ref<AbstractWalkPopup> createPopup(GameObject& inPrefab, PlaceType inPlace);
    static void removePopup(const std::string& inName, PlaceType inPlace);
    void onCreatedPopup();
    void onRemovedPopup();

    int m_popupCount = 0; // created and not yet closed
    CancellationSource m_tokenSource;
};

}
