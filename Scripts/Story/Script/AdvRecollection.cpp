/*
 * Runs a story script from its JSON. PlayAdv goes through "initialize" and "play" with runSteps,
 * which expands a step's macros and then gives the step to runStep. That one awaits the tweens,
 * sounds and effects of runSequence first, then the movie, the message and the pauses. The steps
 * share the objects in m_cast, which SetAssetLoad has to fill before anything plays, and the
 * battle in m_battle. Mistakes in the script surface as AdvScriptError when the step in question
 * is reached.
 */
#include "Scripts/Story/Script/AdvRecollection.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/Story/Battles/AbstractAdvBattle.h"
#include "Scripts/Story/Effects/FinaleStaffRoll.h"
#include "Scripts/Story/Effects/ResearchOpening.h"
#include "Scripts/Story/Script/AdvMotion.h"
#include "Scripts/Story/Script/AdvMovie.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

VIEW(AdvRecollection)

const ComponentType& AdvRecollectionData::SceneType() const { return AdvRecollection::StaticType(); }

namespace {

// Hands the object back unchanged, so a check can stand inside the expression that uses the
// object.
const AdvObject& expect(const AdvObject& inObject, AdvObjectType inType)
{
    if (inObject.Type != inType)
        throw AdvScriptError(Format("ADV JSON: \"{}\" is no {}.", inObject.Key, EnumName(inType)));
    return inObject;
}

}

bool AdvRecollection::IsBeforeFadeOut() const { return data<AdvRecollectionData>().IsBeforeFadeOut; }
bool AdvRecollection::IsAfterFadeIn() const { return data<AdvRecollectionData>().IsAfterFadeIn; }
// The entry points into the scene's data, which therefore has to outlast it.
AdvEntry AdvRecollection::script() const { return data<AdvRecollectionData>().Json; }

void AdvRecollection::SetAssetLoad(AssetList& ioAssetList)
{
    // The handler is passed as a function, so m_advHandler is read when the cast asks for it and
    // not now.
    m_cast.AddAssetLoad(ioAssetList, script(), [this]() -> AdvHandler& { return *m_advHandler; });
}

// Movie files are written while loading, so they go with the scene, also when it never played.
void AdvRecollection::onDestroy()
{
    if (!DeviceData::IsPlatformWebGL())
        GameDataManager::DeleteRecollectionMovieDirectory();
}

Task<> AdvRecollection::PlayAdv(CancellationToken inToken)
{
    const Ref<OuterWallController> wall = &MorvekSceneManager::Instance()->OuterWallController();
    const bool isFramed = wall->NeedDesignedWallBySceneId;
    if (isFramed)
        showDesignedWall();
    // Runs on a normal end as well as on an exception or a cancellation. It captures no this and
    // tests the wall first, because the scene or the wall may be gone by then.
    const Finally cleanUp([wall, isFramed] {
        MorvekSoundManager::StopAllSe();
        MorvekSoundManager::StopAllVoices();
        if (wall && isFramed)
            wall->SetActiveDesignedWall(false);
    });
    m_cast.Arrange();

    // Both lists are required, even if empty: a missing key throws. A missing "play" shows up only
    // after the steps of "initialize" have run.
    co_await runSteps(script().List("initialize"), {}, inToken);
    if (data<AdvRecollectionData>().IsBeforePlayAdvFadeIn)
        co_await fadeScreen(SceneFadeType::In, FadeTime(), inToken);
    co_await runSteps(script().List("play"), {}, inToken);
    if (data<AdvRecollectionData>().IsAfterPlayAdvFadeOut)
        co_await fadeScreen(SceneFadeType::Out, FadeTime(), inToken);
}

void AdvRecollection::showDesignedWall()
{
    MorvekSceneManager::Instance()->OuterWallController().SetActiveDesignedWall(true);
    RectTransform& frame = m_advHandler->GetRectTransform();
    // With both anchors in the centre the size delta is the frame's full size, no longer a
    // difference to its parent's.
    frame.SetAnchors(Vec2::HALF, Vec2::HALF);
    frame.SetSizeDelta(DeviceData::GetDeviceScreenSettings());
}

// ---- Steps.

Task<> AdvRecollection::runSteps(JsonValue::List inSteps, AdvMacro::Callers inCallers, CancellationToken inToken)
{
    // The list is taken by value, so each step points into this coroutine's own copy, which lives
    // through all the awaits below.
    for (const AdvEntry step : inSteps) {
        inToken.ThrowIfCancelled();
        // Macros come before the step's own actions, wherever their keys stand. A step with
        // "message_play" and "macro:intro" plays all steps of intro first and then its message.
        for (const AdvMacro::Call& call : AdvMacro::CallsOf(step)) {
            const JsonValue body = AdvMacro::Expand(script(), call, inCallers);
            // Each call extends its own copy of the chain. Calling the same macro twice in a row
            // is therefore no recursion; only a call from within its own body is.
            AdvMacro::Callers callers = inCallers;
            callers.push_back(call.Name);
            co_await runSteps(body.Elements(), std::move(callers), inToken);
        }
        co_await runStep(step, inToken);
    }
}

