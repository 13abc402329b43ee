/*
 * Runs the takeover scene from its start to the way out. It first makes sure there is an account
 * to ask the server with, then sets up the pages, shows one and fades in. From then on the pages
 * drive it: they announce a change or a press, and the scene switches which page is active,
 * keeping the pages already passed on a stack for the return button. Changes rely on one page
 * being active at a time.
 */
#include "Scripts/Scenes/Linkage/LinkageScene.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Linkage/LinkageSceneModel.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

VIEW(LinkageScene, m_pages)

Task<> LinkageScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    // Arguments of another type throw std::bad_cast here, before anything is set up.
    m_arguments = &dynamic_cast<LinkageArguments&>(*inArguments);
    return initialize(DestroyToken());
}

Task<> LinkageScene::initialize(CancellationToken inToken)
{
    // Asked before anything else, since a takeover may store data on the device later;
    // GotoBootScene needs the answer as it was at the start.
    m_isFirstPlay = !GameDataManager::HasUserData(GameDataManager::SAVE_KEY_NAME_PLAY_TYPE);
    // Id and password are needed together: with either missing a guest is made. With both stored
    // they are loaded only if no login has filled PlayerData yet.
    if (!GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_SPID)
        || !GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_PASS))
        co_await LinkageSceneModel::CreateGuestAccount(inToken);
    else if (PlayerData::Current().userId.empty())
        LinkageSceneModel::LoadStoredAccount();
    initializePages();
    showFirstPage();
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
}

void LinkageScene::initializePages()
{
    const TermKey returnKey = m_arguments->ReturnPlace == LinkageReturn::Home
        ? LocalLocalizationKeys::SCENE::LINKAGE::RETURN_HOME_BUTTON
        : LocalLocalizationKeys::COMMON::TEXT::RETURN_TO_TITLE;
    const LinkageIcons icons = LinkageSceneModel::LoadLinkageIconsFromResources();
    for (const Ref<AbstractLinkagePage>& page : m_pages) {
        page->Initialize(*m_arguments, icons, returnKey.Key());
        listenTo(*page);
    }
}

void LinkageScene::showFirstPage()
{
    // Without a publish page in the layout, PublishOnly falls back to the first page.
    const Ref<AbstractLinkagePage> publish = m_arguments->PublishOnly ? pageOf(LinkagePageType::Publish) : nullptr;
    if (!publish) {
        m_pages.front()->GetGameObject().SetActive(true);
        return;
    }
    publish->GetGameObject().SetActive(true);
    // Nothing goes on the stack here, so the return button does nothing on this page.
    const auto arguments =
        Make<ChangePageArgs>(LinkagePageType::SelectPcOrDevice, LinkagePageType::Publish, LinkageMode::PcLinkage);
    publish->Activate(arguments, DestroyToken()).Forget();
}

void LinkageScene::listenTo(AbstractLinkagePage& inPage)
{
    answer(inPage.OnPageChangeObservable(), &LinkageScene::onChangePage);
    const LinkagePageCommonView& view = inPage.CommonView();
    answer(view.OnImportantPointsLinkObservable(), &LinkageScene::onImportantPointsButton);
    answer(view.OnReturnObservable(), &LinkageScene::onReturnButton);
    answer(view.OnReturnToGameObservable(), &LinkageScene::onReturnToGameButton);
}

Ref<AbstractLinkagePage> LinkageScene::pageOf(LinkagePageType inType) const
{
    const auto page = Find(m_pages, inType, [](const auto& one) { return one->PageType(); });
    return page ? *page : nullptr;
}

Task<> LinkageScene::onChangePage(Shared<ChangePageArgs> inArgs)
{
    // The page left is remembered, not the one asked for, so a redirect to Input still returns to
    // where the player was.
    m_previousPageStack.push_back(inArgs->SourcePage);
    LinkagePageType target = inArgs->TargetPage;
    // A new player has no castle to give a code for.
    if (!m_arguments->IsExistingUser
        && (target == LinkagePageType::PcPublishOrInput || target == LinkagePageType::DevicePublishOrInput))
        target = LinkagePageType::Input;
    changeActivePage(inArgs->SourcePage, target);
    // The arguments go on unchanged: after a redirect their TargetPage still names the page first
    // asked for.
    co_await pageOf(target)->Activate(inArgs, DestroyToken());
}

void LinkageScene::changeActivePage(LinkagePageType inFrom, LinkagePageType inTo)
{
    pageOf(inFrom)->GetGameObject().SetActive(false);
    pageOf(inTo)->GetGameObject().SetActive(true);
}

void LinkageScene::onReturnButton()
{
    if (m_previousPageStack.empty())
        return;
    const auto shown =
        std::ranges::find_if(m_pages, [](const auto& page) { return page->GetGameObject().IsActiveSelf(); });
    const LinkagePageType previous = m_previousPageStack.back();
    m_previousPageStack.pop_back();
    // The earlier page is only shown again, not activated, so it appears as it was left.
    changeActivePage((*shown)->PageType(), previous);
}

void LinkageScene::onReturnToGameButton(LinkagePageType inSender)
{
    // Complete boots the game even when the scene was entered from home.
    if (inSender != LinkagePageType::Complete && m_arguments->ReturnPlace == LinkageReturn::Home)
        LinkageSceneModel::GotoHomeScene();
    else
        LinkageSceneModel::GotoBootScene(m_isFirstPlay, DestroyToken()).Forget();
}

void LinkageScene::onImportantPointsButton()
{
    const auto arguments = Make<InformationPopupArguments>(InformationPage::Linkage, m_arguments->IsExistingUser,
                                                           LinkageReturn::Title, false);
    arguments->SetVisibleTabs({InformationPage::Linkage});
    WebViewPopupManager::ShowInformationPopup(arguments, DestroyToken()).Forget();
}

}
