#include "Scripts/Scenes/Linkage/LinkageScene.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Api/Repository/LinkageApiRepository.h"
#include "Scripts/Api/Repository/Records/LinkageApi.h"
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Storage/GameDataManager.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"

namespace Morvek {

VIEW(LinkageScene, m_pages)

namespace {

constexpr const char* RETURN_TO_TITLE_LOCALIZE_KEY = "COMMON-TEXT-RETURN_TO_TITLE";
constexpr const char* RETURN_HOME_LOCALIZE_KEY = "SCENE-LINKAGE-RETURN_HOME_BUTTON";

// Only for the requests of this scene: nothing of it stays on the device unless a castle is taken over.
Task<> createGuestAccount(CancellationToken inToken)
{
    const LinkageGuestApi guest = co_await LinkageApiRepository::Guest(DeviceData::GetCurrentDevice(), inToken);
    PlayerData::Current().userId = guest.sp_id;
    PlayerData::Current().passwd = guest.passwd;
}

}

Task<> LinkageScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    m_arguments = &dynamic_cast<LinkageArguments&>(*inArguments);
    return initialize(DestroyToken());
}

Task<> LinkageScene::initialize(CancellationToken inToken)
{
    m_isFirstPlay = !GameDataManager::HasUserData(GameDataManager::SAVE_KEY_NAME_PLAY_TYPE);
    if (!GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_SPID))
        co_await createGuestAccount(inToken);
    initializePages();
    co_await MorvekSceneManager::Instance()
        ->StartFade(SceneFadeType::In, MorvekSceneManager::FADE_SPEED_FAST)
        ->WaitForDone(inToken);
}

void LinkageScene::initializePages()
{
    const char* const returnKey =
        m_arguments->ReturnPlace == LinkageReturn::Home ? RETURN_HOME_LOCALIZE_KEY : RETURN_TO_TITLE_LOCALIZE_KEY;
    for (const Ref<AbstractLinkagePage>& page : m_pages) {
        page->Initialize(*m_arguments, returnKey);
        listenTo(*page);
    }
    if (!m_arguments->PublishOnly) {
        m_pages.front()->GetGameObject().SetActive(true);
        return;
    }
    AbstractLinkagePage& publish = pageOf(LinkagePageType::Publish);
    publish.GetGameObject().SetActive(true);
    publish
        .Activate(
            Make<ChangePageArgs>(LinkagePageType::SelectPcOrDevice, LinkagePageType::Publish, LinkageMode::PcLinkage),
            DestroyToken())
        .Forget();
}

void LinkageScene::listenTo(AbstractLinkagePage& inPage)
{
    inPage.OnPageChangeObservable().Subscribe(
        *this, [this](const Shared<ChangePageArgs>& args) { onChangePage(args).Forget(); });
    LinkagePageCommonView& view = inPage.CommonView();
    view.OnImportantPointsLinkObservable().Subscribe(*this, [this](const Unit&) { onImportantPointsButton(); });
    view.OnReturnObservable().Subscribe(*this, [this](const Unit&) { onReturnButton(); });
    view.OnReturnToGameObservable().Subscribe(*this,
                                              [this](const LinkagePageType& sender) { onReturnToGameButton(sender); });
}

AbstractLinkagePage& LinkageScene::pageOf(LinkagePageType inType) const
{
    return **std::ranges::find_if(m_pages, [inType](const auto& page) { return page->PageType() == inType; });
}

Task<> LinkageScene::onChangePage(Shared<ChangePageArgs> inArgs)
{
    m_previousPageStack.push_back(inArgs->SourcePage);
    LinkagePageType target = inArgs->TargetPage;
    // A new player has no castle to give a code for.
    if (!m_arguments->IsExistingUser
        && (target == LinkagePageType::PcPublishOrInput || target == LinkagePageType::DevicePublishOrInput))
        target = LinkagePageType::Input;
    changeActivePage(inArgs->SourcePage, target);
    co_await pageOf(target).Activate(inArgs, DestroyToken());
}

void LinkageScene::changeActivePage(LinkagePageType inFrom, LinkagePageType inTo)
{
    pageOf(inFrom).GetGameObject().SetActive(false);
    pageOf(inTo).GetGameObject().SetActive(true);
}

void LinkageScene::onReturnButton()
{
    if (m_previousPageStack.empty())
        return;
    const auto shown =
        std::ranges::find_if(m_pages, [](const auto& page) { return page->GetGameObject().IsActiveSelf(); });
    const LinkagePageType previous = m_previousPageStack.back();
    m_previousPageStack.pop_back();
    changeActivePage((*shown)->PageType(), previous);
}

void LinkageScene::onReturnToGameButton(LinkagePageType inSender)
{
    if (inSender != LinkagePageType::Complete && m_arguments->ReturnPlace == LinkageReturn::Home)
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
    else
        gotoBootScene(m_isFirstPlay, DestroyToken()).Forget();
}

Task<> LinkageScene::gotoBootScene(bool inIsFirstPlay, CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()
        ->StartFade(SceneFadeType::OutToLoading, MorvekSceneManager::FADE_SPEED_FAST)
        ->WaitForDone(inToken);
    MorvekSceneManager::Instance()->Reboot(inIsFirstPlay);
}

void LinkageScene::onImportantPointsButton()
{
    const auto arguments = Make<InformationPopupArguments>(InformationPage::Linkage, m_arguments->IsExistingUser,
                                                           LinkageReturn::Title, false);
    arguments->SetVisibleTabs({InformationPage::Linkage});
    WebViewPopupManager::ShowInformationPopup(arguments, DestroyToken()).Forget();
}

}
