#pragma once

namespace Pack {

// What the packer finds out about the content also follows from the program that reads it. Whoever keeps such a finding
// keeps it under one of these.

// Of this very program: another one after every change to the game.
std::string StampOfProgram();

// Of all that decides whether a view can be read. What the game's functions do is no part of that, so most changes to
// the game leave this as it is.
std::string StampOfViewReader();

}
