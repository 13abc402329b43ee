#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Scenes/Artifact/AbstractArtifactContent.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"
#include "Scripts/Widgets/Lists/AbstractScrollview.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class ArtifactScrollViewItemLockFavorite;
class ArtifactStatusContent;
class AsyncImage;
class IconWarningMessage;
class MemorySwordIcon;
class MorvekMeter;
class SwordStatusInfoFrameContent;

// The row of an owned artifact, in every list of the screen. Its view leaves out what a list doesn't need.
// Views: Artifact/WideRow and NarrowRow.
class ArtifactCommonScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(ArtifactCommonScrollViewItem, AbstractScrollViewGenericsItem)

public:
    void Set(Shared<ArtifactData> inArtifact, ArtifactSceneModel& ioModel);
    void SetChoice(bool inIsSelected, bool inIsButtonShown, bool inCanBeSelected);
    const Shared<ArtifactData>& Data() const { return m_artifact; }

    OptionalRef<Button> SelectButton, SelectedFrameButton;
    OptionalRef<ArtifactScrollViewItemLockFavorite> Lock;

private:
    void showWearer(ArtifactSceneModel& ioModel);

    Ref<AsyncImage> m_artifactImage;
    Ref<Text> m_nameText, m_levelText, m_usageScoreText, m_usageScoreSwordText, m_commentText;
    Ref<MorvekMeter> m_levelMeter;
    OptionalRef<ArtifactStatusContent> m_statusContent;
    OptionalRef<MemorySwordIcon> m_swordIcon;
    OptionalRef<SwordStatusInfoFrameContent> m_swordStatus;
    OptionalRef<GameObject> m_selectedFrameGO;
    bool m_isNameOnTwoLines = false; // the inscription stands below it
    Shared<ArtifactData> m_artifact;
};

// A list of such rows, with a warning while it is empty. View: Artifact/ArtifactList.
class ArtifactScrollView final : public AbstractScrollViewGenerics<ArtifactCommonScrollViewItem> {
    COMPONENT(ArtifactScrollView, AbstractScrollview)

public:
    using RowHook = std::function<void(ArtifactCommonScrollViewItem&)>;

    // The hook is called for each row that has been filled, to set its buttons.
    void Initialize(Shared<ArtifactSceneModel> inModel, RowHook inOnRefresh = {});
    void SetItems(ArtifactList inArtifacts); // and scrolls to the top

    // Either button of a row was pressed.
    const Observable<Shared<ArtifactData>>& OnPressedObservable() const { return m_onPressedSubject; }
    const Observable<Unit>& OnChangedProtectObservable() const { return m_onChangedProtectSubject; }

private:
    void connect(Ref<ArtifactCommonScrollViewItem> inRow);

    OptionalRef<IconWarningMessage> m_warningMessage;
    ArtifactList m_itemDataList;
    Subject<Shared<ArtifactData>> m_onPressedSubject;
    Subject<> m_onChangedProtectSubject;
};

}
