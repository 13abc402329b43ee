/*
 * Plays a letter or a voiced scene for a sword's page and opens the popups around them, with no
 * state kept between calls. Each play makes a loader of its own and disposes of it through a
 * Finally, so the assets are given up whether the play ends, is cancelled or throws. A letter runs
 * between two fades and loads its prefab in the dark. A voiced scene loads its music, if it has
 * any, and leaves the rest to AdvManager.
 */
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescScenes.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/ItemUse/ItemUsePopup.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/GoToShopPopup.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Letters/AbstractLetterView.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::SCENE::ORGANIZATION;

constexpr int ANNIVERSARY_BGM = 900;

// Bound to the container of the scene that is current at the time of the call. Whoever calls this
// has to dispose of the loader.
Shared<AssetLoadController> makeLoader()
{
    const auto loader = Make<AssetLoadController>();
    loader->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    return loader;
}

Task<> readLetter(int inSwordId, int inLetterId, CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    const Shared<AssetLoadController> loader = makeLoader();
    // Declared before close and therefore run after it: the letter made from the prefab is
    // destroyed before the loader lets go of the assets.
    const Finally unload([&] { loader->Dispose(); });
    const std::string name = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage("Letter/##/LetterView");
    const std::string path = AssetPathUtil::GetAssetbundleCommonPath(name, AssetPathUtil::TypeEnum::prefab);
    const Ref<GameObject> prefab = co_await loader->LoadAsset<GameObject>(path, inToken);
    // The name is also the key by which close finds the letter again, so both calls must use the
    // same one.
    AbstractLetterView& letter = scenes->GetPreFadeContents<AbstractLetterView>(*prefab, name);
    scenes->OuterWallController().SetActive(true);
    const Finally close([&] {
        // This also runs while a cancelled coroutine unwinds, when the manager may already be
        // gone.
        if (!scenes)
            return;
        scenes->OuterWallController().RevertActive();
        scenes->DestroyPreFadeContents(name);
    });
    co_await letter.Play(inSwordId, inLetterId, inToken);
}

// An empty path means no music to load. Evolution gets one, and PlaySogon then passes on a null
// clip.
std::string musicPathOf(AnniversaryVoiceType inType)
{
    if (inType == AnniversaryVoiceType::Anniversary)
        return AssetPathUtil::GetBGMPath(ANNIVERSARY_BGM);
    // Follows the furniture the player has now, so the same voice can come with different music
    // another day.
    if (inType == AnniversaryVoiceType::WelcomeBack)
        return AssetPathUtil::GetBGMPath(FurnitureMasterTable::GetFurnitureBgmId(PlayerData::Current().furniture_id));
    return {};
}

Shared<AdvBaseData> sceneOf(int inSwordId, int inBaseId, const SwordSogonData& inSogon, Ref<AudioClip> inMusic)
{
    // Captures the clip by value, since the scene data holds on to this callback after the
    // function has returned.
    const auto playMusic = [inMusic] { MorvekSoundManager::PlayBgm(inMusic); };
    switch (inSogon.VoiceType) {
    case AnniversaryVoiceType::Anniversary:
        return Make<AdvAnniversaryData>(inSwordId, inSogon.AnniversaryId, nullptr, playMusic);
    case AnniversaryVoiceType::WelcomeBack:
        return Make<AdvWelcomeBackData>(inSwordId, nullptr, playMusic);
    case AnniversaryVoiceType::Evolution:
        // Silences the music instead of starting any, so inMusic plays no part here.
        return Make<AdvUltimateEvolutionSwordData>(inSwordId, inBaseId, true, nullptr, MorvekSoundManager::StopBgm);
    default:
        // Kneel ends here, so a caller should ask CanPlay before it plays a voice.
        throw std::logic_error("The album can't play this kind of voice.");
    }
}

}

Task<> SwordDescScenes::PlayLetter(int inSwordId, int inLetterId, CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // Lives until the coroutine ends, so its destructor also runs when the letter throws or is
    // cancelled before the closing fade.
    const FadeInScope light(inToken);
    // Awaited in full, so that loading the letter and switching the outer wall happen out of
    // sight.
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken);
    co_await readLetter(inSwordId, inLetterId, inToken);
    co_await scenes->Fade(SceneFadeType::In, inToken);
}

