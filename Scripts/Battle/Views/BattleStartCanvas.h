#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class AnimationVoice;

// The opening of a battle, and the bar that stays above it. View: UI/BattleStart/BattleStartCanvas, whose graph calls
// back through EndBattleStartAnimSmb. Those of events leave out formations and voice.
class BattleStartCanvas final : public Component {
    COMPONENT(BattleStartCanvas, Component)

public:
    OptionalRef<AnimationVoice> StartVoiceObject;
    Ref<Text> SelectFormationText; // the title line
    OptionalRef<Image> PlayerFormationImage, EnemyFormationImage;
    OptionalRef<Text> PlayerFormationText, EnemyFormationText;
    OptionalRef<GameObject> BattleStartGo; // the opening banner
    OptionalRef<GameObject> SituationGoGo; // tells who has the advantage
    std::function<void()> EndDelegate;
};

// The cut-in that opens close combat. Like those of the other phases it has an EndEffectCallback, which its graph calls
// through EndBattleStartCutinAnimSmb.
class HakujinsenCanvas final : public Component {
    COMPONENT(HakujinsenCanvas, Component)

public:
    void SetActive() { m_hakujinsenImage->SetActive(true); }

private:
    Ref<GameObject> m_hakujinsenImage;
};

}
