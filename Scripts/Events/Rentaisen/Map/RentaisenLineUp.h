#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Sorties/ControllerBattle.h"

namespace Engine {
class Tween;
}

namespace Morvek {

class BattleSwordHelper;
class ScrollviewBattleEquipView;
class ThumContentController;

// One side between two battles: six members, looking and standing as in battle. They begin unseen, beyond the screen.
class RentaisenLineUp final : public Component {
    COMPONENT(RentaisenLineUp, Component)
public:
    struct Templates {
        Ref<GameObject> member;
        Ref<ThumContentController> thumbnail;
        Ref<ScrollviewBattleEquipView> equipment;
    };
    void Initialize(const Templates& inTemplates);

    void ShowParty(PartyPlace inParty); // of the player
    void ShowEnemy(const ControllerBattle::RPlayerBase& inEnemy);

    // ---- All members together. 0 is their place.
    float StartX() const { return m_startX; }
    void SetX(float inX);
    void SetAlpha(float inAlpha);
    void SetFlash(float inAlpha); // over their faces
    Shared<Tween> Move(float inX, float inSeconds);
    Shared<Tween> Fade(float inAlpha, float inSeconds);
    Shared<Tween> Flash(float inAlpha, float inSeconds);

private:
    Shared<Tween> change(float& ioValue, void (RentaisenLineUp::*inSet)(float), float inEnd, float inSeconds);

    std::vector<Ref<GameObject>> m_placeArray;
    std::vector<Ref<BattleSwordHelper>> m_helperList;
    float m_startX = 0;
    float m_x = 0, m_alpha = 0, m_flash = 0;
};

}
