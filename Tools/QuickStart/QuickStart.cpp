/*
 * Starts the game with a prepared player and brings it straight to a chosen scene. The constructor
 * sets up the embedded server and its account; Run then writes consent, fonts and account into the
 * device's storage, asks for the boot scene and hands over to Resume. Resume waits until the login
 * has reached the preparation scene, does the lasting work of the scenes it leaves out, and lets
 * GoTo ask for the target. Resume loads no boot scene itself, so something else must have started
 * the game before it can end.
 */
#include "Tools/QuickStart/QuickStart.h"

#include "Engine/Core/Random.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Data/Culture.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/ByteStream.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/Storage/Preferences.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Device/PaintedCameras.h"
#include "Scripts/Base/Localization/LanguageDefinitions.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Common/Purchase/MobileShopManager.h"
#include "Scripts/Debug/DebugTools.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Scenes/Preparation/PreparationScene.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MasterData/MasterDataManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Server/Core/Tables.h"
#include "Server/Net/Site.h"
#include "Server/Players/PreparedPlayer.h"

namespace Morvek {

namespace {

// Compares the code exactly with that of each language and throws std::invalid_argument if none
// matches. An empty code would throw too, so the constructor asks only when the option is set.
LocalServer::Language languageOf(std::string_view inCode)
{
    using enum LocalServer::Language;
    for (const LocalServer::Language language : {Japanese, English, Chinese}) {
        if (inCode == LocalServer::CodeOf(language))
            return language;
    }
    throw std::invalid_argument(Format("\"{}\" is none of the languages ja, en and zhtw", inCode));
}

// What weighs most of a first login's downloads. The files are the server's own, which the game only ever replaces.
void keepFonts()
{
    // Filled on the first call and kept for the life of the process, because every font file is
    // read whole for its hash. Later calls only renew the links and the stored hashes.
    static const std::vector<std::pair<std::filesystem::path, std::string>> FONTS = [] {
        std::vector<std::pair<std::filesystem::path, std::string>> fonts;
        for (const auto& file : Files::List(LocalServer::Folders::Get().content / "static/android")) {
            if (!file.filename().native().starts_with(AssetBundleManager::AB_FONT_PREFIX))
                continue;
            FileStream stream(file);
            fonts.emplace_back(file, Md5::HexOf(stream));
        }
        return fonts;
    }();
    const std::filesystem::path folder = PersistentFolder::Path() / AssetBundleManager::ASSETBUNDLE_CACHE_FOLDER;
    std::filesystem::create_directories(folder);
    for (const auto& [file, hash] : FONTS) {
        const std::filesystem::path kept = folder / file.filename();
        // create_symlink fails when its path is already taken, as it is by the link of an earlier
        // run.
        Files::Delete(kept);
        // The target has to be absolute: a relative one would be resolved from the cache folder
        // that holds the link, not from the working directory.
        std::filesystem::create_symlink(std::filesystem::absolute(file), kept);
        SaveUtill::SetString(file.filename().native(), hash);
    }
}

// As if this device had been played on before.
void prepareDevice(const LocalServer::Game::Account& inAccount)
{
    SaveUtill::SetInt(PrivacyPolicyManager::ACCEPTED_POLICY_VERSION_KEY, LocalServer::Site::DOCUMENTS_VERSION);
    SaveUtill::SetInt(PrivacyPolicyManager::ACCEPTED_USER_AGREEMENT_VERSION_KEY, LocalServer::Site::DOCUMENTS_VERSION);
    keepFonts();
    // If the program ends between this and the next call, the account is still unknown to the
    // device, and the next Run prepares everything again.
    Preferences::SaveNow();
    // Last: an account that the device knows has all of the above.
    GameDataManager::SaveUserData(std::to_string(inAccount.id), inAccount.password, true);
}

// Id and password must both match. A new server may give out an id that the device already holds;
// with another password it counts as unknown, and the device is prepared anew.
bool isKnownToDevice(const LocalServer::Game::Account& inAccount)
{
    return GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_SPID)
        && GameDataManager::LoadUserData(GameDataManager::USER_DATA_NAME_SPID) == std::to_string(inAccount.id)
        && GameDataManager::LoadUserData(GameDataManager::USER_DATA_NAME_PASS) == inAccount.password;
}

// What the two scenes between the login and home do that outlasts them.
Task<> skipTitle()
{
    PlayerData& player = PlayerData::Current();
    if (player.LoginStartApi->IsStoreOpen())
        co_await MobileShopManager::Instance()->Initialize({});
    GameObject& scene = Scenes::FindComponent<PreparationScene>()->GetGameObject();
    co_await scene.GetOrAddComponent<MasterDataManager>().Initialize({}, {});
    AssetBundleManager::Instance()->PostMasterDataSettings();
    player.SetLoginData();
    co_await CommonPopupManager::Instance()->LoadFont({});
    // Set last, so that it turns true only after every awaited step above has finished.
    player.isLogined = true;
}

// The parameters are taken by value because they must outlive the suspensions below: the coroutine
// keeps its own copies, whatever becomes of the QuickStart that began it.
Task<> waitForLoginAndGoTo(std::optional<MorvekScene> inScene, Shared<SceneArguments> inArguments)
{
    co_await WaitUntil(
        [] {
            return Scenes::FindComponent<PreparationScene>() && !MorvekSceneManager::Instance()->IsLoadingSceneActive;
        },
        {});
    co_await skipTitle();
    const bool isRegistered = Tutorial::IsCompletedTo(Tutorial::Step::FavoriteSword);
    // A requested scene wins. Without one, a player whose tutorial has reached FavoriteSword goes
    // to Home and any other to Register. Only a registered player bound for a scene other than
    // Home needs the fetch below.
    const MorvekScene scene = inScene.value_or(isRegistered ? MorvekScene::Home : MorvekScene::Register);
    if (scene != MorvekScene::Home && isRegistered) // every other screen counts on what home has fetched
        co_await HomeApiRepository::Index({});
    // The cast gives null for empty arguments as well as for those of an ordinary scene. With a
    // debug tool, the tool opens instead of the scene, and the history stays as it is.
    if (const auto* const tool = dynamic_cast<DebugToolArguments*>(inArguments.Get()))
        co_return DebugTools::Open(tool->Name);
    MorvekHistoryManager::ClearScene(); // the way back leads home, not to the scenes of the start
    MorvekSceneManager::Instance()->CurrentSceneName = SceneData::SCENE_LOADING; // home starts up after the title
    QuickStart::GoTo(scene, inArguments);
}

}

