#pragma once

namespace Morvek {

// What nobody should ever see, a line each: texts that can't be read, terms without one, what lies behind the notch,
// buttons that a tap reaches through an open popup, and help buttons whose topic the guide hasn't got.
std::vector<std::string> FaultsOnScreen();

}
