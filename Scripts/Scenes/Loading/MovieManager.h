#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class RawImage;
class VideoPlayer;
}

namespace Morvek {

// Plays the opening movies behind the title, one after the other, and the text that comes before them.
class MovieManager final : public Component {
    COMPONENT(MovieManager, Component)
public:
    // Done when the opening text has been told.
    Task<> PlayPrologue(CancellationToken inToken);
    // All movies that the login named; in a loop until Stop.
    Task<> Play(bool inNeedLoop, CancellationToken inToken);
    // For good: it never plays again.
    void Stop();

    const Observable<Unit>& OnFinishMovieAsObservable() const { return m_onFinishMovieSubject; }
    // Once, when the loop has shown all movies for the first time.
    const Observable<Unit>& OnFinishFirstMovieAsObservable() const { return m_onFinishFirstMovieSubject; }
    bool IsFinishFirstMovie = false;

protected:
    void awake() override;

private:
    static void setOuterWall(bool inIsActive);
    Task<> playList(CancellationToken inToken);
    Task<> playMovie(std::string inAddress, CancellationToken inToken);
    void finishFirstMovie();

    Ref<Animator> m_openingTextAnimator;
    Ref<VideoPlayer> m_videoPlayer;
    Ref<RawImage> m_rawImageForVideo;
    std::vector<Ref<GameObject>> m_messageSubtitleGoArray;
    bool m_needSkip = false; // nothing plays: for those who work on the title
    bool m_moviePlayFinished = false;
    Subject<> m_onFinishMovieSubject;
    Subject<> m_onFinishFirstMovieSubject;
};

}
