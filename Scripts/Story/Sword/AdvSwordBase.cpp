/*
 * Runs the presentation of one sword. SetAssetLoad lists what the stage needs, with callbacks that
 * put the loaded parts in place, and PlayAdv then takes the filled stage from fade in to fade out.
 * The steps share the stage parameters, the message window, the line and the style id, so the
 * assets must be in place before PlayAdv starts. The stages up to the spoken line go through
 * runStage, which turns a failure into a report and lets the next stage run, while cancellation
 * ends the whole run. Subclasses choose the stage, the voice and the pace through virtual methods.
 */
#include "Scripts/Story/Sword/AdvSwordBase.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/SwordType.h"
#include "Scripts/Story/Sword/AdvSwordParam.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvSwordBase)

namespace {

// Gives a reference, so an unknown id has to throw here. SetAssetLoad calls this before it adds
// its first entry, so the list is still untouched then.
const SwordMaster& masterOf(int inSwordId)
{
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    if (!sword)
        throw std::out_of_range(Format("There is no sword {} to present", inSwordId));
    return *sword;
}

// With "m_advHandler", false and the default end this gives "m_advHandler is null False , ", so
// that several calls can be joined into one text.
std::string describeNull(std::string_view inName, bool inIsNull, std::string_view inEnd = " , ")
{
    return Format("{} is null {}{}", inName, inIsNull ? "True" : "False", inEnd);
}

// A window, a handler or a stage that exists has all of its parts.
std::string partOf(bool inHasOwner, std::string_view inName, std::string_view inEnd = " , ")
{
    // Without its owner a part adds no text, since the owner's own entry already says that it is
    // null.
    return inHasOwner ? describeNull(inName, false, inEnd) : std::string();
}

}

bool AdvSwordBase::IsBeforeFadeOut() const { return data<AdvSwordBaseData>().IsBeforeFadeOut; }
bool AdvSwordBase::IsAfterFadeIn() const { return data<AdvSwordBaseData>().IsAfterFadeIn; }

void AdvSwordBase::SetAssetLoad(AssetList& ioAssetList)
{
    const SwordMaster& sword = masterOf(data<AdvSwordBaseData>().SwordId);
    // This entry is what fills m_advSwordParam. The parents below are functions for that reason:
    // they read it when their asset is placed, not now, while it may still be empty.
    addPiece(ioAssetList, GetAdvPrefabPath(effectPath()), &AdvHandler::PreCharactersContentGO, m_advSwordParam);
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
    SwordFigure::AddAssetLoad(
        ioAssetList, sword.SwordId, SwordData::SPRITE_TALK_NORMAL,
        [this]() -> GameObject& { return *m_advSwordParam->CharacterContent; }, [](Image&) {});
    m_line.AddAssetLoad(ioAssetList, voicePath(), sword.SwordId, voiceCategory());
    // Type name and sword name with a full-width space between them; setAdv shows this text in the
    // message window.
    m_line.Name = Format("{}{}{}", SwordType::ChangeTypeIdToTypeName(sword.Type), EMPTY_SPACE, sword.Name);
    addRarity(ioAssetList, sword.SwordId, [this]() -> GameObject& { return *m_advSwordParam->RarityBackContent; });
    m_styleId = sword.StyleId;
    // A style id of 1 or more gets a faction plate. With 0 nothing is listed, and setAdv scales
    // the plate's background to zero instead.
    if (m_styleId >= 1)
        addFaction(ioAssetList);
}

void AdvSwordBase::addPlate(AssetList& ioAssetList, std::string inPath, Parent inParent, OnPlaced inOnPlaced)
{
    // The callback runs after this method has returned, so it holds copies of both functions. It
    // takes the prefab by reference, which makes a missing prefab fail instead of leaving an empty
    // place.
    ioAssetList.emplace_back(std::move(inPath), [inParent, inOnPlaced](GameObject& prefab) {
        GameObject& plate = ObjectUtil::InstantiatePrefabToObject(prefab, inParent());
        if (inOnPlaced)
            inOnPlaced(plate);
    });
}

