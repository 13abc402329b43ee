#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
class Text;
}

namespace Morvek {

// What the maps in the raid's stories do by themselves.

class TweenPath;

// Moves pieces along their paths, all at once.
class AdvRaidMapAnimation final : public Component {
    COMPONENT(AdvRaidMapAnimation, Component)

public:
    struct TweenSettings {
        Ref<TweenPath> Path;
        Ref<RectTransform> Trans;
        float AnimationTime = 0;

        RECORD(TweenSettings, Path, Trans, AnimationTime)
    };

private:
    void start() override;

    std::vector<TweenSettings> m_tweenSettingsList;
    float m_startDelayTime = 0;
    Ease m_easyTypeEnum = Ease::OutQuad;
};

// Writes the name of one floor of a map.
class AdvRaidMapTitle final : public Component {
    COMPONENT(AdvRaidMapTitle, Component)

private:
    void awake() override;

    Ref<Text> m_titleText;
    int m_episodeId = 0, m_fieldId = 0, m_layerId = 0;
};

}
