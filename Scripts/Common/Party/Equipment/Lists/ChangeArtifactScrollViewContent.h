#pragma once

#include "Scripts/Common/Party/Equipment/Lists/AbstractEquipmentScrollViewItem.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Morvek {

class ArtifactStatusContent;
class ChangeEquipmentSortInfoView;

struct ArtifactChoice {
    Shared<ArtifactData> Artifact;
    bool NeedsRequest = true; // not when the sword wears it already
};

// The row of one artifact. View: Party/Equipment/ArtifactRow.
class ChangeArtifactScrollViewItem final : public AbstractEquipmentScrollViewItem {
    COMPONENT(ChangeArtifactScrollViewItem, AbstractEquipmentScrollViewItem)
public:
    void Show(const ArtifactData& inArtifact);

private:
    Ref<ArtifactStatusContent> m_statusContent;
    Ref<Text> m_lvText, m_commentText, m_usageScoreValueText, m_usageScoreSwordNameText;
};

class ChangeArtifactScrollView final : public AbstractScrollViewGenerics<ChangeArtifactScrollViewItem> {
    COMPONENT(ChangeArtifactScrollView, AbstractScrollview)
public:
    void GoToStart() { SetVerticalNormalizedPosition(1); }
};

// The list of the player's artifacts, in the order in which they came. It tells what the player chooses, and sends no
// request.
class ChangeArtifactScrollViewContent final : public Component {
    COMPONENT(ChangeArtifactScrollViewContent, Component)
public:
    void Initialize();
    void SetActive(bool inIsActive);
    bool IsActive() const;

    void ShowArtifactScrollView(int inSwordSerialId, bool inIsUnequippedOnly, ArtifactList inArtifacts);
    void UpdateScrollView(bool inIsUnequippedOnly, ArtifactList inArtifacts); // from the top, with nothing selected

    const Observable<Shared<ArtifactData>>& OnStatusPreviewAndSelectObservable() const
    {
        return m_onStatusPreviewAndSelectObservable;
    }
    const Observable<Unit>& OnCancelPreviewObservable() const { return m_onCancelPreviewAndSelectObservable; }
    const Observable<ArtifactChoice>& OnEquipExecuteObservable() const { return m_onEquipExecuteObservable; }

private:
    using Row = Ref<ChangeArtifactScrollViewItem>;

    const Shared<ArtifactData>& artifactOf(const Row& inRow) const { return m_itemList.at(size_t(inRow->ItemIndex())); }
    void onItemInitialized(Row inRow);
    void onItemRefresh(Row inRow);
    void onSelect(const Shared<ArtifactData>& inArtifact); // none: the pointer has left its row
    Task<> onDecision(Shared<ArtifactData> inArtifact, CancellationToken inToken);

    Ref<ChangeEquipmentSortInfoView> m_sortInfoView;
    Ref<ChangeArtifactScrollView> m_scrollView;

    ArtifactList m_itemList; // the rows
    int m_curSelectSwordSerialId = 0;
    int m_curSelectArtifactSerialId = 0;

    Subject<Shared<ArtifactData>> m_onStatusPreviewAndSelectObservable;
    Subject<> m_onCancelPreviewAndSelectObservable;
    Subject<ArtifactChoice> m_onEquipExecuteObservable;
};

}