Task<> AdvRecollection::runStep(AdvEntry inStep, CancellationToken inToken)
{
    // Each part is awaited before the next begins, so an "interval" counts from the end of the
    // message and not from the start of the step.
    co_await runSequence(inStep, inToken);
    if (inStep.Has("movie_play")) {
        const std::string path = expect(m_cast.Find(inStep.Value("movie_play")), AdvObjectType::Movie).MoviePath;
        co_await m_cast.Movie()->Play(path, inToken);
    }
    if (const auto message = inStep.Entry("message_play"))
        co_await playMessage(*message, inToken);
    if (const auto seconds = inStep.NumberIfAny("interval"))
        co_await Delay(*seconds, inToken);
    // The key alone decides; its value isn't read.
    if (inStep.Has("click_wait"))
        co_await waitForReading(inToken);
}

// The step's tweens run on while its effects and the fox are awaited.
Task<> AdvRecollection::runSequence(AdvEntry inStep, CancellationToken inToken)
{
    // Lives in the coroutine's frame, so leaving this function early also ends the tweens of the
    // step.
    AdvMotion motion(m_cast, *m_advHandler);
    motion.Start(inStep);
    for (const AdvEntry entry : inStep.Entries("order"))
        reorder(entry);
    playSounds(inStep);
    if (const auto entry = inStep.Entry("message_clear"))
        m_cast.Find(*entry).As<AdvMessageWindow>().Reset();
    for (const AdvEntry entry : inStep.Entries("effect")) {
        // A tint only starts its tween and the loop goes on, while other effects are awaited one
        // after another. A "fade_color" written after a "raid_battle" thus begins when the battle
        // effect is over.
        if (entry.Text("type") == "fade_color")
            motion.Tint(entry);
        else
            co_await playEffect(entry, inToken);
    }
    // Comes after the effects but before the wait for the tweens, so an object can be switched off
    // while it is still moving.
    for (const AdvEntry entry : inStep.Entries("active"))
        m_cast.Find(entry).As<GameObject>().SetActive(entry.Flag("value"));
    if (const auto entry = inStep.Entry("fox"))
        co_await playFox(*entry, inToken);
    co_await motion.Wait(inToken);
}

void AdvRecollection::reorder(AdvEntry inEntry)
{
    GameObject& figure = expect(m_cast.Find(inEntry), AdvObjectType::Sword).As<Image>().GetGameObject();
    const int count = int(figure.Parent()->Children().size());
    // The value is relative to the present place. At index 2, a value of -1 gives 1, and -5 gives
    // -3, which is raised to 0. Capping the value at the number of children keeps a huge one from
    // overflowing the sum.
    figure.SetSiblingIndex(std::max(figure.SiblingIndex() + std::min(inEntry.Integer("value"), count), 0));
}

void AdvRecollection::playSounds(AdvEntry inStep)
{
    for (const AdvEntry entry : inStep.Entries("voice_play"))
        playVoice(&m_cast.Find(entry).As<AudioClip>());
    if (const auto entry = inStep.Entry("se_play"))
        MorvekSoundManager::PlaySe(&m_cast.Find(*entry).As<AudioClip>());
    if (const auto entry = inStep.Entry("bgm_start"))
        MorvekSoundManager::PlayBgm(&m_cast.Find(*entry).As<AudioClip>());
    // The fade-out isn't awaited and hangs on the scene's token instead of the step's, so it runs
    // on through the steps that follow.
    if (inStep.Has("bgm_stop"))
        MorvekSoundManager::StopBgmWithFadeOut(DestroyToken()).Forget();
}

Task<> AdvRecollection::playMessage(AdvEntry inEntry, CancellationToken inToken)
{
    const Ref<AdvMessageWindow> window = &m_cast.Find(inEntry, "window_key").As<AdvMessageWindow>();
    window->Reset();
    // Only sword windows show a name, so for the other kinds the speaker isn't even looked up.
    if (auto* const swordWindow = dynamic_cast<AdvSwordMessageWindow*>(window.Get()))
        swordWindow->SetNameText(speakerOf(inEntry));
    if (inEntry.Has("voice_key"))
        playVoice(&m_cast.Find(inEntry, "voice_key").As<AudioClip>());
    co_await waitForSkippableMessage(window, StringUtil::ConvertSpecialCode(inEntry.Text("text")), inToken);

    // What follows the text: with 1.5 the step waits that many seconds, with -1 it waits for a
    // click, and with 0 or no value it goes on at once.
    const float seconds = inEntry.NumberIfAny("wait_duration").value_or(0);
    if (seconds < 0)
        co_await waitForReading(inToken);
    else if (seconds > 0)
        co_await Delay(seconds, inToken);
}

