#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapEvent.h"

namespace Morvek {

class ForwardMenu;

// The base of the maps that have the forward menu between their steps. Which steps it follows is the map's own; after
// a battle it takes the continue popup's place, and a resumed sortie begins with it.
class QuestMapMenuEvent : public QuestMapEvent {
    COMPONENT(QuestMapMenuEvent, QuestMapEvent)
public:
    bool IsMenuAfterBattle() const override { return isMenuDue() && !isReturnAfterBattle(); }
    void setSwordRecoverCallback() override;

protected:
    virtual bool isMenuDue() const { return true; } // on the square that was reached
    // A menu that is still hidden: what the event adds to it. The result is the height of its buttons.
    virtual std::optional<float> prepareMenu(ForwardMenu& ioMenu) { return {}; }

    void setAssetLoadList(std::vector<Asset>& ioAssetList) override;
    Task<> ReturnToIdle(CancellationToken inToken) override;
    Task<> showForwardMenu(CancellationToken inToken) override;
    void forwardFromForwardMenu() override;

    bool hasSetOut() const { return CurrentTileId() > 1; }
    // This part of the board's last picture, by default as much as the menu's frame holds from edge to edge. It is told
    // as it lies on a screen of the design size.
    static void showBoard(ForwardMenu& ioMenu, Rect inPart = {0, 0, 1136, 566});

    Ref<ForwardMenu> m_forwardMenu; // as long as it is there
};

}
