#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

// Moves a castle from one device to another: the old one is given a code, the new one enters it. One screen with
// several pages, of which one is seen.
class LinkageScene final : public AbstractScene {
    COMPONENT(LinkageScene, AbstractScene)
public:
    using Arguments = LinkageArguments;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> initialize(CancellationToken inToken);
    void initializePages();
    void showFirstPage();
    void listenTo(AbstractLinkagePage& inPage);
    Ref<AbstractLinkagePage> pageOf(LinkagePageType inType) const; // none when the layout has no such page

    Task<> onChangePage(Shared<ChangePageArgs> inArgs);
    void changeActivePage(LinkagePageType inFrom, LinkagePageType inTo);
    void onReturnButton();
    void onReturnToGameButton(LinkagePageType inSender);
    void onImportantPointsButton();

    std::vector<Ref<AbstractLinkagePage>> m_pages; // the first one is shown first
    Shared<LinkageArguments> m_arguments;
    bool m_isFirstPlay = false; // this device had no account when the scene began
    std::vector<LinkagePageType> m_previousPageStack;
};

}