QuickStart::QuickStart(const std::string& inPlayer, Options inOptions, LocalServer::Seconds inUsualNow)
    : m_options(std::move(inOptions))
{
    EmbeddedServer::FindFolders();
    const LocalServer::PreparedPlayer prepared(inPlayer, m_options.changes);
    // The date of the options goes first, then the player's own, then the usual one. The fallback
    // always yields a value, so the check below can only fail for a text that doesn't parse.
    const std::optional<LocalServer::Seconds> now =
        m_options.now.empty() ? prepared.Now().value_or(inUsualNow) : LocalServer::ParseTime(m_options.now);
    if (!now)
        throw std::invalid_argument(Format("\"{}\" is no date", m_options.now));
    m_server.emplace(*now, m_options.seed, m_options.isDurable);
    m_account = m_server->Game().AddPlayer();
    // The prepared text is applied after the language, so it has the last word on whatever both of
    // them set.
    m_server->Game().Edit(m_account.id, [&](LocalServer::Player& player) {
        if (!m_options.language.empty())
            player.Get<LocalServer::Session>().language = languageOf(m_options.language);
        prepared.ApplyTo(player);
    });
}

// Leaves m_server empty, so Server() throws std::bad_optional_access here. The options keep their
// defaults: Run seeds with 1 and goes to home or the registration.
QuickStart::QuickStart(LocalServer::Game::Account inAccount) : m_account(std::move(inAccount))
{
    EmbeddedServer::FindFolders();
}

// Not a coroutine itself: all of the preparation happens during the call, and the returned task is
// only the waiting in Resume.
Task<> QuickStart::Run()
{
    if (m_options.seed)
        Random::SetSeed(*m_options.seed);
    PaintedCameras::GiveToPhone();
    if (!m_options.language.empty())
        SetDeviceLocale(LanguageDefinitions::CodeToDeviceLanguage(m_options.language));
    if (!isKnownToDevice(m_account)) // else it goes on with what the last game has left
        prepareDevice(m_account);
    // Not awaited, since Resume watches for the preparation scene by itself.
    Scenes::Load(SceneData::SCENE_BOOT).Forget();
    return Resume();
}

void QuickStart::GoTo(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    MorvekSceneManager& scenes = *MorvekSceneManager::Instance();
    if (inScene == MorvekScene::EventTop && !inArguments)
        inArguments = Make<QuestTopArguments>(SallyType::Event);
    // Leaving the walk also needs the portrait loader, but with false. From Walk to Home, isWalk
    // is false and IsWalkMode() true; between two other scenes both are false and the ordinary
    // loader is used.
    const bool isWalk = inScene == MorvekScene::Walk;
    if (isWalk || scenes.IsWalkMode())
        scenes.LoadPortraitSceneAssetbundle(inScene, isWalk, std::move(inArguments));
    else
        scenes.LoadSceneAssetbundle(inScene, std::move(inArguments), true);
}

Task<> QuickStart::Resume() const { return waitForLoginAndGoTo(m_options.at, m_options.arguments); }

}
