/*
 * Declares the last page of the transfer and its view. The page answers the view's close button
 * and chooses its texts, while the view only holds the controls.
 */
#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Morvek {

class LocalizeText;
class MorvekText;
class TermKey;

class LinkageCompletePageView final : public Component {
    COMPONENT(LinkageCompletePageView, Component)
public:
    const Observable<Unit>& OnCloseObservable() const;
    // The title is given the key of its term, the info text the term itself.
    void SetTexts(const TermKey& inTitle, const TermKey& inInfo);

private:
    Ref<LocalizeText> m_titleText;
    Ref<MorvekText> m_infoText;
    Ref<Button> m_closeButton;
};

// The castle has moved: the game starts anew with it.
class LinkageCompletePage final : public AbstractLinkagePage {
    COMPONENT(LinkageCompletePage, AbstractLinkagePage)
private:
    void onInitialize(const LinkageArguments& inArguments, const LinkageIcons& inIcons) override;
    Task<> onActivate(Shared<ChangePageArgs> inArgs, CancellationToken inToken) override;

    Ref<LinkageCompletePageView> m_view;
};

}
