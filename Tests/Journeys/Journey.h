#pragma once

#include "Engine/Stage.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The whole game from its first scene, touched as a player would. $PICTURES names a folder for what was seen. $LEAVE is
// a seed: each journey is then left at a moment that it chooses, and ends there. The server is a member of each kind of
// journey, so that it starts after the stage.
class Journey : public testing::Test {
protected:
    enum class Start { FromSplash, ByItself };
    explicit Journey(Start inStart = Start::FromSplash);
    ~Journey() override;

    // Waits until something can be seen and touched, and tells what was there instead if it never comes.
    void waitFor(std::string_view inName, double inSeconds = 60);
    // The same for what need not take touches, and until it can't be seen any more.
    void waitToSee(std::string_view inName, double inSeconds = 30);
    void waitUntilUnseen(std::string_view inName, double inSeconds = 30);
    void press(std::string_view inName);    // once it is there and nothing that closes lies over it
    static bool isOpen();                   // nothing keeps the player from touching
    bool canPress(std::string_view inName); // it isn't greyed out
    void waitUntilGone(std::string_view inName);
    void pressBackKey(); // of the phone
    // Taps whatever only leads on, until the condition holds.
    void tapUntil(const std::function<bool()>& inCondition);
    virtual void tapWhatLeadsOn(); // the fox, or a story
    // Waits for the fox and taps through his pages until his window has gone.
    void readFox();
    void pressHole(); // of a tutorial's mask, once it is there
    // Amid whatever goes on the game starts over, as after a refused request or a login elsewhere. What still touches
    // its old screen fails the journey.
    void leave();
    // Keeps a picture. A text that is cut off or too small to read fails the journey, and so does a term without one.
    void see(std::string_view inName);
    // Lets the time of so many pictures pass. With $PICTURES they are kept, on one sheet.
    void film(std::string_view inName, int inPictures, double inSecondsApart);

    Stage stage;

private:
    void leaveByChance(unsigned inSeed);

    int m_pictures = 0;
    int m_framesToStay = 0; // before it is left
};

}
