#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Organization/OrganizationSceneArguments.h"

namespace Morvek {

class MorvekHeader;
class MorvekTab;
class VisibleAnimator;

// The frame of the record book: its header and its tabs.
class OrganizationSceneView final : public Component {
    COMPONENT(OrganizationSceneView, Component)
public:
    using TabType = OrganizationTabType;

    MorvekHeader& Header() const { return *m_header; }
    const Observable<int>& OnContentTabButtonPressedObservable() const;
    void SetSelectedContentTabWithoutNotify(TabType inTab) const;

    // Shows what stands beside the tabs for this one; none hides them all.
    void SwitchHeaderContent(std::optional<TabType> inTab) const;
    // For a content that lays a page of its own over the book.
    void SetContentTabVisible(bool inIsVisible);

private:
    Task<> showContentTab(CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<MorvekTab> m_contentTab;
    Ref<VisibleAnimator> m_contentTabAnimator;
    std::vector<Ref<GameObject>> m_tabHeaderContentGOArray; // by tab
};

}
