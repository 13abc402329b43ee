#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class RectTransform;
class Text;
}

namespace Morvek {

class MorvekButton;
class QuestResultBase;
class QuestResultBattle;
class QuestResultExperience;
class ResultScreenButton;
class UserAndPartyInfo;

// The parts of the earlier result. As it wakes it puts in its own place the result that fits the running sortie, which
// the event's EventKind names. View: QuestResult/Earlier/QuestResult.
class QuestResultHolder : public Component {
    COMPONENT(QuestResultHolder, Component)
public:
    // A hidden result in front of all that is there. It belongs to one battle: when that has been shown, it is gone.
    static Task<Ref<QuestResultBase>> Place(Ref<GameObject> inCanvas, CancellationToken inToken);

protected:
    void awake() override;

    Ref<QuestResultBattle> m_battleResultClass;
    Ref<QuestResultExperience> m_experienceClass;
    Ref<UserAndPartyInfo> m_userAndPartyInfoClass;
    Ref<GameObject> m_questRestartGo; // its first child is the menu that asks how to go on
    Ref<MorvekButton> m_continueButton, m_returnButton, m_partyRecoverButton;
    Ref<Text> m_continueButtonText;
    Ref<GameObject> AdvMask;              // over the result, under stories and the powerful enemy
    Ref<Image> m_screenShot;              // of the map; its grandparent frames it
    Ref<GameObject> m_canvasGO;           // all of it
    Ref<ResultScreenButton> m_mainButton; // over the result, under the menu

    // ---- For the defensive results.
    Ref<GameObject> m_enemyResultContentGO;
    Ref<RectTransform> m_defensiveBattleParentRect; // for the table of scores
    Ref<Text> m_readerTitleImageText;
};

}
