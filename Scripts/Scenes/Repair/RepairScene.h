/*
 * Declares the scene that joins the repair slots to the select panel. Both report through
 * observables, and the private handlers here carry the news from one to the other.
 */
#pragma once

#include "Scripts/Scenes/Repair/RepairSelectManager.h"
#include "Scripts/Scenes/Repair/RepairSlotManager.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/SceneArguments.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekHeader;
class ThumContentController;

// The room in which hurt swords are repaired, in up to four slots.
class RepairScene final : public AbstractScene {
    COMPONENT(RepairScene, AbstractScene)

public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> initializeSceneApi(CancellationToken inToken) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    void startTutorial(GameObject& inPrefab);

    void connectSlots();
    void showSlots();
    void onSlotState(int inSlotNo, RepairSlotManager::RepairState inState);
    void onRepairStarted(const RepairSelectManager::Started& inStarted);
    void onItemReceived(int inItemTypeFlags);
    void showHelpBills(int inOnTheirWay = 0); // their count, and the slots' buttons

    Ref<MorvekHeader> m_header;
    // Their order gives the slot numbers: index 0 is slot 1.
    std::vector<Ref<RepairSlotManager>> m_repairSlotManagerList;
    Ref<RepairSelectManager> m_repairSelectManager;
    Ref<GameObject> m_popContentGO; // the tutorial's note on help bills
    Ref<Text> m_helpBillNameText, m_helpBillAmountText;

    // Sent at each click on a slot. A slot whose repair has just been completed empties itself on
    // it, and the others ignore it.
    Subject<> m_repairAnimationCompleteSubject;
    // Empty until bundleLoad has run, so it mustn't be dereferenced earlier.
    Ref<ThumContentController> m_thumbnailPrefab;
};

}
