#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class ClipAsset;
}

namespace Morvek {

class Asset;

// What is shown after the battle that ends a layer or an era, when its result asks for it: the leader flees across the
// board, or two lines close the era. It begins behind the screen's fade.
class QuestMapMovie final : public Component {
    COMPONENT(QuestMapMovie, Component)
public:
    bool IsMovie = false; // the result notes here that there is one

    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // With the fox's words after it. Its last picture stays until SetMovieInsOff.
    Task<> PlayBossMoveEffect(CancellationToken inToken);
    void SetMovieInsOff();

private:
    Ref<GameObject> m_afteRewardEffectPrefab;
    Ref<ClipAsset> m_bossMoveAnimationClip;
    Ref<GameObject> m_movieGo;
};

}
