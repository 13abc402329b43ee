/*
 * Plays the equipment panel of a sword: what a row's preview promises, what is taken from another
 * sword, and where the panel leads back to. The journeys enter the party screen, open the panel of
 * a member, and open a list whose rows are renamed so that steps can name them. Choosing takes two
 * taps, one to preview and one to decide, and values are read between the two to compare them with
 * the result. Several end by holding the client's state against the server's.
 */
#include "Engine/Core/Finally.h"
#include "Engine/Device/Platform.h"
#include "Engine/Graphics/Input.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Party/Equipment/Lists/AbstractEquipmentScrollViewItem.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Journeys/Party/PartyJourney.h"

namespace Morvek {

namespace {

class EquipmentJourney : public PartyJourney {
protected:
    // The rows that a list shows are called "Row1", "Row2"... from then on.
    void openList(const std::string& inItem, const char* inList = "ScrollViewChangeEquipment")
    {
        tap(inItem + "/SelectButton");
        int number = 0;
        // Numbers are given to children that have a decision button, and others keep their names,
        // so "Row1" is the first that can be chosen. The names are given once, so call this again
        // after a list has been opened anew.
        for (GameObject* row : stage.Find(Format("{}/Rows", inList)).Children()) {
            if (row->FindDeep("DecisionButton"))
                row->SetName(Format("Row{}", ++number));
        }
    }
    void choose(int inRow)
    {
        // The first tap selects the row, which brings out its decision button for the second.
        tap(Format("Row{}/SelectButton", inRow));
        tap(Format("Row{}/DecisionButton", inRow));
    }
    int shown(const char* inValue, const char* inColumn)
    {
        // "StatsText" is the value as it stands and "ChangeText" the one that the selected row
        // would give. The text must begin with a number, or stoi throws.
        return std::stoi(stage.Read(Format("ChangeStatusSword/{}/{}", inValue, inColumn)));
    }
};

TEST_F(EquipmentJourney, SoldiersArePreviewedAndComeAsPreviewed)
{
    enter("veteran");
    tap("Member1/EquipmentButton");
    look("Panel");
    openList("SoldierItem3");
    EXPECT_FALSE(stage.CanSee("UnequippedToggle"));
    tap("Row2/SelectButton");
    look("Preview");
    // Both are read before the decision, after which the promised value has to stand in the first
    // column.
    const int before = shown("Attack", "StatsText"), promised = shown("Attack", "ChangeText");
    EXPECT_NE(promised, before);
    // Another row is selected, so this one must not offer its button.
    EXPECT_FALSE(stage.CanSee("Row1/DecisionButton"));
    tap("Row2/DecisionButton");
    EXPECT_EQ(shown("Attack", "StatsText"), promised);
    // Deciding has closed the list.
    EXPECT_FALSE(stage.CanSee("CloseSelectUiButton"));

    tap("AmuletItem/RemoveButton");
    EXPECT_EQ(UserItemDataManager::GetItemNum(2), 4);
    openList("AmuletItem");
    look("Amulets");
    choose(1);
    // What was chosen has to reach the sword itself, not just the panel.
    EXPECT_EQ(member(1, 1)->EquipItemId, 1);

    tap("RemoveAllButton");
    EXPECT_TRUE(member(1, 1)->CheckEquipAllEmpty());
    look("Empty");
    tap("AutoEquipButton");
    EXPECT_NE(member(1, 1)->EquipSerialIdThree, -1);
    expectSameAsServer();
}

TEST_F(EquipmentJourney, WhatAnotherWearsIsTakenOnlyAfterAsking)
{
    enter("veteran", {.changes = "artifact 1002"});
    tap("Member1/EquipmentButton");
    tap("PartyHeader/LeftButton"); // round to the sixth
    // The sword object is held from here on, so the checks below see what each decision changes in
    // it.
    const auto sixth = member(1, 6);
    EXPECT_EQ(stage.Read("SwordHolder/SwordNameText"), sixth->Name);

    // Noted before the exchange, since the third sword has no horse afterwards.
    const int horse = member(1, 3)->HorseSerialId;
    openList("HorseItem");
    look("Horses");
    EXPECT_TRUE(stage.CanSee("Row4/SwordStatusInfoFrame")) << "whose horse it is";
    choose(4);
    expectDialog(member(1, 3)->Name, "NoButton");
    // Declining the question must not send the request.
    EXPECT_EQ(server().CountOf("/equip/setequip"), 0);
    // The row is still selected after the refusal, so the decision button alone is tapped.
    tap("Row4/DecisionButton");
    expectDialog(member(1, 3)->Name, "YesButton");
    EXPECT_EQ(sixth->HorseSerialId, horse);
    EXPECT_EQ(member(1, 3)->HorseSerialId, -1);

    // The first sword's artifact, noted before it is taken, to tell later that the very same piece
    // has moved.
    const int artifact = member(1, 1)->ArtifactSerialId1;
    openList("ArtifactItem", "ScrollViewChangeArtifact");
    tap("Row1/SelectButton");
    const int before = shown("Survival", "StatsText"), promised = shown("Survival", "ChangeText");
    EXPECT_GT(promised, before);
    tap("Row1/DecisionButton");
    expectDialog(member(1, 1)->Name, "YesButton");
    EXPECT_EQ(sixth->ArtifactSerialId1, artifact);
    EXPECT_EQ(shown("Survival", "StatsText"), promised);

    openList("ArtifactItem", "ScrollViewChangeArtifact");
    tap("Row1/SelectButton");
    look("Artifacts");
    // Previewing the artifact that is already worn promises no change.
    EXPECT_EQ(shown("Survival", "ChangeText"), shown("Survival", "StatsText"));
    tap("Row1/DecisionButton");
    EXPECT_EQ(server().CountOf("/equip/setartifact"), 1) << "it wears that one already";

    openList("ArtifactItem", "ScrollViewChangeArtifact");
    tap("UnequippedToggle");
    // The default is the opposite, so this fails if the toggle wasn't saved.
    EXPECT_TRUE(SaveUtill::GetBoolean(PlayerPrefsKeyData::PARTY_HIDDEN_ARTIFACT_UNEQUIPPED_TOGGLE, false));
    EXPECT_FALSE(stage.CanSee("ScrollViewChangeArtifact/SwordStatusInfoFrame"));
    tap("ArtifactItem/RemoveButton");
    // Once the sixth sword's own artifact is off, the list with worn ones hidden counts as many as
    // it can hold.
    EXPECT_EQ(stage.Read("ScrollViewChangeArtifact/CurText"), stage.Read("ScrollViewChangeArtifact/MaxText"));
    expectSameAsServer();
}

// Its decision button lies within what one points at, and a finger that was lifted still points there.
TEST_F(EquipmentJourney, InABrowserARowIsChosenByPointingAtIt)
{
    enter("veteran");
    tap("Member1/EquipmentButton");
    openList("SoldierItem3");
    // The component is asked of what the scene manager returns for "Row1", and the reference is
    // kept for the whole test.
    auto& row = *MorvekSceneManager::Instance()
                     ->GetPreFadeContents(stage.Find("Row1"))
                     .GetComponent<AbstractEquipmentScrollViewItem>();
    // A name of its own, so that the paths below mean this row and no other.
    row.GetGameObject().SetName("Pointed");
    {
        // Put back at the end of the block, even if Initialize() throws. The row is set up while
        // the platform is a browser, and the rest of the test runs as before.
        const Finally restore([] { SetPlatform(Platform::Android); }); // the local server has no bundles for the web
        SetPlatform(Platform::Browser);
        row.Initialize();
    }
    // The test binds the selection to the button itself, so what is seen below follows from the
    // row's own signal.
    row.OnSelectObservable().Subscribe(row, [&](bool isSelected) { row.SetDecisionButtonActive(isSelected); });

    // Moves a pointer, with no finger down, to the middle of the named object and tells whether
    // the row offers its button after one frame.
    const auto isOffered = [&](const char* pointedAt) {
        const GameObject& object = stage.Find(pointedAt);
        const Vec2 pixel = Canvas::Of(object)->ToScreen(object.GetTransform().Position());
        Input::Post({.kind = InputEvent::Kind::Move, .pointer = -1, .position = pixel});
        stage.Frame();
        return stage.CanSee("Pointed/DecisionButton");
    };
    // The order matters: pointing at the row brings the button out, and moving on to the button
    // must not hide it again.
    EXPECT_TRUE(isOffered("Pointed/SelectButton") && isOffered("Pointed/DecisionButton"));
    // Pointing at something outside the row takes the offer back.
    EXPECT_FALSE(isOffered("SoldierItem1"));
    stage.Tap("Pointed/SelectButton");
    EXPECT_TRUE(stage.CanSee("Pointed/DecisionButton"));
}

TEST_F(EquipmentJourney, FromTheListItHasNoNeighboursAndLeadsBackStepByStep)
{
    enter("veteran");
    tap("PartyTab2");
    tap("Member2/ChangeButton");
    tap("SelectSwordItem/EquipmentButton");
    tap("SoldierItem1/RemoveButton");
    EXPECT_EQ(member(1, 1)->EquipSerialIdOne, -1);
    // From the list the panel shows one sword alone, so there is no arrow to a neighbour.
    EXPECT_FALSE(stage.CanSee("PartyHeader/LeftButton"));
    // The first step back leads to the list of swords, the second to the party.
    tap("BackButton");
    EXPECT_TRUE(stage.CanSee("SelectSwordItem"));
    tap("BackButton");
    tap("PartyTab4");
    tap("Member1/EquipmentButton");
    EXPECT_FALSE(stage.CanSee("RemoveAllButton")) << "it is on an expedition";
    // Away on an expedition its equipment can be looked at but not changed: the tap must not open
    // a list.
    tap("SoldierItem1/SelectButton");
    EXPECT_FALSE(stage.CanSee("CloseSelectUiButton"));
    look("Away");
}

class PartyLanguageJourney : public EquipmentJourney, public testing::WithParamInterface<const char*> { };

// Runs once for each language below. The texts are checked within look(), which fails the test for
// one that is cut off or too small, so a screen missing from these steps isn't covered.
TEST_P(PartyLanguageJourney, EveryTextFits)
{
    enter("veteran", {.language = GetParam()});
    look("Party");
    tap("PresetView");
    look("Presets");
    tap("PresetPopup/BackButton");
    tap("EquipRemoveView");
    look("Unequip");
    tap("EquipRemovePopup/CloseButton");
    tap("Member1/EquipmentButton");
    openList("HorseItem");
    tap("Row1/SelectButton");
    look("Horses");
    tap("ScrollViewChangeEquipment/SortButton");
    tap("HorseSortPopup/BlackHorse");
    look("HorseSort");
    tap("HorseSortPopup/ConfirmButton");
    look("BlackHorse");
    // Rows that the filter hides stay among the children, so the active ones are counted.
    EXPECT_EQ(std::ranges::count_if(stage.Find("ScrollViewChangeEquipment/Rows").Children(), &GameObject::IsActiveSelf),
              1);
    openList("ArtifactItem", "ScrollViewChangeArtifact");
    look("Artifacts");
}

INSTANTIATE_TEST_SUITE_P(In, PartyLanguageJourney, testing::Values("ja", "zhtw"));

}

}
