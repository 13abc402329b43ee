#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
}

namespace Morvek {

// The stage on which a sword is presented: where its parts go, and what the events of its clips tell the scene.
class AdvSwordParamBase : public Component {
    COMPONENT(AdvSwordParamBase, Component)
public:
    void MessageStart() { MessageStartFlag = false; }

    Ref<Animator> ThisAnim;
    Ref<GameObject> CharacterContent;
    Ref<GameObject> FactionContent;
    Ref<GameObject> FactionBg;
    Ref<GameObject> RankIconContent; // has a canvas, over which the message is drawn
    Ref<GameObject> RarityBackContent;
    bool MessageStartFlag = true; // the line waits while it is set
};

// Of a sword that is new or upgraded.
class AdvGetSwordParam final : public AdvSwordParamBase {
    COMPONENT(AdvGetSwordParam, AdvSwordParamBase)
public:
    Ref<GameObject> RankSpriteContent;
    Ref<GameObject> NewSwordIcon;
};

// Of a sword that is back from its training journey.
class AdvClassMasterParam final : public AdvSwordParamBase {
    COMPONENT(AdvClassMasterParam, AdvSwordParamBase)
public:
    void LineStartFlag();
    void TincleStarFlag(const std::string& inSuffix);
    void closeFirstTextWindow();

    Ref<GameObject> CharacterShadowContent;
    Ref<GameObject> RarityBeforeContent;
    Ref<GameObject> TextObject;
    std::function<void()> CloseFirstMessageWindowAction;
};

}
