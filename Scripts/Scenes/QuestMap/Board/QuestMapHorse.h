#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/SallyForwardApi.h"

namespace Morvek {

class MapHolder;

// Walks the party's piece from square to square, facing the way that it goes.
class QuestMapHorse final : public Component {
    COMPONENT(QuestMapHorse, Component)
public:
    void Initialize(MapHolder& inHolder);

    // After a jump, so that the next move begins where the piece stands.
    void SetPreviousTileId(int inSquareId) { m_previousTile = inSquareId; }
    void SetStartMoveSquareForChangeEventMap(int inStartSquareId) { m_previousTile = inStartSquareId; }
    void ResetPreviousTileId() { m_previousTile = START_SQUARE; }

    // 1 for a path to the right, 0 for one that ends where it begins, and -1 for any other.
    float GetHorseMoveAngle(const std::string& inPathName) const;
    // To the next square, or for 0 to that of the reply. True in the first case: it is a hop of a longer move.
    Task<bool> PlayHorse(AbstractSallyForwardApi inForwardApi, int inNextSquareId, CancellationToken inToken);

private:
    static constexpr int START_SQUARE = 1;

    void onDestroy() override { m_holder = nullptr; }
    Task<> turnHorse(std::string inPathName, CancellationToken inToken);

    Ref<MapHolder> m_holder;
    int m_previousTile = 0; // 0: the start
};

}
