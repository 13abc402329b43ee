#pragma once

#include "Scripts/Events/Treasure/TreasureData.h"
#include "Scripts/Scenes/Events/QuestMap/PointResultPanel.h"

namespace Engine {
class Image;
}

namespace Morvek {

// An instrument that came home, and how many. Its large icon must be loaded.
class ResultInstrumentItem final : public Component {
    COMPONENT(ResultInstrumentItem, Component)
public:
    void Initialize(int inItemId, int inCount);

private:
    Ref<Image> m_itemImage;
    Ref<Text> m_itemText;
};

// What a treasure hunt has brought home: first the orbs with their rewards, then the instruments. Each part goes by
// itself when nobody taps.
class TreasureResultPanel final : public PointResultPanel {
    COMPONENT(TreasureResultPanel, PointResultPanel)
public:
    static const std::string NAME; // among the overlays below the fade

    // Nothing, when nothing has come home. Otherwise it stays, for the caller to cover and remove.
    static Task<> Play(Shared<const TreasureData> inData, CancellationToken inToken);

private:
    Task<> load(CancellationToken inToken);
    void fill(bool inHasPoints);
    Task<> playPoints(CancellationToken inToken);
    Task<> countUp(CancellationToken inToken);
    Task<> playInstruments(CancellationToken inToken);
    Task<> waitForTap(CancellationToken inToken);

    Ref<GameObject> m_pointFrame, m_instrumentFrame;
    Ref<GameObject> m_specialItemGO;
    Ref<Text> m_specialItemName, m_pointUpRate;
    std::vector<Ref<ResultInstrumentItem>> m_instrumentItems;

    Shared<const TreasureData> m_data;
};

}
