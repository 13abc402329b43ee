/*
 * Loads the duty pictures, plays four speeches with them and ends with a short fade out and in; a
 * second component turns picture bytes into a sprite. The steps of play run strictly in turn and
 * share one token, and the pictures have to be in place before the speeches begin.
 */
#include "Scripts/Common/Tutorial/Features/TutorialDuty.h"

#include "Engine/Assets/TextAsset.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Common/Tutorial/Features/TutorialNaviCanvasScreenShot.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Storage/BytesImageUtil.h"

namespace Morvek {

VIEW(TutorialDuty)
VIEW(TutorialNaviDutyBytesImageLoader, taImage)

namespace {

using Pictures = TutorialNaviCanvasScreenShot;

constexpr std::string_view PICTURE_PATH = "Tutorial/Duty/{0}/##/{1}";
constexpr int PICTURE_COUNT = 3;
constexpr float SCREEN_FADE_TIME = 0.1f;

// Leaves position and entrance as FromTutorialTexts gives them; speechAt sets both.
MessageFoxData speech(std::string_view inFileName)
{
    return MessageFoxData::FromTutorialTexts(inFileName).DisableBgMask().OutAnimType(MessageFoxData::AnimType::Fade);
}

MessageFoxData speechAt(std::string_view inFileName, Vec2 inPosition)
{
    return speech(inFileName).InAnimType(MessageFoxData::AnimType::Fade).SpawnPosition(inPosition);
}

}

Task<> TutorialDuty::play(CancellationToken inToken)
{
    co_await bundleLoad(inToken);
    // File numbers run one ahead of positions: duty_1_2 stands at DUTY_POSITION_1 and duty_1_4 at
    // DUTY_POSITION_3.
    const std::vector<MessageFoxData> speeches {speech("duty_1_1"), speechAt("duty_1_2", Pictures::DUTY_POSITION_1),
                                                speechAt("duty_1_3", Pictures::DUTY_POSITION_2),
                                                speechAt("duty_1_4", Pictures::DUTY_POSITION_3).ReverseTextBox()};
    co_await GetComponent<Pictures>()->PlayTutorial(speeches, inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken, SCREEN_FADE_TIME);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, SCREEN_FADE_TIME);
}

Task<> TutorialDuty::bundleLoad(CancellationToken inToken)
{
    const Ref<Pictures> pictures = GetComponent<Pictures>();
    const std::string pattern = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(std::string(PICTURE_PATH));
    std::vector<Asset> assets;
    for (int number = 1; number <= PICTURE_COUNT; ++number) {
        // Numbers 1 to 3 give TutorialDuty01 to TutorialDuty03. The callback copies the number and
        // the reference, since it can run after these locals are gone.
        assets.emplace_back(AssetPathUtil::GetTurtorialTexturePath(pattern, Format("TutorialDuty{0:02}", number)),
                            [pictures, number](Sprite* asset) { pictures->SetEffectArraySprite(number, asset); });
    }
    // The loader's own task is returned, not awaited here, so the list is moved into it and
    // doesn't end with this call.
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

void TutorialNaviDutyBytesImageLoader::awake()
{
    // exchange empties the field, so this component no longer holds the bytes once the sprite is
    // made.
    if (const Ref<TextAsset> bytes = std::exchange(taImage, nullptr))
        GetComponent<Image>()->SetSprite(BytesImageUtil::CreateSprite(bytes->GetBytes(), bytes->Name()));
}

void TutorialNaviDutyBytesImageLoader::onDestroy()
{
    // The image may already be gone while the object is being destroyed, hence the test.
    if (const auto image = GetComponent<Image>())
        image->SetSprite(nullptr);
}

}
