#pragma once

#include "Scripts/Events/TempoEdo/TempoEdoData.h"
#include "Scripts/System/CacheManager/KeptSprites.h"

namespace Morvek {

class Asset;
class MapScrollPathManager;

// The marks on the squares whose hints were found. It lies on the board and scrolls with it, but outlives it: take it
// back before the board goes.
// View: HintContent of the panel.
class MineHintContent final : public Component {
    COMPONENT(MineHintContent, Component)
public:
    static constexpr int HINT_DISPLAY_DISTANCE = 3; // beyond it no hint tells of a mine

    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void PutOnBoard(MapScrollPathManager& inBoard);
    void TakeBack();

    void SetHints(const std::vector<TempoEdoData::MineHintInfo>& inHints); // in the place of the last ones
    void DestroyHint();
    void SetHintActive(bool inIsActive);

private:
    void awake() override;
    static void showInTurn(GameObject& inHolder);

    Ref<GameObject> m_panel;
    Ref<MapScrollPathManager> m_board;
    Ref<GameObject> m_mineHintPrefabGO;
    std::map<int, Ref<Sprite>> m_mineHintSpriteDic; // by the steps to the mine
    KeptSprites m_keptSprites;
    std::vector<Ref<GameObject>> m_mineHintGOList;
};

}
