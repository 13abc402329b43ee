/*
 * Checks a texture that shows what a phone's camera sees. The fixture gives the current Phone two
 * cameras, callbacks that count their calls and paint one corner, so a test can tell which camera
 * was asked and how often. Pictures are taken as the stage moves through time.
 */
#include "Engine/Device/CameraTexture.h"
#include "Engine/Device/Phone.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

constexpr Color RED {1, 0, 0, 1}, BLUE {0, 0, 1, 1};

class CameraTextureTest : public testing::Test {
protected:
    CameraTextureTest()
    {
        Phone::Current().cameras = {{"Back", false, 90, [this] { return look(64, RED); }},
                                    {"Front", true, 270, [this] { return look(32, BLUE); }}};
    }
    // This body runs before the members are destroyed, so the stage still exists when the texture
    // goes.
    ~CameraTextureTest() override { DestroyNow(texture); }

    Picture look(int inWidth, Color inCorner)
    {
        ++looks;
        Picture picture = Picture::Empty(inWidth, 24);
        picture.Set(inWidth - 1, 23, inCorner);
        return picture;
    }
    Color corner() const { return texture->Read().At(texture->Width() - 1, texture->Height() - 1); }

    Stage stage;
    int looks = 0;
    // Made before the constructor's body sets the cameras, so the name can't be tied to one of
    // them until later.
    const Ref<CameraTexture> texture = new CameraTexture("Back", 30);
};

TEST_F(CameraTextureTest, ShowsWhatTheChosenCameraSees)
{
    texture->Play();
    stage.Pass(1);
    EXPECT_NEAR(looks, 30, 1);
    EXPECT_EQ(texture->Size(), (Vec2 {64, 24}));
    EXPECT_EQ(corner(), RED);

    texture->Pause();
    looks = 0;
    stage.Pass(1);
    EXPECT_EQ(looks, 0);
    EXPECT_EQ(corner(), RED);

    texture->Stop();
    EXPECT_EQ(texture->Width(), CameraTexture::EMPTY_SIZE);
    texture->SetCamera("Front");
    texture->Play();
    stage.Frame();
    EXPECT_EQ(corner(), BLUE);
    EXPECT_EQ(texture->RotationAngle(), 270);
}

TEST_F(CameraTextureTest, LooksOnlyWithTheOwnersLeave)
{
    // An empty value means the owner hasn't answered: the request stays open and Play takes no
    // pictures.
    Phone::Current().areCamerasAllowed.reset();
    const Task<> request = CameraTexture::RequestAccess({});
    texture->Play();
    stage.Pass(1);
    EXPECT_FALSE(request.IsDone());
    EXPECT_EQ(looks, 0);

    Phone::Current().areCamerasAllowed = true;
    stage.Await(request);
    texture->Play();
    EXPECT_TRUE(texture->IsPlaying());

    Phone::Current().areCamerasAllowed = false;
    stage.Frame();
    EXPECT_FALSE(texture->IsPlaying());
    EXPECT_EQ(looks, 0);
}

}
}
