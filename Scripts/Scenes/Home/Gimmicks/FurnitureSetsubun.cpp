/*
 * Lets the player spend beans on a performance in which the secretary leaves, beans fly and the
 * secretary returns. The home summary supplies cost, status and stock; a tap checks them in
 * confirmStartAnimation, which warns or asks for consent before it starts the state.
 * onStateChanged then reports the throw to the server, and the reply replaces m_throwBeanData for
 * the next tap and picks the voice. The content prefab must have been loaded through GetAssetList
 * by then, as it holds the timing and the beans.
 */
#include "Scripts/Scenes/Home/Gimmicks/FurnitureSetsubun.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Common/ItemUse/ItemUsePopup.h"
#include "Scripts/Common/Room/SecretaryVoice.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Secretary/HomeSecretary.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"

namespace Morvek {

VIEW(FurnitureSetsubunContent, ThrowBeansSeObject, CharaFadeTime, CharaFadeMove, BeforeAnimAndAfterVoiceWaitTime,
     CharaFadeoutAfterWaitTime, CharaFadeinBeforeWaitTime, CharaFadeinAfterWaitTime, FinalVoiceAfterWaitTime)
VIEW(FurnitureSetsubun, m_playAnimationButton)
VIEW(FurnitureNewSetsubun)

namespace {

namespace SetsubunTerms = LocalizationKeys::EVENT::SETSUBUN;

// Compared directly with the server's status number, so the order is fixed: NO_WARNING is 0 and
// INJURY is 3.
enum ThrowStatus { NO_WARNING, FEW_BEANS, NEW_SWORD, INJURY };
constexpr int ENOUGH_BEANS = 10;

CommonPopupData warningOf(const ControllerHome::RThrowBean& inThrow, std::string_view inItemName)
{
    const auto dialog = [](TermKey title, TermKey text, std::string_view subject) {
        return CommonPopupData(title, Format(text, subject), CommonPopupType::Single);
    };
    // Only this warning takes its subject from the server's notice. Its tags are resolved before
    // the digits are converted, so the conversion works on the finished text.
    if (inThrow.throw_status == NEW_SWORD) {
        return dialog(SetsubunTerms::MAMEMAKI_WARNING_NEW_SWORD_TITLE, SetsubunTerms::MAMEMAKI_WARNING_NEW_SWORD,
                      StringUtil::ConvertToZenKakuNumber(LocalizeStringUtil::ParseTags(inThrow.notice_text)));
    }
    if (inThrow.throw_status == INJURY)
        return dialog(SetsubunTerms::MAMEMAKI_WARNING_INJURY_TITLE, SetsubunTerms::MAMEMAKI_WARNING_INJURY, inItemName);
    // FEW_BEANS ends here, and so would a status that has no case above.
    return dialog(SetsubunTerms::WARNING_SHORTAGE_ITEM_TITLE, SetsubunTerms::WARNING_SHORTAGE_ITEM, inItemName);
}

}

void FurnitureSetsubun::Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackground,
                                   RectTransform& inForeground)
{
    AbstractHomeFurnitureWithState::Initialize(inHomeSecretary, inBackground, inForeground);
    const auto& effect = HomeSceneUtil::HomeIndexApi().furniture_effect;
    if (!effect || !effect->throw_bean)
        return;
    m_throwBeanData = *effect->throw_bean;
    // The stock must be stored before a tap, since confirmStartAnimation reads it back with
    // GetItemNum.
    UserItemDataManager::SetItemNums(m_throwBeanData.item);
    registerGimmickButton(*m_playAnimationButton, FurnitureGimmickButtonLayerType::ForegroundOfSecretary);
    answer(m_playAnimationButton, &FurnitureSetsubun::confirmStartAnimation);
}

std::vector<Asset> FurnitureSetsubun::GetAssetList()
{
    // Runs when the prefab has loaded. The content becomes a sibling of the room's object, not its
    // child, and stays hidden until showBeans.
    const auto place = [this](GameObject& prefab) {
        m_effectContent =
            ObjectUtil::InstantiatePrefabToObject<FurnitureSetsubunContent>(prefab, *GetGameObject().Parent());
        m_effectContent->GetGameObject().SetActive(false);
    };
    return {Asset(AssetPathUtil::GetAssetbundleScenePath(contentPath(), AssetPathUtil::TypeEnum::prefab), place)};
}

Task<> FurnitureSetsubun::confirmStartAnimation(CancellationToken inToken)
{
    // The last entry names the beans. The test for an empty list comes first because std::prev has
    // nothing to step back to there.
    const int beanId = m_throwBeanData.item.IsEmpty() ? 0 : std::prev(m_throwBeanData.item.end())->first;
    const ConsumableMaster* const beans = ConsumableMasterTable::GetData(beanId);
    if (!beans)
        co_return;
    const int held = UserItemDataManager::GetItemNum(beanId);
    const int status = m_throwBeanData.throw_status;
    // The status dates from the summary or the last throw, so the current stock can overrule a
    // shortage, but no other warning. FEW_BEANS with 12 held goes on to the question and with 9 it
    // warns; INJURY warns even with 12.
    if (status != NO_WARNING && !(status == FEW_BEANS && held >= ENOUGH_BEANS)) {
        co_await CommonPopupManager::Instance()->Ask(warningOf(m_throwBeanData, beans->Name), inToken);
        co_return;
    }
    const BeforeAfterAmountData amount(held, m_throwBeanData.use_num, false, "");
    if (co_await ItemUsePopup::Ask(Make<ItemUsePopup::Argumets>(SetsubunTerms::USE_BEANS_TITLE.Text(),
                                                                SetsubunTerms::USE_BEANS.Text(), amount, false),
                                   inToken))
        co_await StartSpecialState(inToken);
}

