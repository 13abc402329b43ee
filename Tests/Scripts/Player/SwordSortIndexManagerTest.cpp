/*
 * Opens a panel with two groups of toggles, alters the choice in both while it is open, and checks
 * that RestoreIndex undoes the change only where a choice had been there to remember.
 */
#include "Scripts/Player/Swords/SwordSortIndexManager.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/Views/Views.h"

using namespace Morvek;

TEST(SwordSortIndexManager, PutsBackWhatWasChosenWhenThePanelOpened)
{
    const Stage stage;
    GameObject& view = Views::Read(R"(SwordSortIndexManager Panel parentToggleObject=[Order Kind]
  Object Order
    Toggle Level
    Toggle Name
  Object Kind
    Toggle Spear
)",
                                   "Panel.view", AssetReferences({}));
    GameObject& panel = Clone(view);
    DestroyNow(&view);
    const auto toggle = [&](const char* name) { return panel.FindDeep(name)->GetComponent<Toggle>(); };
    // The choice of Name is made while the panel is inactive, because activating it is the moment
    // whose state RestoreIndex brings back. Name is therefore remembered in Order, and nothing in
    // Kind.
    panel.SetActive(false);
    toggle("Name")->SetOn(true);
    panel.SetActive(true);

    toggle("Name")->SetOn(false);
    toggle("Spear")->SetOn(true);
    panel.GetComponent<SwordSortIndexManager>()->RestoreIndex();
    EXPECT_TRUE(toggle("Name")->IsOn());
    EXPECT_FALSE(toggle("Level")->IsOn());
    EXPECT_TRUE(toggle("Spear")->IsOn()) << "nothing was chosen in its group";
}
