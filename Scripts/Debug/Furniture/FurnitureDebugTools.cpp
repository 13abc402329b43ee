/*
 * Plays a room's gimmick as a coroutine, with scope guards to undo what the play hides. A play
 * that finds its gimmick takes a guard from hideButton, which tells observers at once that the
 * button goes and, when the coroutine's locals are destroyed, that it returns. One tool steps a
 * character out and in around an animation; the other looks up its gimmick in the child tree and
 * leaves the show to it.
 */
#include "Scripts/Debug/Furniture/FurnitureDebugTools.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Scenes/Home/Gimmicks/FurnitureHanabi.h"
#include "Scripts/Scenes/Home/Gimmicks/FurnitureSetsubun.h"

namespace Morvek {

VIEW(AbstractFurnitureDebugTool, m_type)
VIEW(FurnitureDebugToolSetsubun, m_setsubunContent, m_characterRT)
VIEW(FurnitureDebugToolHanabi)

Finally AbstractFurnitureDebugTool::hideButton()
{
    m_onShowButtonSubject.Send(false);
    // The tool may be gone when the guard runs, so the reference is tested before anything is
    // sent.
    return Finally([self = Ref(this)] {
        if (self)
            self->Finished();
    });
}

Task<> FurnitureDebugToolSetsubun::Play(CancellationToken inToken)
{
    const Ref<FurnitureSetsubunContent> content = m_setsubunContent;
    if (!content)
        co_return;
    const Finally button = hideButton();
    content->GetGameObject().SetActive(false);
    content->ThrowBeansSeObject->SetActive(false); // its clip sounds it anew
    moveCharacter(content->CharaFadeMove, 0);
    co_await NextFrame(inToken);
    // This wait has its own length, apart from the CharaFadeTime of the tweens, so the two values
    // together decide whether the beans start before he is out of sight.
    co_await Delay(content->CharaFadeoutAfterWaitTime, inToken);

    content->GetGameObject().SetActive(true);
    co_await AnimatorExtension::WaitForStateEnd(content->GetComponent<Animator>(), inToken);
    content->GetGameObject().SetActive(false);

    moveCharacter(0, 1);
    co_await NextFrame(inToken);
    co_await Delay(content->CharaFadeTime, inToken);
}

void FurnitureDebugToolSetsubun::moveCharacter(float inX, float inAlpha) const
{
    const float seconds = m_setsubunContent->CharaFadeTime;
    Tweens::MoveAnchoredX(*m_characterRT, inX, seconds);
    Tweens::Fade(*m_characterRT->GetComponent<CanvasGroup>(), inAlpha, seconds);
}

Task<> FurnitureDebugToolHanabi::Play(CancellationToken inToken)
{
    searchChildren();
    co_await NextFrame(inToken);
    if (!m_hanabi)
        co_return;
    const auto showTag = [tag = m_tagGO](bool isShown) {
        if (tag)
            tag->SetActive(isShown);
    };
    showTag(false);
    // Guards end in reverse order: the button comes back first, then the tag. The return above
    // precedes both, so it has nothing to undo.
    const Finally tag([showTag] { showTag(true); });
    const Finally button = hideButton();
    co_await m_hanabi->StartSpecialState(inToken);
}

void FurnitureDebugToolHanabi::searchChildren()
{
    GetGameObject().VisitTree([this](GameObject& child) {
        // Later matches overwrite earlier ones, so the last child visited wins.
        if (child.Name().contains(PREFAB_NAME))
            m_hanabi = child.GetComponent<FurnitureHanabi>();
        if (child.Name() == TAG_NAME)
            m_tagGO = &child;
    });
}

}
