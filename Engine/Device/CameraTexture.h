#pragma once

#include "Engine/Graphics/Texture.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

// What one of the phone's cameras sees (Phone::cameras), in the size in which that delivers it. Before its first
// picture the texture is clear and EMPTY_SIZE pixels wide and high.
class CameraTexture final : public Texture {
public:
    static constexpr int EMPTY_SIZE = 16;

    static bool IsAllowed();
    // Done when the owner has answered; IsAllowed tells how.
    static Task<> RequestAccess(CancellationToken inToken);

    CameraTexture(std::string inCamera, int inPicturesPerSecond);

    const std::string& CameraName() const { return m_camera; }
    void SetCamera(std::string inCamera) { m_camera = std::move(inCamera); }

    // Does nothing without the owner's leave or without such a camera; playing ends when either is taken away.
    void Play();
    // The last picture stays.
    void Pause() { m_playing.Cancel(); }
    void Stop();
    bool IsPlaying() const { return !m_playing.IsCancelled() && !m_filming.IsDone(); }
    // Degrees clockwise by which the picture must be turned to stand upright.
    int RotationAngle() const { return m_rotationAngle; }

private:
    void onDestroyed() override;
    Task<> film(CancellationToken inToken);

    std::string m_camera;
    double m_secondsPerPicture;
    int m_rotationAngle = 0;
    CancellationSource m_playing;
    Task<> m_filming;
};

}
