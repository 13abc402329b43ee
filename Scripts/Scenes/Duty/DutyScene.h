#pragma once

#include "Scripts/Api/Repository/Castle/DutyApiRepository.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Records/Castle/DutyApi.h"
#include "Scripts/Scenes/Duty/SelectUseItemPopup.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/SceneArguments.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class DutyRewardItem;
class DutySelectSword;
class ItemPossessionIcon;
class MorvekHeader;
class ScrollviewSelectDuty;

// Where pairs of swords are given the horses, the field and drills for one shift. Home ends the shift.
// An assignment that is left without starting is kept for the next visit.
class DutyScene final : public AbstractScene {
    COMPONENT(DutyScene, AbstractScene)

public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

private:
    Task<> initializeSceneApi(CancellationToken inToken) override;
    void takeAssignment();
    Task<> bundleLoad(CancellationToken inToken) override;
    void setUpScreen();
    void setUpSlots();
    Task<> playGuide(CancellationToken inToken);
    Task<> onItemReceived(int inItemTypeFlags, CancellationToken inToken);

    void openSwordList(size_t inSlot);
    void closeSwordList();
    void assign(size_t inSlot, int inSerialId); // 0 clears it
    void showSlot(size_t inSlot);

    Task<> chooseItems(CancellationToken inToken);
    void showItems();

    bool isDutyPossible() const;
    void showStartButton();
    Task<> confirmAndStart(CancellationToken inToken);
    Task<DutyStartApi> startShift(CancellationToken inToken);
    void update() override;

    Ref<MorvekHeader> m_header;
    Ref<Button> m_gotoExchangeButton, m_gotoFurnitureButton, m_startButton, m_useItemButton;
    Ref<Text> m_startButtonText, m_useItemButtonText, m_timerText;
    Ref<GameObject> m_seasonItemGO, m_fertilizerPossessionGO;
    std::vector<Ref<DutySelectSword>> m_dutySelectSwordList;
    Ref<DutyRewardItem> m_dutyRewardItem;
    Ref<ScrollviewSelectDuty> m_scrollviewSelectDuty;
    Ref<GameObject> m_selectSwordContentGO;
    Ref<GameObject> m_selectedCompostIconGO, m_selectedFertilizerIconGO;

    DutyApi m_dutyApi;
    bool m_isOnDuty = false;
    std::optional<DateTime> m_finishedAt;                            // while the timer runs
    std::optional<DutyApiRepository::SerialIds> m_selectSwordIdList; // none before the first reply
    // The plan with those who are away now. They keep their places until the player fills or empties any: then another
    // form of one of them may be chosen, and the server takes each warrior only once.
    std::optional<DutyApiRepository::SerialIds> m_unchangedPlan;
    size_t m_selectSlotId = 0;
    DutyItemChoice m_items;
    std::map<int, Ref<ItemPossessionIcon>> m_itemIconDic; // crops and fertilisers, by id
};

}
