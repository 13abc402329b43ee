#pragma once

#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Common/SwordPages/ViewpagerPartyRadarChartView.h"
#include "Scripts/Widgets/Pages/PageTypeBase.h"

namespace Morvek {

class SwordHelper;

// One party on a page of a ViewpagerSword: six cells, and beside them the chart or the expedition. View:
// UI/Viewpager/SwordPage, of which a screen's own page takes the three places.
class ViewpagerSwordPage : public PageTypeBase {
    COMPONENT(ViewpagerSwordPage, PageTypeBase)
public:
    // Once. The settings are the pager's, and outlive the page. Only on the centre page can a cell be pressed.
    void InitializeSwords(const ScrollviewSwordSettings& inSettings, SwordPartyData& inStore, GameObject& inSlotPrefab,
                          bool inIsCenterPage);

    using PageTypeBase::UpdateData;
    // Six entries; an empty slot is an empty one. The page counts from 0, as parties do.
    virtual void UpdateData(const SwordBaseList& inSwords, const EquipBySlot& inEquipment,
                            const ArtifactsBySlot& inArtifacts, int inCurrentPage);

    // The page's copy of the scene's "ConquestInfo", as InitializeSwords makes it.
    const Observable<Ref<GameObject>>& OnInitializeConquest() const { return m_onInitializeConquest; }

protected:
    void update() override;
    virtual void setPartyId(SwordHelper& ioCell, const SwordBaseData* inSword, int inSlot, int inCurrentPage);
    virtual void updateRadarChart();
    virtual void updateConquestInfo() { }

    Shared<SwordBaseData> swordAt(int inSlot) const; // none for an empty slot

    const ScrollviewSwordSettings* m_scrollviewSwordSettings = nullptr;
    std::vector<Ref<SwordHelper>> m_swordHolderList;
    SwordBaseList m_swordDataList;
    EquipBySlot m_equipDic;
    ArtifactsBySlot m_artifactDic;
    StatusEnum m_statusEnum = StatusEnum::None;
    int m_currentPage = 0;

private:
    void bindButtons(SwordHelper& ioCell, int inSlot, SwordPartyData& inStore);
    void showStatus(StatusEnum inStatus);
    void showMeters(int inSlot);
    void updateSwordsDisplay(int inSlot);

    Ref<GameObject> m_swordSlotContentGO;
    OptionalRef<GameObject> m_fullPageContentGO, m_conquestDataContentGO;

    Ref<ViewpagerPartyRadarChartView> m_viewpagerPartyRadarChartView;
    Ref<GameObject> m_conquestInfo;
    Subject<Ref<GameObject>> m_onInitializeConquest;
    bool m_isHeldByTutorial = false; // no bubbles yet, and fatigue stands still
};

}