Task<> FurnitureSetsubun::onStateChanged(CancellationToken inToken)
{
    const InputLock lock;
    // The request and the loading come before the first visible change, so a failure in either
    // leaves secretary and beans untouched.
    const HomeThrowBeanApi reply = co_await HomeApiRepository::ThrowBean(inToken);
    m_throwBeanData = reply;
    UserItemDataManager::SetItemNums(reply.item);
    co_await setsubunVoiceBundleLoad(reply.voice_type, inToken);

    const Ref<FurnitureSetsubunContent> content = m_effectContent;
    content->ThrowBeansSeObject->SetActive(false); // its clip sounds it anew
    const BgmVolumeChangeScope quiet(inToken);
    // Declared last, so it runs first at the end: the room is restored before the music scope and
    // then the input lock are released.
    const Finally restore([this] { restoreRoom(); });
    co_await moveSecretary(content->CharaFadeMove, 0, inToken);
    co_await Delay(content->CharaFadeoutAfterWaitTime, inToken);
    // For a type without a loaded line the lookup yields an empty reference, and showBeans then
    // goes without speech.
    co_await showBeans(m_voiceDic[reply.voice_type], inToken);
    co_await moveSecretary(0, 1, inToken);
    co_await Delay(content->CharaFadeinAfterWaitTime, inToken);
    if (m_closingVoice) {
        if (const auto voice = MorvekSoundManager::PlayVoice(m_closingVoice, {}, true))
            co_await voice->WaitUntilStopped(inToken);
    }
    if (!MorvekSoundManager::IsBgmEnabled())
        co_await Delay(content->FinalVoiceAfterWaitTime, inToken);
}

Task<> FurnitureSetsubun::setsubunVoiceBundleLoad(int inVoiceType, CancellationToken inToken)
{
    std::vector<Asset> assets;
    // Only positive types have a throwing line. The load writes into the map's own slot, which
    // stays in place when other types are added, and a filled slot is not requested again.
    if (inVoiceType > 0 && !m_voiceDic[inVoiceType]) {
        SecretaryVoice::AddLoad(assets, VoicePathUtil::SETSUBUN, VoiceCategory::SETSUBUN_MAMEMAKI_START,
                                m_voiceDic[inVoiceType], inVoiceType);
    }
    if (!m_closingVoice)
        SecretaryVoice::AddLoad(assets, VoicePathUtil::SETSUBUN, VoiceCategory::SETSUBUN_MAMEMAKI_FINISH,
                                m_closingVoice);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

Task<> FurnitureSetsubun::showBeans(Ref<AudioClip> inVoice, CancellationToken inToken)
{
    // With a line, the beans appear a moment after it begins and stay until it has ended and the
    // last pause is over. Without one they appear at once, for that pause only.
    Ref<SimpleAudioComponent> voice;
    if (inVoice) {
        voice = MorvekSoundManager::PlayVoice(inVoice, {}, true);
        co_await Delay(m_effectContent->BeforeAnimAndAfterVoiceWaitTime, inToken);
    }
    m_effectContent->GetGameObject().SetActive(true);
    if (voice)
        co_await voice->WaitUntilStopped(inToken);
    co_await Delay(m_effectContent->CharaFadeinBeforeWaitTime, inToken);
    m_effectContent->GetGameObject().SetActive(false);
}

Task<> FurnitureSetsubun::moveSecretary(float inX, float inAlpha, CancellationToken inToken)
{
    const float seconds = m_effectContent->CharaFadeTime;
    // Slide and fade start together and last equally long, so the secretary is invisible just as
    // the slide ends.
    return WhenAll({Tweens::MoveAnchoredX(m_homeSecretary->GetRectTransform(), inX, seconds)->Wait(inToken),
                    Tweens::Fade(*m_homeSecretary->GetComponent<CanvasGroup>(), inAlpha, seconds)->Wait(inToken)});
}

// For a performance that breaks off.
void FurnitureSetsubun::restoreRoom()
{
    // Secretary or content may already be gone when a performance is cancelled. After a complete
    // one this finds the beans hidden and the secretary back at x 0 and alpha 1.
    if (!m_homeSecretary || !m_effectContent)
        return;
    m_effectContent->GetGameObject().SetActive(false);
    m_homeSecretary->GetRectTransform().SetAnchoredPosition({});
    m_homeSecretary->GetComponent<CanvasGroup>()->SetAlpha(1);
}

}
