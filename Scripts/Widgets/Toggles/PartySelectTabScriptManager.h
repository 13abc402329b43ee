#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
class Toggle;
}

namespace Morvek {

// A tab for each party above a strip of parties: the one that is switched on brings its party into view. Tabs count
// from 0. View: Controls/PartySelectTabs.
class PartySelectTabScriptManager final : public Component {
    COMPONENT(PartySelectTabScriptManager, Component)
public:
    bool CanJumpFlg = true; // false when it is enabled: the tabs are locked

    // Shows that party, if its tab is on.
    void TabCheck(int inTab);
    // Shows it whatever the tabs say.
    void TabJump(int inTab);

protected:
    void awake() override;
    void onEnable() override;

private:
    void showParty(int inTab);

    Ref<RectTransform> m_partyScrollContensRect;
    std::vector<Ref<Toggle>> m_partySelectTabs;
    std::vector<int> m_tabAnchoredPositionsX; // of the strip, for each tab
};

}
