#pragma once

#include "Engine/Animation/Curve.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Widgets/Animation/TweenPath.h"

namespace Engine {
class Image;
class SpriteAtlas;
class Text;
}

namespace Morvek {

// The board of a map: its squares, what each of them shows, and the ways along which a piece moves. The packer makes
// its view from Content/Boards. Asking for a square that it hasn't got throws.
class MapManager : public Component {
    COMPONENT(MapManager, Component)
public:
    void Initialize(const std::vector<int>& inSquareIds, Ref<SpriteAtlas> inAtlas);
    // Gives the squares their images, in the order of both lists. The first is the start, the others are unreached.
    void InitializeTile();
    void SetMapTitle(const std::string& inTitle);

    // ---- Squares.
    void UpdateTileSprite(int inSquareId, int inCategory);
    Image& GetSquareImage(int inSquareId) const;
    RectTransform& GetPointTransform(int inSquareId) const; // by the name of its image, also before InitializeTile
    Vec2 GetPathAnchoredPositionById(int inSquareId) const;
    GameObject& PointContent() const { return *m_pointContent; }
    GameObject& PathContent() const { return *m_pathContent; } // pieces stand here, and a child named after each square

    // ---- Paths, each for one direction. The first of a name stays.
    static std::string GetPathName(int inStartId, int inFinishId);
    virtual void InitializeTweenPath();
    void CreateTweenPath(const std::string& inPathName, int inStartId, int inNextId);
    void AddTweenPathList(TweenPath& inPath) { m_tweenPathList.emplace_back(&inPath); }
    TweenPath* GetTweenPath(std::string_view inPathName) const;
    bool IsPathExists(std::string_view inPathName) const { return GetTweenPath(inPathName); }
    // A drawn road, directly above the board's picture.
    GameObject& InstantiateRoadPathInMap(GameObject& inPrefab);

    // Moves MoveObj. Cancelled, it stays where it is.
    Task<> MoveTween(const std::string& inPathName, CancellationToken inToken);
    Ref<GameObject> MoveObj;
    float PieceMoveTime = 0.7f;
    int Weather = 1; // in its battles, too: 2 is rain, 3 fine rain with mist
    // How a move speeds up and slows down; the result is how it did before.
    Curve ExchangeCurve(Curve inCurve) { return std::exchange(m_curve, std::move(inCurve)); }

protected:
    virtual GameObject& getPathContentParentGO() const { return GetGameObject(); }
    virtual void setMoveDestinations(const std::string& inPathName);
    virtual std::vector<Vec3> getMoveLocation() const { return m_moveToDestinationArray; }

    std::vector<Vec3> m_moveToDestinationArray;

private:
    struct SquareData {
        int SquareId = 0;
        Ref<Image> SquareImage;
    };

    void showCategory(Image& ioImage, int inCategory) const;

    int m_squareFrameColorType = 1;
    Ref<Text> m_mapTitleText;
    Ref<GameObject> m_pointContent;
    Ref<GameObject> m_pathContent;
    std::vector<Ref<Image>> m_pointImageList;
    Curve m_curve; // without points, a move slows down towards its end

    std::vector<SquareData> m_squareDataList;
    Ref<SpriteAtlas> m_sceneSpriteAtlas;
    std::vector<Ref<TweenPath>> m_tweenPathList;
};

}