void AdvSwordBase::addRarity(AssetList& ioAssetList, int inSwordId, Parent inParent)
{
    // Rarity 3, for example, gives "SwordRaritys/Rarity-3".
    addPlate(ioAssetList, GetAdvPrefabPath(Format("SwordRaritys/Rarity-{0}", masterOf(inSwordId).Rarity)),
             std::move(inParent));
}

void AdvSwordBase::addFaction(AssetList& ioAssetList)
{
    // Style 7, for example, gives "SwordFactions/FontSprite/##/7"; the "##" stays in until the
    // language is put in its place below.
    const std::string path = AssetPathUtil::GetAssetbundleAdvPath(Format("SwordFactions/FontSprite/##/{0}", m_styleId),
                                                                  AssetPathUtil::TypeEnum::png);
    // The picture is written through a reference to this Ref, and the plate's callback shares its
    // ownership, so the target lives as long as that callback. The plate reads the picture once,
    // when it is placed, so the picture must have arrived by then: keep the two entries in this
    // order.
    const auto name = std::make_shared<Ref<Sprite>>();
    ioAssetList.emplace_back(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(path), *name);
    addPlate(
        ioAssetList, GetAdvPrefabPath("SwordFactions/Faction"),
        [this]() -> GameObject& { return *m_advSwordParam->FactionContent; },
        [this, name](GameObject& plate) {
            plate.GetComponent<Image>()->SetSprite(*name);
            m_advSwordParam->FactionBg->SetActive(true);
        });
}

Task<> AdvSwordBase::PlayAdv(CancellationToken inToken)
{
    // setAdv comes before the fade in, so the message window is already transparent when the stage
    // becomes visible.
    co_await runStage("setAdv. ", setAdv(), &AdvSwordBase::describeSetAdv);
    co_await runStage("initAdv. ", initAdv(inToken), &AdvSwordBase::describeInitAdv);
    co_await runStage("showMessageWindow. ", showMessageWindow(inToken), &AdvSwordBase::describeShowMessageWindow);
    m_advHandler->SetNextMessageButtonActive(true); // also after a failure: only a tap leads out
    if (isAdvMessageSkip()) {
        co_await runStage("skipVoiceAndMessage. ", skipVoiceAndMessage(inToken),
                          &AdvSwordBase::describeSkipVoiceAndMessage);
    } else {
        co_await runStage("playingVoiceAndMessage. ", playingVoiceAndMessage(inToken),
                          &AdvSwordBase::describePlayingVoiceAndMessage);
    }
    // With isAdvMessageSkip() the stage above has only started the line, so this wait begins while
    // the text is still being written. Otherwise the line has been awaited first.
    co_await waitForOnClick(inToken);
    co_await fadeScreen(SceneFadeType::Out, FadeTime(), inToken);
    // The voice may outlast the tap, so what still plays is stopped once the screen has faded out.
    // A run cancelled in one of the stages does not get here.
    MorvekSoundManager::StopAllSe();
    MorvekSoundManager::StopAllVoices();
}

Task<> AdvSwordBase::runStage(const char* inName, Task<> inStage, Describe inDescribe)
{
    // Cancellation must pass through, or the later stages would go on for a scene that is ending.
    // Other standard exceptions become a report made of the stage's name, the state of what it
    // uses and the cause. The description is built only on failure, so it shows the state at that
    // moment.
    try {
        co_await inStage;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception& failure) {
        ExceptionSender::Throw(ClientException(Format("{}{}{}", inName, (this->*inDescribe)(), failure.what())));
    }
}

