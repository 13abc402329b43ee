#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Linkage/LinkageTypes.h"
#include "Scripts/System/Arguments/LinkageArguments.h"

namespace Engine {
class Button;
}

namespace Morvek {

class LocalizeText;

// From one page to another. Pages that need to know more derive a record of their own.
struct ChangePageArgs : Counted {
    LinkagePageType SourcePage;
    LinkagePageType TargetPage;
    LinkageMode Mode;
    ChangePageArgs(LinkagePageType inSourcePage, LinkagePageType inTargetPage, LinkageMode inMode)
        : SourcePage(inSourcePage), TargetPage(inTargetPage), Mode(inMode)
    {
    }
};

// The bar that every page has: back one page, back to the game, and what one should know about taking over.
class LinkagePageCommonView final : public Component {
    COMPONENT(LinkagePageCommonView, Component)
public:
    void Initialize(const char* inReturnToGameKey, LinkagePageType inPageType);
    void ToggleReturnButtonActive(bool inIsActive);
    void TriggerReturnToGame(LinkagePageType inPageType) { m_returnToGameSubject.Send(inPageType); }

    const Observable<Unit>& OnImportantPointsLinkObservable() const;
    const Observable<Unit>& OnReturnObservable() const { return m_returnSubject; }
    const Observable<LinkagePageType>& OnReturnToGameObservable() const { return m_returnToGameSubject; }

private:
    Ref<Button> m_importantPointsButton;
    OptionalRef<Button> m_returnButton;
    OptionalRef<Button> m_returnToGameButton;
    OptionalRef<LocalizeText> m_returnToGameButtonText;
    Subject<> m_returnSubject;
    Subject<LinkagePageType> m_returnToGameSubject;
};

class AbstractLinkagePage : public Component {
    COMPONENT(AbstractLinkagePage, Component)
public:
    LinkagePageType PageType() const { return m_pageType; }
    LinkagePageCommonView& CommonView() const { return *m_commonView; }

    // Hidden afterwards.
    void Initialize(const LinkageArguments& inArguments, const LinkageIcons& inIcons, const char* inReturnToGameKey);
    // The player comes here from another page, but not back.
    Task<> Activate(Shared<ChangePageArgs> inArgs, CancellationToken inToken);
    const Observable<Shared<ChangePageArgs>>& OnPageChangeObservable() const { return m_pageChangeSubject; }

protected:
    virtual void onInitialize(const LinkageArguments& inArguments, const LinkageIcons& inIcons) = 0;
    virtual Task<> onActivate(Shared<ChangePageArgs> inArgs, CancellationToken inToken) { co_return; }

    void changePage(Shared<ChangePageArgs> inArgs) { m_pageChangeSubject.Send(inArgs); }
    LinkageMode m_linkageMode = LinkageMode::None;

private:
    LinkagePageType m_pageType = LinkagePageType::SelectPcOrDevice;
    Ref<LinkagePageCommonView> m_commonView;
    Subject<Shared<ChangePageArgs>> m_pageChangeSubject;
};

}
