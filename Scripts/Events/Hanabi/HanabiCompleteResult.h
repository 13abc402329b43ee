#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class Text;
}

namespace Morvek {

class Asset;
class ResultScreenButton;

// A target is reached: the leader shows himself before the fireworks, until a tap.
class HanabiCompleteResult final : public Component {
    COMPONENT(HanabiCompleteResult, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, int inSwordId);
    void Initialize(const std::string& inMessage);
    Task<> Play(CancellationToken inToken);

private:
    Ref<GameObject> m_swordContentGO;
    Ref<ResultScreenButton> m_screenButton;
    Ref<Text> m_text;
    Ref<AudioClip> m_clearSE;
};

}