Task<> AdvSwordBase::setAdv()
{
    const Ref<Canvas> rankIconCanvas = m_advSwordParam->RankIconContent->GetComponent<Canvas>();
    // A rank icon canvas at order 5 puts the message at 6, just above it.
    AdvHandler::SetSortingOrder(m_advHandler->MessageGO(), rankIconCanvas->SortingOrder() + 1);
    m_swordMessageWindow->CanvasGroup().SetBlockingTouches(MorvekSpecifics::CanBlockMessage());
    // The starting point for showMessageWindow, which fades the window to 1.
    m_swordMessageWindow->CanvasGroup().SetAlpha(0);
    m_swordMessageWindow->SetNameText(m_line.Name);
    if (m_styleId == 0)
        m_advSwordParam->FactionBg->GetTransform().SetLocalScale(Vec3::ZERO);
    co_return;
}

Task<> AdvSwordBase::initAdv(CancellationToken inToken)
{
    co_await fadeScreen(SceneFadeType::In, FadeTime(), inToken);
    // Sets the stage's animator going. The wait below ends when MessageStart() clears the flag,
    // and until then the next button is off, so that a tap cannot run ahead of the animation.
    // PlayAdv turns the button on again.
    m_advSwordParam->ThisAnim->SetBool("GetSowrdStartFlg", true);
    m_advHandler->SetNextMessageButtonActive(false);
    co_await WaitUntil([this] { return !m_advSwordParam->MessageStartFlag; }, inToken);
}

Task<> AdvSwordBase::showMessageWindow(CancellationToken inToken)
{
    co_await m_swordMessageWindow->Fade(1, messageWindowFadeDuration())->Wait(inToken);
}

Task<> AdvSwordBase::skipVoiceAndMessage(CancellationToken inToken)
{
    playVoice(m_line.Voice);
    // Not awaited, so the stage ends at once and PlayAdv can listen for the tap. The token still
    // reaches the writing.
    m_swordMessageWindow->WriteMessageAnimation(m_line.Message, inToken).Forget();
    co_return;
}

Task<> AdvSwordBase::playingVoiceAndMessage(CancellationToken inToken)
{
    return waitForPlayingVoiceSwordMessage(m_swordMessageWindow, m_line, std::move(inToken));
}

std::string AdvSwordBase::describeSetAdv() const
{
    return describeNull("m_advHandler", !m_advHandler) + describeNull("m_swordMessageWindow", !m_swordMessageWindow)
        + describeNull("m_advSwordParam", !m_advSwordParam)
        + partOf(bool(m_swordMessageWindow), "m_swordMessageWindow.CanvasGroup")
        + partOf(bool(m_advSwordParam), "m_advSwordParam.RankIconContent", " ");
}

std::string AdvSwordBase::describeInitAdv() const
{
    // MessageStartFlag is a bool but shares the wording of the pointers: "is null True" means here
    // that the stage had not yet let the line start.
    return describeNull("m_advSwordParam", !m_advSwordParam) + describeNull("m_advHandler", !m_advHandler)
        + (m_advSwordParam ? describeNull("m_advSwordParam.MessageStartFlag", m_advSwordParam->MessageStartFlag) : "")
        + partOf(bool(m_advHandler), "m_advHandler.NextMessageButton");
}

std::string AdvSwordBase::describeShowMessageWindow() const
{
    return describeNull("m_swordMessageWindow", !m_swordMessageWindow) + describeNull("m_advHandler", !m_advHandler)
        + partOf(bool(m_swordMessageWindow), "m_swordMessageWindow.CanvasGroup")
        + partOf(bool(m_advHandler), "m_advHandler.NextMessageButton");
}

std::string AdvSwordBase::describeSkipVoiceAndMessage() const
{
    return describeNull("m_swordMessageWindow", !m_swordMessageWindow);
}

std::string AdvSwordBase::describePlayingVoiceAndMessage() const
{
    return describeNull("m_swordMessageWindow", !m_swordMessageWindow)
        + describeNull("m_advHandler", !m_advHandler, " ") + partOf(bool(m_advHandler), "m_advHandler.MessageGO");
}

}
