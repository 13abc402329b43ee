/*
 * Gives story scenes their shared tools: entries for the list of assets to load, simple movements,
 * and waits for taps, text and voices. The loading functions only add entries; the pieces are
 * placed on the handler's layers once their assets arrive. The waits for messages build on
 * waitForTap and waitForSkippableMessage, which both listen to the handler's next-message button,
 * so m_advHandler must be set before any of them starts. Each wait takes a token that ends it
 * early.
 */
#include "Scripts/Common/Adv/AdvBase.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Room/RoomBackground.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvBase)

namespace {

// By MessageWindowType.
constexpr std::array<std::string_view, 5> MESSAGE_WINDOW_PREFAB_PATH_LIST {
    "MessageWindow/AdvCommonWindow", "MessageWindow/AdvSwordMessageWindow", "MessageWindow/AdvMessageWindow",
    "MessageWindow/AdvPowerfulWindow", "MessageWindow/AdvLargeMessageWindow"};

constexpr Vec2 FADE_OBJ_SIZE {3000, 3000};

// None when there is nothing to hear.
Ref<SimpleAudioComponent> startVoice(Ref<AudioClip> inVoice)
{
    return inVoice ? MorvekSoundManager::PlayVoice(inVoice, {}, true) : nullptr;
}

}

std::string AdvBase::GetMessageWindowPath(MessageWindowType inType)
{
    // The list must keep the order of MessageWindowType: value 1 gives AdvSwordMessageWindow. A
    // type beyond the list makes at() throw.
    return GetAdvPrefabPath(MESSAGE_WINDOW_PREFAB_PATH_LIST.at(size_t(inType)));
}

std::string AdvBase::GetAdvPrefabPath(std::string_view inName)
{
    return AssetPathUtil::GetAssetbundleAdvPath(inName, AssetPathUtil::TypeEnum::prefab);
}

// ---- What a scene loads.

void AdvBase::addPiece(AssetList& ioAssetList, std::string inPath, Layer inLayer, OnPlaced inOnPlaced)
{
    // The parent is looked up when the prefab arrives, so the handler's layer need not exist when
    // the entry is added.
    ioAssetList.emplace_back(std::move(inPath), [parent = parentOn(inLayer), inOnPlaced](GameObject& prefab) {
        GameObject& piece = ObjectUtil::InstantiatePrefabToObject(prefab, parent());
        if (inOnPlaced)
            inOnPlaced(piece);
    });
}

void AdvBase::addSword(AssetList& ioAssetList, int inSwordId, std::string_view inPose, Ref<Image>& outImage)
{
    // outImage is written after loading, through a reference, so the caller's variable must
    // outlive the load.
    SwordFigure::AddAssetLoad(ioAssetList, inSwordId, inPose, parentOn(&AdvHandler::CharactersGO),
                              [&outImage](Image& figure) { outImage = &figure; });
}

void AdvBase::addRoom(AssetList& ioAssetList)
{
    RoomBackground::AddRoomLoad(ioAssetList, PlayerData::Current().furniture_id,
                                parentOn(&AdvHandler::PreCharactersContentGO),
                                [this](GameObject& room) { m_advHandler->PlaceFurnitureBehind(room); });
}

std::function<GameObject&()> AdvBase::parentOn(Layer inLayer)
{
    // inLayer points to a member function of the handler, and is called anew each time the parent
    // is needed.
    return [this, inLayer]() -> GameObject& { return (*m_advHandler.*inLayer)(); };
}

// ---- Movement.

Task<> AdvBase::fadeScreen(SceneFadeType inType, float inSeconds, CancellationToken inToken)
{
    return MorvekSceneManager::Instance()->Fade(inType, std::move(inToken), inSeconds);
}

Image& AdvBase::createFadeObj(GameObject& inParent)
{
    Image& plate = GameObject::Create("FadePlate", &inParent).AddComponent<Image>();
    plate.GetRectTransform().SetSizeDelta(FADE_OBJ_SIZE);
    // Starts out invisible, so that a later tween can bring it in; letting touches pass keeps what
    // lies beneath it usable.
    plate.SetColor(Color::CLEAR);
    plate.SetCatchingTouches(false);
    return plate;
}

float AdvBase::referenceWidth() { return MorvekSceneManager::Instance()->Canvas().ReferenceSize().x; }

Task<> AdvBase::slide(Image& inFigure, float inDistance, float inSeconds, Ease inEase, CancellationToken inToken)
{
    // The distance is relative to where the figure stands: -200 moves one at 500 to 300. The
    // height stays as it is.
    return Tweens::Move(inFigure.GetTransform(), {inDistance, 0}, inSeconds)
        ->SetRelative()
        ->SetEase(inEase)
        ->Wait(std::move(inToken));
}

// ---- Taps and voices.

Task<> AdvBase::waitForOnClick(CancellationToken inToken)
{
    return waitForTap(MorvekSpecifics::CanBlockMessage(), {}, std::move(inToken));
}

