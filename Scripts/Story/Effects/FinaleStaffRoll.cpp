/*
 * Runs the closing credits from the values of a script entry: fade in, wait, scroll, wait, fade
 * out. Play wires the buttons and awaits playSequence under a token that either the caller or a
 * skip can cancel. The petals run beside the sequence without being awaited. A skip does its own
 * fade of picture and music first and only then cancels the sequence, so that Play returns behind
 * a covered screen.
 */
#include "Scripts/Story/Effects/FinaleStaffRoll.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/ParticleSystem.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Story/Script/AdvMovie.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(FinaleStaffRoll, m_bgmAudioSource, m_sakuraParticlesSystem1, m_sakuraParticlesSystem2, m_creditText,
     m_fadeScreenImage, m_skipButton, m_skipPopupGO, m_popupYesButton, m_popupBackButton)

FinaleStaffRoll::FinaleStaffRoll() = default;
FinaleStaffRoll::~FinaleStaffRoll() = default;

Task<> FinaleStaffRoll::Play(AdvEntry inData, CancellationToken inToken)
{
    MorvekSoundManager::StopBgm();
    AdvMovie::UseBgmVolume(*m_bgmAudioSource);
    // Read here and not in playSequence, because skip uses the same duration.
    m_fadeoutDuration = inData.Number("fadeoutDuration");
    m_fadeScreenImage->SetAlpha(1);
    m_skipPopupGO->SetActive(false);
    answer(m_skipButton, [this] { m_skipPopupGO->SetActive(true); });
    answer(m_popupBackButton, [this] { m_skipPopupGO->SetActive(false); });
    // Skip gets the caller's token and not the joined one, which it cancels itself.
    answer(m_popupYesButton, [this, inToken] { return skip(inToken); });

    const CancellationSource playing {m_skipSource.Token(), inToken};
    const bool isCancelled = co_await EndsCancelled(playSequence(inData, playing.Token()));
    // After a skip the cancelled sequence counts as finished. A cancel by the caller alone is
    // thrown on, so that the calling code stops as well.
    if (isCancelled && !m_skipSource.IsCancelled())
        throw Cancelled();
}

Task<> FinaleStaffRoll::playSequence(AdvEntry inData, CancellationToken inToken)
{
    // All is read first, so that a mistake shows before the credits do.
    const float fadeinDuration = inData.Number("fadeinDuration");
    const float waitBefore = inData.Number("waitDurationBeforeScroll");
    const float scrollDuration = inData.Number("staffRollDuration");
    const float extraHeight = inData.Number("appendStaffRollScrollValue");
    const float waitAfter = inData.Number("waitDurationAfterStaffRoll");
    const bool waitsForBgm = inData.Flag("waitFinishBgm");
    const int petalInterval = inData.Integer("incrementPetalParticleInterval");
    std::vector<int> petalCounts;
    std::ranges::transform(inData.List("incrementPetalParticleArray"), std::back_inserter(petalCounts),
                           AdvEntry::ToInteger);
    m_creditText->SetText(inData.Text("text"));
    m_creditText->SetFontSize(inData.Number("fontSize"));

    increasePetals(petalInterval, std::move(petalCounts), inToken).Forget();
    // The fade is not awaited, so the wait before scrolling counts from its start. The tween is
    // kept because skip has to stop it.
    m_fadeInTween = Tweens::Fade(*m_fadeScreenImage, 0, fadeinDuration);
    m_bgmAudioSource->Play();
    co_await Delay(waitBefore, inToken);
    co_await scroll(extraHeight, scrollDuration, inToken);
    co_await Delay(waitAfter, inToken);
    // From here on the player can't open the popup or confirm a skip, so the closing fade has the
    // plate to itself.
    m_skipPopupGO->SetActive(false);
    m_skipButton->SetInteractable(false);
    if (waitsForBgm)
        co_await WaitUntil([this] { return !m_bgmAudioSource->IsPlaying(); }, inToken);
    co_await Tweens::Fade(*m_fadeScreenImage, 1, m_fadeoutDuration)->Wait(inToken);
}

// The text begins below the lower edge, and leaves over the upper one.
Task<> FinaleStaffRoll::scroll(float inExtraHeight, float inSeconds, CancellationToken inToken)
{
    RectTransform& rect = m_creditText->GetRectTransform();
    // The text is measured at the width it has, since line breaks decide its height. The extra
    // height lengthens the way as well: a text of 5000 with 200 extra on a panel of 1080 moves to
    // 6280, in the same number of seconds.
    const float height = m_creditText->PreferredSizeOf(m_creditText->GetText(), rect.Size().x).y + inExtraHeight;
    RectTransformExtensions::SetHeight(rect, height);
    return Tweens::MoveAnchoredY(rect, GetRectTransform().Size().y + height, inSeconds)->Wait(std::move(inToken));
}

Task<> FinaleStaffRoll::increasePetals(int inInterval, std::vector<int> inCounts, CancellationToken inToken)
{
    // Nobody awaits this task, so the component's own end has to stop it too.
    const CancellationSource alive {inToken, DestroyToken()};
    for (const int count : inCounts) {
        for (const Ref<ParticleSystem>& petals : {m_sakuraParticlesSystem1, m_sakuraParticlesSystem2}) {
            petals->SetMaxParticles(count);
            // A count of 40 allows 40 particles in each system at a rate of 20. Each count holds
            // for one interval, the last one stays, and an empty list changes nothing.
            petals->SetRate(float(count) * 0.5f);
        }
        co_await Delay(inInterval, alive.Token());
    }
}

Task<> FinaleStaffRoll::skip(CancellationToken inToken)
{
    {
        const InputLock lock;
        m_skipPopupGO->SetActive(false);
        // Otherwise a skip during the fade in would leave two tweens pulling the plate's alpha in
        // opposite directions.
        m_fadeInTween->Kill();
        // The tween's functions hold their own reference to the source and so don't reach through
        // this component.
        const Ref<AudioSource> music = m_bgmAudioSource;
        const Shared<Tween> silence =
            Tweens::To<float>([music] { return music->Volume(); }, [music](float volume) { music->SetVolume(volume); },
                              0, m_fadeoutDuration);
        co_await WhenAll({Tweens::Fade(*m_fadeScreenImage, 1, m_fadeoutDuration)->Wait(inToken),
                          silence->SetTarget(music)->Wait(inToken)});
    }
    if (m_bgmAudioSource)
        m_bgmAudioSource->Stop();
    // Comes last, after the input lock has been released: it wakes Play, which then returns to its
    // caller.
    m_skipSource.Cancel();
}

}