std::string AdvRecollection::speakerOf(AdvEntry inEntry)
{
    // A written "name" wins over the sword, so a line can hide or change its speaker. With neither
    // key the name is empty.
    if (inEntry.Has("name") || !inEntry.Has("sword_key"))
        return inEntry.TextOr("name", "");
    return SwordLine::NameOf(expect(m_cast.Find(inEntry, "sword_key"), AdvObjectType::Sword).SwordId);
}

Task<> AdvRecollection::playFox(AdvEntry inEntry, CancellationToken inToken)
{
    std::vector<std::string> messages;
    for (const JsonValue& fileName : inEntry.List("master")) {
        // emplace_back returns the new element, so the test is on the text just added. All texts
        // are looked up before the fox appears, and a missing one stops the step before any is
        // shown.
        if (messages.emplace_back(EventFoxTextMasterTable::GetFoxText(fileName.ToText())).empty())
            throw AdvScriptError(Format("ADV JSON: the fox has no text \"{}\".", fileName.ToText()));
    }
    MessageFoxData fox = MessageFoxData::Create(std::move(messages)).DisableBgMask();
    if (m_cast.HasRoom())
        fox.AdvSetCanvas(m_advHandler->PostMessageContentGO().GetComponent<Canvas>());
    return MessageFoxManager::Instance()->PlayMessageFox(std::move(fox), m_advHandler->PostMessageContentGO(),
                                                         std::move(inToken));
}

Task<> AdvRecollection::waitForReading(CancellationToken inToken)
{
    co_await waitForOnClick(inToken);
    // Once the player has clicked on, a voice still speaking would run into the next line.
    MorvekSoundManager::StopAllVoices();
}

// ---- Effects.

Task<> AdvRecollection::playEffect(AdvEntry inEntry, CancellationToken inToken)
{
    const std::string type = inEntry.Text("type");
    if (type == "raid_battle")
        return playBattle(inEntry, inToken);
    if (type == "research_opening_start")
        return startResearchOpening(inEntry, inToken);
    if (type == "research_opening_noise")
        return researchOpening().PlayCharacterWindowTransitionNoise(inToken);
    if (type == "research_opening_finish")
        return researchOpening().FinishEffect(inToken);
    if (type == "finale_staff_roll")
        return placeEffect(inEntry).GetComponent<FinaleStaffRoll>()->Play(inEntry.Value("data"), inToken);
    if (type == "event_action" && data<AdvRecollectionData>().EventAction)
        return data<AdvRecollectionData>().EventAction(inToken);
    // An unknown type, or an "event_action" for which the data holds no action, does nothing.
    return {};
}

Task<> AdvRecollection::playBattle(AdvEntry inEntry, CancellationToken inToken)
{
    // Only the first battle entry places its prefab and hands over the whole script. Later ones go
    // to the same battle, and the object they name isn't looked up.
    if (!m_battle) {
        m_battle = placeEffect(inEntry).GetComponent<AbstractAdvBattle>();
        m_battle->Initialize(script().Json());
    }
    return m_battle->PlayEffect(inEntry, std::move(inToken));
}

Task<> AdvRecollection::startResearchOpening(AdvEntry inEntry, CancellationToken inToken)
{
    const Ref<ResearchOpening> opening = &researchOpening();
    m_advHandler->SetNextMessageButtonActive(false); // the opening takes a tap itself
    const auto messageCanvas = m_advHandler->MessageGO().GetComponent<Canvas>();
    if (messageCanvas && messageCanvas->IsSortingItself()) {
        // Puts the opening where the messages were and lifts those above it. If their canvas had
        // order 5, the opening gets 5, the messages 6 and the button 7, so text and button stay
        // visible.
        const int order = messageCanvas->SortingOrder();
        AdvHandler::SetSortingOrder(opening->GetGameObject(), order);
        AdvHandler::SetSortingOrder(m_advHandler->MessageGO(), order + 1);
        AdvHandler::SetSortingOrder(m_advHandler->NextMessageButton().GetGameObject(), order + 2);
    }
    Sprite* const first = &m_cast.Find(inEntry, "character_window_1").As<Sprite>();
    // The second window is optional, and the opening gets a null pointer without it. The first is
    // required.
    Sprite* const second =
        inEntry.Has("character_window_2") ? &m_cast.Find(inEntry, "character_window_2").As<Sprite>() : nullptr;
    co_await opening->PlayEffect(first, second, inToken);
    m_advHandler->SetNextMessageButtonActive(true);
}

ResearchOpening& AdvRecollection::researchOpening()
{
    // Found by a fixed key and not through the entry, so the start, noise and finish effects all
    // reach the same opening.
    const AdvObject& object = m_cast.FindByKey(AdvDeclaration::RESEARCH_OPENING_KEY);
    return *object.As<GameObject>().GetComponent<ResearchOpening>();
}

GameObject& AdvRecollection::placeEffect(AdvEntry inEntry)
{
    // Each call makes another instance, which is why playBattle keeps the one it gets.
    return ObjectUtil::InstantiatePrefabToObject(m_cast.Find(inEntry).As<GameObject>(),
                                                 m_advHandler->PreCharactersContentGO());
}

}
