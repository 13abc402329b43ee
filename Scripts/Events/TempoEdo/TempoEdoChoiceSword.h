#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class MorvekButton;

// Two swords offer to come along, and the player asks one of them. View: MapUI/ChoiceSwordAdv.
class TempoEdoChoiceSword final : public Component {
    COMPONENT(TempoEdoChoiceSword, Component)
public:
    // The first two of these. Done when both can be tapped.
    Task<> PlaySwordChoice(std::vector<int> inSwordIds, CancellationToken inToken);
    int SelectedSwordId = 0; // none until the player has agreed

private:
    void awake() override;
    void offer(Image& inFigure, int inSwordId, float inX);
    void ask(int inSwordId);
    void confirm();
    void takeBack();
    void dimOthers(int inSwordId); // 0: nobody

    Ref<GameObject> m_beltParentGo, m_charactersParentGo;
    Ref<Text> m_messageWindowText;
    Ref<GameObject> m_confirmPopupContent;
    Ref<Text> m_confirmPopupText;
    Ref<MorvekButton> m_confirmYesButton, m_confirmNoButton;

    std::map<int, Ref<Image>> m_characterMaskDic; // the shadow over each
    int m_tmpSelectedSwordId = 0;                 // whom the question is about
};

}
