#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Player/Items/ItemData.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
class Image;
}

namespace Morvek {

// The instruments that the player has spent light up one by one, spiral into a swelling light, and leave a score.
class BgmExchangeScript final : public Component {
    COMPONENT(BgmExchangeScript, Component)
public:
    static constexpr int FIRST_INSTRUMENT_ID = ItemData::ID_GAKKI_HUE;

    // Counts by item id. Throws for an item that is no instrument.
    void Initialize(const std::map<int, int>& inUseItemsData);
    Task<> PlayAnimation(CancellationToken inToken);

private:
    struct InstrumentObject {
        Ref<Image> MainImage;
        Ref<Image> WhiteImage; // its flash
    };

    // From 1, spread over the lower half of an ellipse, to 0, in the middle.
    void updateInstrumentSpiralPosition(float inDecrease);
    Task<> showInstrument(CancellationToken inToken);
    void showLight();
    Task<> moveInstrument(CancellationToken inToken);
    void showMusicalScore();
    Task<> showContentText(CancellationToken inToken);

    Ref<Image> m_smallLightBallImage;
    Ref<Image> m_bigLightBallImage;
    Ref<CanvasGroup> m_linesLightCanvasGroup;
    Ref<GameObject> m_stopTinclesGO; // they twinkle by their own clips
    Ref<GameObject> m_splashTincleGO;
    Ref<CanvasGroup> m_beltContentCanvasGroup;
    Ref<GameObject> m_musicalScoreGO;
    Ref<AudioClip> m_showInstrumentSE, m_moveInstrumentSE, m_getScoreSE;
    std::vector<Ref<Image>> m_instruments; // by item id, each with a child "WhiteImage"

    std::vector<InstrumentObject> m_usedInstruments;
};

}
