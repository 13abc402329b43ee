/*
 * Works the party screen so that a step returns when what it set off has come to rest. tap(),
 * carry() and look() all end or begin in settle(), which waits for an open screen and idle
 * workers.
 */
#include "Tests/Journeys/Party/PartyJourney.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

void PartyJourney::enter(const std::string& inPlayer, QuickStart::Options inOptions)
{
    inOptions.at = MorvekScene::Party;
    begin(inPlayer, std::move(inOptions));
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("Member1") && isOpen(); }));
}

Shared<SwordBaseData> PartyJourney::member(int inPartyNo, int inSlotNo)
{
    // Slot 3 is read at index 2. An empty slot gives an empty pointer, and a number beyond the
    // party makes at() throw.
    return store().GetSwordsInPartyByPartyId(PartyNumber(inPartyNo).Place(), false).at(size_t(inSlotNo - 1));
}

void PartyJourney::tap(std::string_view inName)
{
    stage.Tap(inName);
    settle();
}

void PartyJourney::carry(std::string_view inFrom, std::string_view inTo)
{
    stage.Press(inTo); // to learn where it is
    const Vec2 target = EventSystem::LastPosition();
    // Lifted in the corner, away from the target, so that this press doesn't count as a tap on it.
    Input::Post({.kind = InputEvent::Kind::Up, .position = {}});
    settle();

    stage.Press(inFrom);
    stage.Pass(0.4);
    const Vec2 start = EventSystem::LastPosition();
    // The way is cut into steps so that the screen sees a drag and not a jump: from x = 100 to 300
    // the finger stops at 160, 220, 280 and 300.
    for (const float part : {0.3f, 0.6f, 0.9f, 1.f}) {
        Input::Post({.kind = InputEvent::Kind::Move, .position = start + (target - start) * part});
        stage.Frame(4);
    }
    see("Carrying");
    Input::Post({.kind = InputEvent::Kind::Up, .position = target});
    settle();
}

// A request may follow on a popup that has closed, and a popup on the request.
void PartyJourney::settle()
{
    // A single wait could end in the gap between a popup and its request, so the screen must be
    // quiet three times in a row.
    for (int round = 0; round < 3; ++round) {
        stage.Pass(0.15);
        ASSERT_TRUE(stage.Until([] { return isOpen() && BusyWorkers() == 0; }));
    }
}

void PartyJourney::look(std::string_view inName)
{
    settle();
    see(inName);
}

void PartyJourney::expectDialog(std::string_view inWords, std::string_view inButton)
{
    const std::string button = Format("CommonPopup/{}", inButton);
    waitFor(button);
    std::string said;
    for (const Text* text : stage.Find("CommonPopup").GetComponentsInChildren<Text>())
        said += text->GetText();
    EXPECT_TRUE(said.contains(inWords)) << said;
    // Tapped even when the words were wrong, so that the dialog doesn't block the steps that
    // follow.
    tap(button);
}

}