// The voice is taken by value because it is read again after the music has loaded, when the
// caller's own may be gone.
Task<> SwordDescScenes::PlaySogon(int inSwordId, int inBaseId, SwordSogonData inSogon, CancellationToken inToken)
{
    const Shared<AssetLoadController> loader = makeLoader();
    // Has to last until PlayAdv is done, since the scene plays a clip that belongs to this loader.
    const Finally unload([&] { loader->Dispose(); });
    Ref<AudioClip> music;
    if (const std::string path = musicPathOf(inSogon.VoiceType); !path.empty()) {
        // Covers the loading only. The lock ends with this block, so the player can act again once
        // the scene runs.
        const InputLock lock;
        music = co_await loader->LoadAsset<AudioClip>(path, inToken);
    }
    co_await AdvManager::PlayAdv(sceneOf(inSwordId, inBaseId, inSogon, music), inToken);
}

Task<> SwordDescScenes::TellSogonLocked(SwordSogonData inSogon, CancellationToken inToken)
{
    // Comes first because Year is used as an index further down. Without a year, the name alone is
    // the message.
    if (inSogon.Year == SwordSogonData::NO_YEAR)
        return CommonPopupManager::Instance()->Tell(Terms::ALBUM_POPUP_TITLE_SOGON_LOCKED, std::move(inSogon.Name),
                                                    std::move(inToken));
    const auto& numerals = TextData::Common::KANJI_NUM_ARRAY;
    // Takes the written numeral where the table has one and digits beyond it. If the table held 11
    // entries, year 3 would give entry 3 and year 20 the text "20". A negative year turns into a
    // huge size_t and so gets digits too.
    const std::string year = size_t(inSogon.Year) < numerals.size()
        ? StringExtensions::ToLower(numerals[size_t(inSogon.Year)])
        : std::to_string(inSogon.Year);
    // Filled in two steps: the anniversary goes in by tag here and the year by Format below, so
    // the parsed text must still hold a place for the year.
    const std::string format =
        LocalizeStringUtil::ParseTags(Terms::ALBUM_POPUP_TEXT_SOGON_LOCKED, {inSogon.AnniversaryId});
    return CommonPopupManager::Instance()->Tell(Terms::ALBUM_POPUP_TITLE_SOGON_LOCKED, Format(format, year),
                                                std::move(inToken));
}

Task<> SwordDescScenes::TellSogonUnlocked(SwordSogonData inSogon, CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Tell(Terms::ALBUM_POPUP_TITLE_SOGON_UNLOCKED,
                                                Format(Terms::ALBUM_POPUP_TEXT_SOGON_UNLOCKED, inSogon.Name),
                                                std::move(inToken));
}

Task<bool> SwordDescScenes::AskToUseSogonki(CancellationToken inToken)
{
    const int count = UserItemDataManager::GetItemNum(ItemData::ID_SOGONKI);
    if (count < 1) {
        co_await GoToShopPopup::Open(
            Make<GoToShopPopupArguments>(LocalizationKeys::COMMON::TEXT::USEFUL_TOOL_NOT_ENOUGH,
                                         Terms::ALBUM_POPUP_TEXT_LACK_OF_SOGONKI, ShopCategoryType::Normal,
                                         NormalShopCategoryType::Order),
            inToken);
        // Lacking the item counts as a no, even if the player went to the shop, so the caller has
        // to ask again.
        co_return false;
    }
    // The count is at least 1 here, so using one can't take the stock below zero.
    co_return co_await ItemUsePopup::Ask(Make<ItemUsePopupArguments>(LocalizationKeys::COMMON::TEXT::USE_ITEM_TITLE,
                                                                     Terms::ALBUM_POPUP_TEXT_USE_SOGONKI.Text() + '\n',
                                                                     BeforeAfterAmountData(count, 1, false, ""), false),
                                         inToken);
}

}
