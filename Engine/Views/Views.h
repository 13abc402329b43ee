#pragma once

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Views/ViewText.h"

// Views: screens, popups, cells and scenes written as text, an object a line, children indented.
//
//     QuitPopup                      size=560x300 graph=Common/ShowHide
//       Image     Frame              sprite=Frame/Paper fill
//       Text      Title              font=Kaisho size=30 top=28
//       Row       Buttons            gap=24 bottom=30
//         Button  YesButton          size=180x60 onClick=QuitPopup.Close(yes)
//           + Image                  # another component of the object above
//       Common/Footer  Footer        Label.size=18 # another view stands here, with a changed part
//         In Links                   gap=8 # what follows stands in that part of it, and the words change the part
//       Object    Plain              # an object without a component
//       Clip show 0.20s  alpha 0 1, scale 0.94 1 out-back
//
// A word sets the field of that name (font: m_font), or the place of the object (Placement.h). References to parts
// fill themselves: m_yesButton finds "YesButton" below its own object, m_tabs what stands in "Tabs" or is called
// "Tab1", "Tab2". What no view gives is an error, unless the field is an OptionalRef. A view may begin with another
// one, and then varies it; a clip takes the place of an earlier one of its name. Colours have names: NamedColors.h.
namespace Engine::Views {

// Makes the template that a view describes. Throws ContentError.
GameObject& Read(std::string_view inText, const std::string& inFile, const AssetReferences& inReferences);

}
