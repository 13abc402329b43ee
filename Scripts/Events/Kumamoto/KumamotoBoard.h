#pragma once

#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

class Asset;
class DarkRoadPathAutoLine;
class KumamotoData;
class MapHolder;
class MapScrollPathManager;
class RoadPathAutoLine;

// What the locked castle draws on its boards. While squares open in stages, those that are closed are hidden, and so
// are their roads. On the dark road the light of a lantern shows only what is near the piece, and what it has walked
// stays lit. Marks tell where keys and lanterns are, and the boss who comes for four keys.
class KumamotoBoard final : public Counted {
public:
    KumamotoBoard(MapHolder& inMapHolder, KumamotoData& inData);
    ~KumamotoBoard() override;

    // All that the board has to show now: first what is to be loaded for it, then, once its squares stand, the rest.
    // What is there already stays.
    Task<> Load(CancellationToken inToken);
    void Draw();
    bool IsDrawn() const { return m_isDrawn; }
    void Forget(); // the board goes, with all that was drawn on it
    void UpdateMarks();
    bool HasBoss() const { return bool(m_keyCollectBossGO); }

    // ---- The light.
    void LightRoad(int inFrom, int inTo); // for good
    void SetBlinking(bool inIsBlinking);
    Task<> ChangeLight(CancellationToken inToken); // to as many lanterns as there are now

private:
    struct Marks {
        Ref<GameObject> prefab;
        std::vector<Ref<GameObject>> placed;
    };

    void addLoads(std::vector<Asset>& ioAssetList);
    void drawRoads();
    void drawDarkRoads();
    void placeMarks(Marks& ioMarks, const std::vector<int>& inSquareIds) const;
    GameObject& place(GameObject& inPrefab, int inSquareId) const;
    bool hasCurveLine(int inFrom, int inTo) const;
    Image& squareImage(int inSquareId) const;
    MapScrollPathManager& board() const;

    const Ref<MapHolder> m_mapHolder;
    KumamotoData& m_data;

    // ---- Roads, by the squares that they join.
    Ref<GameObject> m_roadPathContentsPrefab, m_darkRoadPathContentsPrefab;
    Ref<RoadPathAutoLine> m_roadPathAutoLine;
    std::set<std::pair<int, int>> m_lineInfoList;
    Ref<DarkRoadPathAutoLine> m_darkRoadPathAutoLine;
    Ref<Material> m_darkRoadLightMaterial;
    std::map<std::pair<int, int>, Ref<Image>> m_darkRoadPathDic;
    int m_shownLanternStatus = 0;
    bool m_isDrawn = false;

    // ---- Marks.
    Marks m_keys, m_lanterns;
    Ref<GameObject> m_keyCollectBossPrefab, m_keyCollectBossGO;
};

}