void AdvBase::setNextMessageButtonAction(std::function<void()> inClickAction, bool inIsControllableMessageWindow)
{
    // Returns at once and leaves the wait running until the next tap, or until the scene is
    // destroyed.
    waitForTap(inIsControllableMessageWindow, std::move(inClickAction), DestroyToken()).Forget();
}

Task<> AdvBase::waitForTap(bool inIsControllableMessageWindow, std::function<void()> inClickAction,
                           CancellationToken inToken)
{
    if (inIsControllableMessageWindow)
        m_advHandler->SetControllableMessageWindow(true);
    // Takes a single tap. The action runs before the window stops being controllable, so it still
    // sees the state of the wait.
    co_await m_advHandler->NextMessageButton().Clicked().Next(inToken);
    if (inClickAction)
        inClickAction();
    if (inIsControllableMessageWindow)
        m_advHandler->SetControllableMessageWindow(false);
}

Task<> AdvBase::waitForSkippableMessage(Ref<AdvMessageWindow> inMessageWindow, std::string inMessage,
                                        CancellationToken inToken)
{
    // Linked to the caller's token: a tap cancels only the typing, while cancelling the caller's
    // token ends both.
    const auto typing = std::make_shared<CancellationSource>(std::initializer_list {inToken});
    // Scoped, so that taps after the typing no longer reach this message.
    const ScopedSubscription tap = answer(m_advHandler->NextMessageButton().Clicked(), [typing] { typing->Cancel(); });
    co_await EndsCancelled(inMessageWindow->WriteMessageAnimation(inMessage, typing->Token()));
    // EndsCancelled makes cut-off typing look like a normal end, whoever cut it off. This check
    // lets the caller's own cancellation through, so that the scene does not carry on.
    inToken.ThrowIfCancelled();
}

Task<> AdvBase::waitForSkippableSwordMessage(Ref<AdvSwordMessageWindow> inMessageWindow, SwordLine inLine,
                                             CancellationToken inToken)
{
    inMessageWindow->SetNameText(inLine.Name);
    // The voice is started and then left alone: a tap ends the typing, but the voice plays on.
    playVoice(inLine.Voice);
    return waitForSkippableMessage(inMessageWindow, inLine.Message, std::move(inToken));
}

Task<> AdvBase::waitForSkippableMessageAndVoice(Ref<AdvSwordMessageWindow> inMessageWindow, SwordLine inLine,
                                                CancellationToken inToken)
{
    inMessageWindow->SetNameText(inLine.Name);
    // Shared, because the tap action can outlive this coroutine when the token is cancelled.
    const auto isClicked = std::make_shared<bool>();
    // Set up before the typing starts, so that a tap in the middle of it also stops the voice and
    // is remembered.
    setNextMessageButtonAction(
        [isClicked, voice = startVoice(inLine.Voice)] {
            *isClicked = true;
            if (voice)
                voice->Stop();
        },
        false);
    co_await waitForSkippableMessage(inMessageWindow, inLine.Message, inToken);
    // A tap during the typing already counts as the one that moves on. Otherwise this waits for
    // one, and the action set up above stops the voice at that same tap.
    if (!*isClicked)
        co_await waitForOnClick(inToken);
}

Task<> AdvBase::waitForPlayingVoiceSwordMessage(Ref<AdvSwordMessageWindow> inMessageWindow, SwordLine inLine,
                                                CancellationToken inToken)
{
    inMessageWindow->SetNameText(inLine.Name);
    // Taps cut neither short, and the longer one decides: 2 seconds of text under 5 seconds of
    // voice take 5. The arrow appears only after both.
    co_await WhenAll({inMessageWindow->WriteMessageAnimation(inLine.Message, false, inToken),
                      waitForPlayingVoice(inLine.Voice, inToken)});
    inMessageWindow->ActivateArrowIcon();
}

Task<> AdvBase::waitForSpokenLine(Ref<AdvSwordMessageWindow> inMessageWindow, SwordLine inLine,
                                  CancellationToken inToken)
{
    // With voices on, the line has to be heard out. With voices off, one tap may end the typing,
    // and a further tap is needed to move on.
    if (MorvekSoundManager::IsVoiceEnabled())
        co_await waitForPlayingVoiceSwordMessage(inMessageWindow, inLine, inToken);
    else
        co_await waitForSkippableSwordMessage(inMessageWindow, inLine, inToken);
    co_await waitForOnClick(inToken);
}

Task<> AdvBase::waitForPlayingVoice(Ref<AudioClip> inVoice, CancellationToken inToken)
{
    const Ref<SimpleAudioComponent> voice = startVoice(inVoice);
    // Without a voice it returns a finished task, so that a caller waiting for text and voice
    // waits for the text alone.
    return voice ? voice->WaitUntilStopped(std::move(inToken)) : Task<>();
}

void AdvBase::playVoice(Ref<AudioClip> inVoice) { startVoice(inVoice); }

}
