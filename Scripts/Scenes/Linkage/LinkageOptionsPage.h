/*
 * Gives the player a choice between two ways on from a linkage page. An option holds the page it
 * leads to, the linkage mode and its pictures as fields, so the class itself knows nothing of the
 * choice it stands for. The page reaches both through its view, which hands them out as a pair.
 */
#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Engine {
class Image;
}

namespace Morvek {

// One of two ways to go on.
class LinkageOptionView final : public Component {
    COMPONENT(LinkageOptionView, Component)
public:
    // Closed when the account is linked already and the way makes no sense then.
    void Initialize(const LinkageIcons& inIcons);
    bool IsOpen() const { return m_isOpen; }
    LinkagePageType TargetPage() const { return m_targetPage; }
    LinkageMode Mode() const { return m_linkageMode; }
    const Observable<Unit>& OnClickObservable() const;

private:
    // The icons from LinkageSceneModel have no entry under Layout, so a lookup with this default
    // finds nothing.
    LinkageIconType m_iconType = LinkageIconType::Layout;
    LinkageIconType m_disableIcon = LinkageIconType::Layout;
    LinkagePageType m_targetPage = LinkagePageType::Input;
    LinkageMode m_linkageMode = LinkageMode::None;
    bool m_disableIfAlreadyLinked = false;
    Ref<Image> m_iconImage;
    Ref<Button> m_button;
    OptionalRef<GameObject> m_alreadyLinkedWarningGO;
    bool m_isOpen = true;
};

class LinkageOptionsPageView final : public Component {
    COMPONENT(LinkageOptionsPageView, Component)
public:
    // Left first, then right; the array is a fresh one of two references, so changing it leaves
    // the view alone.
    std::array<Ref<LinkageOptionView>, 2> Options() const { return {m_leftOptionView, m_rightOptionView}; }

private:
    Ref<LinkageOptionView> m_leftOptionView;
    Ref<LinkageOptionView> m_rightOptionView;
};

class LinkageOptionsPage final : public AbstractLinkagePage {
    COMPONENT(LinkageOptionsPage, AbstractLinkagePage)
private:
    void onInitialize(const LinkageArguments& inArguments, const LinkageIcons& inIcons) override;
    void initializeLinkageOption(LinkageOptionView& inOption, const LinkageIcons& inIcons);
    LinkageMode getLinkageMode(const LinkageOptionView& inOption) const;

    Ref<LinkageOptionsPageView> m_view;
};

}
