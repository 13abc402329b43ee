/*
 * Plays the sound and voice components that start when their object is activated, and watches what
 * they do afterwards. One test repeats activation to see that sound, voice and callback come
 * again; the other follows a voice into an Animator, where a delayed trigger changes the state.
 */
#include "Engine/Animation/Animator.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/AnimationSound.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

TEST(AnimationEvents, SoundAndCallBackEachTimeTheyAreActivated)
{
    // The object begins inactive, so that the first activation in the loop is what starts the
    // sound.
    ControlStage stage("Object Effect\n"
                       "  AnimationSound Sound clip=Sound/Select inactive\n"
                       "    + AnimationAnytimePlayVoice voiceClip=Sound/Cancel");
    GameObject& object = *stage.Find("Effect").Find("Sound");
    int ends = 0;
    object.GetComponent<AnimationAnytimePlayVoice>()->CallBackAction = [&] { ++ends; };
    for (int time = 1; time <= 2; ++time) {
        object.SetActive(true);
        EXPECT_TRUE(MorvekSoundManager::IsPlayingSe() && MorvekSoundManager::IsPlayingVoice());
        EXPECT_EQ(ends, time - 1);
        // Stops the sound effect alone; the voice plays on to its end and then calls back.
        object.GetComponent<AnimationSound>()->Stop(false);
        stage.Frame(2);
        EXPECT_FALSE(MorvekSoundManager::IsPlayingSe());
        EXPECT_TRUE(stage.Until([&] { return ends == time; }, 3));
        object.SetActive(false);
    }
}

TEST(AnimationEvents, AVoiceSetsItsTriggerUnlessItIsDeactivatedBefore)
{
    ControlStage stage("Object Effect\n  AnimationVoice Voice keyString=Next setTriggerDelayTime=0.5 inactive");
    Animator& animator = stage.Find("Effect").AddComponent<Animator>();
    const Ref graph = AnimatorGraph::Parse(
        "trigger Next\nlayer Base\n  state Speaking\n  state Done\n  Speaking -> Done Next", "Effect");
    animator.SetGraph(graph);
    GameObject& voice = *stage.Find("Effect").Find("Voice");
    voice.GetComponent<AnimationVoice>()->Animator = &animator;
    // The delay is 0.5 seconds. Put away after 0.4, the voice never sets the trigger; after 0.6 it
    // has. The short run must come first, since no transition leads back from Done.
    for (const auto& [seconds, state] : {std::pair(0.4, "Speaking"), std::pair(0.6, "Done")}) {
        voice.SetActive(true);
        stage.Pass(seconds);
        voice.SetActive(false);
        stage.Pass(1);
        EXPECT_EQ(animator.GetCurrentState().nameHash, Animator::Hash(state)) << state;
    }
    DestroyNow(graph);
}

}
}
