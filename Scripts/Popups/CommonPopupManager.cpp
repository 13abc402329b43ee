/*
 * Opens dialogs and keeps the fonts and window prefabs they need. Both Create overloads lead to
 * open, which loads the fonts when the system font is missing, builds the window and returns its
 * controller. Ask, AskAll, Tell and ShowReturnToTitlePopup build on Create and wait for the dialog
 * to close. The portrait and event prefabs come and go through pairs of methods: one adds a load
 * request to the caller's list, the other unloads the asset and clears the reference.
 */
#include "Scripts/Popups/CommonPopupManager.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Text/Font.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Popups/CommonPopup.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"

namespace Morvek {

VIEW(CommonPopupManager, m_systemFont, m_kaishoFont, m_commonPopupPrefab)

namespace {

// By that scene's name: when its template is let go, the next scene has come already.
std::string portraitPopupPath()
{
    return AssetPathUtil::GetAssetbundleScenePath(SceneData::SCENE_PORTRAIT, "Popup/PortraitCommonPopup",
                                                  AssetPathUtil::TypeEnum::prefab);
}

void unload(const std::string& inPath) { AssetBundleManager::Instance()->BundleListUnload(std::array {inPath}); }

}

void CommonPopupManager::awake()
{
    if (!m_commonPopupPrefab)
        m_commonPopupPrefab = Resources::Load<GameObject>(AssetData::Common::COMMON_POPUP_PATH);
    // Dialogs read this working pair, not the assigned one. If no system font is assigned, the
    // working one stays null and the first open loads it.
    m_tmpSystemFont = m_systemFont;
    m_tmpKaishoFont = m_kaishoFont;
}

GameObject& CommonPopupManager::getPopupPrefab() const
{
    // Portrait mode comes first, even over an event prefab, and has no fallback, so its prefab
    // must be loaded before a dialog opens.
    if (MorvekSceneManager::Instance()->IsPortraitMode())
        return *m_portraitCommonPopupPrefab;
    return m_eventCommonPopupPrefab ? *m_eventCommonPopupPrefab : *m_commonPopupPrefab;
}

Task<Shared<CommonPopupController>> CommonPopupManager::Create(const CommonPopupData& inPopupData,
                                                               CancellationToken inToken)
{
    // The caller's object is locked before this call returns. open then takes its own copy, so the
    // object passed in, even a temporary, need not outlive the call.
    inPopupData.Lock();
    return open(inPopupData, std::move(inToken));
}

Task<Shared<CommonPopupController>> CommonPopupManager::open(CommonPopupData inPopupData, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The lock and the spinner live only in this block, so they are gone before the window is
    // created.
    if (!m_tmpSystemFont) {
        const InputLock lock;
        const RequestSpinner icon;
        co_await LoadFont(linked.Token());
    }
    const PopupOptions options {.layer = inPopupData.InstantiatePlace(),
                                .isModal = true,
                                .mustBeCloseByClickingBehind = inPopupData.MustBeCloseByClickingBehind(),
                                .name = {}};
    const auto arguments = Make<CommonPopup::Arguments>(inPopupData, m_tmpSystemFont, m_tmpKaishoFont);
    const Ref<CommonPopup> popup =
        co_await PopupManager::Instance()->Create<CommonPopup>(getPopupPrefab(), arguments, linked.Token(), options);
    const Shared<CommonPopupController> controller = Make<CommonPopupController>(*popup);
    // Counted only once the window exists: a creation that throws above leaves the number
    // unchanged.
    ++m_popupCounter;
    // A window that goes without closing counts as well.
    popup->OnClosedObservable().Subscribe(*this, [](const Unit&) {}, [this] { --m_popupCounter; });
    co_return controller;
}

Task<Shared<CommonPopupController>> CommonPopupManager::Create(std::string inTitle, std::string inMainText,
                                                               CommonPopupType inType, CancellationToken inToken)
{
    // That type needs the restart handler that ShowReturnToTitlePopup subscribes, which this path
    // does not add.
    if (inType == CommonPopupType::ReturnToTitle)
        throw std::invalid_argument("ShowReturnToTitlePopup opens dialogs that lead to the title");
    return Create(CommonPopupData(std::move(inTitle), std::move(inMainText), inType), std::move(inToken));
}

Task<bool> CommonPopupManager::Ask(CommonPopupData inPopupData, CancellationToken inToken)
{
    const Shared<CommonPopupController> dialog = co_await Create(std::move(inPopupData), inToken);
    // Shared with the handler, which lives until the window goes: if the wait is cancelled first,
    // a later press still writes to valid memory. The flag stays false when the dialog closes
    // without a confirm.
    const auto isConfirmed = std::make_shared<bool>(false);
    dialog->OnConfirmedObservable().Subscribe(dialog->GetDestroyTrigger(),
                                              [isConfirmed](const Unit&) { *isConfirmed = true; });
    co_await dialog->OnCloseAsync(inToken);
    co_return *isConfirmed;
}

Task<bool> CommonPopupManager::AskAll(std::vector<CommonPopupData> inQuestions, CancellationToken inToken)
{
    for (const CommonPopupData& question : inQuestions) {
        // Stops at the first refusal: with three questions and a no to the second, the third is
        // not opened. An empty list gives true.
        if (!co_await Ask(question, inToken))
            co_return false;
    }
    co_return true;
}

Task<> CommonPopupManager::Tell(std::string inTitle, std::string inMainText, CancellationToken inToken)
{
    // The answer is dropped, so closing by the button or by a click behind the window ends the
    // task alike.
    return Untyped(Ask({std::move(inTitle), std::move(inMainText), CommonPopupType::Single}, std::move(inToken)));
}

Task<> CommonPopupManager::ShowReturnToTitlePopup(std::string inTitle, std::string inMainText,
                                                  CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    CommonPopupData data(std::move(inTitle), std::move(inMainText), CommonPopupType::ReturnToTitle);
    data.SetInstantiatePlace(PopupCreateLocationType::FrontFade);
    const Shared<CommonPopupController> dialog = co_await Create(data, linked.Token());
    // Subscribed before the wait below, because the press is sent before the dialog closes.
    dialog->OnConfirmedObservable().Subscribe(dialog->GetDestroyTrigger(), [](const Unit&) {
        if (DeviceData::IsPlatformWebGL())
            WebGLPluginManager::RefreshBrowser();
        else if (const Ref<MorvekSceneManager> sceneManager = MorvekSceneManager::Instance())
            sceneManager->Reboot();
    });
    co_await dialog->OnCloseAsync(linked.Token());
}

Task<> CommonPopupManager::LoadFont(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The old references go first. The load below fills the working pair only; the assigned pair
    // is not set again here.
    m_systemFont = m_kaishoFont = nullptr;
    m_tmpSystemFont = m_tmpKaishoFont = nullptr;
    const InputLock lock;
    const auto request = [](std::string_view inPath, Ref<Font>& outFont) {
        return Asset(AssetPathUtil::GetApplicationFontPath(inPath, AssetPathUtil::TypeEnum::asset), outFont);
    };
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(
        {request(AssetData::Common::SYSTEM_FONT_PATH, m_tmpSystemFont),
         request(AssetData::Common::SYSTEM_FONT_KAISHO_PATH, m_tmpKaishoFont)},
        linked.Token());
}

void CommonPopupManager::SetAssetLoadForPortraitMode(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(portraitPopupPath(), m_portraitCommonPopupPrefab);
}

void CommonPopupManager::UnloadAssetForPortraitMode()
{
    unload(portraitPopupPath());
    m_portraitCommonPopupPrefab = nullptr;
}

void CommonPopupManager::SetAssetLoadForEvent(std::vector<Asset>& ioAssetList, std::string inPrefabPath)
{
    // Kept because the caller chose the path and UnloadAssetForEvent needs it again.
    m_eventCommonPopupPath = std::move(inPrefabPath);
    ioAssetList.emplace_back(m_eventCommonPopupPath, m_eventCommonPopupPrefab);
}

void CommonPopupManager::UnloadAssetForEvent()
{
    unload(m_eventCommonPopupPath);
    // With this cleared, getPopupPrefab returns the common prefab again outside portrait mode.
    m_eventCommonPopupPrefab = nullptr;
}

}
