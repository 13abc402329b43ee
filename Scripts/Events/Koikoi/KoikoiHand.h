#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class KoikoiCards;
class KoikoiData;
struct EventKoikoiHandMaster;

// One of the hands beside the map: its name or its points, and the cards collected for it. View: MapUI/Hand.
class KoikoiHand final : public Component {
    COMPONENT(KoikoiHand, Component)
public:
    int HandType() const { return m_handType; }

    void Initialize(const KoikoiData& inData);
    void UpdateData(const ControllerKoikoi::RHands& inHand, const KoikoiCards& inCards);
    void SwitchNameOrPoint(bool inIsName);

    // ---- The place that a card on the map would take.
    void SetHighlight();
    void SetHighlightActive();
    void HideHighlight();

private:
    bool hasAdditionalPlace(int inCardCount) const; // further cards count, and it is complete with so many

    int m_handType = 0;
    Ref<Text> m_handNameText, m_pointText, m_pointUnitText;
    std::vector<Ref<Image>> m_handCardList;
    Ref<GameObject> m_additionalPointGO; // the mark for further cards
    Ref<Text> m_additionalPointText;
    Ref<GameObject> m_highlightFrameGo;

    Shared<const KoikoiData> m_koikoiData;
    const EventKoikoiHandMaster* m_handMasterData = nullptr;
    int m_possessionCardCount = 0;
};

}
